import { Timer } from "#engine/time";
import { store } from "../../core/Store";
import type { CombatTypeNet } from "../../net/NetData";
import type { CombatData } from "./CombatData";

/** A result that comes so soon after a battle's end is its own, once more. */
const REPEATS_WITHIN = 15_000;

/** The battles that run, one a mode, and the one that the player watches. */
export const BattleData = store(() => ({
	/** By mode, from the begin to the result. A replay is never among them, so it displaces none. */
	datas: new Map<number, CombatData>(),
	replay: undefined as CombatData | undefined,
	/** It stays after its result, until the scene is left. */
	shown: undefined as CombatData | undefined,
	/** Where on the map the battle's middle is. The idle stage says where it has come to. */
	BattleCenterPosX: 0,
	menu: new Map<number, CombatTypeNet>(),
	/** By mode, when its last battle has ended, and what has been told of that. */
	ended: new Map<number, Pick<CombatData, "shownResults"> & { at: number }>(),

	/** The mode that is shown; 0 is none. */
	get type() {
		return this.shown?.type ?? 0;
	},

	isRunning(...types: number[]) {
		return types.some((type) => this.datas.has(type));
	},

	/** The mode's last battle, as long as its result may come again. */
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

	/** It takes the place of the last replay, or of its mode's battle. */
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
