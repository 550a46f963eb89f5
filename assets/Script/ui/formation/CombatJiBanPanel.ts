import { byKeys } from "../../core/byKeys";
import { HelpManeger } from "../../manager/HelpManeger";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { HeroSimple, JibanPosNet } from "../../net/NetData";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { guideManage, guideweakManage } from "../guide/guideManage";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { ALL_CAMPS, ofCamp } from "../HeroListPanel/HeroOrderRules";
import { pickModes } from "../HeroPalace/PickRules";
import { toast } from "../Tips/toast";
import { CombatControl } from "./CombatControl";
import { CombatJiBanControl as Bonds, heroIn } from "./CombatJiBanControl";
import { CombatJiBanPanelCom } from "./CombatJiBanPanelCom";
import { JiBanItemCom } from "./JiBanItemCom";
import { hasId } from "./LineUp";

const fighters = () => Bonds.lineUp?.fighters ?? [];
const startParam = () => CombatControl.startCombatParam.join("|");
const bestFirst = byKeys<HeroSimple>(
	(hero) => -hero.star,
	(hero) => -hero.lv,
);

export class CombatJiBanPanel extends Panel {
	override preUrl = "Prefab/CombatPrefab/combatJiBanPre";
	override view = CombatJiBanPanelCom;
	override hides: Fixture[] = ["head", "bar"];
	/** The screen that has opened the line-up editor. */
	buzhenlastPanel?: Panel | null;

	/**
	 * The bonds that were active when the list was last set up. They stay at its top, so that no entry moves under the
	 * player's finger.
	 */
	#leading?: number[];
	/** The bonds that were completed since the last redraw. */
	#fresh: number[] = [];

	override onShow() {
		super.onShow();
		guideManage.sendWeaknextstep(guideweakManage.jb_stepId);
		Bonds.isEditing = true;
		Bonds.preview(undefined);
		this.com.campBtn.open(ALL_CAMPS, () => this.#layOut());
		this.#layOut();
		this.watch(Bonds.changed, () => this.#draw());
		Bonds.request();
		Msg.CG_COMBAT_POS_QUERY(CombatControl.combatType, 1, startParam());
	}

	override onLeave() {
		Bonds.isEditing = false;
	}

	back() {
		this.close();
		PanelManager.openBuzhen(this.buzhenlastPanel ?? null, CombatControl.combatType, startParam(), true);
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_31, this.com.helpBtn.toWorld());
	}

	#layOut() {
		this.#leading = undefined;
		this.#draw();
		this.com.jiBanScr.scrollTo(0);
	}

	#draw() {
		const { com } = this;
		const active = Bonds.activeWith(fighters());
		com.drawSlots(Bonds.posList, (slot) => this.#tapSlot(slot));
		com.drawActive(active);
		if (!Bonds.lineUp) return com.jiBanScr.setRows(undefined, () => {});
		com.gridContainer.show(Bonds.lineUp.withoutReinforcement());
		this.#leading ??= active.map(({ id }) => id);
		const present = [...fighters(), ...Bonds.heroes];
		const listed = Bonds.bonds.filter(({ heroList }) => ofCamp(heroList, com.campBtn.camp).length > 0);
		com.jiBanScr.setRows(
			listed.sort(byKeys(({ id }) => !this.#leading?.includes(id))),
			(row, bond) => {
				const entry = row.getOrAddComponent(JiBanItemCom);
				entry.setData(bond, present, (hero) => this.#quickSelect(hero));
				if (this.#fresh.includes(bond.id)) entry.celebrate();
			},
			({ id }) => id,
		);
		this.#fresh = [];
	}

	#bind(slot: JibanPosNet, hero: HeroSimple) {
		Bonds.fill(slot.id, hero);
		this.#fresh = Bonds.announce(fighters(), hero).map(({ id }) => id);
		MySoundManager.playUISound(this.#fresh.length > 0 ? "ding" : "equip");
	}

	#tapSlot(slot: JibanPosNet) {
		if (!slot.isOpen) return toast(slot.tip);
		if (heroIn(slot)) return Bonds.fill(slot.id);
		const mode = pickModes.bond(Bonds.lineUp?.reinforcement, [...fighters(), ...Bonds.heroes]);
		PanelManager.openHeroSelectPanel(mode, ([hero]) => hero && this.#bind(slot, hero));
	}

	#quickSelect(kind: HeroSimple) {
		if (hasId(fighters(), kind)) return toast("当前英雄已上阵");
		if (hasId(Bonds.heroes, kind)) return Bonds.release(kind);
		const copies = HeroListControl.dataArr.filter(({ id }) => id === kind.id);
		if (copies.length === 0) return toast("很抱歉，您还没有获得该英雄");
		if (!Bonds.freeSlot) return toast("羁绊英雄已满");
		const [best] = copies.filter(({ uuid }) => uuid !== Bonds.lineUp?.reinforcement?.uuid).sort(bestFirst);
		if (best) this.#bind(Bonds.freeSlot, best);
		else toast("当前英雄已上阵，不能上阵羁绊英雄");
	}
}
