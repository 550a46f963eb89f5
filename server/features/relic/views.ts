// The messages that show a run and the ranking to the client.
import { DIE_ITEM, KillState, POTION_ITEMS, Potion } from "../../../assets/Script/configs/RelicDefine";
import {
	DabiaoNet,
	YjBoardNet,
	YjGridDataNet,
	YjGridNet,
	YjHeroNet,
	YjkillMonsterNet,
	YjYaojisNet,
} from "../../../assets/Script/net/NetData";
import type { Pairs } from "../../../catalogue";
import { dayStart } from "../../calendar";
import { message } from "../../message";
import type { Player } from "../../Player";
import type { Role } from "../../Role";
import { fighterSimple, withLife } from "../battle/lives";
import { heroPower } from "../heroes/attributes";
import { heroSimple, type OwnHero } from "../heroes/heroes";
import { countOf } from "../items/bag";
import { itemData, rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { goalsDue, PER_FLOOR, type Run, relic, relicBoard, relicOf, type Tile } from "./run";
import { explorersOf, guardTeam } from "./teams";

const BOARD_ROWS = 50;

/**
 * Life is looked up by the hero's uuid, and a hero counts as fighting unless benched.
 */
export const explorerNet = (role: Role, { lives, benched }: Run, hero: OwnHero) =>
	YjHeroNet.of({
		heroSimple: withLife(heroSimple(hero, role), lives[hero.uuid]),
		isFight: Number(!benched.includes(hero.uuid)),
	});

/**
 * The slab stores only the guard's tower floor, level and lives. The team is built from them and
 * the run's floor each time it is shown.
 */
const guardNets = (run: Run, guard: NonNullable<Tile["guard"]>) =>
	guardTeam(run, guard).fighters.map((foe) =>
		YjHeroNet.of({ heroSimple: fighterSimple(foe, guard.lives), isFight: 1 }),
	);

/** The record of a closed slab doesn't reveal what is under it. */
export function slabNet(run: Run, index: number) {
	const { kind, isOpen, guard } = run.tiles[index];
	// Only the index is sent, without even the kind, so the client can't know more than the
	// player.
	if (!isOpen) return YjGridNet.of({ index });
	const monster = guard ? guardNets(run, guard) : [];
	return YjGridNet.of({ index, gridData: [YjGridDataNet.of({ type: kind, monster })] });
}

export const slabChange = (run: Run, index: number) => message("GC_YJTREASURE_GRIDS_CHANGE", slabNet(run, index));

export const found = (goods: Pairs) => message("GC_YJTREASURE_GET_ITEM", rewardList(goods));

/**
 * Describes the first goal that hasn't been paid. With goals at 5, 10 and 20, one paid and 12
 * kills, it shows 10 as due. Once all three are paid, there is no next goal, so the last one, 20,
 * is shown as done. The catalogue must therefore hold at least one goal.
 */
export function killNet(run: Pick<Run, "kills" | "goalsPaid">) {
	const next = relic.kills.at(run.goalsPaid);
	const state = !next ? KillState.done : goalsDue(run).length > 0 ? KillState.due : KillState.open;
	return YjkillMonsterNet.of({ needCnt: (next ?? relic.kills[run.goalsPaid - 1]).need, nowCnt: run.kills, state });
}

/**
 * Goals are paid in order, so the place in the list is enough to tell the paid ones: those before
 * `goalsPaid`.
 */
export function killGoals({ kills, goalsPaid }: Run) {
	const rows = relic.kills.map(({ need, reward }, at) =>
		DabiaoNet.of({
			desc: `消灭{1}个守卫||${need}`,
			needCnt: need,
			isget: Number(at < goalsPaid),
			items: rewardList(reward),
		}),
	);
	return message("GC_YJTREASURE_DABIAOREWARD_QUERY", rows, kills);
}

/**
 * The number held is read from the bag at each call, so callers that give or use potions must do
 * so first.
 */
export function potionNet(role: Role, yaojiType: number) {
	const held = countOf(role, POTION_ITEMS[yaojiType]);
	return YjYaojisNet.of({ yaojiType, item: itemData(POTION_ITEMS[yaojiType], held), canUse: held });
}

/**
 * A new run starts some floors above the deepest one reached: with a best floor of 20 and
 * `floorsBack` at 5, on floor 15. A player without a record has 0 and starts on floor 1.
 */
export const firstFloor = (role: Role) => Math.max(1, relicOf(role).bestFloor - relic.floorsBack);

/** The page of the relics. Without a run, it shows the one that would begin now. */
export function state({ role, now }: Player) {
	const { run } = relicOf(role);
	// Without a run, the team stays empty even if the line-up holds heroes, and so the power
	// summed below is 0.
	const team = run ? explorersOf(role) : [];
	// The values are matched by position, so the fixed zeros have to keep their places.
	return message(
		"GC_YJTREASURE_QUERY",
		(run?.ends ?? dayStart(now, relic.refreshDays)) - now,
		run?.floor ?? firstFloor(role),
		run ? team.map((hero) => explorerNet(role, run, hero)) : [],
		run?.fightsLeft ?? relic.fights,
		run?.tiles.map((_, index) => slabNet(run, index)) ?? [],
		killNet(run ?? { kills: 0, goalsPaid: 0 }),
		Object.values(Potion).map((kind) => potionNet(role, kind)),
		countOf(role, DIE_ITEM),
		Number(!!run?.hasNewWares),
		0,
		team.reduce((sum, hero) => sum + heroPower(hero, role), 0),
		0,
		0,
	);
}

/**
 * Splits the points that `record` has joined: 70,031 becomes floor 7 and 31 slabs. This works only
 * while the count of turned slabs stays below `PER_FLOOR`.
 */
export function ranks({ world, role, uuid }: Player) {
	const rowOf = (who: Role, { rank = 0, value = 0 } = {}) =>
		YjBoardNet.of({ rank, roleBase: roleBase(who), layer: Math.floor(value / PER_FLOOR), tansuo: value % PER_FLOOR });
	const top = relicBoard(world)
		.top(BOARD_ROWS)
		.flatMap((row) => {
			// A row whose player isn't found in the world is left out. The others keep their
			// ranks, so the list can have gaps.
			const player = world.players.get(row.id);
			return player ? rowOf(player.readonlyRole, row) : [];
		});
	// The player's own row is sent apart from the list, so it shows even below the last listed
	// place. Without a score, it has rank 0, floor 0 and no slabs.
	return message("GC_YJTREASURE_BILLBOARD", top, rowOf(role, relicBoard(world).rowOf(uuid)));
}
