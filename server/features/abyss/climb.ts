// A climb through the abyss: one team fights floor after floor. Before each further floor, the player chooses a
// blessing for the team.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { REINFORCEMENT_CELL } from "../../../assets/Script/configs/sharedNumbers";
import { ItemData, LianyuFightDataNet } from "../../../assets/Script/net/NetData";
import { combat, type Pairs } from "../../../catalogue";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { summed } from "../../summed";
import { type BattleMode, beginBattle, endBattle, type Setup } from "../battle/battles";
import { carryLives, fighterSimple, heal, lifeOf, withLives } from "../battle/lives";
import { npcCard } from "../battle/teams";
import { lentFighter, mostLentPower, offerSimple, offersTo, supportedTeam } from "../heroes/support";
import { itemData, rewardList } from "../items/itemData";
import { atFloor, poolTeam } from "../tower/foes";
import { demandOpen } from "../town/systems";
import {
	abyssBoard,
	abyssOf,
	abyssToday,
	type Climb,
	FLOORS_A_PRIZE,
	nextFirst,
	prizeOf,
	prizesToday,
	rules,
	startFloor,
	winsTowardsPrize,
} from "./record";

/**
 * The hero that the player has borrowed from a friend today. `undefined` if there is none, if no friend offers this
 * hero any more, or if it has become too strong.
 */
export function lentOffer(player: Player) {
	const { by, hero } = abyssToday.peek(player).lent;
	// Both uuids must match, so the loan lapses when the friend offers another hero instead.
	// Nothing is erased here: a loan that failed only for its power counts again if the player's
	// limit rises far enough on the same day.
	const offer = offersTo(player).find((one) => one.friend.uuid === by && one.hero.uuid === hero);
	return offer && offerSimple(offer).zhandouli <= mostLentPower(player) ? offer : undefined;
}

/**
 * Describes the running climb, and returns an empty list without one so that callers can spread
 * the result. With 7 floors counted today, two count towards the second prize and `needLv` is 3.
 * At the daily limit `needLv` stays at 5, and `isAllGet` tells the client that no prize follows.
 */
export function floorInfo(player: Player) {
	const { climb, best } = abyssOf(player.role);
	if (!climb) return [];
	const first = nextFirst(player);
	const info = LianyuFightDataNet.of({
		lv: climb.floor,
		buffer: climb.blessing ? itemData(climb.blessing, 1) : ItemData.of({}),
		items: rewardList(prizeOf(player, prizesToday(player) + 1)),
		isAllGet: Number(prizesToday(player) === rules.dailyLimit),
		needLv: FLOORS_A_PRIZE - winsTowardsPrize(player),
		lastLv: best,
		firstNeedLv: first.floor,
		firstItems: rewardList(first.reward),
		firstCanGet: Number(first.isDue),
	});
	return [message("GC_LIANYU_FIGHT_INFO", info)];
}

export function waitingChoice(player: Player) {
	const { climb } = abyssOf(player.role);
	if (!climb?.isChoosing) return [];
	// While the climb is waiting, `floor` already names the next floor, because `winFloor` has
	// moved it on.
	const { floor, team, lives } = climb;
	const name = combat.formations.find(({ id }) => id === team.formation)?.name ?? "";
	const blessings = rules.blessings.map(({ item }) => itemData(item, 1));
	const heroes = team.fighters.map((fighter) => fighterSimple(fighter, lives));
	return [message("GC_LIANYU_BUFFER_SELECT_LIST", floor, name, team.formation, blessings, heroes)];
}

/**
 * Builds the next fight from the climb: the team with the lives it has left, the blessing's
 * attributes, and foes that depend on the floor.
 */
function floorSetup({ floor, team, lives, blessing }: Climb): Setup<null> {
	const own = withLives(team, lives);
	// Only the latest blessing counts, since each choice overwrites the one before. On the first
	// floor of a climb there is none, and nothing is added to the team's own attributes.
	const attrs = [...(own.attrs ?? []), ...(rules.blessings.find(({ item }) => item === blessing)?.attrs ?? [])];
	// If a hero has died on an earlier floor, the reserve hero begins the fight in that hero's cell.
	const gap = team.fighters.find((one) => one.cell !== REINFORCEMENT_CELL && lifeOf(one, lives) === 0);
	// Only one cell is filled. If two heroes have died, the reserve hero takes the cell of the one
	// who comes first in the team.
	for (const one of own.fighters) if (gap && one.cell === REINFORCEMENT_CELL) one.cell = gap.cell;
	const foes = poolTeam(floor, atFloor(rules.level, floor));
	return { type: CombatType.abyss, teams: [{ ...own, attrs }, foes], defender: npcCard("深渊守卫", foes), data: null };
}

/**
 * Starts a new climb in place of any that is still stored. The team is put together once, here, so
 * a loan that lapses later doesn't change a running climb.
 */
export function setOut(player: Player) {
	demandOpen(player, System.abyss);
	const offer = lentOffer(player);
	const team = supportedTeam(player, CombatType.abyss, () => offer && lentFighter(offer));
	const floor = startFloor(player);
	const climb: Climb = { floor, isChoosing: false, team, lives: {}, haul: [] };
	// This fixes the start for the whole day. If the first climb starts at floor 40 and raises the
	// record to 60, the next one today still starts at 40. `prizeOf` also works from this floor,
	// so the day's prizes don't shift as the record grows.
	abyssToday(player.role).from = floor;
	abyssOf(player.role).climb = climb;
	return climb;
}

/**
 * Stores the value as it is, even if it is lower than before. Callers that must not lower the
 * record take the maximum themselves, as `winFloor` does. A record of 0 has no row on the board.
 */
export function setRecord(player: Player, best: number) {
	abyssOf(player.role).best = best;
	if (best > 0) abyssBoard(player.world).set(player.uuid, best);
	else abyssBoard(player.world).remove(player.uuid);
}

/** Counts the current floor as won. Returns the prize, if this win earns one. */
export function winFloor(player: Player, climb: Climb): Pairs {
	// This has to be read before the win is counted, because a prize is recognised by the number
	// going up. From 4 counted floors to 5 it goes from 0 to 1, which earns prize number 1. At the
	// daily limit it no longer rises, and the win earns nothing.
	const before = prizesToday(player);
	abyssToday(player.role).wins++;
	// The increment gives the floor just won to the record and then moves the climb on. With a
	// climb at floor 12 and a record of 11, the record becomes 12 and the climb stands at 13.
	setRecord(player, Math.max(abyssOf(player.role).best, climb.floor++));
	const goods = prizesToday(player) > before ? prizeOf(player, before + 1) : [];
	climb.haul = summed([...climb.haul, ...goods]);
	return goods;
}

export const abyssMode: BattleMode<null> = {
	name: "abyss",
	types: [CombatType.abyss],
	prepare(player) {
		// A climb that waits for a blessing must go on through `bless` or end through `leave`.
		// Setting out here would replace it and lose its progress.
		demand(!abyssOf(player.role).climb?.isChoosing, "深渊挑战正在进行中");
		return floorSetup(setOut(player));
	},
	opening: floorInfo,
	conclude(player, outcome) {
		const own = abyssOf(player.role);
		const { climb } = own;
		const panelIDs = [PanelId.abyss];
		// If the player has left the climb during the fight, the fight counts for nothing.
		if (!climb) return { panelIDs };
		if (!outcome.isWon) {
			own.climb = undefined;
			return { panelIDs, before: (end) => [message("GC_LIANYU_FIGHT_FINISH", rewardList(climb.haul), [end])] };
		}
		// The order matters in the lines below: `winFloor` runs while the result is built, but
		// `after` only when it is called. By then the climb is waiting and its floor is the next
		// one, which is what `waitingChoice` sends.
		carryLives(climb.lives, outcome, 0);
		climb.isChoosing = true;
		return { panelIDs, goods: winFloor(player, climb), after: () => player.send(...waitingChoice(player)) };
	},
};

export const beginFloor = (player: Player, climb: Climb) => beginBattle(player, abyssMode, floorSetup(climb));

export function bless(player: Player, choice: number) {
	const { climb } = abyssOf(player.role);
	demand(climb?.isChoosing, "当前没有可选择的增益");
	// The client counts the blessings from 1, the array from 0.
	const { item, heal: share } = rules.blessings[within(choice, 1, rules.blessings.length) - 1];
	for (const { uuid = "" } of withLives(climb.team, climb.lives).fighters) heal(climb.lives, uuid, share);
	// Changes the stored climb itself before the fight is set up, so `floorSetup` already sees the
	// new blessing, and the choice can't be made twice.
	beginFloor(player, Object.assign(climb, { blessing: item, isChoosing: false }));
}

export function leave(player: Player) {
	const own = abyssOf(player.role);
	const { climb } = own;
	demand(climb, "战斗不存在");
	// The climb is removed before the fight ends, so `conclude` would find none and count nothing.
	// The local `climb` still holds the haul for the closing message.
	own.climb = undefined;
	endBattle(player, CombatType.abyss, (end) => [message("GC_LIANYU_FIGHT_FINISH", rewardList(climb.haul), [end])]);
}
