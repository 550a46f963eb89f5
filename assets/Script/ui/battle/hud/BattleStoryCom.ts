/*
 * Draws the current line of `StoryData` whenever that store changes. The line holds a body and a
 * text; the body finds the hero in the shown battle, whose position decides on which side the
 * portrait stands. `goOn` only advances the store, and the next drawing follows from its change.
 */
import { assign, Label, Node, RichText, Tween, View } from "#engine";
import { LangManager } from "../../../manager/LangManager";
import { MySoundManager } from "../../../manager/MySoundManager";
import { sideOf } from "../../../module/battle/places";
import { Action } from "../../../role/Action";
import type { RoleLh } from "../../../role/RoleLh";
import { speaker } from "../../guide/speaker";
import { BattleData } from "../BattleData";
import { StoryData } from "../StoryData";

const PORTRAIT = { x: 450, from: 620, scale: 0.75 };
const BUBBLE_X = 110;

/** Shows one spoken line of the tutorial's battle. The speaker comes in from his side of the battle. */
export class BattleStoryCom extends View({ stand: Node, talk: Node, speaker: Label, words: RichText }) {
	#portrait?: RoleLh;

	override onEnable() {
		this.watch(StoryData.changed, () => this.#draw());
		// The portrait is replaced with each line, so the cleanup looks up the current one when it
		// runs.
		this.own(() => this.#portrait?.dispose());
	}

	goOn() {
		StoryData.goOn();
	}

	#draw() {
		if (!StoryData.line) return;
		const [body, words] = StoryData.line;
		const hero = BattleData.shown?.heros.find((one) => one.body === body);
		// A speaker who isn't among the heroes gets an empty name and the side of position 1.
		const side = sideOf(hero?.pos ?? 1);
		this.speaker.string = hero?.name ?? "";
		this.words.string = LangManager.getLang(words);
		// The bubble lies across from the portrait: with side 1 it is at x -110, while the
		// portrait slides from 620 to 450 and is mirrored.
		assign(this.talk, { x: -side * BUBBLE_X, scale: 0.85 });
		Tween.to(this.talk, { scale: 1 }, 240, "backOut", null, 0, true);

		// Without this, the portraits of earlier lines would pile up in `stand`.
		this.#portrait?.dispose();
		this.#portrait = this.stand.addChild(speaker(String(body), PORTRAIT.scale));
		assign(this.#portrait, { x: side * PORTRAIT.from, scaleX: -side, opacity: 0 });
		Tween.to(this.#portrait, { x: side * PORTRAIT.x, opacity: 255 }, 260, "quartOut");
		MySoundManager.playHeroSound(body, Action.Sound_Add);
	}
}
