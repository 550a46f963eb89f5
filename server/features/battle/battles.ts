// A player's latest battle of each type. The result is fixed when a battle begins, and the client then plays it at its
// own speed. The player is paid when the client requests the result, or earlier, for example if he begins another
// battle of that type.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { FRAME_SECONDS, REINFORCEMENT_CELL } from "../../../assets/Script/configs/sharedNumbers";
import type { CombatFinishData, RoleBase } from "../../../assets/Script/net/NetData";
import { combat, type Pairs } from "../../../catalogue";
import type { Schedule } from "../../calendar";
import { gainOrMail } from "../../common/mail";
import { finishBeforeEnd } from "../../common/unclaimed";
import type { Feature } from "../../Feature";
import { type Frame, message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { type Frozen, roleState } from "../../world/state";
import type { World } from "../../world/World";
import { rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { replaysOfBestWins } from "./bestWins";
import type { Team } from "./Fight";
import { type Outcome, play } from "./play";
import { type Battle, findReplay, forgetOldReplays, keepReplay } from "./replays";
import { battleMessages, finishData } from "./views";

const SPEEDS = [1, 2];

export interface Setup<Data> {
	/** The battle's `CombatType`. */
	type: number;
	teams: [Team, Team];
	/**
	 * What the client shows about the opponent. Create it with `roleBase` for a player, or with `npcCard` for any other
	 * team.
	 */
	defender: RoleBase;
	/** By default, the mode's scene in the catalogue. */
	scene?: number;
	seed?: number;
	/** Plain JSON that `conclude` gets back. */
	data: Data;
}

export interface Conclusion extends Partial<Pick<CombatFinishData, "ret" | "panelIDs" | "double">> {
	/** Rewards that are paid and listed in the result. */
	goods?: Pairs;
	/** Rewards that are listed in the result instead of `goods`, but not paid. */
	shown?: Pairs;
	/**
	 * Returns the mode's own values for the result, separated by "|". Called after the goods are paid. No value may be
	 * empty, because the client would split the text at "||".
	 */
	param?(): string;
	/** Returns the mode's own result messages, which are sent before `GC_COMBAT_FINISH`. */
	before?(finish: CombatFinishData): Frame[];
	/** Called after the result was sent. Not called if `settleBattle` has paid the battle before. */
	after?(): void;
}

/** A kind of battle. Features list theirs in `modes`. */
export interface BattleMode<Data = unknown> {
	name: string;
	/** The `CombatType`s by which requests of the client, such as `CG_COMBAT_BEGIN`, find this mode. */
	types?: number[];
	/**
	 * Checks the request and takes the price of the battle. If it returns nothing, no battle begins. It must then have
	 * sent another answer.
	 */
	prepare?(player: Player, parameter: string, type: number): Setup<Data> | undefined;
	/** Called before the line-up editor opens for one of the mode's types. It may refuse. */
	opensEditor?(player: Player): void;
	/** Called when a line-up for one of the mode's types has been saved. It may refuse. */
	linedUp?(player: Player): void;
	/** Returns messages that the client needs before `GC_COMBAT_BEGIN`, also when that is sent again at a login. */
	opening?(player: Player, data: Data): Frame[];
	/** Returns the result of a finished battle. Runs once, and must not refuse. */
	conclude(player: Player, outcome: Outcome, data: Data, replay: string): Conclusion;
}

interface Session {
	mode: string;
	replay: string;
	json: string;
	passTime: number;
	/** Set once the battle is paid: the contents of its result. */
	paid?: Omit<Conclusion, "param" | "before" | "after"> & { oldLv: number; param?: string };
	/**
	 * The messages of the result, kept until the client must have received them. `sent` is the time at which they were
	 * last sent, or 0 if they must still be sent.
	 */
	answer?: { sent: number; frames: string[] };
}

/**
 * In seconds. If the player is still online this long after a result was sent, the client counts as having received it.
 */
const ARRIVES_WITHIN = 5;
const toText = (frame: Frame) => btoa(String.fromCharCode(...frame));
const toFrame = (text: string): Frame => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));

const battlesOf = roleState("battles", () => ({
	speed: SPEEDS[0],
	/** The latest battle of each type. */
	sessions: {} as Record<number, Session | undefined>,
	lastType: 0,
}));

const modesOf = ({ world }: Player) => world.features.flatMap((feature) => feature.modes ?? []);

export const modeOfType = (player: Player, type: number) => modesOf(player).find(({ types }) => types?.includes(type));

export const speedOf = ({ role }: Player) => battlesOf(role).speed;

function sessionOf(player: Player, type: number) {
	const session = battlesOf(player.role).sessions[type];
	const battle = session && findReplay(player.world, session.replay);
	const mode = modesOf(player).find(({ name }) => name === session?.mode);
	return session && battle && mode ? { session, battle, mode } : undefined;
}

export const isFighting = (player: Player, type: number) =>
	!!sessionOf(player, type) && !battlesOf(player.role).sessions[type]?.paid;

/**
 * Returns the uuid of the replay of the player's last battle of that type, or by default of his last battle. Returns ""
 * if there is none.
 */
export const lastReplay = ({ role }: Player, type = battlesOf(role).lastType) =>
	battlesOf(role).sessions[type]?.replay ?? "";

/**
 * Pays the battle of that type if it isn't paid yet. Returns its result and, the first time, the callbacks of the mode.
 */
function conclude(player: Player, type: number) {
	const found = sessionOf(player, type);
	demand(found, "战斗不存在");
	const { session, battle, mode } = found;
	const outcome = play(battle.fight);
	let own: Conclusion = {};
	if (!session.paid) {
		// Set `paid` first. Otherwise, a mode that begins its next battle in `conclude` would pay this one again.
		const oldLv = player.role.level;
		session.paid = { oldLv };
		own = mode.conclude(player, outcome, JSON.parse(session.json).data, session.replay);
		const { param, before: _before, after: _after, ...contents } = own;
		gainOrMail(player, own.goods ?? []);
		session.paid = { ...contents, oldLv, param: param?.() ?? "" };
	}
	const { goods = [], shown = goods, ...fields } = session.paid;
	const finish = finishData(battle, outcome, player.uuid, {
		...fields,
		items: rewardList(shown),
		self: roleBase(player.role),
	});
	return { finish, before: own.before, after: own.after };
}

/** Pays the battle if it isn't paid yet, and keeps its result for the client. `first` replaces the mode's `before`. */
function resultOf(player: Player, type: number, first?: Conclusion["before"]) {
	const session = battlesOf(player.role).sessions[type];
	const { finish, before, after } = conclude(player, type);
	const frames = [...((first ?? before)?.(finish) ?? []), message("GC_COMBAT_FINISH", finish)];
	if (session) session.answer = { sent: 0, frames: frames.map(toText) };
	return after;
}

function sendResult(player: Player, type: number) {
	const answer = battlesOf(player.role).sessions[type]?.answer;
	if (!answer) return;
	answer.sent = player.now;
	player.send(...answer.frames.map(toFrame));
}

/**
 * Pays a running battle of that type, for example before the next one begins. Its result is only sent if the client
 * requests it before the next battle begins.
 */
export function settleBattle(player: Player, type: number) {
	if (isFighting(player, type)) resultOf(player, type);
}

/**
 * Finishes the running battles of that type just before each of these times, so that they still count, for example in a
 * ranking.
 */
export function finishBattlesBefore(ends: Schedule, type: number) {
	finishBeforeEnd(ends, (player) => {
		const session = battlesOf.peek(player).sessions[type];
		if (session && !session.paid) settleBattle(player, type);
	});
}

/** Pays the battle if it isn't paid yet, and sends its result. */
export function endBattle(player: Player, type: number, first?: Conclusion["before"]) {
	const after = resultOf(player, type, first);
	sendResult(player, type);
	after?.();
}

/** Creates a battle without sending it to the client. `play(battle.fight)` returns its outcome. */
export function battleOf(
	{ role, world }: Pick<Player, "role" | "world">,
	{ type, teams, defender, scene, seed }: Omit<Setup<unknown>, "data">,
): Battle {
	demand(
		teams[0].fighters.some(({ cell }) => cell !== REINFORCEMENT_CELL),
		"至少需要1个英雄出战",
	);
	const [usual] = combat.modes;
	const row = combat.modes.find(({ id }) => id === type) ?? usual;
	const fight = { teams, maxRound: row.maxRound, seed: seed ?? Math.floor(world.random() * 2 ** 31) };
	return { type, scene: scene ?? row.scene, fight, cards: [roleBase(role), defender] };
}

/** Begins a battle, whose result is fixed from now on. Returns the uuid of its replay. */
export function beginBattle<Data>(player: Player, mode: BattleMode<Data>, setup: Setup<Data>) {
	const { type, data } = setup;
	settleBattle(player, type);
	const battle = battleOf(player, setup);
	const replay = keepReplay(player.world, battle);
	const own = battlesOf(player.role);
	own.sessions[type] = { mode: mode.name, replay, json: JSON.stringify({ data }), passTime: 0 };
	own.lastType = type;
	player.send(...(mode.opening?.(player, data) ?? []));
	player.send(...battleMessages(battle, play(battle.fight), { speed: own.speed }));
	return replay;
}

/** Sends a replay together with its result, because the client never requests the result of a replay. */
export function showReplay(player: Player, replay: string | Battle, own: Partial<CombatFinishData> = {}) {
	const battle = typeof replay === "string" ? findReplay(player.world, replay) : replay;
	demand(battle, "录像已过期");
	const outcome = play(battle.fight);
	player.send(
		...battleMessages(battle, outcome, { speed: speedOf(player), isVideo: true }),
		message("GC_COMBAT_FINISH", finishData(battle, outcome, player.uuid, { isVideo: 1, ...own })),
	);
}

const replaysOfSessions = ({ players }: World) =>
	[...players.values()].flatMap((player) =>
		Object.values(battlesOf.peek(player).sessions).flatMap((session) => session?.replay ?? []),
	);

export const battlesFeature: Feature = {
	calendar: [forgetOldReplays],
	namedReplays: (world) => [...replaysOfBestWins(world), ...replaysOfSessions(world)],
	login(player) {
		const { sessions, speed } = battlesOf(player.role);
		for (const type of Object.keys(sessions).map(Number)) {
			const { session, battle, mode } = sessionOf(player, type) ?? {};
			const isUntold = session?.answer && type !== CombatType.prologue;
			if (!session || !battle || (session.paid && !isUntold)) continue;
			const outcome = play(battle.fight);
			// If the result may have been lost with the connection, send the battle again, but let it start at its end,
			// so that the client requests the result again.
			if (session.answer) session.answer.sent = 0;
			const passTime = session.answer ? outcome.frames.length * FRAME_SECONDS : session.passTime;
			player.send(...(mode?.opening?.(player, JSON.parse(session.json).data) ?? []));
			player.send(...battleMessages(battle, outcome, { speed, isLogin: true, passTime }));
		}
	},
	afterChange(player) {
		const hasArrived = ({ answer }: Frozen<Session>) => !!answer?.sent && player.now >= answer.sent + ARRIVES_WITHIN;
		if (!player.isOnline || !Object.values(battlesOf.peek(player).sessions).some((one) => one && hasArrived(one)))
			return;
		for (const session of Object.values(battlesOf(player.role).sessions))
			if (session && hasArrived(session)) delete session.answer;
	},
	rules: {
		CG_COMBAT_BEGIN(player, parameter, type) {
			const mode = modeOfType(player, type);
			demand(mode?.prepare, "该玩法暂时不能挑战");
			// Pay the older battle first, because `prepare` may check what its rewards have changed.
			settleBattle(player, type);
			const setup = mode.prepare(player, parameter, type);
			if (setup) beginBattle(player, mode, setup);
		},
		CG_COMBAT_CLIENT_PASS_TIME({ role }, type, passTime) {
			const session = battlesOf(role).sessions[type];
			if (session && !session.paid && passTime >= 0) session.passTime = passTime;
		},
		// Send the result whenever the client requests it, because it may do so too early, late or several times.
		CG_COMBAT_CLIENT_FINISH(player, type) {
			if (battlesOf(player.role).sessions[type]?.answer) sendResult(player, type);
			else endBattle(player, type);
		},
		CG_COMBAT_SPEED(player, speed) {
			demand(SPEEDS.includes(speed));
			battlesOf(player.role).speed = speed;
			player.send(message("GC_COMBAT_SPEED", speed));
		},
		CG_COMBAT_LOOK_VIDEO(player, uuid, type) {
			if (uuid) return showReplay(player, uuid);
			// After the replay, open the same panels as after the battle.
			const { panelIDs = [] } = battlesOf.peek(player).sessions[type]?.paid ?? {};
			showReplay(player, lastReplay(player, type), { panelIDs: [...panelIDs] });
		},
	},
};
