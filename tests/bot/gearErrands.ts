// What heroes wear, and the dragon that guards them.
import { EquipData } from "../../assets/Script/ui/bag/EquipData";
import { FuwenData } from "../../assets/Script/ui/bag/FuwenData";
import { HeroListControl } from "../../assets/Script/ui/HeroListPanel/HeroListControl";
import { growth } from "../../catalogue";
import { followDots } from "./deeds";
import type { Errands } from "./Errand";
import { hasDot, held, offers, shows } from "./eyes";
import { agree, backTo, hold, putNewsAway, tap, tapDot, tapIf, wait } from "./hand";
import { favourites } from "./heroErrands";
import { toBag, toHero, toTown, trip, turnTo } from "./ways";

/**
 * The order decides which kind a day forges: day 4 gives 4 % 4 = 0 and so btnArms, day 5 gives
 * btnClothes.
 */
const KINDS_OF_GEAR = ["btnArms", "btnClothes", "btnGloves", "btnShoes"];
const RUNE_ESSENCE = 134;
/**
 * Each pair is an item id and the count needed. All pairs must be covered, and an empty list
 * counts as payable.
 */
const canPay = (need: number[][]) => need.every(([id, count]) => held(id) >= count);
const runes = () => FuwenData.getDatasByType();
const toForge = trip(toTown, "duanZao");

async function dress() {
	for (const hero of favourites()) {
		// Heroes without a dot are skipped, which saves the way to their screens.
		if (!HeroListControl.dotted.has(hero.index)) continue;
		await toHero(hero, 2);
		// One press only fills what is empty.
		if ([1, 2, 3, 4].some((slot) => hasDot(`equipBox${slot}`)) && (await tapIf("一键脱装"))) await wait();
		await tapIf("一键穿戴");
		for (const slot of [1, 2])
			if (await tapDot(`fuwenIcon${slot}`)) {
				// The list may have nothing to put on. Either way backTo steps back until
				// btnChuanDai is in reach, so the next slot starts from the same screen.
				await tapIf("list/#0/穿戴");
				await backTo("btnChuanDai");
			}
	}
}

async function forge(day: number) {
	await toForge();
	await tap("btn_equip");
	// One press uses up all materials, so the kinds take turns.
	await tap(KINDS_OF_GEAR[day % KINDS_OF_GEAR.length], "一键合成");
	await tapIf("determineBtn");
}

async function salvage() {
	await toForge();
	await tap("btn_equipDecompose");
	// The colours are tapped in this order until the text shows 50 chosen, so the later ones only
	// fill the places that the earlier ones leave.
	for (const colour of ["白色", "绿色", "蓝色", "紫色", "橙色"]) if (!shows("~已选择 50")) await tap(colour);
	await tap("btnDecompose");
	await agree();
}

async function mergeRunes() {
	await toForge();
	await tap("btn_rune", "places/#0");
	for (const place of [0, 1, 2]) await tapIf(`runeSelectScrollView/#${place}/forgeRuneSelectTogglepre`);
	await trip("确定?", "btnMerge?", agree)();
}

async function toDragon() {
	await toTown();
	await turnTo(7);
	await tap("守护之龙");
}

async function raiseDragon() {
	await toTown();
	await turnTo(7);
	await followDots();
	// Following the dots can end on another screen, so the way to the dragon starts from the town
	// again.
	await toDragon();
	await tapIf("nodeLock");
	await putNewsAway();
	// hold waits for its button and throws if it never comes, hence the check first. The 3000
	// milliseconds pass in 12 frames of 250 while the finger stays down.
	if (offers("btnUpgrade")) await hold("btnUpgrade", 3000);
	// The upgrade is pressed only if the tab itself could be tapped. Otherwise the press would
	// land on the page that was open before.
	for (const tab of ["技能", "精炼"]) if (await tapIf(tab)) await tapIf("btnUpgrade");
}

export const gearErrands = {
	forge: { system: 701, days: 1, proof: "CG_EQUIP_HECHENG_ONE_KEY", run: forge },
	equipment: {
		// The same test as in dress, so a run finds at least one hero to work on.
		isDue: () => favourites().some(({ index }) => HeroListControl.dotted.has(index)),
		proof: "CG_HERO_EQUIP_PUTON_QUICK",
		run: dress,
	},
	// A full bag stops the idle income.
	salvage: {
		system: 703,
		// Starts at half of the capacity, so that the bag has room left while the errand waits for
		// its turn.
		isDue: () => EquipData.pieces.size > EquipData.CAPACITY / 2,
		proof: "CG_EQUIP_FEN_JIE_DO",
		run: salvage,
	},
	"equipment reset": {
		system: 704,
		days: 2,
		isDue: () => canPay(growth.equipReset.need),
		proof: "CG_EQUIP_RAMDOM_SAVE",
		run: trip(toForge, "btn_equipReset", "btnRoll?", "btnSave?"),
	},
	"rune merging": {
		system: 702,
		days: 2,
		// Three is the number of places that mergeRunes taps.
		isDue: () => runes().length >= 3,
		proof: "CG_FUWEN_HECHENG",
		run: mergeRunes,
	},
	"rune recasting": {
		system: 702,
		days: 3,
		isDue: () => runes().length > 0 && held(RUNE_ESSENCE) > 0,
		proof: "CG_FUWEN_REFRESH_DO",
		run: trip(toBag, "tab/符文", "vir_list/#0?", "重铸?", "btnRoll?", "btnSave?"),
	},
	"rune decomposing": {
		system: 702,
		days: 5,
		isDue: () => runes().length > 6,
		proof: "CG_FUWEN_FENJIE",
		run: trip(toBag, "tab/符文", "vir_list/#0?", "分解?", agree),
	},
	"rune refining": {
		system: 702,
		days: 3,
		// Looks only at the price of the first refining step.
		isDue: () => canPay(growth.refine[0].need),
		proof: "CG_FUWEN_REFINE_DO",
		run: trip(
			...[toForge, "符文精炼", "selectRuneBtn", "runeSelectScrollView/#0/forgeRuneSelectTogglepre?"],
			...["确定", "refineBtn", agree],
		),
	},
	dragon: { system: 2001, days: 1, proof: "CG_MOSHOU_LVUP_UP", run: raiseDragon },
	"dragon baptism": {
		system: 2002,
		days: 2,
		isDue: () => canPay(growth.dragon.baptism.need),
		proof: "CG_MOSHOU_XILIAN_OP",
		run: trip(toDragon, "洗练?", () => wait(), "btnRoll?", "btnSave?"),
	},
} satisfies Errands;
