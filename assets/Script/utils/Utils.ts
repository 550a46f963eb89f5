import { portraitOffsets, usualPortraitOffset } from "../configs/PortraitOffsets";
import { HeroText } from "./HeroText";
import { NodeLooks } from "./NodeLooks";
import { NumberText } from "./NumberText";
import { TimeText } from "./TimeText";
import { TypedText } from "./TypedText";

/**
 * Shared helpers in one object, for the host page and the native shells. The game's own code imports the single files
 * instead.
 */
export const Utils = {
	...TimeText,
	...NumberText,
	...TypedText,
	...HeroText,
	...NodeLooks,

	/** Converts "#rrggbb" to a record of red, green, blue and alpha from 0 to 255. Returns null for any other text. */
	colorOfString(text?: string) {
		if (!text || !/^#[\da-f]{6}$/i.test(text)) return null;
		const rgb = Number.parseInt(text.slice(1), 16);
		return { r: rgb >> 16, g: (rgb >> 8) & 255, b: rgb & 255, a: 255 };
	},

	/** Returns the direction from the first point to the second, in degrees counter-clockwise from the x axis. */
	getAngle: (x1: number, y1: number, x2: number, y2: number) => (Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI,
	getLength: (x1: number, y1: number, x2: number, y2: number) => Math.hypot(x2 - x1, y2 - y1),

	lihui_pos_adjust(portrait: number | string) {
		const [x, y] = portraitOffsets[portrait] ?? usualPortraitOffset;
		return { x, y };
	},
};
