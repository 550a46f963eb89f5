// Where the team fights.

import { canTurn, Slab } from "../../assets/Script/configs/RelicDefine";
import { Hero } from "../../assets/Script/role/Hero";
import { ChallengeData } from "../../assets/Script/ui/arena/ChallengeData";
import { GuajiContro } from "../../assets/Script/ui/guajiPanel/GuajiContro";
import { ChestState, BraveManTriedControl as trial } from "../../assets/Script/ui/trial/BraveManTriedControl";
import { RelicData } from "../../assets/Script/ui/yjTreasure/RelicData";
import type { Errands } from "./Errand";
import {
	agree,
	backTo,
	claimAll,
	fight,
	followDots,
	front,
	isAt,
	offers,
	putNewsAway,
	shows,
	tap,
	tapDot,
	tapIf,
	toTown,
	turnTo,
	until,
	wait,
} from "./hand";

/** Past the walk into a new chapter. */
export async function toField() {
	await putNewsAway();
	// When the battle button can be tapped or the world map is already open, no turn is needed,
	// and the loop below deals with both cases.
	if (!offers("zhandoubtn") && !isAt("WorldMapPanel")) await turnTo(4);
	await until(
		"the idle stage",
		() => offers("zhandoubtn"),
		async () => {
			await putNewsAway();
			// While `Role` shows on the map, the pass only waits. Otherwise it tries the way out,
			// and waits if that can't be tapped, so each pass either taps or gives the game time.
			if (shows("WorldMapPanel/Role") || !(await tapIf("WorldMapPanel/img_biaotidi"))) await wait();
		},
	);
}

export async function toIsland(node: string, isUpper = false) {
	await toTown();
	await turnTo(5);
	// `tab1` is tapped only if the open map isn't the wanted one. With `isUpper` false and
	// `MaoxianMapTopPanel` open, the two sides differ and it taps; with both true it doesn't.
	if (isUpper !== isAt("MaoxianMapTopPanel")) await tap("tab1");
	await tap(node);
	await putNewsAway();
}

async function toArena(node: string) {
	await toTown();
	await tap("zjm_btn_jingji", node);
}

/**
 * Both limits are inclusive: a player of level 20 may fight a stage that needs level 20, and the
 * stage `maxBattleID` itself can still be fought.
 */
const mayGoOn = () => GuajiContro.needLv <= Hero.roleBase.lv && GuajiContro.nowBattleID <= GuajiContro.maxBattleID;
const hasLost = () => shows("sl_btn_peiyang");

async function claimGoal() {
	await tap("tgReword/statu");
	await toField();
}

/** Until it has lost twice. */
async function story() {
	// The header has no increment, because only a round that ends in a defeat or without progress
	// counts.
	for (let losses = 0; losses < 2; ) {
		await toField();
		// `claimGoal` ends on the idle stage again, where the condition is checked anew, so
		// several goals are claimed one after the other.
		await until("the goals to be paid", () => !shows("tgReword/statu"), claimGoal);
		if (!mayGoOn()) return;
		const stage = GuajiContro.nowBattleID;
		await tap("zhandoubtn");
		await fight();
		await wait(2000);
		while (!hasLost() && mayGoOn() && offers("BattleEndPanel/下一关")) {
			await tap("BattleEndPanel/下一关");
			await fight();
			await wait(2000);
		}
		// `hasLost` looks at the screen, so the result must be read before `toField` leaves it.
		const isBeaten = hasLost();
		await toField();
		// A round that leaves the stage unchanged also counts, or the loop might never end. Three
		// wins followed by a defeat count as one loss, not as four rounds.
		if (isBeaten || GuajiContro.nowBattleID === stage) losses++;
	}
}

async function tower() {
	await toIsland("benDemonTower");
	for (let floors = 0; floors < 10 && (await tapIf("点击挑战", "btnFight")); floors++) {
		if (!isAt("CombatMainPanel")) break;
		await fight();
		await wait(1500);
		// After a defeat, the return is left to the `backTo` below the loop.
		if (hasLost()) break;
		await backTo("点击挑战");
	}
	await backTo("DemonTowerPanel/btnReward");
	if (await tapDot("btnReward")) await claimAll();
}

async function forest() {
	await toIsland("fuBenBtn");
	for (let runs = 0; runs < 10; runs++) {
		await backTo("FuBenPanel/fanhuiBtn");
		// Each type gets two runs: 0 and 1 lead to `btnType1`, 8 and 9 to `btnType5`.
		await tap(`btnType${1 + Math.floor(runs / 2)}`);
		if (shows("FuBenPanel/price") || !(await tapIf("challengeBtn"))) continue;
		if (isAt("CombatMainPanel") || isAt("BattleRtPanel")) await fight();
	}
}

async function braveTrial() {
	await toIsland("braveManTriedBen");
	await tapIf("normal/choose");
	await wait(3000);
	await backTo("resurrectionBtn");
	for (let stages = 0; stages < 15 && (await tapIf("jianTou", "BraveManTriedPassInfoPanel/挑战")); stages++) {
		await fight();
		await wait(1500);
		// Read before `backTo`, which leaves the screen that shows the defeat.
		const isBeaten = hasLost();
		await backTo("resurrectionBtn");
		await wait(1500);
		if (isBeaten) break;
	}
	for (const [at, { state }] of trial.box.entries())
		if (state === ChestState.waiting) await tapIf(`reasureChest/#${at}`);
}

async function abyss() {
	await toIsland("deepDespair");
	await tap("btnBegin");
	await agree();
	const isOver = () => isAt("JWSYBattleEndPanel");
	for (let floors = 0; floors < 100 && !isOver(); floors++) {
		await fight(() => isOver() || isAt("JWSYBuffPanel"));
		await tapIf("JWSYBuffPanel/攻击");
		// Without a fight or an end panel there is nothing to go on with, so the loop stops
		// instead of using up its 100 passes.
		if (!isAt("BattleRtPanel") && !isOver()) break;
	}
	await backTo("btnBegin");
	await claimAll();
}

async function relic() {
	await toIsland("yijiBtn", true);
	if (await tapIf("yjTreasurePanel/一键布阵")) await tap("出战");
	// Holds floor and position of known slabs that were tapped, such as "2 7", so that position 7
	// on floor 3 still counts as new.
	const left = new Set<string>();
	for (let slabs = 0; slabs < 40; slabs++) {
		await backTo("lifePotion");
		const { floor, kinds } = RelicData;
		const isWorthIt = (kind: number | undefined, at: number) =>
			kind !== Slab.empty && (kind ? !left.has(`${floor} ${at}`) : canTurn(kinds, at));
		// Slabs other than the key come first. The key is chosen only if nothing else is worth a
		// tap, and if that search fails too, `at` is -1 and the loop ends.
		const others = kinds.findIndex((kind, at) => kind !== Slab.key && isWorthIt(kind, at));
		const at = others < 0 ? kinds.findIndex(isWorthIt) : others;
		if (at < 0) break;
		// A slab whose kind isn't known yet isn't noted, so it can be tapped once more after its
		// kind has appeared.
		if (kinds[at]) left.add(`${floor} ${at}`);
		const kind = kinds[at];
		await tap(`board/#${at}`);
		if (kind === Slab.guard) {
			await tap("btnFight");
			if (front()?.name !== "yjstartBattlePanel") await fight();
		} else for (const choice of ["answer1", "收下", "btnThrow"]) await tapIf(choice);
	}
	await backTo("lifePotion");
	if (await tapDot("btnKills")) await claimAll();
}

async function league() {
	await toArena("guanjunNode");
	await tap("btn_fangshou", "btnYJBZ", "CombatMainPanel/btnBattle");
	await backTo("btn_record");
	for (let attacks = 0; attacks < 5 && (await tapIf("opponent3/btnFree")); attacks++) {
		await fight();
		await backTo("btn_record");
		// The first attack has brought the line-up up to date.
		if (attacks === 0) await tap("跳过战斗");
	}
	// The same button was tapped after the first attack. It is tapped again only if skipping is
	// on, so that the setting isn't left on.
	if (ChallengeData.skipsFight) await tap("跳过战斗");
	await followDots();
}

/**
 * A missing `nowBattleID` makes the story due as well, because `mayGoOn` can't judge the stage
 * without it.
 */
export const fightErrands = {
	story: { proof: "CG_COMBAT_BEGIN", isDue: () => !GuajiContro.nowBattleID || mayGoOn(), run: story },
	forest: { system: 1206, days: 1, proof: ["CG_COMBAT_BEGIN", "CG_COPY_CHALLENGE_SAODANG"], run: forest },
	tower: { system: 1203, days: 2, proof: "CG_COMBAT_BEGIN", run: tower },
	league: { system: 1301, days: 1, proof: "CG_COMBAT_BEGIN", run: league },
	trial: { system: 1204, days: 2, proof: "CG_COMBAT_BEGIN", run: braveTrial },
	abyss: { system: 1205, days: 3, proof: "CG_COMBAT_BEGIN", run: abyss },
	thrones: {
		system: 1303,
		days: 1,
		proof: "CG_COMBAT_BEGIN",
		async run() {
			await toArena("zhanshenNode");
			if (await tapIf("throne8", "btnFight")) if (!isAt("zhanshenFightPanel")) await fight();
		},
	},
	ladder: {
		system: 1401,
		days: 1,
		proof: "CG_COMBAT_BEGIN",
		async run() {
			await toTown();
			if (!(await tapIf("zjm_icon_tianti"))) return;
			await wait(1500);
			if (!shows("~距离结束")) return;
			await tap("foe1", "btn_fight");
			await wait(1500);
			// Only the league's best are let in.
			if (isAt("BattleRtPanel")) await fight();
		},
	},
	"king's bets": {
		system: 1302,
		proof: "CG_JJCGODWAR_JINGCAI_YA",
		async run() {
			await toTown();
			if (!(await tapIf("zjm_icon_wangzhe"))) return;
			// Each step depends on the one before: if the first button can't be tapped, the others
			// aren't tried.
			if (await tapIf("竞猜")) if (await tapIf("btn_red_xiazhu")) await tapIf("最大", "确定");
		},
	},
	lair: {
		system: 1209,
		days: 3,
		proof: "CG_COMBAT_BEGIN",
		async run() {
			await toIsland("binglongBtn", true);
			await tap("BinglongPanel/btnBattle");
			await fight();
		},
	},
	relic: { system: 1207, days: 3, proof: "CG_YJTREASURE_TOUCH_GRID", run: relic },
} satisfies Errands;
