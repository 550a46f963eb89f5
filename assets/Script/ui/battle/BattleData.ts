import { Timer } from "#engine/time";
import { store } from "../../core/Store";
import type { CombatTypeNet } from "../../net/NetData";
import type { CombatData } from "./CombatData";

/**
 * In milliseconds. If no battle of the mode is running, a result that arrives this soon after the last one has ended
 * counts as a repetition.
 */
const REPEATS_WITHIN = 15_000;

/** The running battles, at most one for each mode, and the battle that the player is watching. */
export const BattleData = store(() => ({
	/**
	 * The running battles by mode, from the beginning to the result. Replays are not in here, so that they don't replace
	 * a running battle.
	 */
	datas: new Map<number, CombatData>(),
	replay: undefined as CombatData | undefined,
	/** The battle that the player is watching. It is kept after the result, until he leaves. */
	shown: undefined as CombatData | undefined,
	/** The x coordinate of the battle's middle on the map. The idle stage sets it to a place in front of its team. */
	BattleCenterPosX: 0,
	menu: new Map<number, CombatTypeNet>(),
	/** For each mode: when its last battle or replay ended, and the `shownResults` of that one. */
	ended: new Map<number, Pick<CombatData, "shownResults"> & { at: number }>(),

	/** The mode of the shown battle. 0 if no battle is shown. */
	get type() {
		return this.shown?.type ?? 0;
	},

	isRunning(...types: number[]) {
		return types.some((type) => this.datas.has(type));
	},

	/** Returns the entry of `ended` for the mode, if the result of that battle may still be repeated. */
	justEnded(type: number) {
		const last = this.ended.get(type);
		return last && Timer.currentTime - last.at < REPEATS_WITHIN ? last : undefined;
	},

	getCombatTypeMenuListone(type: number) {
		return this.menu.get(type);
	},

	addCombatTypeNetlist(modes: CombatTypeNet[]) {
		for (const mode of modes) if (!this.menu.has(mode.type)) this.menu.set(mode.type, mode);
		this.changed.emit();
	},

	setStage(session: CombatData, stage: CombatData["stage"]) {
		if (session.stage !== "over") session.stage = stage;
		this.changed.emit();
	},

	/** Adds a battle or a replay. A battle ends the running one of its mode, and a replay ends the previous replay. */
	add(session: CombatData) {
		this.end(session.isVideo ? this.replay : this.datas.get(session.type));
		if (session.isVideo) this.replay = session;
		else this.datas.set(session.type, session);
		this.changed.emit();
	},

	end(session?: CombatData) {
		if (!session) return;
		this.ended.set(session.type, { shownResults: session.shownResults, at: Timer.currentTime });
		if (session === this.replay) this.replay = undefined;
		if (session === this.datas.get(session.type)) this.datas.delete(session.type);
		this.setStage(session, "over");
	},
}));
