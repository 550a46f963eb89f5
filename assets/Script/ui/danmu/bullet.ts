import { assign, Component, Label, Node, Sprite, Stage, Timer, Tween } from "#engine";
import { Msg } from "../../net/Msg";
import type { GodWarDanMu } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { NodeLooks } from "../../utils/NodeLooks";
import { colors, styles } from "../kit/styles";
import { DanmuData } from "./DanmuData";

/** The height of each lane above the middle of the stage, in pixels, the top one first. */
const LANES = [238, 194, 150, 106];
/** In pixels per millisecond. All comments have the same speed, so that none overtakes another. */
const SPEED = 0.16;
const GAP = 80;
const PAD = 16;
const HIGH = 40;
/** In milliseconds: how often to check whether a lane is free for the next comment. */
const BEAT = 200;
/** In milliseconds: the time between two older comments. */
const BETWEEN = 1400;
/** In milliseconds: the pause before the older comments are repeated. */
const REST = 12_000;

/** Moves the comments across the screen: first the new ones, then the older ones again and again. */
export class bullet extends Component {
	#freeAt = LANES.map(() => 0);
	#round: GodWarDanMu[] = [];
	#nextAt = 0;

	override onEnable() {
		if (!DanmuData.price) Msg.CG_JJCGODWAR_DANMU_QUERY();
		this.#freeAt.fill(0);
		this.#round = [];
		DanmuData.fresh = [];
		this.#nextAt = 0;
		this.every(BEAT, () => this.#launch());
	}

	override onDisable() {
		this.node.destroyAllChildren();
	}

	#launch() {
		const now = Timer.currentTime;
		const lane = this.#freeAt.findIndex((time) => time <= now);
		if (lane < 0) return;
		const fresh = DanmuData.fresh.shift();
		if (!fresh && now < this.#nextAt) return;
		if (!fresh && this.#round.length === 0) this.#round = [...DanmuData.comments];
		const comment = fresh ?? this.#round.shift();
		if (!comment) return;
		this.#nextAt = now + (this.#round.length > 0 ? BETWEEN : REST);
		this.#freeAt[lane] = now + (this.#fly(comment, LANES[lane]) + GAP) / SPEED;
	}

	/** Moves a comment across the screen, and returns its width. */
	#fly({ uuid, desc }: GodWarDanMu, y: number) {
		const isOwn = uuid === Hero.uuid;
		const flier = this.node.addChild(new Node("comment"));
		if (isOwn) flier.addComponent(Sprite, { path: "image/com/Jingji/wzzb_frame_danmu", sizeMode: "stretch" });
		const words = flier.addChild(new Node("label"));
		words.addComponent(Label, { ...styles.head, color: isOwn ? colors.hi : colors.white, string: desc });
		words.updateLayout();
		const width = words.width + 2 * PAD;
		const edge = (Stage.width + width) / 2;
		assign(flier, { width, height: HIGH, x: edge, y });
		Tween.to(flier, { x: -edge }, (2 * edge) / SPEED, null, () => flier.destroy());
		return width;
	}
}

export function showBullets(on: boolean) {
	if (on) Stage.scene.get("bulletlayer").getOrAddComponent(bullet);
	NodeLooks.danmu_switch(on);
}
