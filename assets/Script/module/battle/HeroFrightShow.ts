/*
 * Builds a short cut-in on the UI layer, centred on the stage: a band animation, a portrait and a
 * text that cross from opposite sides. One duration in real time drives the band's speed, all
 * tweens and the final wait, so they end together.
 */
import { assign, Label, Node, Skeleton, Stage, Tween } from "#engine";
import type { Script } from "../../core/Script";
import { Global } from "../../Global";
import { Action } from "../../role/Action";
import type { Fighter } from "../../role/Fighter";
import { RoleLh } from "../../role/RoleLh";
import { colors, styles } from "../../ui/kit/styles";
import { toRealTime } from "./frightUtils";

export const CUT_IN = "uispine/battle/ruchang_tx";
export const CUT_IN_SOUND = 100;
const LASTS = 1000;
const PORTRAIT = { x: 300, y: -235, drift: 50 };
const NAME = { x: -230, look: { ...styles.title, fontSize: 72, lineHeight: 96, color: colors.hi, outlineWidth: 6 } };

/** The portrait that slides in before a special skill, with the skill's name from the other side. */
export class HeroFrightShow extends Node {
	constructor() {
		super("HeroFrightShow");
	}

	/** Shows the portrait and the name. Both are destroyed when the script ends. */
	async show(script: Script, { bodyID, side, star }: Fighter, skillName: string) {
		const portrait = new RoleLh();
		// Registered before anything is attached, so a script that ends midway cleans up too.
		script.own(() => {
			portrait.dispose();
			this.destroy();
		});
		Object.assign(this, { zIndex: -1, ownDrawList: true, parent: Global.uiLayer });
		this.position = Global.uiLayer.toLocal({ x: Stage.width / 2, y: Stage.height / 2 });
		const lasts = toRealTime(LASTS);

		const band = this.addChild(assign(new Node("band"), { scaleX: -side }));
		// If `lasts` is 500, the time scale is 2, so 1000 ms of animation fit into it.
		band.addComponent(Skeleton, { path: CUT_IN, loop: false, animation: Action.DEFAULT, timeScale: LASTS / lasts });
		this.addChild(portrait);
		assign(portrait, { isEventon: false, y: PORTRAIT.y, star, body: bodyID }).setScales(side, 1);
		const name = this.addChild(new Node("name"));
		name.addComponent(Label, { string: skillName }).look = NAME.look;

		// Three tweens follow each other by their delays: in until 18%, a slow drift until 84%,
		// then out while fading. For side 1, the portrait's x goes from 0.7 stage widths to 300,
		// 250 and -100.
		const slide = (node: Node, from: number, x: number) => {
			node.x = from * Stage.width * 0.7;
			Tween.to(node, { x }, lasts * 0.18, "cubicOut");
			Tween.to(node, { x: x - from * PORTRAIT.drift }, lasts * 0.66, null, null, lasts * 0.18);
			Tween.to(node, { x: x - from * 400, opacity: 0 }, lasts * 0.16, "quadIn", null, lasts * 0.84);
		};
		slide(portrait, side, side * PORTRAIT.x);
		slide(name, -side, side * NAME.x);
		await script.wait(lasts);
	}
}
