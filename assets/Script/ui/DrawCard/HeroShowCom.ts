import { assign, escapeRich, Label, Node, RichText, Skeleton, Sprite, Tween, View } from "#engine";
import type { Script } from "../../core/Script";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import type { HeroNiceNet, HeroSimple } from "../../net/NetData";
import { Action } from "../../role/Action";
import { Role } from "../../role/Role";
import { RoleLh } from "../../role/RoleLh";
import { PriceCom } from "../bag/PriceCom";
import { showPicture } from "../grid/Cell";
import { cellFrame } from "../grid/GridData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { SkillRowCom, skillsOf } from "../HeroPanel/SkillRowCom";

const RARE_NAMES: Record<number, string | undefined> = { 3: "sr", 4: "ssr" };
const IDLE_ACTIONS = [Action.ATTACT, Action.SKILL1, Action.SKILL2, Action.SKILL3];

export const isNotable = ({ heroSimple }: HeroNiceNet) => heroSimple[0].star >= 4;

interface Away {
	x?: number;
	y?: number;
	scale?: number;
}

/**
 * Moves a node from this offset and scale to its place and fades it in. If the script is cancelled, the node is at its
 * place at once.
 */
function arrive(script: Script, node: Node, { x = 0, y = 0, scale = 1 }: Away, milliseconds: number, delay = 0) {
	return script.branch(async (move) => {
		const rest = { x: node.x, y: node.y, scale: node.scale, opacity: 255 };
		move.own(() => assign(node, rest));
		assign(node, { x: rest.x + x, y: rest.y + y, scale: rest.scale * scale, opacity: 0 });
		await move.tween(Tween.to(node, rest, milliseconds, scale > 1 ? "quadIn" : "quartOut", null, delay));
	});
}

async function pulse(script: Script, node: Node) {
	script.own(() => (node.scale = 1));
	await script.tween(Tween.yoyo(node, { scale: 1.2 }, 100));
}

function play(node: Node, loop = false) {
	node.active = true;
	node.getOrAddComponent(Skeleton).play(Action.DEFAULT, loop);
}

function hold<Unit extends Node>(script: Script, box: Node, unit: Unit) {
	script.own(() => unit.destroy());
	return box.addChild(unit);
}

/** The content of `HeroShowPanel`. Animates the entrance of a drawn hero. */
export class HeroShowCom extends View({
	showLHBox: Node,
	showModelBox: Node,
	zhaohuan_high: Node,
	zhaohuan_general: Node,
	skillBox: SkillRowCom,
	bubble: Node,
	lblSpeak: RichText,
	btnfenxiang: Node,
	btnpinglun: Node,
	fenxiangBox: Node,
	btn_call1: PriceCom,
	btn_call10: PriceCom,
}) {
	async present(script: Script, drawn: HeroNiceNet) {
		const [hero] = drawn.heroSimple;
		const notable = isNotable(drawn);
		const layout = notable ? this.showModelBox : this.showLHBox;
		this.showModelBox.active = this.zhaohuan_high.active = notable;
		this.showLHBox.active = this.zhaohuan_general.active = !notable;
		this.bubble.active = this.fenxiangBox.active = false;
		play(notable ? this.zhaohuan_high : this.zhaohuan_general);
		if (notable) this.skillBox.show(skillsOf(drawn.heroStatic[0]));
		for (const node of this.skillBox.node.walk()) if (node.name === "ImgDi0") node.active = false;
		this.node.updateLayout();

		const portrait = assign(new RoleLh(), {
			autoGc: true,
			isPlaySound: false,
			isEventon: false,
			body: hero.body,
		});
		hold(script, layout.get("heroBodyBox"), portrait);
		arrive(script, layout.get("heroBodyBox"), { x: 700 }, 400);
		this.#showInfo(script, layout.get("heroInfo"), drawn);
		script.branch((entrance) => (notable ? this.#startModelBoxMagic(entrance, hero) : this.#startLHBoxMagic(entrance)));

		await script.wait(600);
		this.lblSpeak.string = escapeRich(LangManager.getLang(drawn.bubble));
		this.bubble.active = drawn.bubble !== "";
		portrait.playani();
		await script.until(() => false);
	}

	#showInfo(script: Script, info: Node, drawn: HeroNiceNet) {
		const [{ name, label, camp, star, grade }] = drawn.heroSimple;
		const tag = Global.isTishen ? "" : HeroConstant.heroBigTagArr[grade];
		info.get("lblHeroName", Label).string = LangManager.getLang(name);
		info.get("lblNickName", Label).string = LangManager.getLang(label);
		info.get("fresh").active = !!drawn.isNew;
		showPicture(info.get("imgZhenYing", Sprite), cellFrame(HeroConstant.heroCampSmallArr[camp]));
		showPicture(info.get("imgTag", Sprite), isNotable(drawn) ? "" : tag);
		showPicture(this.showModelBox.get("rarity/imgTag", Sprite), tag);
		arrive(script, info, { x: -600, y: -110 }, 400);

		for (const [i, node] of info.get("boxStar1").children.entries()) {
			const [enter, idle] = info.get("boxMagic").children[i].children;
			enter.active = idle.active = false;
			node.active = i < star;
			if (!node.active) continue;
			script.branch(async (flight) => {
				await flight.join(arrive(flight, node, { x: 60, y: -90, scale: 5 }, 260, 400 + 130 * i));
				MySoundManager.playUISound("comboFlip", { restart: true });
				play(enter);
				await flight.wait(600);
				play(idle);
			});
		}
	}

	async #startLHBoxMagic(script: Script) {
		const box = this.showLHBox;
		const ways = { img0: { x: -90, y: -130 }, img2: { x: -240, y: 310 }, img3: { x: 110, y: 100 }, img4: { scale: 3 } };
		for (const [name, away] of Object.entries(ways)) arrive(script, box.get(name), away, 400);
		await script.wait(400);
		await pulse(script, box.get("heroInfo/imgTag"));
	}

	async #startModelBoxMagic(script: Script, { grade, body }: HeroSimple) {
		const box = this.showModelBox;
		const [tag, idle] = [box.get("rarity/imgTag"), box.get("idleMagic")];
		const rare = RARE_NAMES[grade];
		for (const name of ["sr_enterMagic", "ssr_enterMagic", "idleMagic"]) box.get(name).active = false;
		play(box.get("gaojiMagic"));
		arrive(script, this.skillBox.node, { x: -600, y: -110 }, 700);
		script.branch((model) => this.#showModel(model, body));

		await script.join(
			rare ? arrive(script, tag, { y: -200, scale: 5 }, 300, 300) : arrive(script, tag, { x: 540, y: 150 }, 700),
		);
		if (rare && !Global.isTishen) play(box.get(`${rare}_enterMagic`));
		await script.wait(500);
		if (!rare) return pulse(script, tag);
		idle.getOrAddComponent(Skeleton).path = `uispine/${rare}_idle`;
		if (!Global.isTishen) play(idle, true);
	}

	async #showModel(script: Script, body: number) {
		const model = hold(script, this.showModelBox.get("heroModelBox"), Role.of(body, { side: -1 }));
		model.setPosition(-700, 200);
		await script.wait(800);
		await script.until(() => !model.loading);
		model.play(Action.JUMP1, false);
		const events = model.skeleton?.data?.events(Action.JUMP1);
		const timeOf = (event: string) => events?.find(({ name }) => name === Action.JUMP1 + event)?.time;
		const [start, over] = [timeOf("start") ?? 0.1, timeOf("over") ?? 0.5];
		await script.tween(Tween.to(model, { x: 0, y: 0 }, 1200 * (over - start), null, null, 1200 * start));
		await script.played(model);
		while (true) {
			model.play(IDLE_ACTIONS[Math.floor(Math.random() * IDLE_ACTIONS.length)], false);
			await script.played(model);
			await script.wait(3000);
		}
	}
}
