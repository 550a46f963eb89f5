import type { Script } from "../../core/Script";
import type { CombatFrameNet, CombatHeroNet } from "../../net/NetData";
import { GameUnitManager } from "../../role/GameUnitManager";
import type { Confs } from "./confs";
import { applyFrame, stateAfter } from "./FrameRules";
import { PlaybackData } from "./PlaybackData";
import { settle } from "./settle";

/** A battle's session. Its positions are turned already, so that the player stands left. */
export interface Showing extends Confs {
	type: number;
	heros: readonly CombatHeroNet[];
	/** It may still grow. */
	frames: readonly CombatFrameNet[];
	setCurrentTrun(frame: number): void;
	setCurrentRound(round: number): void;
}

export type StoryName = "friendbeforn" | "friendjoin" | "trun2" | "over";

/** The first battle stops for its stories, and ends early. */
export interface Tutorial {
	overFrameIndex: number;
	friendbefFrameIndex: number;
	playStory(name: StoryName, done: () => void): void;
}

/** Shows the frames from `first` on, one after the other. */
export async function playFrames(script: Script, session: Showing, first: number, tutorial?: Tutorial) {
	let state = stateAfter(session.heros, session.frames.slice(0, first));
	for (let index = first; index < Math.min(session.frames.length, tutorial?.overFrameIndex ?? Infinity); index++) {
		const frame = session.frames[index];
		session.setCurrentTrun(index + 1);
		session.setCurrentRound(frame.round);
		PlaybackData.tell({ round: frame.round });
		state = applyFrame(state, frame);
		await script.gameWait(1000);
		for (const [pos, after] of state) {
			const unit = GameUnitManager.find(pos);
			if (unit) settle(unit, after, false);
		}
	}
}
