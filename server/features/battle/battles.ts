// A player's battles, one a mode: begun, played back by the client in its own time, and paid at their end.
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
	/** The mode's number, as the client knows it. */
	type: number;
	teams: [Team, Team];
	/** A `roleBase` or an `npcCard`. */
	defender: RoleBase;
	/** Unless given, that of the mode in the catalogue. */
	scene?: number;
	seed?: number;
	/** Plain JSON, handed back at the end. */
	data: Data;
}

export interface Conclusion extends Partial<Pick<CombatFinishData, "ret" | "panelIDs" | "double">> {
	/** They are given, and listed in the result. */
	goods?: Pairs;
	/** Listed in place of the goods, and not given. */
	shown?: Pairs;
	/** Asked once the goods are given. No field of it may be empty: "||" cuts a server string. */
	param?(): string;
	/** The mode's own result, which goes out before the common one. */
	before?(finish: CombatFinishData): Frame[];
	/** What follows the result. */
	after?(): void;
}

/** A way to fight. A feature lists its own in `modes`. */
export interface BattleMode<Data = unknown> {
	name: string;
	/** The types of `CG_COMBAT_BEGIN` that ask for it. Without any, only a rule begins it. */
	types?: number[];
	/** Checks the request and charges for it. Without a setup no battle begins: it has answered otherwise. */
	prepare?(player: Player, parameter: string, type: number): Setup<Data> | undefined;
	/** The editor for one of its types is to open. It may refuse. */
	opensEditor?(player: Player): void;
	/** A line-up of one of its types has been saved. It may refuse. */
	linedUp?(player: Player): void;
	/** What the client needs before the begin, also when that comes again at a login. */
	opening?(player: Player, data: Data): Frame[];
	/** Runs once, and must not refuse. */
	conclude(player: Player, outcome: Outcome, data: Data, replay: string): Conclusion;
}

interface Session {
	mode: string;
	replay: string;
	json: string;
	passTime: number;
	/** Once it is paid: what the result has said. */
	paid?: Omit<Conclusion, "param" | "before" | "after"> & { oldLv: number; param?: string };
	/** The messages that tell the result, until they must have arrived. `sent` is 0 before the client has asked. */
	answer?: { sent: number; frames: string[] };
}

/** Seconds after which a living line has brought an answer. */
const ARRIVES_WITHIN = 5;
const toText = (frame: Frame) => btoa(String.fromCharCode(...frame));
const toFrame = (text: string): Frame => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));

const battlesOf = roleState("battles", () => ({
	speed: SPEEDS[0],
	/** The latest of each type. */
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

/** The uuid of the replay of the player's last battle of that type, or of any. */
export const lastReplay = ({ role }: Player, type = battlesOf(role).lastType) =>
	battlesOf(role).sessions[type]?.replay ?? "";

/** Pays the battle of that type unless it is paid. Gives its result, and what the mode adds the first time. */
function conclude(player: Player, type: number) {
	const found = sessionOf(player, type);
	demand(found, "战斗不存在");
	const { session, battle, mode } = found;
	const outcome = play(battle.fight);
	let own: Conclusion = {};
	if (!session.paid) {
		// Set first: the mode may begin its next battle.
		const oldLv = player.role.level;
		session.paid = { oldLv };
		own = mode.conclude(player, outcome, JSON.parse(session.json).data, session.replay);
		const { param, before: _before, after: _after, ...told } = own;
		gainOrMail(player, own.goods ?? []);
		session.paid = { ...told, oldLv, param: param?.() ?? "" };
	}
	const { goods = [], shown = goods, ...fields } = session.paid;
	const finish = finishData(battle, outcome, player.uuid, {
		...fields,
		items: rewardList(shown),
		self: roleBase(player.role),
	});
	return { finish, before: own.before, after: own.after };
}

/** Pays it unless it is paid, and keeps its result for the client. `first` takes the place of the mode's own result. */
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

/** Pays a running battle of that type, as before a sweep or a new begin. Its result waits until the client asks. */
export function settleBattle(player: Player, type: number) {
	if (isFighting(player, type)) resultOf(player, type);
}

/** For a mode whose board pays or whose run ends then: a battle that was begun in time still counts. */
export function finishBattlesBefore(ends: Schedule, type: number) {
	finishBeforeEnd(ends, (player) => {
		const session = battlesOf.peek(player).sessions[type];
		if (session && !session.paid) settleBattle(player, type);
	});
}

/** Pays it unless it is paid, and tells its result. */
export function endBattle(player: Player, type: number, first?: Conclusion["before"]) {
	const after = resultOf(player, type, first);
	sendResult(player, type);
	after?.();
}

/** What a setup comes to, for who attacks. A fight that nobody watches needs only `play(battle.fight)`. */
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

/** The result is fixed now. Gives the uuid of its replay. */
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

/** The client never asks for a replay's result, so it comes at once. */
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
			// One whose result was lost with the line comes at its end, so that the client asks for it again.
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
			// Before the checks, which must see what the older battle has brought.
			settleBattle(player, type);
			const setup = mode.prepare(player, parameter, type);
			if (setup) beginBattle(player, mode, setup);
		},
		CG_COMBAT_CLIENT_PASS_TIME({ role }, type, passTime) {
			const session = battlesOf(role).sessions[type];
			if (session && !session.paid && passTime >= 0) session.passTime = passTime;
		},
		// It may come early, late or again and again.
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
			// It leads back to where the fight itself has led.
			const { panelIDs = [] } = battlesOf.peek(player).sessions[type]?.paid ?? {};
			showReplay(player, lastReplay(player, type), { panelIDs: [...panelIDs] });
		},
	},
};
