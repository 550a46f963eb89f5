// Where the king tournament stands follows from the time alone.
import { KingPhase, KingStage } from "../../../assets/Script/ui/king/KingRules";
import { arena } from "../../../catalogue";
import { dayStart, type Schedule } from "../../calendar";

const rules = arena.king;

/** One tournament and its pause. `from` and `to` are seconds after its start. */
const slots: { stage: number; phase: number; from: number; to: number }[] = [];
function append(stage: number, phase: number, seconds: number) {
	const from = slots.at(-1)?.to ?? 0;
	slots.push({ stage, phase, from, to: from + seconds });
}
for (let stage: number = KingStage.first; stage <= KingStage.final; stage++)
	for (const [at, seconds] of rules.phases.entries())
		append(stage, at + 1, seconds + (slots.length ? 0 : rules.opening));
append(KingStage.ended, KingPhase.none, rules.ended);
append(KingStage.waiting, KingPhase.none, rules.pause - rules.ended);

export function slotOf(stage: number, phase: number) {
	const ofStage = slots.filter((slot) => slot.stage === stage);
	return ofStage.find((slot) => slot.phase === phase) ?? ofStage[0];
}

export const RUNS = slotOf(KingStage.ended, KingPhase.none).from;
export const CYCLE = RUNS + rules.pause;

export const firstStart = (born: number) => dayStart(born, rules.first[0], rules.first[1]);

/** `start` is that of the running or the last tournament, 0 before the first; `left` runs to the next phase. */
export function kingTime({ now, born }: { now: number; born: number }) {
	const since = now - firstStart(born);
	if (since < 0) return { start: 0, stage: KingStage.waiting, phase: KingPhase.none, left: -since };
	const passed = since % CYCLE;
	const { stage, phase, to } = slots.find((slot) => passed < slot.to) ?? slots[0];
	return { start: now - passed, stage, phase, left: to - passed };
}

export const nextPhase: Schedule = (now, born) => now + kingTime({ now, born }).left;

/** The seconds to the end of a running tournament, else to the start of the next. */
export function kingRun(time: { now: number; born: number }) {
	const { start, left } = kingTime(time);
	const isRunning = time.now < start + RUNS;
	return { isRunning, leftTime: start ? start + (isRunning ? RUNS : CYCLE) - time.now : left };
}

export const startOrEnd: Schedule = (now, born) => now + kingRun({ now, born }).leftTime;
