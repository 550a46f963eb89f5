// Battle reports: fights between players that everybody can watch. The id of a report is the uuid of its replay.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { ReportData } from "../../../assets/Script/net/NetData";
import {
	LIKES_A_DAY,
	MAX_COLLECTED,
	ReportAction,
	ReportFilter,
	ReportResult,
} from "../../../assets/Script/ui/warReport/WarReportRules";
import { social } from "../../../catalogue";
import { daily } from "../../calendar";
import { limit } from "../../common/limits";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { drawDistinct } from "../../random";
import { roleState, sessionState, sharedState, worldState } from "../../world/state";
import type { World } from "../../world/World";
import { type BattleMode, battleOf, type Setup, showReplay } from "../battle/battles";
import type { Team } from "../battle/Fight";
import { type Outcome, play } from "../battle/play";
import { findReplay, keepReplay } from "../battle/replays";
import { teamOf } from "../battle/teams";
import { finishData } from "../battle/views";
import { computedPlayers } from "../computed/computedPlayers";
import { powerOf } from "../heroes/attributes";
import { heroSimple } from "../heroes/heroes";
import { sampleHero } from "../heroes/records";
import { reward } from "../items/goods";
import { roleBase } from "../player/role";
import { demandOpen, isOpen } from "../town/systems";
import { otherPlayer, takeOut } from "./profile";

/** The battle types of the tabs 1 to 4: league, tournament, ladder, duels. */
const TAB_TYPES = [CombatType.league, CombatType.king, CombatType.ladder, CombatType.duel];
const A_PAGE = 10;
const rules = social.reports;

/**
 * The `ranks` belong to the attacker and the defender, in the order of the battle's `cards` and
 * `teams`, and `isWon` is told from the attacker's side. `tab` counts from 1, because a query uses
 * 0 for all tabs together.
 */
interface Report {
	tab: number;
	time: number;
	ranks: number[];
	isWon: boolean;
	rounds: number;
	likedBy: string[];
	/**
	 * Must equal the number of players whose `collected` list has this id. It is stored so that
	 * showing a report doesn't need a search through all players.
	 */
	collectors: number;
}

/**
 * Keyed by the uuid of the replay. A report that has dropped off its tab stays here as long as
 * some player's `own` or `collected` list has its id.
 */
const reports = sharedState<Report>("reports");
/** The ids of the reports on each tab, the newest first. */
const tabsOf = worldState("report tabs", () => TAB_TYPES.map((): string[] => []));
/**
 * Both lists have the newest entry first. `fileReport` cuts `own` to `rules.own`, so old fights
 * drop out silently, while `collected` refuses new entries when it is full.
 */
const listsOf = roleState("reports", () => ({ own: [] as string[], collected: [] as string[] }));
const likes = limit("report likes", today, "今日点赞次数已用完");

/**
 * Cuts the oldest ids off the end. With `most` 3, adding d to [c, b, a] gives [d, c, b, a] and
 * then [d, c, b]. The dropped id's report itself stays stored.
 */
function putFirst(list: string[], id: string, most: number) {
	list.unshift(id);
	list.splice(most);
}

/** Adds a report for a stored replay: to the tab of its battle type, and to the lists of both players. */
export function fileReport(world: World, replay: string, { isWon, frames }: Outcome, ranks = [0, 0]) {
	const battle = findReplay(world, replay);
	// A type outside `TAB_TYPES` has index -1 and so gets tab 0, which throws below before
	// anything is stored. A duel has index 3 and gets tab 4.
	const tab = TAB_TYPES.indexOf(battle?.type ?? 0) + 1;
	if (!battle || !tab) throw new Error(`replay ${replay} is of no tab of the reports`);
	reports.set(world, replay, {
		tab,
		time: world.now,
		ranks,
		isWon,
		rounds: frames.at(-1)?.round ?? 1,
		likedBy: [],
		collectors: 0,
	});
	putFirst(tabsOf(world)[tab - 1], replay, rules.aTab);
	for (const { uuid } of battle.cards) {
		// A card whose uuid belongs to no player of this world is skipped. The report is on its
		// tab all the same.
		const player = world.players.get(uuid);
		if (player) putFirst(listsOf(player.role).own, replay, rules.own);
	}
}

/** Returns the report with this id, and its battle. Refuses if one of them is missing. */
export function reportNamed({ world }: Player, id: string) {
	// Report and replay are stored apart, so either can be gone without the other. Callers get
	// both or a refusal.
	const [report, battle] = [reports.find(world, id), findReplay(world, id)];
	demand(report && battle, "战报已过期");
	return { report, battle };
}

/**
 * Lists the fighters by cell. The spread makes a new array first, because `sort` works in place
 * and the same stored fight is played again for the statistics.
 */
export const heroesIn = ({ fighters }: Team) =>
	[...fighters]
		.sort((a, b) => a.cell - b.cell)
		.map(({ id, star, level, cell, attrs }) => ({
			...heroSimple(sampleHero(id, star, level)),
			order: cell,
			zhandouli: powerOf(attrs),
		}));

/**
 * Builds the row as this player sees it: `isAdmire` and `isCollect` depend on him, the rest is the
 * same for everybody. Index 0 is the attacker and index 1 the defender throughout.
 */
function reportNet(player: Player, id: string) {
	const { report, battle } = reportNamed(player, id);
	const { teams, maxRound } = battle.fight;
	return ReportData.of({
		id,
		type: report.tab,
		time: report.time,
		result: report.isWon ? ReportResult.attackerWon : ReportResult.defenderWon,
		round: report.rounds,
		roundMax: maxRound,
		atkRole: battle.cards[0],
		atkHeros: heroesIn(teams[0]),
		atkRank: report.ranks[0],
		atkFormation: teams[0].formation,
		defRole: battle.cards[1],
		defHeros: heroesIn(teams[1]),
		defRank: report.ranks[1],
		defFormation: teams[1].formation,
		admire: report.likedBy.length,
		isAdmire: Number(report.likedBy.includes(player.uuid)),
		collect: report.collectors,
		isCollect: Number(listsOf(player.role).collected.includes(id)),
	});
}

function matching(player: Player, tab: number, filter: number) {
	const { world, role } = player;
	// For the filters `own` and `collected` this is the player's list. For other filters it is
	// undefined, and the reports of all tabs are searched instead.
	const personal = { [ReportFilter.own]: listsOf(role).own, [ReportFilter.collected]: listsOf(role).collected }[filter];
	// Such a filter stands for a band of ten ranks: rank 10 gives 1 and rank 11 gives 2. One
	// fitting side is enough.
	const isRanked = (rank: number) => Math.ceil(rank / 10) === filter;
	return (personal ?? tabsOf(world).flat())
		.flatMap((id) => {
			const report = reports.peek(world, id);
			const fits =
				report &&
				(tab === 0 || report.tab === tab) &&
				(personal || filter === ReportFilter.all || report.ranks.some(isRanked));
			// A report without its replay must be left out here. Otherwise `reportNamed` would
			// refuse it in `reportNet`, and the player would get no complete list.
			return fits && findReplay(world, id) ? { id, time: report.time } : [];
		})
		.sort((a, b) => b.time - a.time)
		.map(({ id }) => id);
}

/**
 * The tab and the filter of the list that the client has requested last. That list is sent again at midnight, because
 * players get new likes then.
 */
const lastRequested = sessionState("report list", () => ({ list: [] as number[] }));

const likesLeft = (player: Player) => LIKES_A_DAY - likes.used(player);

function sendList(player: Player, tab: number, filter: number) {
	const ids = matching(player, tab, filter);
	// The body runs before the check, so an empty list still gets one answer. 25 reports go out as
	// pages of 10, 10 and 5, with the end flag 0, 0 and 1.
	do {
		const page = ids.splice(0, A_PAGE).map((id) => reportNet(player, id));
		player.send(message("GC_WAR_REPORT_QUERY", page, Number(ids.length === 0), likesLeft(player), tab, filter));
	} while (ids.length > 0);
}

/**
 * Both sides fight with their `mainLine` teams whatever the `type` is, so `sampleDuel` can fill
 * the other tabs with it too.
 */
const duelSetup = ({ role }: Player, other: Player, type = CombatType.duel): Setup<null> => ({
	type,
	teams: [teamOf(role, CombatType.mainLine), teamOf(other.role, CombatType.mainLine)],
	defender: roleBase(other.role),
	data: null,
});

const duel: BattleMode<null> = {
	name: "duel",
	types: [CombatType.duel],
	prepare: (player, uuid) => duelSetup(player, otherPlayer(player, uuid)),
	// Files the report before the client learns its id, so that the id can be looked up at once.
	// No ranks are passed, which leaves them at [0, 0].
	conclude({ world }, outcome, _, replay) {
		fileReport(world, replay, outcome);
		return { before: () => [message("GC_COMBAT_RETURN_RECORD", replay, CombatType.duel)] };
	},
};

/** For developer commands: plays a fight and adds its report. Returns the report's id. */
export function sampleDuel(attacker: Player, defender: Player, type = CombatType.duel, ranks?: number[]) {
	const battle = battleOf(attacker, duelSetup(attacker, defender, type));
	// The replay has to be kept first, because `fileReport` looks it up and throws if it is
	// missing.
	const replay = keepReplay(attacker.world, battle);
	fileReport(attacker.world, replay, play(battle.fight), ranks);
	return replay;
}

/** A developer command that adds reports to each tab. This player takes part in every third fight. */
function sampleReports(player: Player, each = 6) {
	const { world } = player;
	const others = computedPlayers(world);
	// The opponent is the first computed player who is at least as strong. If nobody is,
	// `findIndex` gives -1, and `Math.max` turns that into the first one.
	const own = Math.max(
		0,
		others.findIndex(({ readonlyRole }) => readonlyRole.power >= player.readonlyRole.power),
	);
	for (const type of TAB_TYPES) {
		// Place 0 is left out because the attacker is taken from `place - 1`.
		for (const [at, place] of drawDistinct(
			[...others.keys()].slice(1),
			world.random,
			within(each, 1, rules.aTab),
		).entries()) {
			const [attacker, defender] = at % 3 === 0 ? [player, others[own]] : [others[place - 1], others[place]];
			// The fight at 0 gets the ranks 2 and 1, the one at 3 gets 11 and 10. That one fits
			// two bands of the rank filter.
			sampleDuel(attacker, defender, type, type === CombatType.duel ? [0, 0] : [3 * at + 2, 3 * at + 1]);
		}
	}
}

export const reportsFeature: Feature = {
	modes: [duel],
	namedReplays: reports.ids,
	dots: {
		// Needs both a like that is left and a report on a tab that the player hasn't liked.
		// Reports that are only in personal lists don't count.
		[System.reports]: (player) =>
			likesLeft(player) > 0 &&
			tabsOf
				.peek(player.world)
				.some((ids) => ids.some((id) => !reports.peek(player.world, id)?.likedBy.includes(player.uuid))),
	},
	calendar: [
		{
			name: "reports that no list holds go",
			when: daily(3),
			// Cutting or changing a list drops just an id, so this sweep is what removes the
			// reports. It must gather the tabs and the lists of all players first, because one
			// holder is enough to keep a report.
			world(world) {
				const personal = [...world.players.values()].flatMap((player) => Object.values(listsOf.peek(player)));
				const held = new Set([...tabsOf.peek(world), ...personal].flat());
				for (const id of reports.ids(world)) if (!held.has(id)) reports.remove(world, id);
			},
		},
	],
	newDay(player) {
		// Without a request in this session the list is empty, so `tab` is undefined and nothing
		// is sent.
		const [tab, filter] = lastRequested(player).list;
		if (tab !== undefined) sendList(player, tab, filter);
	},
	rules: {
		CG_WAR_REPORT_QUERY(player, tab, filter) {
			demandOpen(player, System.reports);
			demand(tab >= 0 && tab <= TAB_TYPES.length && Object.values(ReportFilter).includes(filter));
			sendList(player, tab, filter);
			// A refused request doesn't get this far, so midnight repeats only a list that was
			// accepted.
			lastRequested(player).list = [tab, filter];
		},
		CG_WAR_REPORT_ADMIRE(player, _tab, id) {
			demandOpen(player, System.reports);
			const { likedBy } = reportNamed(player, id).report;
			// Comes before `likes.take`, so that liking a report twice doesn't use up one of the
			// day's likes.
			demand(!likedBy.includes(player.uuid), "已经点过赞了");
			likes.take(player, LIKES_A_DAY);
			likedBy.push(player.uuid);
			reward(player, rules.like);
			player.send(message("GC_WAR_REPORT_OP_RESULT", ReportAction.liked, id, likesLeft(player)));
		},
		CG_WAR_REPORT_COLLECT(player, _tab, id, isWanted) {
			demandOpen(player, System.reports);
			const { report } = reportNamed(player, id);
			const { collected } = listsOf(player.role);
			if (isWanted) {
				demand(!collected.includes(id), "已经收藏过了");
				demand(collected.length < MAX_COLLECTED, "收藏已满");
				collected.unshift(id);
			} else demand(takeOut(collected, id), "还没有收藏");
			// Both branches refuse unless the player's list really changes, which keeps this
			// counter in step with the lists.
			report.collectors += isWanted ? 1 : -1;
			player.send(
				message(
					"GC_WAR_REPORT_OP_RESULT",
					isWanted ? ReportAction.collected : ReportAction.dropped,
					id,
					report.collectors,
				),
			);
		},
		// Allow this even while the reports are locked for the player, because chat lines link to replays. If the panel
		// is named twice, the client opens the reports after the replay.
		CG_WAR_REPORT_PLAY_BACK: (player, _tab, id) =>
			showReplay(player, id, { panelIDs: isOpen(player, System.reports) ? [PanelId.reports, PanelId.reports] : [] }),
		// The report stores only the result, so the statistics come from playing the stored fight
		// again. The uuid makes `finishData` tell the outcome from this player's side.
		CG_WAR_REPROT_HARM(player, _tab, id) {
			const { battle } = reportNamed(player, id);
			player.send(message("GC_WAR_REPROT_HARM", finishData(battle, play(battle.fight), player.uuid, { isVideo: 1 })));
		},
	},
	commands: { reports: ["[COUNT]", sampleReports] },
};
