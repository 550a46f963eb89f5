// The brave trial has fifteen stages and starts anew every day. Heroes keep their wounds from fight to fight.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { DRILL_BOX, DRILL_DIFF, RoleBase } from "../../../assets/Script/net/NetData";
import type { Pairs } from "../../../catalogue";
import { dayStart } from "../../calendar";
import { count } from "../../common/counters";
import { gainOrMail } from "../../common/mail";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { pickWeighted } from "../../random";
import { summed } from "../../summed";
import { type BattleMode, finishBattlesBefore, settleBattle } from "../battle/battles";
import { carryLives, fighterSimple, withLife, withLives } from "../battle/lives";
import { dropLineUp } from "../editor/formations";
import { powerOf } from "../heroes/attributes";
import { supportedTeam } from "../heroes/support";
import { reward } from "../items/goods";
import { rewardList } from "../items/itemData";
import { roleBase, SERVER_NAME } from "../player/role";
import { demandOpen } from "../town/systems";
import {
	ChestState,
	chestPay,
	chestState,
	type Difficulty,
	drawGuards,
	guardOf,
	isDoubled,
	recordOf,
	rules,
	runOf,
	stagePay,
	startedRun,
	strengthNow,
	strengthOf,
} from "./run";

function difficulties(player: Player) {
	const strength = strengthOf(player);
	const rows = rules.diffs.map((row) =>
		DRILL_DIFF.of({
			diff: row.diff,
			canChose: Number(strength >= row.power),
			needZhanli: row.power,
			reward: rewardList(stagePay(player, row, rules.stages)),
		}),
	);
	return message("GC_DRILL_DIFF", rows, Number(recordOf(player.role).day === 0));
}

function ladder(player: Player) {
	const { diff, beaten, gained } = runOf(player.role);
	const chests = rules.chests.map((row) =>
		DRILL_BOX.of({
			index: row.id,
			needId: row.stage,
			state: chestState(player, row),
			reward: rewardList(chestPay(player, row)),
		}),
	);
	return message("GC_DRILL_ID", beaten + 1, diff, chests, rewardList(gained), recordOf(player.role).maxDiff);
}

function stageOf(player: Player, stage: number) {
	const { role, team } = guardOf(player, stage);
	const zhandouli = team.fighters.reduce((sum, { attrs }) => sum + powerOf(attrs), 0);
	const pay = stagePay(player, rules.diffs[runOf(player.role).diff - 1]);
	return { team, pay, card: RoleBase.of({ ...roleBase(role), zhandouli }) };
}

function noteGain({ role }: Player, goods: Pairs) {
	const run = runOf(role);
	run.gained = summed([...run.gained, ...goods]);
}

function advance(player: Player, beaten: number) {
	const run = Object.assign(runOf(player.role), { beaten, guardLives: {} });
	const record = Object.assign(recordOf(player.role), { day: dayStart(player.now), diff: run.diff, beaten });
	if (beaten === rules.stages) record.maxDiff = Math.max(record.maxDiff, run.diff);
}

function begin(player: Player, row: Difficulty) {
	// The line-up is also dropped at midnight. But since then, the player may have saved yesterday's one from an editor
	// that was still open.
	dropLineUp(player.role, CombatType.trial);
	Object.assign(runOf(player.role), { diff: row.diff, guards: drawGuards(player, row) });
	advance(player, 0);
}

function sweep(player: Player, row: Difficulty, stages: number) {
	const goods = stagePay(player, row, stages);
	advance(player, stages);
	runOf(player.role).swept = { stages, diff: row.diff };
	recordOf(player.role).diff = row.diff;
	count(player, "trial", stages);
	noteGain(player, goods);
	gainOrMail(player, goods);
	return message("GC_DRILL_SAODANG_ITEM", stages, rewardList(goods), Number(isDoubled(player)));
}

const trialMode: BattleMode<{ pay: Pairs; double: number }> = {
	name: "trial",
	types: [CombatType.trial],
	prepare(player, parameter) {
		const { beaten, lives, guardLives, hired } = startedRun(player);
		const stage = within(Number(parameter), 1, rules.stages);
		demand(stage > beaten, "该关卡已通关");
		demand(stage === beaten + 1, "请先通关前置关卡");
		const own = supportedTeam(player, CombatType.trial, (uuid) => hired.find(({ lender }) => lender === uuid)?.fighter);
		const { team, pay, card } = stageOf(player, stage);
		recordOf(player.role).strength = strengthNow(player);
		return {
			type: CombatType.trial,
			teams: [withLives(own, lives), withLives(team, guardLives)],
			defender: card,
			data: { pay, double: Number(isDoubled(player)) },
		};
	},
	conclude(player, outcome, { pay, double }) {
		// Also count the fight as won if both sides fell at the same time, because no guard is left to beat.
		const isWon = outcome.isWon || !outcome.units.some(({ side, isAlive }) => side === 1 && isAlive);
		const run = runOf(player.role);
		carryLives(run.lives, outcome, 0);
		carryLives(run.guardLives, outcome, 1);
		if (isWon) {
			count(player, "trial");
			advance(player, run.beaten + 1);
			noteGain(player, pay);
		}
		return { ret: Number(isWon), goods: isWon ? pay : [], double, panelIDs: [PanelId.trial] };
	},
};

finishBattlesBefore(today.ends, CombatType.trial);

export const trialFeature: Feature = {
	modes: [trialMode],
	dots: {
		[System.trial]: (player) =>
			runOf.peek(player).diff === 0 || rules.chests.some((row) => chestState(player, row) === ChestState.waiting),
	},
	rules: {
		CG_DRILL_QUERY(player) {
			demandOpen(player, System.trial);
			player.send(runOf(player.role).diff > 0 ? ladder(player) : difficulties(player));
		},
		CG_DRILL_DIFF_CHOSE(player, diff) {
			demandOpen(player, System.trial);
			const row = rules.diffs[within(diff, 1, rules.diffs.length) - 1];
			demand(runOf(player.role).diff === 0, "选择难度后，本轮无法更改难度");
			demand(strengthOf(player) >= row.power, `战力达到{1}可选择||${row.power}`);
			const { day, diff: lastDiff, beaten } = recordOf(player.role);
			const swept = day === dayStart(player.now, -1) ? Math.floor(beaten / 2) : 0;
			begin(player, row);
			// Skip half as many stages as yesterday's run has completed, rounded down. They pay the reward of the lower
			// difficulty, `diff` or `lastDiff`.
			const sweepResult = swept > 0 ? [sweep(player, rules.diffs[Math.min(diff, lastDiff) - 1], swept)] : [];
			player.send(ladder(player), ...sweepResult);
		},
		CG_DRILL_INFO(player, stage) {
			const { beaten, guardLives } = startedRun(player);
			// Send no answer for stages that can't be fought yet. The client also requests such a stage when it
			// previews the chest there.
			if (within(stage, 1, rules.stages) > beaten + 1) return;
			const { team, pay, card } = stageOf(player, stage);
			const standing = team.fighters.map((fighter) => fighterSimple(fighter, guardLives));
			const guards = stage > beaten ? standing : standing.map((hero) => withLife(hero, 0));
			player.send(
				message("GC_DRILL_INFO", stage, SERVER_NAME, card, rewardList(pay), guards, Number(isDoubled(player))),
			);
		},
		CG_DRILL_BOX_GET(player, id) {
			const { chests } = startedRun(player);
			const row = rules.chests[within(id, 1, rules.chests.length) - 1];
			demand(chestState(player, row) !== ChestState.ahead, "请先通关前置关卡");
			demand(chestState(player, row) !== ChestState.claimed, "奖励已领取");
			const kind = chests[id] ? 0 : pickWeighted([0, 1, 2], (one) => rules.chestOdds[one], player.world.random);
			chests[id] = kind > 0 ? "back" : "claimed";
			const goods = chestPay(player, row);
			noteGain(player, goods);
			player.send(message("GC_DRILL_BOX_GET", kind, id));
			reward(player, goods);
		},
	},
	commands: {
		trial: [
			"STAGE [DIFFICULTY]",
			(player, stage, diff = runOf(player.role).diff || 1) => {
				settleBattle(player, CombatType.trial);
				begin(player, rules.diffs[within(diff, 1, rules.diffs.length) - 1]);
				advance(player, within(stage, 1, rules.stages + 1) - 1);
			},
		],
	},
};
