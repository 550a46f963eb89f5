import { assign, Node, Skeleton, Sprite, Tween, View } from "#engine";
import type { HeroBookMsg } from "../../net/NetData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { FigurineCom } from "./FigurineCom";

const HALF_TURN = 110;
const SLIDE_OUT = 260;
const FIRST_RARE_GRADE = 3;

const burst = (name: string) => `uispine/chouka/ZhaoHuan_${name}`;
const glow = (name: string) => `uispine/${name}`;

interface Reveal {
	/** `bursts` and `glows` have two lists each: the effects behind the card, and those in front of it. */
	bursts: string[][];
	glows: string[][];
	/** In pixels: how far the card slides out of the fan of cards. */
	lift: number;
}

/** The effects with which a card is revealed, by the hero's grade. */
const reveals: Record<number, Reveal | undefined> = {
	2: { bursts: [["r"], []], glows: [["r_card_idle_xia"], ["r_card_idle"]], lift: 0 },
	3: { bursts: [["sr_zhong"], ["sr_shang"]], glows: [["sr_card_idle_xia"], ["sr_card_idle"]], lift: 22 },
	4: { bursts: [["ssr_xia", "ssr_zhong"], ["ssr_shang"]], glows: [[], ["ssr_card_idle"]], lift: 44 },
};

function play(layer: Node, path: string, loop: boolean) {
	const effect = layer.addChild(new Node("effect"));
	effect.addComponent(Skeleton, { path, loop, animation: "animation" }).setCompleteListener(() => effect.destroy());
}

/** A hero's card, which can be turned over. */
export class HeroBookItemCom extends View({
	card: Node,
	face: FigurineCom,
	back: Node,
	ground: Sprite,
	frame: Sprite,
	behind: Node,
	before: Node,
	hongdian: Node,
}) {
	#grade = 0;

	/** Shows the card face up, without an animation. */
	show({ heros: hero, isDot }: HeroBookMsg, isGrey = false) {
		this.#grade = hero.grade;
		[this.frame.path, this.ground.path] = HeroConstant.getHeroBgKuangToBook(hero.star);
		this.face.show(hero);
		this.face.node.grey = isGrey;
		this.hongdian.active = !!isDot;
		this.#rest(true);
	}

	showBack() {
		this.#rest(false);
	}

	flip() {
		const land = () => {
			this.#turn(true);
			play(this.before, burst("fanpai"), false);
			if (this.#grade < FIRST_RARE_GRADE) this.reveal();
			Tween.to(this.card, { scaleX: 1 }, HALF_TURN * 1.5, "backOut");
		};
		Tween.to(this.card, { scaleX: 0 }, HALF_TURN, "quadIn", land);
	}

	reveal() {
		const reveal = reveals[this.#grade];
		if (!reveal) return;
		for (const [at, layer] of [this.behind, this.before].entries()) {
			for (const name of reveal.glows[at]) play(layer, glow(name), true);
			for (const name of reveal.bursts[at]) play(layer, burst(name), false);
		}
		if (reveal.lift === 0) return;
		Tween.to(this.card, { y: reveal.lift }, SLIDE_OUT, "backOut");
	}

	#rest(isFaceUp: boolean) {
		Tween.clearAll(this.card);
		assign(this.card, { scaleX: 1, y: 0 });
		for (const effect of [...this.behind.children, ...this.before.children]) effect.destroy();
		this.#turn(isFaceUp);
	}

	#turn(isFaceUp: boolean) {
		this.face.node.active = isFaceUp;
		this.back.active = !isFaceUp;
	}
}
