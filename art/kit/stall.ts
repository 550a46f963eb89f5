// The awning and signs of the shops, and the lamp of the bag screen.
import { shops } from "../../catalogue";
import { drawing } from "../drawing";
import { itemPicture } from "../icons/items";
import { picture, type Recipe } from "../Recipe";
import { glow } from "../scenery/parts/light";
import { linear, path, rect, shadowed, times } from "../svg";

const [STRIPES, STRIPE] = [17, 46];
const WIDTH = STRIPES * STRIPE;

function awning() {
	const cloth = [linear(["#c93a52", [0.35, "#f0566c"], "#ee5066"]), linear(["#d9c5ae", [0.35, "#fff3e2"], "#fff3e2"])];
	const stripe = (i: number) => path(`M${i * STRIPE} 14v31a23 23 0 0 0 ${STRIPE} 0v-31z`, cloth[i % 2]);
	return shadowed(
		5,
		4,
		"#0a0d2a80",
		times(STRIPES, stripe),
		rect(-5, 0, WIDTH + 10, 20, 10, linear(["#f6c893", "#c98c55"])),
	);
}

const lamp = () =>
	glow(48, 48, 48, 44, "#ffe9a0", 0.7) +
	rect(47, 0, 2, 32, 0, "#d9d4ff") +
	drawing("light-bulb", 48, 48, 42, { turn: 180 });

/** The sign of a shop: its own drawing, or else the currency that it takes. */
const sign = ({ drawing: name, currency }: (typeof shops.shops)[number]) =>
	name ? drawing(name, 24, 24, 46) : itemPicture(currency, 24, 24, 46);

export const stall = (): Recipe[] => [
	picture("image/com/shop/awning", [WIDTH, 68], awning, { bleed: 16, density: 1.5 }),
	picture("image/com/BagPanel/lamp", 96, lamp),
	...shops.shops.map((shop) =>
		picture(`image/com/shop/sign${shop.type}`, 48, () => sign(shop), { sheet: "shop-signs" }),
	),
];
