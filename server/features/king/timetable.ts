// When the king tournaments take place, and their stage and phase at any time.
import { KingPhase, KingStage } from "../../../assets/Script/ui/king/KingRules";
import { arena } from "../../../catalogue";
import { dayStart, type Schedule, weekly } from "../../calendar";

const rules = arena.king;

/**
 * The phases of one tournament, followed by the stage `ended`. `from` and `to` are in seconds after the tournament's
 * start.
 */
const slots: { stage: number; phase: number; from: number; to: number }[] = [];
function append(stage: number, phase: number, seconds: number) {
	const from = slots.at(-1)?.to ?? 0;
	slots.push({ stage, phase, from, to: from + seconds });
}
for (let stage: number = KingStage.first; stage <= KingStage.final; stage++)
	for (const [at, seconds] of rules.phases.entries())
		append(stage, at + 1, seconds + (slots.length ? 0 : rules.opening));
append(KingStage.ended, KingPhase.none, rules.ended);

export function slotOf(stage: number, phase: number) {
	const ofStage = slots.filter((slot) => slot.stage === stage);
	return ofStage.find((slot) => slot.phase === phase) ?? ofStage[0];
}

export const RUNS = slotOf(KingStage.ended, KingPhase.none).from;

const evenings = rules.days.map((day) => weekly(day, rules.hour));

/**
 * Returns the stage and phase of the king tournament. `start` is when the running or the last tournament began, 0
 * before the first. `next` is when the next one begins. `left` is the number of seconds until the stage or phase
 * changes.
 */
export function kingTime({ now, born }: { now: number; born: number }) {
	const coming = evenings.map((evening) => evening(now, born));
	const next = Math.min(...coming);
	const last = Math.max(...coming.map((time) => dayStart(time, -7, rules.hour)));
	const start = last < born ? 0 : last;
	const slot = slots.find(({ to }) => now < start + to);
	if (!slot) return { start, next, stage: KingStage.waiting, phase: KingPhase.none, left: next - now };
	return { start, next, stage: slot.stage, phase: slot.phase, left: start + slot.to - now };
}

export const nextPhase: Schedule = (now, born) => now + kingTime({ now, born }).left;

/**
 * Whether a tournament is running. `leftTime` is the number of seconds until it ends, or else until the next one
 * begins.
 */
export function kingRun(time: { now: number; born: number }) {
	const { start, next } = kingTime(time);
	const isRunning = time.now < start + RUNS;
	return { isRunning, leftTime: (isRunning ? start + RUNS : next) - time.now };
}

export const startOrEnd: Schedule = (now, born) => now + kingRun({ now, born }).leftTime;
