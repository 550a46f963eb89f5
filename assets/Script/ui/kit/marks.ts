import { attach, Keys, type NodeSpec, ProgressBar, part } from "#engine";
import { PLAIN_FRAME } from "../../configs/sharedNumbers";
import { Breathing } from "./Breathing";

const { text, flag, number, one, either } = Keys;

/** With this box, a node covers its whole parent, and is not part of its row or column. */
export const over = { left: 0, right: 0, top: 0, bottom: 0 };
export const square = (side: number) => ({ width: side, height: side });

/** The larger dot, "free", is for buttons where the player can take something. */
const dotLooks = { free: { skin: "dot_free", side: 28 }, plain: { skin: "dot", side: 16 } };

/**
 * The key `dot` adds a notification dot, which is hidden until code shows it. Its value is true, "free" for the larger
 * dot, or the name of the dot's node.
 */
export const dotKey = either(flag, text);
export function dotOf(dot: boolean | string | undefined, inset = -6): NodeSpec | undefined {
	if (!dot) return;
	const free = dot === "free";
	// Place both kinds of dots so that their centres are at the same point.
	const edge = inset + 10 - dotLooks[free ? "free" : "plain"].side / 2;
	const name = dot !== true && !free && { name: dot };
	return { use: "Dot", free, ...name, right: edge, top: edge, active: false };
}

/** The box of a `Hint`. Also used for the hint on the mask of a pop-up. */
export const hintBox = { height: 40, hug: true, row: 0, pad: [28, 0] } satisfies NodeSpec;

const pill = (skin: string, height: number, pad: number, label: NodeSpec): NodeSpec => ({
	skin,
	height,
	hug: true,
	row: 4,
	pad: [pad, 0],
	align: "middle",
	nodes: [{ name: "label", style: "tag", ...label }],
});

export const marks = {
	Dot: part({ free: flag }, ({ free = false }) => {
		const { skin, side } = dotLooks[free ? "free" : "plain"];
		return { name: "hongdian", skin, ...square(side), com: free ? [attach(Breathing)] : [] };
	}),

	Count: part({ _string: text }, ({ _string = "" }) => pill("count", 24, 8, { _string })),

	Tag: part({ _string: text, color: one("hot", "new", "rest", "vip") }, ({ _string = "", color = "hot" }) =>
		pill(`tag_${color}`, 24, 8, { _string, ...(color === "vip" && { style: "tiny", color: "brown" }) }),
	),

	Badge: part({ _string: text }, ({ _string = "" }) => ({
		...pill("badge", 30, 10, { _string }),
		width: 90,
	})),

	/** Tells the player how to close a window. Opaque, because there may be other text behind it. */
	Hint: part({ _string: text }, ({ _string = "" }) => ({
		skin: "hint",
		...hintBox,
		nodes: [{ _string, name: "words", style: "small" }],
	})),

	/** `label` is the name of a text on the bar. If only `_string` is given, the name is "label". */
	Bar: part(
		{ _string: text, label: text, fill: number, color: one("gold", "green", "blue", "red") },
		({ _string, label, fill = 0, color = "gold" }) => ({
			skin: "bar",
			height: 24,
			com: attach(ProgressBar, { fill: "bar", progress: fill }),
			nodes: [
				{ name: "bar", skin: `bar_${color}`, left: 2, right: 2, top: 2, bottom: 2 },
				(_string ?? label) !== undefined && {
					_string: _string ?? "",
					name: label ?? "label",
					style: "count",
				},
			],
		}),
	),

	/**
	 * A caption and its value. `value` is the name of the value's label, `num` its initial text, and `caption` the
	 * caption's width.
	 */
	Field: part(
		{ _string: text, value: text, num: text, caption: number, icon: text },
		({ _string = "", value = "value", num = "", caption, icon }) => ({
			row: 8,
			height: 32,
			nodes: [
				icon && { name: "icon", icon, ...square(30) },
				{ _string, name: "caption", color: "pale", textAlign: "left", width: caption },
				{ _string: num, name: value, style: "number", textAlign: "left" },
			],
		}),
	),

	Empty: part({ _string: text, icon: text }, ({ _string = "", ...picture }) => ({
		x: 0,
		y: 0,
		column: 10,
		nodes: [
			{
				name: "light",
				icon: "image/kit/glow",
				color: "faint",
				opacity: 64,
				fit: "stretch",
				left: -50,
				right: -50,
				top: -24,
				bottom: 0,
			},
			{ name: "icon", icon: "teddy-bear", ...picture, ...square(116) },
			{ _string, name: "label", fontSize: 20, color: "pale", maxWidth: 340 },
		],
	})),

	/** `quality` 0 shows an empty cell. */
	Cell: part(
		{ icon: text, quality: one(0, 1, 2, 3, 4, 5, 6), num: text, on: flag, dot: dotKey },
		({ icon = "", quality = icon ? 1 : 0, num = "", on = false, dot }) => ({
			...square(84),
			nodes: [
				{ name: "bg", skin: `cell_${quality || "none"}` },
				{ name: "icon", icon, left: 11, right: 11, top: 10, bottom: 12 },
				{ _string: num, name: "num", style: "count", right: 7, bottom: 3 },
				{ name: "checkmark", skin: "pick", active: on },
				dotOf(dot),
			],
		}),
	),

	/** `face` and `frame` are paths of pictures, or the numbers of pictures in `image/head` and `image/headFrame`. */
	Head: part(
		{ face: text, frame: text, lv: text, quality: one(1, 2, 3, 4, 5, 6), dot: dotKey },
		({ face = "", frame = `${PLAIN_FRAME}`, lv = "", quality = 3, dot }) => {
			const inFolder = (folder: string, name: string) => (/^\d+$/.test(name) ? `image/${folder}/${name}` : name);
			return {
				...square(76),
				nodes: [
					{ name: "bg", skin: `head_${quality}` },
					// The frame hides the lower corners of the picture. A mask would be slower, because it needs
					// additional draw calls.
					{ name: "icon", icon: inFolder("head", face), left: 6, right: 6, top: 9, bottom: 3 },
					{ name: "headFrame", icon: inFolder("headFrame", frame), left: -6, right: -6, top: -6, bottom: -6 },
					{ _string: lv, name: "lv", style: "count", right: 0, bottom: -2 },
					dotOf(dot, -2),
				],
			};
		},
	),
};
