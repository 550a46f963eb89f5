import { attach, Button, EditBox, Keys, type NodeSpec, part, Toggle, ToggleGroup } from "#engine";
import { type ButtonColor, ButtonFace, buttonColors } from "./ButtonFace";
import { Chosen } from "./Chosen";
import { GreyWhenDisabled } from "./GreyWhenDisabled";
import { inputmsgCom } from "./inputmsgCom";
import { dotKey, dotOf, over, square } from "./marks";
import { Slider } from "./Slider";
import { Squashed } from "./Squashed";
import { Stepper } from "./Stepper";
import { colors, fonts } from "./styles";

const { text, flag, number, one } = Keys;
const color = one(...buttonColors);

const sizes = {
	small: { shape: "btn_small", width: 120, height: 40, fontSize: 19, icon: 26 },
	normal: { shape: "btn", width: 180, height: 56, fontSize: 22, icon: 34 },
	big: { shape: "btn", width: 240, height: 72, fontSize: 28, icon: 44 },
};
const glyphs = ["close", "back", "plus", "minus", "arrow", "help"];
const chosenTab = { font: fonts.heavy, color: colors.white, shadowOffset: 2, shadowColor: "#b8590c" };

/** Returns the path of a white symbol of the kit. Any other icon is returned as it is. */
const sign = (icon: string) => (glyphs.includes(icon) ? `image/kit/${icon}` : icon);

const pressable = (shape: string, color: ButtonColor, face: NodeSpec, dot?: NodeSpec): NodeSpec => ({
	com: [attach(Button), attach(ButtonFace, { shape, color })],
	nodes: [{ name: "Background", skin: `${shape}_${color}`, ...over, align: "middle", ...face }, dot],
});

export const controls = {
	/** `num` is a price, which follows the text together with the icon. `label` is the name of the text's node. */
	Button: part(
		{ _string: text, label: text, icon: text, num: text, color, size: one("small", "normal", "big"), dot: dotKey },
		({ _string, label = "label", icon, num, color = "blue", size = "normal", dot }) => {
			const { shape, width, height, fontSize, icon: side } = sizes[size];
			const words = _string !== undefined && { _string, name: label, style: "button", fontSize };
			const picture = icon !== undefined && { name: "icon", icon: sign(icon), ...square(side) };
			const price = num !== undefined && { _string: num, name: "num", style: "button", fontSize };
			// A price on a golden button needs a darker background, because a coin can't be seen on gold.
			const ground = color === "gold" && { skin: "veil", height: height * 0.62 };
			const pill: NodeSpec = {
				name: "price",
				...ground,
				hug: true,
				row: 4,
				pad: [ground ? 8 : 0, 0],
				nodes: [picture, price],
			};
			const nodes = price ? [words, pill] : [picture, words];
			return { width, height, ...pressable(shape, color, { row: 6, pad: [height / 5, 0], nodes }, dotOf(dot)) };
		},
	),

	Buttons: part({}, () => ({ row: 24, align: "middle", each: { use: "Button" } })),

	/** `icon` is close, back, plus, minus, arrow, help or any other icon. */
	Round: part({ icon: text, color, dot: dotKey }, ({ icon = "help", color = "blue", dot }) => {
		const inset = glyphs.includes(icon) ? 11 : 9;
		const picture = { name: "icon", icon: sign(icon), left: inset, right: inset, top: inset, bottom: inset };
		return { ...square(54), ...pressable("round", color, { nodes: [picture] }, dotOf(dot, -2)) };
	}),

	/**
	 * `side` is for the large tabs of a column, which have a hidden second line "note". `lock` adds a hidden padlock.
	 */
	Tab: part(
		{ _string: text, label: text, icon: text, on: flag, dot: dotKey, lock: flag, side: flag },
		({ _string, label = "label", icon, on = false, dot, lock, side }) => ({
			...(side ? { width: 192, height: 66, row: 10, pad: [14, 0] } : { width: 150, height: 48, row: 6, pad: [10, 0] }),
			align: "middle",
			com: [attach(Toggle), attach(GreyWhenDisabled)],
			nodes: [
				{ name: "Background", skin: "tab", ...over },
				{ name: "checkmark", skin: "tab_on", ...over, active: on, com: attach(Chosen, { look: chosenTab }) },
				icon !== undefined && { name: "icon", icon, ...square(side ? 42 : 30) },
				!side && _string !== undefined && { _string, name: label, color: "pale" },
				side && {
					grow: 1,
					column: 0,
					align: "middle",
					each: { color: "pale", textAlign: "left" },
					nodes: [
						{ _string: _string ?? "", name: label },
						{ _string: "", name: "note", style: "tiny", active: false },
					],
				},
				lock && { name: "lock", icon: "locked", right: -4, top: -6, ...square(26), active: false },
				dotOf(dot),
			],
		}),
	),

	/**
	 * Its children are tabs. When the player selects one, the function that `change` names is called with the tab's
	 * index.
	 */
	Tabs: part({ change: text }, ({ change }) => ({
		row: 12,
		com: attach(ToggleGroup, { change }),
		each: { use: "Tab" },
	})),

	/**
	 * `time` is the initial text of a countdown, and `badge` the name of a hidden badge. `ground` is a picture behind
	 * the icon. `lock` adds a hidden padlock.
	 */
	Entry: part(
		{ _string: text, label: text, icon: text, time: text, dot: dotKey, badge: text, ground: text, lock: flag },
		({ _string = "", label = "label", icon = "", time, dot, badge, ground, lock }) => ({
			width: 76,
			height: time === undefined ? 78 : 96,
			com: [attach(Button), attach(GreyWhenDisabled), attach(Squashed)],
			nodes: [
				ground && { name: "ground", skin: ground, top: -2, ...square(68) },
				{ name: "icon", icon, top: ground ? 5 : 0, ...square(ground ? 50 : 62) },
				lock && { name: "lock", icon: "locked", right: -2, top: 28, ...square(28), active: false },
				{ _string, name: label, style: "icon", bottom: time === undefined ? 2 : 20, left: -2, right: -2 },
				time !== undefined && {
					name: "timeBg",
					skin: "veil",
					x: 0,
					top: 77,
					height: 19,
					hug: true,
					row: 0,
					pad: [4, 0],
					nodes: [{ _string: time, name: "time", style: "tiny", color: "good", maxWidth: 88 }],
				},
				dotOf(dot, 0),
				badge && { name: badge, use: "Badge", top: -22, scale: 0.8, active: false },
			],
		}),
	),

	Check: part({ _string: text, label: text, on: flag }, ({ _string, label = "label", on = false }) => ({
		height: 40,
		hug: true,
		row: 10,
		pad: [4, 0],
		com: [attach(Toggle), attach(GreyWhenDisabled)],
		nodes: [
			{ name: "Background", skin: "tick", ...square(30), nodes: [{ name: "checkmark", skin: "tick_on", active: on }] },
			_string !== undefined && { _string, name: label, color: "pale" },
		],
	})),

	/** `_string` is the placeholder. */
	Input: part(
		{
			_string: text,
			maxLength: number,
			kind: one("text", "password", "number", "lines"),
			textAlign: one("left", "center"),
		},
		({ _string = "", maxLength, kind, textAlign = "left" }) => {
			const place = { left: 16, right: 16, textAlign, ...(kind === "lines" && { top: 12, wrap: true }) };
			return {
				skin: "input",
				height: kind === "lines" ? 140 : 48,
				com: [attach(EditBox, { maxLength, kind }), attach(inputmsgCom)],
				nodes: [
					{ _string: "", name: "textLabel", ...place },
					{ _string, name: "placeholderLabel", color: "faint", ...place },
				],
			};
		},
	),

	Slider: part({}, () => ({
		height: 48,
		com: attach(Slider),
		nodes: [
			{ name: "track", use: "Bar", left: 12, right: 12 },
			{ name: "knob", skin: "round_gold", x: 0, y: 0, ...square(38) },
		],
	})),

	/** `less`, `value` and `more` are the names of its nodes. With `manual`, the screen's code does the counting. */
	Stepper: part(
		{ less: text, value: text, more: text, min: number, max: number, change: text, manual: flag },
		({ less = "less", value = "value", more = "more", manual, ...settings }) => ({
			width: 280,
			height: 48,
			row: 12,
			com: manual ? [] : attach(Stepper, { less, more, box: value, ...settings }),
			nodes: [
				{ name: less, use: "Button", size: "small", icon: "minus", quick: true, ...square(46) },
				{ name: value, use: "Input", kind: "number", textAlign: "center", maxLength: 9, grow: 1 },
				{ name: more, use: "Button", size: "small", icon: "plus", quick: true, ...square(46) },
			],
		}),
	),
};
