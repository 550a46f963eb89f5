// The bot's tasks with fights, line-ups and the king tournament.
import { canTurn, Slab } from "../../assets/Script/configs/RelicDefine";
import { System } from "../../assets/Script/configs/SystemDefine";
import { Hero } from "../../assets/Script/role/Hero";
import { ChallengeData } from "../../assets/Script/ui/arena/ChallengeData";
import { GuajiContro } from "../../assets/Script/ui/guajiPanel/GuajiContro";
import { ChestState, BraveManTriedControl as trial } from "../../assets/Script/ui/trial/BraveManTriedControl";
import { RelicData } from "../../assets/Script/ui/yjTreasure/RelicData";
import { agree, backTo, closePopups, tap, tapDot, tapIf, until, wait } from "./actions";
import type { BotTasks } from "./BotTask";
import { toCabinet, toField, toLowerIslands, toTown, toUpperIslands, trip } from "./navigation";
import { front, isAt, offers, shows } from "./observe";
import { claimAll, fight, followDots } from "./routines";

const toLeague = trip(toTown, "zjm_btn_jingji", "guanjunNode");
/**
 * Kept as a constant because both `tower` and the task "tower sweep" start with this way.
 */
const toTower = trip(toLowerIslands, "benDemonTower", closePopups);

/**
 * Both comparisons include equality, so the stage `maxBattleID` can still be fought, and a player
 * of level 30 may enter a stage that needs level 30.
 */
const mayGoOn = () => GuajiContro.needLv <= Hero.roleBase.lv && GuajiContro.nowBattleID <= GuajiContro.maxBattleID;
const hasLost = () => shows("sl_btn_peiyang");

/**
 * Serves as the action of `until` in `story`. It has to end on the idle stage, because the
 * condition looks for the next goal there.
 */
async function claimGoal() {
	await tap("tgReword/statu");
	await toField();
}

/** Fights the stages of the story until the team has lost twice, or the player can't fight a further stage yet. */
async function story() {
	// `losses` grows only at the end of a round, and only if the round was lost or brought no
	// progress. A player who keeps winning leaves through `mayGoOn`.
	for (let losses = 0; losses < 2; ) {
		await toField();
		// The condition is checked before the first tap, so nothing is tapped if no goal is open.
		// If a goal still shows after 80 claims, `until` throws and the task ends as a fault.
		await until("the goals to be paid", () => !shows("tgReword/statu"), claimGoal);
		// The requirements of the next stage may not have arrived yet.
		await wait();
		if (!mayGoOn()) return;
		// Remembered before the first fight of the round, to be compared with the stage after the
		// last one.
		const stage = GuajiContro.nowBattleID;
		await tap("zhandoubtn");
		await fight();
		await wait(2000);
		while (!hasLost() && mayGoOn() && offers("BattleEndPanel/下一关")) {
			await tap("BattleEndPanel/下一关");
			// The tap starts the next fight, or leads back to the idle screen if the player's level is too low for it.
			await wait(1500, 6);
			// Leaves only the inner loop. The code after it returns to the idle stage, and the
			// next round's `mayGoOn` then ends the story if the level is too low.
			if (!isAt("CombatMainPanel") && !isAt("BattleRtPanel")) break;
			await fight();
			await wait(2000);
		}
		// `hasLost` only looks at what is on the screen, so it must be asked before `toField`
		// leaves the end panel.
		const isBeaten = hasLost();
		await toField();
		// If the bot starts at stage 57, wins three stages and then loses, that is one loss. If
		// the stage is still 57 without a visible defeat, that counts too, so the loop can't go on
		// forever.
		if (isBeaten || GuajiContro.nowBattleID === stage) losses++;
	}
}

async function tower() {
	await toTower();
	// `tapIf` returns false if the challenge can't be tapped, which ends the loop. Once it has
	// been tapped, however, `btnFight` must appear, or `tap` throws.
	for (let floors = 0; floors < 10 && (await tapIf("点击挑战", "btnFight")); floors++) {
		if (!isAt("CombatMainPanel")) break;
		await fight();
		await wait(1500);
		// Leaves without stepping back, because the `backTo` after the loop does so in any case.
		if (hasLost()) break;
		await backTo("点击挑战");
	}
	await backTo("DemonTowerPanel/btnReward");
	if (await tapDot("btnReward")) await claimAll();
}

async function forest() {
	await trip(toLowerIslands, "fuBenBtn", closePopups)();
	for (let runs = 0; runs < 10; runs++) {
		await backTo("FuBenPanel/fanhuiBtn");
		// Ten runs cover five types twice: runs 0 and 1 tap `btnType1`, runs 2 and 3 `btnType2`,
		// and so on up to `btnType5`. A run that is skipped below still uses up one of the two
		// turns.
		await tap(`btnType${1 + Math.floor(runs / 2)}`);
		if (shows("FuBenPanel/price") || !(await tapIf("challengeBtn"))) continue;
		if (isAt("CombatMainPanel") || isAt("BattleRtPanel")) await fight();
	}
}

async function braveTrial() {
	await trip(toLowerIslands, "braveManTriedBen", closePopups)();
	await tapIf("normal/choose");
	await wait(3000);
	await backTo("resurrectionBtn");
	for (let stages = 0; stages < 15 && (await tapIf("jianTou", "BraveManTriedPassInfoPanel/挑战")); stages++) {
		const isFought = await fight();
		await wait(1500);
		// A falsy result from `fight` counts as a defeat, so that the loop doesn't try further
		// stages.
		const isBeaten = !isFought || hasLost();
		await backTo("resurrectionBtn");
		await wait(1500);
		if (isBeaten) break;
	}
	// The chests come last, after all stages of this run. The index in `trial.box` is also the
	// position of the chest's node.
	for (const [at, { state }] of trial.box.entries())
		if (state === ChestState.waiting) await tapIf(`reasureChest/#${at}`);
}

async function abyss() {
	await trip(toLowerIslands, "deepDespair", closePopups)();
	await tap("btnBegin");
	await agree();
	// A floor ends with one of two panels: the end panel closes the whole run, the buff panel
	// leads to the next floor.
	const hasEnded = () => isAt("JWSYBattleEndPanel") || isAt("JWSYBuffPanel");
	// On the first pass no buff panel is open, so `tapIf` returns false and the fight follows at
	// once. Later passes choose a buff first.
	do {
		await tapIf("JWSYBuffPanel/攻击");
		await fight(hasEnded);
		// The loop's condition needs one of the two panels on the screen. If it were checked too
		// early, the run would look finished between two floors.
		await until("the floor's end", hasEnded);
	} while (isAt("JWSYBuffPanel"));
	await backTo("btnBegin");
	await claimAll();
}

async function relic() {
	await trip(toUpperIslands, "yijiBtn", closePopups)();
	if (await tapIf("yjTreasurePanel/一键布阵")) await tap("出战");
	const left = new Set<string>();
	for (let slabs = 0; slabs < 40; slabs++) {
		await backTo("lifePotion");
		const { floor, kinds } = RelicData;
		// An unknown slab is worth a tap if `canTurn` allows it. A known one is worth it once per
		// floor, and an empty one never.
		const isWorthIt = (kind: number | undefined, at: number) =>
			kind !== Slab.empty && (kind ? !left.has(`${floor} ${at}`) : canTurn(kinds, at));
		// The key is put off until no other slab is worth a tap, so that the rest of the floor is
		// dealt with first.
		const others = kinds.findIndex((kind, at) => kind !== Slab.key && isWorthIt(kind, at));
		const at = others < 0 ? kinds.findIndex(isWorthIt) : others;
		if (at < 0) break;
		// Only slabs with a known kind are noted. An unknown slab that turns out to hold something
		// can therefore be tapped a second time, now for its content.
		if (kinds[at]) left.add(`${floor} ${at}`);
		// Taken before the tap, so that the branch below goes by what the slab was when the bot
		// chose it.
		const kind = kinds[at];
		await tap(`board/#${at}`);
		if (kind === Slab.guard) {
			await tap("btnFight");
			if (front()?.name !== "yjstartBattlePanel") await fight();
		} else for (const choice of ["answer1", "收下", "btnThrow"]) await tapIf(choice);
	}
	await backTo("lifePotion");
	if (await tapDot("btnKills")) await claimAll();
	// Each trip starts with its own `backTo`, because the one before may have ended in any window.
	for (const potion of ["lifePotion", "deathPotion"]) await trip(() => backTo(potion), potion, "btnUse?")();
	for (const shop of ["探险商店", "遗迹商人"]) await trip(() => backTo(shop), shop, "list/#0/priceTag?", agree)();
	await backTo("一键挑战");
	await tapIf("一键挑战");
	await agree();
}

async function league() {
	await toLeague();
	await tap("btn_fangshou", "btnYJBZ", "CombatMainPanel/btnBattle");
	await backTo("btn_record");
	for (let attacks = 0; attacks < 5 && (await tapIf("opponent3/btnFree")); attacks++) {
		await fight();
		await backTo("btn_record");
		// Skip the fights from the second one on, so that only their results are shown.
		if (attacks === 0) await tap("跳过战斗");
	}
	// If skipping is still on, the button is tapped once more, so that the setting doesn't stay on
	// after the task.
	if (ChallengeData.skipsFight) await tap("跳过战斗");
	await followDots();
}

/**
 * `Bot` counts a task as a success if one of its `goal` requests was granted during the run. With
 * `days: 2`, a task last due on day 4 is due again on day 6, even if it failed. The story has no
 * `days`, so it can run in every round of a visit, and it is also due while `nowBattleID` is still
 * missing.
 */
export const fightTasks = {
	story: { goal: "CG_COMBAT_BEGIN", isDue: () => !GuajiContro.nowBattleID || mayGoOn(), run: story },
	forest: { system: System.copies, days: 1, goal: ["CG_COMBAT_BEGIN", "CG_COPY_CHALLENGE_SAODANG"], run: forest },
	tower: { system: System.tower, days: 2, goal: "CG_COMBAT_BEGIN", run: tower },
	league: { system: System.league, days: 1, goal: "CG_COMBAT_BEGIN", run: league },
	trial: { system: System.trial, days: 2, goal: "CG_COMBAT_BEGIN", run: braveTrial },
	abyss: { system: System.abyss, days: 5, goal: "CG_COMBAT_BEGIN", run: abyss },
	"tower sweep": {
		system: System.tower,
		days: 1,
		goal: "CG_HUANGJINGTOWER_SAODANG",
		run: trip(toTower, "DemonTowerPanel/sweeps?", "btnSweep?"),
	},
	"hired hero": {
		system: System.trial,
		days: 2,
		goal: "CG_DRILL_FRIEND_CHOSE",
		run: trip(toLowerIslands, "braveManTriedBen", "assistantBtn?", "FriendsSupportPanel/雇佣?"),
	},
	"hero for friends": {
		system: System.abyss,
		days: 7,
		goal: "CG_LIANYU_HELP_MY_SELECT",
		run: trip(toLowerIslands, "deepDespair", "btnZhu?", "我 的 支 援?", "JWSYSupportPanel/派遣?"),
	},
	"hero on trial": {
		days: 10,
		goal: "CG_ABS_ACT_HERO_COME_COMBAT",
		run: trip(toTown, "zjm_icon_huodong", "btnPlay?", fight),
	},
	thrones: {
		system: System.throne,
		days: 1,
		goal: "CG_THE_STARS_CHALLENGE",
		async run() {
			await trip(toTown, "zjm_btn_jingji", "zhanshenNode", "throne8", "btnFight")();
			// Only players with a high rank in the league can fight here.
			if (!isAt("zhanshenFightPanel")) await fight();
		},
	},
	ladder: {
		system: System.ladder,
		days: 1,
		goal: "CG_COMBAT_BEGIN",
		async run() {
			await trip(toTown, "zjm_icon_tianti?", () => wait(1500))();
			// Without the countdown no fight is tried. The bot has already noted the task as done
			// for today, so it comes back on the next day.
			if (!shows("tiantiPanel/~距离结束")) return;
			await tap("foe1", "btn_fight");
			await wait(1500);
			// If no fight has begun, the player's rank in the league is too low for a first fight in this ladder round.
			if (!isAt("BattleRtPanel")) return;
			await fight();
			await backTo("btn_rank");
			await trip("一键挑战?", closePopups, "btn_king?", "king1/like?")();
		},
	},
	lair: {
		system: System.lair,
		days: 3,
		goal: "CG_COMBAT_BEGIN",
		run: trip(toUpperIslands, "binglongBtn", closePopups, "BinglongPanel/btnBattle", fight),
	},
	relic: { system: System.relic, days: 3, goal: "CG_YJTREASURE_TOUCH_GRID", run: relic },
	bonds: {
		system: System.bonds,
		days: 3,
		goal: "CG_JIBAN_UPDATE",
		run: trip(
			toCabinet,
			"btnBuzhen",
			"jibanBtn",
			"jiBanScr/#0/heroLayout/content/#0?",
			"hero0/tianjiaBtn?",
			"HeroPalaceSelectMaterialsPanel/list/#0?",
			"selectBtn",
			() => backTo("btnYJBZ"),
			"btnBattle",
		),
	},
	"dragon skill": {
		system: System.dragon,
		days: 3,
		goal: "CG_COMBAT_POS_UPDATE",
		run: trip(
			toCabinet,
			"btnBuzhen",
			"btnSkillSelect?",
			"DragonSkillSelectPanel/list/#0/选择?",
			() => backTo("btnYJBZ"),
			"btnBattle",
		),
	},
} satisfies BotTasks;

/** Tasks for short events. They come before all others, so that the bot doesn't miss these events. */
export const timedTasks = {
	"demon lord": {
		system: System.lair,
		goal: "CG_COMBAT_BEGIN",
		// The task has no `days`, so it may run in several rounds of one visit. That is why it
		// checks for the countdown first and returns early without one.
		async run() {
			await trip(toTown, "btncymz?")();
			if (!shows("MozhuPanel/~结束倒计时")) return;
			if (await tapIf("MozhuPanel/btnBattle")) await fight();
			await followDots();
		},
	},
	"king's hall": {
		system: System.king,
		days: 5,
		goal: "CG_JJCGODWAR_BOARD_QUERY",
		async run() {
			if (!(await trip(toTown, "zjm_icon_wangzhe?", "排行榜?")())) return;
			// The result is ignored: if there is nothing to like, the bot still goes on to the
			// records.
			await tapIf("wangzherankPre/list/#0/like");
			await trip(() => backTo("排行榜"), "我的比赛?", "记录?", "list/#0/btn_tongji?")();
		},
	},
	"king's bets": {
		system: System.king,
		goal: "CG_JJCGODWAR_JINGCAI_YA",
		async run() {
			if (!(await trip(toTown, "zjm_icon_wangzhe?", "竞猜?")())) return;
			// Returns before the long wait below. That wait makes up to 80 tries of 5000 ms, which
			// is 400 seconds of game time, and then throws.
			if (shows("wangzhehallPre/~距离开启")) return;
			// Players can only bet in one phase of each round.
			await until(
				"the next bets",
				() => offers("btn_red_xiazhu"),
				() => wait(5000, 5),
			);
			await trip("btn_red_xiazhu", "最大?", "确定?")();
		},
	},
} satisfies BotTasks;
