// The bot's tasks that improve the team.
import type { Node } from "#engine";
import { System } from "../../assets/Script/configs/SystemDefine";
import type { HeroSimple } from "../../assets/Script/net/NetData";
import { Hero } from "../../assets/Script/role/Hero";
import { BagData } from "../../assets/Script/ui/bag/BagData";
import { Grid } from "../../assets/Script/ui/grid/Grid";
import { HeroListControl } from "../../assets/Script/ui/HeroListPanel/HeroListControl";
import { isFree, pickModes } from "../../assets/Script/ui/HeroPalace/PickRules";
import { HeroControl } from "../../assets/Script/ui/HeroPanel/HeroControl";
import { meets } from "../../assets/Script/ui/HeroPanel/MaterialRules";
import { growth, heroes, items } from "../../catalogue";
import { Item } from "../../server/features/items/itemData";
import { isInReach, locate, shownBelow } from "../scenes/locate";
import { agree, backTo, closePopups, tap, tapDot, tapIf, touch, until, wait } from "./actions";
import type { BotTasks } from "./BotTask";
import { toBag, toCabinet, toHero, toPalace, toTown, trip } from "./navigation";
import { hasDot, held, isAt, offers, shows } from "./observe";

const PICKER = "HeroPalaceSelectMaterialsPanel";
const PLAIN_SCROLL = 117;
const SCROLL = 118;
const HEARTS = 119;
const FATE_SCROLL = 124;
/** Enough diamonds for ten summons and for the next sweeps. */
const DIAMONDS_FOR_TEN = 2300;
/**
 * Both are levels of the player: resonance is tried from 60, and a sixth hero joins the team from
 * 90.
 */
const [RESONANCE_FROM, SIXTH_FROM] = [60, 90];
const FATE_ESSENCE = 126;
const REBIRTH_STONE = 132;
const HOURGLASS = 133;
const CHEAPEST_HERO = 20;
const exchange = ["ProphetExchangePanel/list/#0/priceTag?", "ShopBuyEquitPanel/btn3?"];

const bag = () => HeroListControl.dataArr;
/**
 * Read anew at each call, because summoning, opening and decomposing change the bag while their
 * loops run.
 */
const room = () => HeroListControl.capNum - bag().length;
const fights = ({ index }: HeroSimple) => HeroListControl.getFighters().has(index);
/**
 * Looks the hero up again by uuid, since an object picked before a tap may hold old values. train
 * relies on this: it compares the level before the tap with the one found here.
 */
const fresh = ({ uuid }: HeroSimple) => HeroListControl.getHeroByUUid(uuid) as HeroSimple;

/** Returns the heroes for the team: those with the most stars, but each kind of hero only once. */
export function favourites() {
	// The filter makes a new array, so sorting leaves the game's own list as it is. Stars count
	// first, then the level. Among equals a hero who already fights wins, which avoids needless
	// swaps, and the index makes the order definite.
	const best = bag()
		.filter(({ id }) => heroes.get(id).kind === "hero")
		.sort((a, b) => b.star - a.star || b.lv - a.lv || Number(fights(b)) - Number(fights(a)) || a.index - b.index);
	// find returns the first hero with that id, which after sorting is the best one. Of two copies
	// with 5 and 4 stars, only the one with 5 stays.
	const kinds = best.filter((hero) => hero === best.find(({ id }) => id === hero.id));
	return kinds.slice(0, Hero.roleBase.lv < SIXTH_FROM ? 5 : 6);
}

/** Levels up the team, always the hero with the lowest level first, until no level can be raised any more. */
async function train() {
	// Holds the heroes whose level did not rise on their last visit. Without it, a hero whose dot
	// stays on would be picked again and again.
	const done = new Set<string>();
	await toCabinet();
	for (;;) {
		// The team is worked out again in each round, because levels have changed. Heroes outside
		// the line-up are tried even without a dot, until a visit brings them no level.
		const [hero] = favourites()
			.filter(
				({ uuid, index }) =>
					!done.has(uuid) && (HeroListControl.dotted.has(index) || !HeroListControl.getFighters().has(index)),
			)
			.sort((a, b) => a.lv - b.lv);
		if (!hero) return;
		await toHero(hero, 1);
		if (shows("btnJinJie/imgHongDian")) await tap("btnJinJie", "btnConfirm");
		// The step before can open a window that would cover btnUpLv, so windows are closed first.
		await closePopups();
		if (shows("btnUpLv/imgHongDian")) await tap("btnUpLv");
		if (fresh(hero).lv === hero.lv) done.add(hero.uuid);
	}
}

/**
 * Heroes who still fight but are no longer among the favourites. The list empties once the line-up
 * has been changed, so the reset has to come before that.
 */
const replaced = () => bag().filter((hero) => fights(hero) && !favourites().includes(hero));

/** Resets the heroes whom better ones will replace in the line-up, to get back what their levels have cost. */
async function retire() {
	for (const hero of replaced()) {
		await toHero(hero, 2);
		// The equipment comes off before the reset, which is on another tab, so that it is free
		// for the better heroes.
		await tapIf("一键脱装");
		await tap("HeroMainPanel/tab1");
		await tapIf("btnReset", "确认重置");
	}
}

async function dress() {
	for (const hero of favourites()) {
		if (!HeroListControl.dotted.has(hero.index)) continue;
		await toHero(hero, 2);
		// `一键穿戴` only fills empty slots, so take everything off first if there is a better piece.
		if ([1, 2, 3, 4].some((slot) => hasDot(`equipBox${slot}`)) && (await tapIf("一键脱装"))) await wait();
		await tapIf("一键穿戴");
		// A rune slot is opened only if it has a dot. backTo then returns to the hero's page,
		// whether or not the list had a rune to put on.
		for (const slot of [1, 2])
			if (await tapDot(`fuwenIcon${slot}`)) {
				await tapIf("list/#0/穿戴");
				await backTo("btnChuanDai");
			}
	}
}

async function lineUp() {
	await toCabinet();
	await tap("btnBuzhen", "btnYJBZ");
	await wait(1000);
	await tap("btnBattle");
}

function hasMaterials(hero: HeroSimple) {
	const step = growth.stars.find(({ from }) => from === hero.star);
	// A hero whose star count has no row in the table cannot rise further.
	if (!step || held(Item.fruit) < step.fruit) return false;
	let spare = bag().filter((other) => isFree(other) && other !== hero);
	// Each condition takes its heroes out of spare, so nobody is counted twice. If one needs two
	// copies of the hero and the next any one hero with as many stars, two spare copies fail: the
	// first condition takes both, and the second finds none.
	return step.need.every(({ star, count, ...need }) => {
		// A camp of -1 stands for the hero's own camp, but only for camps up to 3. In the other
		// cases the value is 0, and heroes from any camp will do.
		const camp = need.camp === -1 && hero.camp <= 3 ? hero.camp : 0;
		const taken = spare.filter(
			(other) => other.star === star && (need.same ? other.id === hero.id : !camp || other.camp === camp),
		);
		spare = spare.filter((other) => !taken.slice(0, count).includes(other));
		return taken.length >= count;
	});
}

async function raiseStars() {
	// Starts with the last of the favourites, so the weakest gets the first choice of materials
	// that several could use.
	for (const hero of favourites().reverse()) {
		// The materials are checked again for each hero, because the one before may have used them
		// up.
		if (!fights(hero) || !hasMaterials(fresh(hero))) continue;
		await toHero(hero, 3);
		// These conditions belong to the hero whose page is open, so they can be read only after
		// toHero. Boxes on the screen count from 1, the conditions from 0.
		for (const [at, condition] of (HeroControl.currUpStarData?.needHeros ?? []).entries()) {
			const { cnt } = condition;
			if (shows(`heroBox${at + 1}/~(${cnt}`)) continue;
			await tap(`heroBox${at + 1}/holder`);
			// The number of heroes who meet the condition limits the taps below, so the loop ends
			// even if the count never gets full.
			const listed = bag().filter((other) => meets(other, condition) && isFree(other)).length;
			for (let place = 0; place < listed && !shows(`${PICKER}/~(${cnt}`); place++)
				await tapIf(`${PICKER}/list/#${place}`);
			await tap("selectBtn");
		}
		await tap("btnUpStar");
	}
}

async function draw(button: string) {
	await tap(button);
	await agree();
	// Results can take several screens. Each round goes back if there is a button for it and waits
	// otherwise, until the tabs can be tapped again.
	await until(
		"the summons' end",
		() => offers("tabBtn_1"),
		async () => {
			if (!(await tapIf("btnbackNode"))) await wait();
		},
	);
}

async function summon() {
	await toTown();
	await tap("zjm_btn_zhaohuan");
	// The tests are functions because each draw changes the stock. On tab 2 a scroll counts as 200
	// diamonds: 4 scrolls and 1500 diamonds make 2300, just enough for ten.
	const kinds: [tab: number, hasTen: () => boolean][] = [
		[2, () => held(SCROLL) >= 10 || held(Item.diamonds) + 200 * held(SCROLL) >= DIAMONDS_FOR_TEN],
		[1, () => held(PLAIN_SCROLL) >= 10],
		[3, () => held(HEARTS) >= 100],
	];
	for (const [tab, hasTen] of kinds) {
		await tap(`tabBtn_${tab}`);
		if (room() > 0 && offers("免费召唤")) await draw("btnCall1");
		// Stock and room are both checked before every draw, as ten heroes need ten places. Five
		// draws on a tab are the limit for one run.
		for (let draws = 0; draws < 5 && hasTen() && room() >= 10; draws++) await draw("btnCall10");
	}
}

function canBeOpened(id: number) {
	const row = items.get(id);
	// Fragments count only when there are enough for a whole hero or thing: with a need of 30, 29
	// are left in the bag.
	return row.kind === "box" || (row.kind === "fragment" && held(id) >= row.need);
}

async function openBag() {
	await toBag();
	// A cell without data is empty and must be ruled out before its id is read.
	const isWanted = (node: Node) => node instanceof Grid && node.data && canBeOpened(node.data.id);
	for (const [tab, button, window] of [
		["道具", "使用", "UseItemPanel"],
		["碎片", "合成", "HechengPanel"],
	]) {
		await tap(`tab/${tab}`);
		// Stops at ten free places or fewer, since opening things can bring new heroes. The limit
		// of 20 ends the loop if a thing stays in the bag after its use.
		for (let things = 0; things < 20 && room() > 10; things++) {
			// Searched again in each round, because using a thing can move the others to different
			// cells.
			const cell = locate("vir_list").flatMap(shownBelow).filter(isWanted).find(isInReach);
			if (!cell) break;
			await touch(cell);
			await tap(`ItemGridTip/${button}`);
			await tapIf(`${window}/btnMost`);
			await tapIf(`${window}/btn3`);
			await tapIf("GridBoxPanel/list/#0", "btnTake");
			await backTo(`tab/${tab}`);
		}
	}
}

async function evolve() {
	await toPalace("进化")();
	for (let made = 0; made < 12; made++) {
		// If the open camp has nothing to evolve, the bot turns to a camp with a dot. When the
		// list still has none after that, the work is done.
		if (!hasDot("HeroPalacePanel/list")) await tapDot("camps");
		if (!(await tapDot("HeroPalacePanel/list"))) return;
		await tap("btnEvolve");
		await closePopups();
	}
}

async function decompose() {
	await toPalace("英雄分解")();
	// Goes on only while there are free heroes with at most two stars, and for no more than four
	// rounds.
	for (let fires = 0; fires < 4 && bag().some((hero) => hero.star <= 2 && isFree(hero)); fires++) {
		await tap("btnPlain", "btnDecompose");
		await agree();
	}
	// The list on the screen begins with the heroes with the fewest stars, so tap as many of its first heroes as
	// `plain` has.
	const plain = bag()
		.filter(({ star }) => star <= (room() > 12 ? 3 : 4))
		.slice(0, 20);
	// With more than 25 free places there is no need to give up better heroes. Below that, 20
	// places let heroes with up to three stars go, and 12 or fewer also those with four.
	if (room() > 25 || !plain.some(isFree)) return;
	for (const place of plain.keys()) {
		await tap(`HeroPalacePanel/list/#${place}`);
		// A hero who is not free can be among those tapped. Cancelling the question keeps him and
		// clears the way for the next tap.
		await tapIf("AlertPanel/btnCancel");
	}
	// If every tap was refused, nothing is chosen and there is nothing to confirm.
	if (shows("~已选择 0")) return;
	await tap("btnDecompose");
	await agree();
}

async function biographies() {
	await toCabinet();
	await tap("图鉴");
	for (let pages = 0; pages < 15; pages++) {
		// Looks for a dot among the cards in sight first, and only then turns to another camp and
		// looks again. The loop ends when neither helps.
		if (!(await tapDot("cards")) && !((await tapDot("camps")) && (await tapDot("cards")))) break;
		await tap("btnGet");
		await backTo("图鉴");
	}
	await tap("HeroListPanel/英雄");
}

async function resonate() {
	await toCabinet();
	await tap("共鸣", "slots/#0");
	// The first visit can bring up a free offer instead of the list of heroes. After confirming
	// it, the slot has to be tapped again.
	if (shows("AlertHeroLevelSharedPanel/免费")) await tap("btnConfirm", "slots/#0");
	await trip(`${PICKER}/list/#0?`, "selectBtn")();
	await backTo("图鉴");
	await tap("HeroListPanel/英雄");
}

/** Returns a function that lowers a hero's stars in the hero palace, which gives back the materials. */
const convert = (tab: string, ...confirm: string[]) =>
	trip(
		toPalace(tab),
		"selectButton",
		`${PICKER}/list/#0?`,
		// If the hero is in a line-up, the first tap only asks whether to take him out, so tap him again.
		async () => {
			if (await agree()) await tap(`${PICKER}/list/#0`);
		},
		"selectBtn?",
		"goBackButton?",
		...confirm,
	);

export const heroTasks = {
	bag: {
		goal: ["CG_ITEM_USE", "CG_SUIPIAN_SUMMON"],
		isDue: () => [...BagData.stacks.keys()].some(canBeOpened),
		run: openBag,
	},
	summon: { goal: "CG_DRAWCARD_OP", run: summon },
	"fate summon": {
		system: System.fateSummon,
		isDue: () => held(FATE_SCROLL) > 0 && room() > 5,
		goal: "CG_XIANZHI_ZHAOHUAN_DO",
		async run() {
			await toTown();
			await tap("zjm_btn_zhaohuan", "tabBtn_4", `icon${favourites()[4].camp}`);
			// The number of draws is fixed before the first one uses up a scroll: 3 scrolls give
			// three draws, 8 give five. That fits the condition above, which asks for more than
			// five free places.
			for (let draws = Math.min(held(FATE_SCROLL), 5); draws > 0; draws--) {
				await tap("btnCall1");
				// Waits for the reward to appear, so that the next tap does not come in the middle
				// of a draw.
				await until("the fate's gift", () => isAt("RewardCommonPanel"));
			}
		},
	},
	evolution: { system: System.palace, days: 1, goal: "CG_HERO_JUEXING_DO", run: evolve },
	decomposing: { system: System.heroDecomposition, isDue: () => room() < 40, goal: "CG_FENJIE", run: decompose },
	"more places": {
		isDue: () => room() < 15 && held(Item.diamonds) > 500,
		goal: "CG_HERO_CAP_BUY",
		async run() {
			await toCabinet();
			await tap("btnMorePlaces", "btnConfirm");
		},
	},
	"hero reset": { isDue: () => replaced().length > 0, goal: "CG_HERO_RESET", run: retire },
	training: { goal: "CG_HERO_LEVEL_UP", run: train },
	"line-up": { isDue: () => !favourites().every(fights), goal: "CG_COMBAT_POS_UPDATE", run: lineUp },
	stars: { isDue: () => favourites().some(hasMaterials), goal: "CG_HERO_JUEXING_DO", run: raiseStars },
	equipment: {
		isDue: () => favourites().some(({ index }) => HeroListControl.dotted.has(index)),
		goal: "CG_HERO_EQUIP_PUTON_QUICK",
		run: dress,
	},
	biographies: { system: System.heroBook, days: 2, goal: "CG_HERO_BOOK_LIEZHUAN_GET", run: biographies },
	resonance: {
		system: System.heroes,
		days: 3,
		// Only for a bag in which no hero resonates yet. The next task needs the opposite, so the
		// two are never due together.
		isDue: () => Hero.roleBase.lv >= RESONANCE_FROM && !bag().some((hero) => hero.isGongMing),
		goal: "CG_XINGYAOMEN_GONGMING_PUTON",
		run: resonate,
	},
	"new resonance": {
		system: System.heroes,
		days: 12,
		isDue: () => bag().some((hero) => hero.isGongMing),
		goal: "CG_XINGYAOMEN_GONGMING_PUTOFF",
		run: trip(
			toCabinet,
			"共鸣",
			"slots/#0",
			"btnConfirm?",
			"slots/#0",
			"btnConfirm?",
			() => backTo("图鉴"),
			"HeroListPanel/英雄",
		),
	},
	conversion: {
		system: System.fateSummon,
		days: 3,
		isDue: () => bag().some((hero) => isFree(hero) && pickModes.conversion().lists(hero)) && held(Item.diamonds) > 1000,
		goal: "CG_XIANZHI_ZHIHUAN_DO",
		run: trip(
			toTown,
			"zjm_btn_zhaohuan",
			"tabBtn_4",
			"btnZHH",
			"btnOffer",
			`${PICKER}/list/#0`,
			"selectBtn",
			"btnOffer",
			"btnTake?",
			agree,
		),
	},
	"crystal exchange": {
		system: System.fateSummon,
		days: 7,
		goal: "CG_SHOP_BUY",
		run: trip(toTown, "zjm_btn_zhaohuan", "tabBtn_4", "btnCrystals?", ...exchange),
	},
	"essence exchange": {
		system: System.fateSummon,
		days: 7,
		isDue: () => held(FATE_ESSENCE) >= CHEAPEST_HERO,
		goal: "CG_SHOP_BUY",
		run: trip(toTown, "zjm_btn_zhaohuan", "tabBtn_4", "btnCrystals?", "ProphetExchangePanel/英雄兑换", ...exchange),
	},
	"fragment decomposing": {
		system: System.fragments,
		days: 3,
		goal: "CG_HERO_CHIP_FENJIE",
		run: trip(toPalace("碎片分解"), "HeroPalacePanel/list/#0?", "btnDecompose", "btnConfirm"),
	},
	rebirth: {
		system: System.rebirth,
		days: 14,
		// One hero must be able to be reborn as well, or the stones alone would send the bot to an
		// empty list.
		isDue: () => held(REBIRTH_STONE) >= growth.rebirth[0].price[1] && bag().some(pickModes.rebirth().lists),
		goal: "CG_HERO_CHONGSHENG_DO",
		run: convert("重生", "btnConfirm?"),
	},
	regression: {
		system: System.regression,
		days: 14,
		isDue: () => held(HOURGLASS) > 0 && bag().some(pickModes.regression().lists),
		goal: "CG_HERO_HUITUI",
		run: convert("回退", "btnGoBack?"),
	},
} satisfies BotTasks;
