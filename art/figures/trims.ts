// The trims: ornaments on the base, for heroes with many stars. 0, 0 is the middle of the base's bottom, and y grows
// downwards.
import type { Trim } from "../../assets/Script/role/trims";
import type { Svg } from "../Recipe";
import { group } from "../svg";
import { BASE } from "./base";
import { featherWing } from "./doll/dress";
import { crystal } from "./doll/monsters";
import { chip, GOLD, jewel, LACE, put, RUBY, type Tones, twinned } from "./doll/vinyl";

const ICE: Tones = ["#f4feff", "#86e2ff", "#2f7fe8"];

/** The box that contains every trim: left, top, width, height. */
export const TRIM = [-128, -62, 256, 96] as const;

/**
 * Places an ornament on the wall of the base, `degrees` from the middle of its front. It gets narrower as the wall
 * turns away.
 */
function onWall(degrees: number, ornament: Svg): Svg {
	const [sin, cos] = [Math.sin((degrees * Math.PI) / 180), Math.cos((degrees * Math.PI) / 180)];
	const place = `translate(${BASE.half * sin} ${BASE.flat * cos - BASE.thick / 2})`;
	return group({ transform: `${place} scale(${0.45 + 0.55 * cos} 1)` }, ornament);
}

const row = (places: readonly number[], isDraped: boolean, ornament: Svg) =>
	places
		.filter((degrees) => !isDraped || degrees < 27 || degrees > 62)
		.map((degrees) => onWall(degrees, ornament))
		.join("");

const diamonds = (isDraped: boolean) =>
	row([-54, -27, 27, 54], isDraped, chip("M0 -9.5L6 0L0 9.5L-6 0Z", ICE)) +
	onWall(0, chip("M0 -11L7.5 0L0 11L-7.5 0Z", ICE));

/**
 * The drawing of each trim. `isDraped` leaves a gap for what hangs over the rim. The still portraits of the rarest
 * heroes need it, because the trim is drawn over the whole picture.
 */
export const trims = {
	studs: (isDraped = false) => row([-76, -57, -38, -19, 0, 19, 38, 57, 76], isDraped, jewel(0, 0, 5, RUBY)),
	crystals: (isDraped = false) =>
		twinned(crystal(78, -9, 30, 30, ICE), crystal(85, -5, 21, 60, ICE), crystal(71, -4, 18, 10, ICE)) +
		diamonds(isDraped),
	wings: (isDraped = false) =>
		twinned(put(81, -6, 0.92, -14, featherWing(0, 0, 38, LACE, GOLD[0])), jewel(83, -6, 4.6, ICE)) + diamonds(isDraped),
} satisfies Record<Trim, (isDraped?: boolean) => Svg>;
