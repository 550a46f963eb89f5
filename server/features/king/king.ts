/*
 * Connects players' requests, the calendar and a developer command to the king tournament.
 * Requests for pages go through `page` to the view builders, while bets and comments check their
 * conditions first and then change the world's state. The calendar drives the tournament:
 * `nextPhase` tells when the stage or phase changes next, and `advance` does what is due by then.
 * Stage and phase follow from the world's clock through `kingTime` and are not stored, so the
 * developer command moves the clock instead of setting a stage.
 */
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { GodWarDanMu } from "../../../assets/Script/net/NetData";
import {
	GROUPS,
	isUnderWay,
	KingPhase,
	KingStage,
	MAX_COMMENT,
	mayLineUp,
} from "../../../assets/Script/ui/king/KingRules";
import { TypedText } from "../../../assets/Script/utils/TypedText";
import { arena } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { plainText } from "../../text";
import { worldState } from "../../world/state";
import { type BattleMode, showReplay } from "../battle/battles";
import { play } from "../battle/play";
import { findReplay } from "../battle/replays";
import { finishData } from "../battle/views";
import { spend } from "../items/goods";
import { itemData } from "../items/itemData";
import { demandOpen, pagesOf } from "../town/systems";
import { guestsOf } from "./fights";
import { announceEnd, podiumOf } from "./prizes";
import { advance } from "./stages";
import { kingTime, nextPhase, slotOf } from "./timetable";
import { coinsOf, featuredOf, tournamentOf } from "./tournament";
import {
	betPage,
	betRecordPage,
	boardPage,
	bracketPage,
	hallPage,
	kingLikes,
	myMatchPage,
	prizePage,
	recordPage,
} from "./views";

const rules = arena.king;
const COMMENTS = 30;

const commentsOf = worldState("king comments", (): { uuid: string; desc: string }[] => []);

/** Players only save their line-up. The server plays the fights. */
const lineUp: BattleMode = {
	name: "king",
	types: [CombatType.king],
	linedUp({ world }) {
		const { stage, phase } = kingTime(world);
		demand(mayLineUp(stage, phase), "活动中只有准备阶段才能布阵");
	},
	conclude: () => ({}),
};

/**
 * Guards both the replay and the battle report. The type check also refuses a replay id that
 * belongs to another kind of battle, and an id for which no replay is found.
 */
function foughtMatch(player: Player, replay: string) {
	demandOpen(player, System.king);
	const battle = findReplay(player.world, replay);
	demand(battle?.type === CombatType.king, "这场比赛还没有录像");
	return battle;
}

function bet(player: Player, on: string, stake: number) {
	demandOpen(player, System.king);
	const { world, uuid } = player;
	const { stage, phase } = kingTime(world);
	const tournament = tournamentOf(world);
	const own = tournament.bets[uuid] ?? [];
	demand(phase === KingPhase.betting, "只有竞猜阶段才能下注");
	demand(featuredOf(tournament, stage)?.sides.includes(on), "该玩家不在本场比赛中");
	demand(!own.some((placed) => placed.stage === stage), "已经下注了");
	// Nothing is deducted separately: `coinsOf` works out the balance from the list of bets, so
	// adding the bet below is what lowers it.
	demand(within(stake, 1, rules.bet.limit) <= coinsOf(tournament, uuid), "竞猜币不足");
	// The first bet of a player has no stored list yet, so a new list is assigned rather than
	// pushing to `own`.
	tournament.bets[uuid] = [...own, { stage, on, stake }];
	player.send(betPage(player));
}

function comment(player: Player, typed: string) {
	demandOpen(player, System.king);
	const { world, uuid } = player;
	const desc = plainText(typed).trim();
	demand(desc, "不能发送空信息");
	demand(TypedText.stringLength(typed) <= MAX_COMMENT, "弹幕太长了");
	// Payment comes after the checks on content and length, so that a refused comment costs
	// nothing.
	spend(player, [rules.comment]);
	const comments = commentsOf(world);
	comments.push({ uuid, desc });
	// Drops the oldest comments: with 31 in the list, one goes. Below the limit the count is
	// negative, which `splice` treats as 0.
	comments.splice(0, comments.length - COMMENTS);
	const news = message("GC_JJCGODWAR_DANMU_SPEAK", uuid, desc);
	for (const other of world.online) other.send(news);
}

/**
 * A developer command. Moves the clock to this stage and phase of a tournament in which the player takes part.
 * `seconds` is how much of the phase is then left, by default all of it.
 */
function moveToStage({ world, uuid, now }: Player, stage: number, phase = 1, seconds = Infinity) {
	const { from, to } = slotOf(within(stage, KingStage.first, KingStage.ended), within(phase, 0, KingPhase.fighting));
	// The offset is counted back from the end of the slot. For a slot from 100 to 400 with 60
	// seconds left, it is 340. The default of `Infinity` is cut to the slot's length and gives its
	// beginning, 100.
	const offset = to - Math.min(to - from, within(seconds, 1, Infinity));
	const running = kingTime(world);
	const isIn = tournamentOf
		.peek(world)
		.rounds.at(-1)
		?.matches.some(({ sides }) => sides.includes(uuid));
	// The running tournament will do only if the target is not in the past and the player is in
	// its latest round. Otherwise the clock goes to the next tournament.
	const mayStay = running.start + offset >= now && isIn && isUnderWay(running.stage);
	const start = mayStay ? running.start : running.next;
	const guests = guestsOf(world);
	// Guests belong to one tournament, identified by its start. Entries for a different one are
	// dropped, or they would be carried over into this one.
	if (guests.start !== start) Object.assign(guests, { start, until: {} });
	guests.until[uuid] = stage;
	world.moveClock(start + offset - now);
}

const page = pagesOf(System.king);

export const kingFeature: Feature = {
	modes: [lineUp],
	calendar: [{ name: "the king tournament goes on", when: nextPhase, world: advance }],
	login: announceEnd,
	rules: {
		CG_JJCGODWAR_QUERY: page(hallPage),
		CG_JJCGODWAR_MYMATCH: page(myMatchPage),
		CG_JJCGODWAR_JINGCAI: page(betPage),
		CG_JJCGODWAR_BOARD_QUERY: page(boardPage),
		CG_JJCGODWAR_RANK_REWARD: page(prizePage),
		CG_JJCGODWAR_RECORD: page(recordPage),
		CG_JJCGODWAR_JINGCAI_MY: page(betRecordPage),
		CG_JJCGODWAR_JINGCAI_YA: bet,
		CG_JJCGODWAR_PAIWEI_QUERY(player, stage, group) {
			demandOpen(player, System.king);
			// The bracket has two views: from the last 32, split into `GROUPS` groups, and from
			// the last 4, which has just group 1. `bracketPage` divides the matches on this
			// assumption.
			demand(stage === KingStage.last32 ? group >= 1 && group <= GROUPS : stage === KingStage.last4 && group === 1);
			player.send(bracketPage(player, stage, group));
		},
		CG_JJCGODWAR_MOBAI(player, uuid) {
			demandOpen(player, System.king);
			const { world } = player;
			// Both lists are needed: the best three of the last finished tournament may not be
			// entrants of the current one.
			demand([...podiumOf.peek(world).kings, ...tournamentOf.peek(world).entrants].includes(uuid), "没有对象膜拜");
			player.send(message("GC_JJCGODWAR_MOBAI", uuid, kingLikes.like(player, uuid)));
		},
		CG_JJCGODWAR_REPLAY: (player, replay) => showReplay(player, foughtMatch(player, replay)),
		CG_JJCGODWAR_ZHANBAO(player, replay) {
			const battle = foughtMatch(player, replay);
			// The result is worked out by playing the stored fight again, and is then presented
			// from the requesting player's side.
			const { ret, result } = finishData(battle, play(battle.fight), player.uuid, {});
			player.send(message("GC_JJCGODWAR_ZHANBAO", replay, ret, result, battle.cards));
		},
		// Send the comments even to players for whom the tournament is still locked, because the arena's screen always
		// requests them.
		CG_JJCGODWAR_DANMU_QUERY(player) {
			const comments = commentsOf.peek(player.world).map((one) => GodWarDanMu.of(one));
			// The price sent here is the same `rules.comment` that `comment` spends.
			player.send(message("GC_JJCGODWAR_DANMU_QUERY", itemData(rules.comment[0], rules.comment[1]), comments));
		},
		CG_JJCGODWAR_DANMU_SPEAK: comment,
	},
	commands: { king: ["STAGE [PHASE] [SECONDS]", moveToStage] },
};
