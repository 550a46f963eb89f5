import { attach, Keys, type NodeSpec, part } from "#engine";
import { BackdropComp } from "./BackdropComp";
import { Chosen } from "./Chosen";
import { CloseRequest } from "./CloseRequest";
import { over, square } from "./marks";

const { text, flag, number, one, either } = Keys;

/**
 * The name of the back or close button. If undefined, the button closes its screen. If it is a name, the prefab or the
 * screen's code must handle the click. With `false`, there is no button.
 */
const exitKey = either(text, one(false));
const exitOf = (key: string | false | undefined, name: string, look: NodeSpec) =>
	key !== false && { use: "Round", name: key ?? name, com: key ? [] : attach(CloseRequest), ...look };

const headingKeys = { _string: text, back: exitKey, help: text };

export const frames = {
	/**
	 * The title row at the top of a screen. `help` is the name of a "?" button that calls the screen's `help`. Nodes
	 * that the prefab adds come last, on the right.
	 */
	Heading: part(headingKeys, ({ _string = "", back, help }) => ({
		left: back === false ? 32 : 24,
		top: 16,
		height: 54,
		hug: true,
		row: 14,
		nodes: [
			exitOf(back, "btnBack", { icon: "back" }),
			{ _string, name: "title", style: "title" },
			help !== undefined && { name: help, use: "Round", click: "help", ...square(44) },
		],
	})),

	/** `skin` is the opaque background, or "" for none. `foot` is the free space below the content, in pixels. */
	Screen: part({ ...headingKeys, skin: text, foot: number }, ({ skin = "backdrop", foot = 24, ...heading }) => ({
		nodes: [
			skin && { name: "backdrop", skin, fit: "cover", com: attach(BackdropComp) },
			{ name: "body", inside: true, left: 24, right: 24, top: 88, bottom: foot, column: 16 },
			{ name: "heading", use: "Heading", ...heading },
		],
	})),

	/**
	 * A window is as high as its content, unless the prefab gives it a height. `icon` is a decoration on its upper
	 * edge.
	 */
	Window: part({ _string: text, close: exitKey, icon: text }, ({ _string, close, icon }) => ({
		x: 0,
		y: 0,
		width: 760,
		column: 14,
		pad: 24,
		isBlockInputEvents: true,
		nodes: [
			{ name: "frame", skin: "card", ...over },
			icon && { name: "toy", icon, left: 40, top: -52, ...square(96) },
			_string !== undefined && { _string, name: "title", style: "title", fontSize: 28 },
			{ name: "body", inside: true, grow: 1, column: 16 },
			exitOf(close, "closeBtn", { icon: "close", color: "red", right: 16, top: 16, ...square(48) }),
		],
	})),

	Card: part({}, () => ({ skin: "card", column: 16, pad: 20 })),

	Well: part({}, () => ({ skin: "well", column: 8, pad: 16 })),

	/** A row becomes golden when its child "checkmark" is shown. */
	Row: part({ on: flag }, ({ on = false }) => ({
		skin: "row",
		height: 88,
		row: 16,
		pad: [16, 8],
		nodes: [{ use: "Gold", active: on }],
	})),

	/** The golden background of a selected row. While it is visible, the texts on it are dark. */
	Gold: part({}, () => ({ name: "checkmark", skin: "row_on", ...over, active: false, com: attach(Chosen) })),
};
