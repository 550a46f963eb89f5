// Milestones of the whole server. Once a player was recorded as the first at a milestone, others can claim its gift,
// too, without having reached it.
import { BillboardAimNet, BillboardAimRoleNet } from "../../../assets/Script/net/NetData";
import { BoardKind } from "../../../assets/Script/ui/rank/RankRules";
import { arena } from "../../../catalogue";
import { goals } from "../../common/goals";
import type { Player } from "../../Player";
import { roleState, worldState } from "../../world/state";
import type { World } from "../../world/World";
import { rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { storyOf } from "../story/story";
import { clearedBy } from "../tower/floors";

const PIONEERS = 5;
const { reward, stage, tower, power } = arena.milestones;

const tracks = [
	{
		kind: BoardKind.stage,
		needs: stage,
		text: "开服后通关主线第{1}关",
		reached: (one: Player) => storyOf.peek(one).won,
	},
	{ kind: BoardKind.tower, needs: tower, text: "开服后登上恶魔之塔第{1}层", reached: clearedBy },
	{
		kind: BoardKind.power,
		needs: power,
		text: "开服后战力达到{1}",
		reached: ({ readonlyRole }: Player) => readonlyRole.power,
	},
];

export const milestones = tracks.flatMap(({ needs, ...track }) =>
	needs.map((need, at) => ({ ...track, id: 100 * track.kind + at + 1, need, reward: [reward] })),
);

/** The first players who reached each milestone, by the milestone's id. The earliest comes first. */
const pioneersIn = worldState(
	"pioneers",
	() => ({}) as Record<number, { uuid: string; time: number; value: number }[] | undefined>,
);
const pioneersOf = (world: World, id: number) => pioneersIn.peek(world)[id] ?? [];

export const milestoneGifts = goals("milestones", milestones, {
	progress: ({ world }, { id, need }) => (pioneersOf(world, id).length > 0 ? need : 0),
});

/**
 * The ids of the milestones that a computer-controlled player had passed when the world began. He isn't recorded as one
 * of the first there.
 */
const headStartOf = roleState("head start", () => ({ milestones: [] as number[] }));

/**
 * Records the player at the milestones that he is among the first to reach. If several players reach one at the same
 * time, the one who is furthest ahead comes first.
 */
export function notePioneer(player: Player) {
	const { world, uuid, now: time, isComputed } = player;
	if (isComputed && time === world.born) {
		const passed = milestones.filter(({ need, reached }) => reached(player) >= need);
		headStartOf(player.role).milestones = passed.map(({ id }) => id);
		return;
	}
	const all = pioneersIn.peek(world);
	const headStart = isComputed ? headStartOf.peek(player).milestones : [];
	for (const { id, need, reached } of milestones) {
		const before = all[id] ?? [];
		if (before[PIONEERS - 1]?.time < time || before.some((one) => one.uuid === uuid) || headStart.includes(id))
			continue;
		const value = reached(player);
		const place = before.findLastIndex((one) => one.time < time || one.value >= value) + 1;
		if (value >= need && place < PIONEERS)
			pioneersIn(world)[id] = before.toSpliced(place, 0, { uuid, time, value }).slice(0, PIONEERS);
	}
}

export const pioneerList = (world: World, id: number, count = PIONEERS) =>
	pioneersOf(world, id)
		.slice(0, count)
		.flatMap(({ uuid, time }, at) => {
			const player = world.players.get(uuid);
			return player ? BillboardAimRoleNet.of({ rank: at + 1, roleBase: roleBase(player.readonlyRole), time }) : [];
		});

export const milestonesOn = (player: Player, board: number) =>
	milestoneGifts.list(player).filter(({ kind }) => kind === board);

export const milestoneList = (player: Player, board: number) =>
	milestonesOn(player, board).map(({ id, text, need, state, reward }) =>
		BillboardAimNet.of({
			id,
			value: `${text}||${need}`,
			roleBase: pioneerList(player.world, id, 1).map((first) => first.roleBase),
			status: state,
			item: rewardList(reward)[0],
		}),
	);
