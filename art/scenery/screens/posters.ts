import { darker, lighter } from "../../colour";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { clipped, linear, rect, stroke } from "../../svg";
import { bunting } from "../parts/buildings";
import { plaza } from "../parts/land";
import { glow } from "../parts/light";
import { standing } from "../parts/pieces";
import { rays, stars } from "../parts/sky";

const HALL: [number, number] = [1020, 608];

/** A poster that fills a hub at any width: its stage keeps its shape, and the plain wall on the right stretches. */
function hall(colour: string, [large, left, right]: readonly string[]): Svg {
	const [width, height] = HALL;
	const wall = linear([darker(colour, 0.55), [0.55, colour], darker(colour, 0.2)]);
	const page = rect(2, 2, width - 4, height - 4, 24, wall);
	const floor = linear([darker(colour, 0.35), darker(colour, 0.7)]);
	return (
		clipped(
			page,
			page,
			glow(200, 320, 330, 340, lighter(colour, 0.6), 0.8),
			rays(200, 330, 380, 18, "#ffffff50"),
			stars([10, 40, 480, 400], 34, "#fff4d0"),
			rect(0, 486, width, 122, 0, floor),
			plaza(200, 508, 170, lighter(colour, 0.5), "#ffd880"),
			glow(200, 370, 190, 190, "#fff4d0", 0.5),
			large && standing([large, 200, 512, 290]),
			left && standing([left, 50, 560, 76], [right, 352, 560, 76]),
			bunting([-10, 6], [410, -4], 20, 20),
		) + rect(2, 2, width - 4, height - 4, 24, "none", stroke("#ffffff", 4))
	);
}

/** Without a large showpiece the stage is left to a hero; without any, to a podium. */
const halls = {
	festivalDays: ["#e86a2a", ["ferris-wheel", "carousel-horse", "balloon"]],
	customGift: ["#c04a9c", ["shopping-bags", "ribbon", "scissors"]],
	prayer: ["#c8502e", ["tanabata-tree", "taper", "wind-chime"]],
	heroDescent: ["#a82858", ["", "rose", "wine-glass"]],
	wishGifts: ["#e0609a", ["bouquet", "love-letter", "wrapped-gift"]],
	exclusiveTasks: ["#6a56d8", ["performing-arts", "clipboard", "trumpet"]],
	mergeReward: ["#2f8fd0", ["handshake", "red-standard", "blue-standard"]],
	mergeSale: ["#e0483e", ["stopwatch", "high-voltage", "shopping-cart"]],
	mergeRebate: ["#2fa07a", ["money-with-wings", "gem-stone", "coin"]],
	mergeGifts: ["#d8842a", ["package", "party-popper", "wrapped-gift"]],
	mergeGrail: ["#5a48c8", ["trophy", "magic-wand", "glowing-star"]],
	loginDays: ["#22a0a8", ["tear-off-calendar", "alarm-clock", "wrapped-gift"]],
	levelFund: ["#2fa868", ["deciduous-tree", "seedling", "gem-stone"]],
	openSummon: ["#8a4ae0", ["crystal-ball", "ticket", "wrapped-gift"]],
	summonRace: ["#3f6ae0", []],
	openSingle: ["#e0622e", ["red-envelope", "coin", "gem-stone"]],
	openSpend: ["#1fa0b8", ["shopping-bags", "gem-stone", "coin"]],
	rechargeRace: ["#c8324a", []],
	crossRecharge: ["#b87420", []],
	crossSummon: ["#6a3cc8", []],
	cycleSummon: ["#b048d0", ["magic-wand", "ticket", "crystal-ball"]],
	cycleSpend: ["#2a9c8c", ["shopping-cart", "gem-stone", "shopping-bags"]],
	cycleRecharge: ["#c8902a", ["bank", "coin", "money-bag"]],
	cycleSingle: ["#d83c6a", ["money-with-wings", "red-envelope", "gem-stone"]],
	cycleFate: ["#3848b8", ["ringed-planet", "glowing-star", "crescent-moon"]],
	confetti: ["#d84ca8", ["confetti-ball", "party-popper", "balloon"]],
	vip: ["#6a3cc8", ["", "gem-stone", "clinking-glasses"]],
	dailyGifts: ["#e07038", ["sun-with-face", "red-crystals", "wrapped-gift"]],
	weeklyGifts: ["#2a9ab8", ["delivery-truck", "package", "ticket"]],
	monthlyGifts: ["#4a4ac8", ["luggage", "full-moon-face", "glowing-star"]],
	dailyDeals: ["#1f9a78", ["", "shopping-bags", "coin"]],
	eliteSummon: ["#7a48e0", ["", "crystal-ball", "ticket"]],
	heroLog: ["#2f8fd0", ["trophy", "shield", "scroll"]],
	heroGifts: ["#e0485e", ["wrapped-gift", "teddy-bear", "gem-stone"]],
	dailyTasks: ["#3f7cf0", ["clipboard", "alarm-clock", "wrapped-gift"]],
	taskTrials: ["#1f9a88", ["compass", "hiking-boot", "camp"]],
	signIn: ["#e8683a", ["spiral-calendar", "teddy-bear", "wrapped-gift"]],
	levelGifts: ["#5a58e0", ["rocket", "wrapped-gift", "glowing-star"]],
	welfareGifts: ["#d8489a", ["shopping-bags", "gem-stone", "coin"]],
	giftCode: ["#8a4ad8", ["package", "old-key", "scroll"]],
	dragonField: ["#a8402c", ["dragon", "red-standard", "blue-standard"]],
	heroLink: ["#d8509c", ["", "love-letter", "puzzle-piece"]],
} as const;

const referral = ["#2aa8a0", ["love-letter", "teddy-bear", "wrapped-gift"]] as const;

const hallPoster = (path: string, [colour, things]: readonly [string, readonly string[]]) =>
	picture(path, HALL, () => hall(colour, things), { density: 1.5, slice: [40, 40, 40, 600] });

export const posters = (): Recipe[] => [
	...Object.entries(halls).map(([name, row]) => hallPoster(`image/poster/${name}`, row)),
	...["", "_R18"].map((edition) => hallPoster(`image/com/fuli/fltjm_frame_tuijianma${edition}`, referral)),
];
