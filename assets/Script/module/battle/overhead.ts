// Numbers and texts over a unit. They follow it, and are drawn in front of all units.
import { assign, clamp, Label, Node, Sprite, Stage, Timer, Tween, textWidth } from "#engine";
import type { Fighter } from "../../role/Fighter";
import { colors, styles } from "../../ui/kit/styles";
import { field } from "./BattleField";
import { DamageNumber } from "./DamageNumber";
import { toRealTime } from "./frightUtils";
import { highestStand } from "./places";

const WORDS_APART = 300;
const EDGE = 14;
/** In pixels: the highest y on the map at which a text appears. Further up, the HUD might cover it. */
const HIGHEST = 545;

/**
 * How texts over a unit look and move. `at` is the height where they appear: 0 is at the unit's feet, 1 at its full
 * height. `rise` is in pixels, `stays` in milliseconds. A buff's name begins below the unit, and rises to make room for
 * the next name.
 */
const kinds = {
	skill: { look: { ...styles.title, fontSize: 28, color: colors.hi }, at: 1.12, rise: 12, stays: 1000 },
	buff: { look: { ...styles.number, color: "#ffc171" }, at: -0.2, rise: 100, stays: 900 },
	dodge: { look: { ...styles.title, color: "#aee6ff" }, at: 0.85, rise: 34, stays: 700 },
};

/** In pixels. A number appears at least this far below a skill's name, because the number still rises. */
const BELOW_NAME = 72;

const lastWords = new WeakMap<Fighter, number>();
const skillNames = new WeakMap<Fighter, Node>();

function keepOnStage(unit: Fighter, node: Node, reach: number) {
	const room = Stage.width / 2 - reach - EDGE;
	const x = unit.x - field().centerX;
	node.x = clamp(x, -room, room) - x;
}

const numberOf = (unit: Fighter) => unit.overhead.children.find((child) => child instanceof DamageNumber);

export function showNumber(unit: Fighter, change: number, isCritical: boolean, fromBuff: boolean, frame: number) {
	const name = skillNames.get(unit);
	const y = Math.min(unit.roleHeight * 0.88, name && !name.destroyed ? name.y - BELOW_NAME : Infinity);
	const number = numberOf(unit) ?? unit.overhead.addChild(assign(new DamageNumber(), { y, zIndex: 1 }));
	number.setValue(change, isCritical, fromBuff, frame);
	keepOnStage(unit, number, number.reach);
	field().numbers.raise(unit.overhead);
}

/** Shows a text over a unit. The names of its buffs appear one after another. */
export function showBufferName(unit: Fighter, text: string, kind: keyof typeof kinds = "buff") {
	if (!text || !unit.active) return;
	const { look, at, rise, stays } = kinds[kind];
	const free = (lastWords.get(unit) ?? -Infinity) + toRealTime(WORDS_APART);
	const delay = kind === "buff" ? Math.max(0, free - Timer.currentTime) : 0;
	if (kind === "buff") lastWords.set(unit, Timer.currentTime + delay);

	// Remove the number of an earlier blow, because it would overlap the skill's name.
	if (kind === "skill") numberOf(unit)?.destroy();
	const y = Math.min(unit.roleHeight * at, HIGHEST - Math.max(unit.y, highestStand(unit.roleHeight)));
	const words = unit.overhead.addChild(assign(new Node(text), { y, scale: 0 }));
	if (kind === "skill") skillNames.set(unit, words);
	const width = textWidth(text, look.font, look.fontSize);
	const ground = words.addChild(new Node("ground"));
	ground.addComponent(Sprite, { sizeMode: "stretch", path: "image/common/yaheidise" });
	ground.resize(width + 3 * look.fontSize, look.fontSize * 1.45);
	words.addChild(new Node("label")).addComponent(Label, { string: text }).look = look;
	keepOnStage(unit, words, width / 2);
	field().numbers.raise(unit.overhead);

	Tween.to(words, { scale: 1 }, 200, "backOut", null, delay);
	Tween.to(words, { y: words.y + rise }, toRealTime(stays) + 200, null, null, delay);
	Tween.to(words, { opacity: 0 }, 200, null, () => words.destroy(), delay + toRealTime(stays));
}
