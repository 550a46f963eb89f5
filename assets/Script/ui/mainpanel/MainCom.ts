import { Label, Node, Tween, View } from "#engine";
import { CombatType } from "../../configs/CombatType";
import { Editions } from "../../configs/Editions";
import { System } from "../../configs/SystemDefine";
import { RoundMoveComp } from "../../core/comps/RoundMoveComp";
import { Tap } from "../../core/Tap";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { host } from "../../sdk/host";
import { BattleData } from "../battle/BattleData";
import { isMarked } from "../battle/modes";
import { WindowEffect } from "../component/WindowEffect";
import { BannerCom } from "./BannerCom";
import { BannerData } from "./BannerData";
import { CountdownData } from "./CountdownData";
import { DotData } from "./DotData";
import { drawLock } from "./drawLock";
import { hidesPurchases } from "./EditionCom";
import { type Entry, entries } from "./entries";
import { YunyingData } from "./YunyingData";

const SWING = { angle: 15, time: 1000, stagger: 50, fade: 200 };

/** The town's main page: its buttons, banners, countdowns and red dots. */
export class MainCom extends View({
	uiLayer: Node,
	mianPanel: Node,
	lihuiPanel: Node,
	mask: Node,
	qq: Node,
	huodong: Node,
	banner: BannerCom,
	bannerPgContent: Node,
	jingJiBattle: Node,
	TianTiBattle: Node,
	right: [RoundMoveComp],
}) {
	#entries: [Entry, Node][] = [];

	override onLoad() {
		this.#entries = entries.map((entry) => [entry, this.mianPanel.get(entry.node)]);
		for (const [{ button, atOnce, system, open }, node] of this.#entries) {
			const pressed = button ? node.get(button) : node;
			const act = () => (!system || RoleSystemDefiine.isOpen(system)) && open();
			pressed.on(atOnce ? "touchstart" : "touchend", () => Tap.run(pressed, act));
		}

		this.qq.get("t1").on("touchend", () => host("open", Editions.qq.service, "_blank", "noopener"));
		this.qq.get("t2", Label).string = LangManager.getLangArg("官方QQ群：{1}", [Editions.qq.group]);
	}

	override onEnable() {
		for (const { changed } of [RoleSystemDefiine, YunyingData, BannerData]) this.watch(changed, this.#drawEntries);
		this.watch(CountdownData.changed, () => this.#drawCountdowns());
		this.watch(DotData.changed, () => {
			for (const [entry, node] of this.#entries) node.get("hongdian").active = DotData.isOn(entry);
		});
		this.watch(BattleData.changed, () => {
			this.mask.active = BattleData.isRunning(CombatType.prologue);
			for (const area of ["jingJiBattle", "TianTiBattle"] as const) this[area].active = isMarked(area);
		});
	}

	changbannerPageview(index: number) {
		this.banner.turned(index);
	}

	/** Moves the buttons of the right column up along an arc, one after the other. */
	swingIn(delay: number) {
		const { playSpeed } = WindowEffect;
		for (const [place, orbit] of this.right.entries()) {
			const wait = (delay + place * SWING.stagger) * playSpeed;
			orbit.currentAngle = orbit.startAngle - SWING.angle;
			orbit.node.opacity = 0;
			Tween.to(orbit, { currentAngle: orbit.startAngle }, SWING.time * playSpeed, "quintOut", null, wait, true);
			Tween.to(orbit.node, { opacity: 255 }, SWING.time * playSpeed, "quintOut", null, wait, true);
		}
	}

	swingOut() {
		const { playSpeed } = WindowEffect;
		for (const [place, orbit] of this.right.toReversed().entries()) {
			const wait = place * SWING.stagger * playSpeed;
			const currentAngle = orbit.startAngle - SWING.angle;
			Tween.to(orbit, { currentAngle }, SWING.time * playSpeed, "quintOut", null, wait, true);
			Tween.to(orbit.node, { opacity: 0 }, SWING.fade * playSpeed, "quintOut", null, wait, true);
		}
	}

	readonly #drawEntries = () => {
		for (const [{ system, mayHide, panel }, node] of this.#entries) {
			if (panel) node.active = YunyingData.shownPanels.has(panel);
			if (!system) continue;
			drawLock(node, system);
			if (mayHide) node.active = RoleSystemDefiine.isShow(system);
		}
		this.huodong.active = !hidesPurchases();
		this.qq.active = Global.GAME_PLATFORM === ChannelSdk.PLATFROM_QQGAME;
		const hasBanners = BannerData.bannerlist.length > 0 && RoleSystemDefiine.isShow(System.banners);
		this.banner.node.active = hasBanners && !hidesPurchases();
	};

	#drawCountdowns() {
		for (const [{ countdown }, node] of this.#entries) {
			if (!countdown) continue;
			const text = CountdownData.texts[countdown];
			node.active = text !== undefined;
			node.get("timeBg").active = !!text;
			node.get("time", Label).string = text ?? "";
		}
	}
}
