import { assign, Tween } from "#engine";
import { PAGE_TIMEOUT } from "../../configs/CombatConstant";
import { REINFORCEMENT_SKILL } from "../../configs/sharedNumbers";
import type { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import type { CombatFrameNet, CombatHeroNet, CombatSkillData } from "../../net/NetData";
import { Action } from "../../role/Action";
import type { Fighter } from "../../role/Fighter";
import { GameUnitManager } from "../../role/GameUnitManager";
import { Attack } from "./Attack";
import { field } from "./BattleField";
import { type Confs, confs } from "./confs";
import { applyFrame, cellTakenBy, stateAfter } from "./FrameRules";
import { frightUtils, toRealTime } from "./frightUtils";
import { showBufferName } from "./overhead";
import { PlaybackData } from "./PlaybackData";
import { isPet, placeOf } from "./places";
import { playAttack } from "./playAttack";
import { preload } from "./preload";
import { skillDebug } from "./skillDebug";
import { onField, Run, Turn } from "./Turn";

/**
 * The data of a battle. Its positions are already mirrored if necessary: if the player takes part, his team is on the
 * left.
 */
export interface PlaybackSession extends Confs {
	type: number;
	heros: readonly CombatHeroNet[];
	/** More frames may arrive until `hasAllFrames` is true. */
	frames: readonly CombatFrameNet[];
	hasAllFrames: boolean;
	/** The index of the next frame to play. */
	nowFrame: number;
	setCurrentTrun(frame: number): void;
	setCurrentRound(round: number): void;
}

export type StoryName = "friendbeforn" | "friendjoin" | "trun2" | "over";

/** Settings of the first battle, which pauses for stories and ends early. */
export interface Tutorial {
	overFrameIndex: number;
	friendbefFrameIndex: number;
	playStory(name: StoryName, done: () => void): void;
}

const BEFORE_THE_FIRST = 1000;
const AFTER_THE_LAST = 500;
const QUIET_FRAME = 300;
/** In milliseconds of the battle's time. If a frame takes longer, the playback goes on without waiting for its end. */
const MAX_FRAME = 15_000;
const JUMP_IN = { from: 1000, otherwise: 1200 };

/** A reinforcement jumps onto a cell, while a dead unit on it fades out. */
async function jumpIn(script: Script, unit: Fighter, cell: number) {
	const over = unit.hasSkeactionTimeOver(Action.JUMP1) * 1000;
	const lasts = toRealTime(over > 0 ? over : JUMP_IN.otherwise);
	const fallen = onField(cell);
	unit.home = placeOf(cell, field().centerX);
	assign(unit, { active: true, x: unit.home.x + JUMP_IN.from * unit.side, y: unit.home.y });
	script.own(() => unit.goHome());
	unit.play(Action.JUMP1, false);
	if (fallen?.isDead) script.branch((fade) => fade.tween(Tween.to<Fighter>(fallen, { opacity: 0 }, lasts)));
	await script.tween(Tween.to<Fighter>(unit, { x: unit.home.x }, lasts));
	frightUtils.snakeScreen(0, 9, 220);
	showBufferName(unit, LangManager.getLang("援军登场"), "skill");
	await script.gameWait(2 * QUIET_FRAME);
}

/** Returns the script that shows the skill, or undefined if it can't be shown. */
function showOf(turn: Turn, skill: CombatSkillData) {
	const { attackPos, skillID } = skill;
	const unit =
		skillID === REINFORCEMENT_SKILL || isPet(attackPos) ? GameUnitManager.find(attackPos) : onField(attackPos);
	const [cell, conf] = [cellTakenBy(skill), confs.skills.get(skillID)];
	if (unit && cell) return (script: Script) => jumpIn(script, unit, cell);
	if (!unit || !conf || skillID === REINFORCEMENT_SKILL) return;
	skillDebug.conf = conf;
	turn.run.skillDelay = conf.skillDelay;
	return async (script: Script) => {
		await script.all((own) => playAttack(own, new Attack(turn, unit, conf, skill)));
		await script.gameWait(conf.skillDelay);
	};
}

async function playTurn(script: Script, turn: Turn) {
	const shows = turn.frame.skillList.flatMap((skill) => showOf(turn, skill) ?? []);
	turn.showBuffs(({ lands }) => !lands || shows.length === 0);
	turn.showWords((pos) => !isPet(pos));
	await script.all(...shows);
	if (shows.length === 0) await script.gameWait(QUIET_FRAME + turn.run.skillDelay);
	if (turn.slowMotion) await script.join(turn.slowMotion);
}

/**
 * Waits for the frame and then for its effects, but only for a limited time. Doesn't wait for a frame after the last
 * one.
 */
export async function frameReady(script: Script, session: PlaybackSession, index: number) {
	const isClear = () => index < session.frames.length || session.hasAllFrames;
	if (!isClear())
		await script.first(
			(page) => page.until(isClear),
			(patience) => patience.wait(PAGE_TIMEOUT),
		);
	await preload(script, session.frames[index]);
}

const storyOf = (script: Script, tutorial: Tutorial, name: StoryName) =>
	script.result(new Promise<void>((done) => tutorial.playStory(name, done)));

function storyAfter({ skillList }: CombatFrameNet, shown: number, tutorial: Tutorial): StoryName | undefined {
	if (shown === tutorial.friendbefFrameIndex) return "friendbeforn";
	if (shown === tutorial.friendbefFrameIndex + 3) return "trun2";
	return skillList.some(cellTakenBy) ? "friendjoin" : undefined;
}

/**
 * Plays the frames from the index `first` on. A frame that fails, or whose animations take too long, doesn't stop the
 * playback.
 */
export async function playFrames(script: Script, session: PlaybackSession, first: number, tutorial?: Tutorial) {
	const run = new Run(script);
	const last = tutorial?.overFrameIndex ?? Infinity;
	let state = stateAfter(session.heros, session.frames.slice(0, first));
	let loading = script.branch((own) => frameReady(own, session, first));
	let turn: Turn | undefined;
	await script.wait(BEFORE_THE_FIRST);

	for (let index = first; index < last; index++) {
		await script.join(loading);
		const frame = session.frames.at(index);
		if (!frame) break;
		loading = script.branch((own) => frameReady(own, session, index + 1));
		session.setCurrentTrun(index + 1);
		session.setCurrentRound(frame.round);
		PlaybackData.update({ round: frame.round });
		state = applyFrame(state, frame);
		do {
			const shown = new Turn(run, frame, index, state, session.frames.length - 1 - index);
			turn = shown;
			await script.first(
				(own) => playTurn(own, shown),
				(own) => own.gameWait(MAX_FRAME),
			);
			frightUtils.removeMask();
			shown.settleAll();
		} while (skillDebug.isOn);
		const story = tutorial && storyAfter(frame, index + 1, tutorial);
		if (story) await storyOf(script, tutorial, story);
	}

	await script.first(
		(own) => own.until(() => run.awaited.length === 0 && !turn?.slowMotion?.running),
		(own) => own.gameWait(MAX_FRAME),
	);
	turn?.settleAll();
	if (tutorial) await storyOf(script, tutorial, "over");
	session.setCurrentTrun(Math.min(session.frames.length, last));
	await script.gameWait(AFTER_THE_LAST);
	// End the branches that still run, such as shots that fly back. Otherwise, the playback would wait for them.
	script.cancel();
}
