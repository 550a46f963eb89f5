// The daily guild tasks. They give points, which raise the player's activity level and unlock rewards.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { LivenessReward, UnionLiveness } from "../../../assets/Script/net/NetData";
import { guild as catalogue, tasks } from "../../../catalogue";
import { GoalState, goals } from "../../common/goals";
import { gainOrMail } from "../../common/mail";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { asToasts } from "../items/goods";
import { rewardList } from "../items/itemData";
import { demandOpen } from "../town/systems";
import { dayOf, demandGuild, guildOf } from "./state";

const forMembers = { period: today, isOpen: (player: Player) => !!guildOf(player), isOfGuild: true };
const chores = goals("guild tasks", catalogue.tasks, forMembers);
const levels = goals("guild activity", catalogue.liveness, { ...forMembers, progress: chores.points });

export function activityLevel(player: Player) {
	if (!player.isComputed) return catalogue.liveness.filter(({ need }) => chores.points(player) >= need).length;
	// Computer-controlled members do no tasks. So their level depends on what they donated today.
	const guild = guildOf(player);
	const given = (guild && dayOf.peek(player.world, guild).donated[player.uuid]) ?? 0;
	return catalogue.donate.filter(({ exp }) => given >= exp).length;
}

const levelNets = (player: Player) =>
	levels
		.list(player)
		.map(({ id, reward, state }) => LivenessReward.of({ lv: id, reward: rewardList(reward), status: state }));

function page(player: Player) {
	const rows = chores.list(player).map(({ id, counter, need, progress, points, reward, state }) => {
		const action = tasks.counters.find((row) => row.id === counter);
		return UnionLiveness.of({
			taskID: id,
			nowReach: progress,
			need,
			liveness: points,
			pageID: action?.panel,
			status: state,
			nowCnt: Number(state === GoalState.claimed),
			maxCnt: 1,
			name: `${action?.text}||${need}`,
			desc: `公会币+{1}||${reward[0][1]}`,
		});
	});
	const level = activityLevel(player);
	const next = Math.min(level, catalogue.liveness.length - 1);
	const { need } = catalogue.liveness[next];
	return message(
		"GC_UNION_LIVENESS_QUERY",
		level,
		chores.points(player),
		need,
		levelNets(player)[next],
		[],
		[],
		rows,
		0,
		0,
	);
}

const rewardsPage = (player: Player) => message("GC_UNION_LIVENESS_REWARD_QUERY", levelNets(player));

function enter(player: Player) {
	demandOpen(player, System.guildTasks);
	demandGuild(player);
}

export const guildActivityFeature: Feature = {
	dots: { [System.guildTasks]: levels.canClaim },
	afterChange(player) {
		if (player.isComputed || !chores.canClaim(player)) return;
		chores.claimAll(player, (_, goods) => {
			gainOrMail(player, goods);
			player.send(asToasts(rewardList(goods)));
		});
		player.send(page(player));
	},
	newDay(player) {
		if (guildOf(player)) player.send(page(player), rewardsPage(player));
	},
	rules: {
		CG_UNION_LIVENESS_QUERY(player) {
			enter(player);
			player.send(page(player));
		},
		CG_UNION_LIVENESS_REWARD_QUERY(player) {
			enter(player);
			player.send(rewardsPage(player));
		},
		CG_UNION_LIVENESS_REWARD_GET(player, level) {
			enter(player);
			levels.claim(player, level);
			player.send(page(player), rewardsPage(player));
		},
	},
};
