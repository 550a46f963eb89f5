// The bot's tasks with equipment, runes and the guard dragon.
import { System } from "../../assets/Script/configs/SystemDefine";
import { CHAOS_RUNE } from "../../assets/Script/configs/sharedNumbers";
import { EquipData } from "../../assets/Script/ui/bag/EquipData";
import { FuwenData } from "../../assets/Script/ui/bag/FuwenData";
import { growth } from "../../catalogue";
import { Item } from "../../server/features/items/itemData";
import { agree, closePopups, hold, tap, tapIf, wait } from "./actions";
import type { BotTasks } from "./BotTask";
import { toBag, toTown, trip, turnTo } from "./navigation";
import { held, offers, shows } from "./observe";
import { followDots } from "./routines";

/**
 * The position in this list matters, because forge picks by day % 4: day 5 gives 1 and so
 * btnClothes, day 8 gives 0 and so btnArms.
 */
const KINDS_OF_GEAR = ["btnArms", "btnClothes", "btnGloves", "btnShoes"];
const RUNE_ESSENCE = 134;
/**
 * Each pair is an item id and the count needed. One pair that falls short makes the whole price
 * unpayable.
 */
const canPay = (need: number[][]) => need.every(([id, count]) => held(id) >= count);
const runes = () => FuwenData.getDatasByType();
const toForge = trip(toTown, "duanZao");

/** Returns the places of three runes of one kind in the list of those that can merge. The list is sorted by kind. */
function equalRunes() {
	// Filtering comes before sorting, because the result holds positions in the list without the
	// runes from CHAOS_RUNE upwards. The comparison must be numeric, as a plain sort would order
	// the ids as text.
	const ids = runes()
		.map(({ id }) => id)
		.filter((id) => id < CHAOS_RUNE)
		.sort((a, b) => a - b);
	// In a sorted list, equal ids lie side by side, so it is enough to compare each id with the
	// one two places on. The ids 3, 5, 5, 5 give 1, and so the places 1, 2 and 3. Near the end the
	// other id is undefined, which equals no number.
	const first = ids.findIndex((id, place) => id === ids[place + 2]);
	return first < 0 ? [] : [first, first + 1, first + 2];
}

async function forge(day: number) {
	await toForge();
	await tap("btn_equip");
	// `一键合成` uses up materials that all kinds of equipment need, so the bot forges another kind every day.
	await tap(KINDS_OF_GEAR[day % KINDS_OF_GEAR.length], "一键合成");
	await tapIf("determineBtn");
}

async function salvage() {
	await toForge();
	await tap("btn_equipDecompose");
	// Once the text shows 50 chosen, the remaining colours are left alone, so the order of the
	// colours decides what goes first.
	for (const colour of ["白色", "绿色", "蓝色", "紫色", "橙色"]) if (!shows("~已选择 50")) await tap(colour);
	await tap("btnDecompose");
	await agree();
}

async function mergeRunes() {
	await toForge();
	await tap("btn_rune", "places/#0");
	// The places are worked out once, before the first tap. They fit only as long as the list on
	// the screen has the same runes in the same order as equalRunes.
	for (const place of equalRunes()) await tapIf(`runeSelectScrollView/#${place}/forgeRuneSelectTogglepre`);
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
	// Following the dots may lead away from this page, so toDragon begins at the town again.
	await toDragon();
	await tapIf("nodeLock");
	await closePopups();
	// The check comes first because a locked or finished dragon may offer no button to hold.
	if (offers("btnUpgrade")) await hold("btnUpgrade", 3000);
	// btnUpgrade is tapped only after its tab has opened, or the tap would go to the page before.
	for (const tab of ["技能", "精炼"]) if (await tapIf(tab)) await tapIf("btnUpgrade");
}

export const gearTasks = {
	forge: { system: System.forge, days: 1, goal: "CG_EQUIP_HECHENG_ONE_KEY", run: forge },
	salvage: {
		system: System.salvage,
		days: 2,
		isDue: () => EquipData.pieces.size > 30,
		goal: "CG_EQUIP_FEN_JIE_DO",
		run: salvage,
	},
	"single piece": {
		system: System.forge,
		days: 3,
		goal: "CG_EQUIP_HECHENG_DO",
		run: trip(toForge, "btn_equip", "synthesisButton?"),
	},
	"equipment reset": {
		system: System.reroll,
		days: 2,
		// Gold must be more than twice the price: at a price of 100, 200 is too little and 201 is
		// enough. One reset thus leaves more than its own cost behind.
		isDue: () => canPay(growth.equipReset.need) && held(Item.gold) > 2 * growth.equipReset.gold,
		goal: "CG_EQUIP_RAMDOM_SAVE",
		run: trip(toForge, "btn_equipReset", "btnRoll?", "btnSave?"),
	},
	"rune merging": {
		system: System.runes,
		days: 2,
		// Asks the same function that mergeRunes taps by, so the task never starts without three
		// equal runes.
		isDue: () => equalRunes().length > 0,
		goal: "CG_FUWEN_HECHENG",
		run: mergeRunes,
	},
	"rune recasting": {
		system: System.runes,
		days: 3,
		isDue: () => runes().length > 0 && held(RUNE_ESSENCE) > 0,
		goal: "CG_FUWEN_REFRESH_DO",
		run: trip(toBag, "tab/符文", "vir_list/#0?", "重铸?", "btnRoll?", "btnSave?"),
	},
	"rune decomposing": {
		system: System.runes,
		days: 5,
		isDue: () => runes().length > 6,
		goal: "CG_FUWEN_FENJIE",
		run: trip(toBag, "tab/符文", "vir_list/#0?", "分解?", agree),
	},
	"rune refining": {
		system: System.runes,
		days: 3,
		// Only the price of the first refining step counts here.
		isDue: () => canPay(growth.refine[0].need),
		goal: "CG_FUWEN_REFINE_DO",
		run: trip(
			toForge,
			"符文精炼",
			"selectRuneBtn",
			"runeSelectScrollView/#0/forgeRuneSelectTogglepre?",
			"确定",
			"refineBtn",
			agree,
		),
	},
	dragon: { system: System.seals, days: 1, goal: "CG_MOSHOU_LVUP_UP", run: raiseDragon },
	"dragon baptism": {
		system: System.dragon,
		days: 2,
		isDue: () => canPay(growth.dragon.baptism.need),
		goal: "CG_MOSHOU_XILIAN_OP",
		run: trip(toDragon, "洗练?", () => wait(), "btnRoll?", "btnSave?"),
	},
} satisfies BotTasks;
