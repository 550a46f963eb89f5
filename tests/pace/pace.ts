// Months of a free player's life, held against the pace that the catalogue wishes for.
import { CombatType } from "../../assets/Script/configs/CombatType";
import { heroes, items, pacing, stages } from "../../catalogue";
import { DAY, HOUR } from "../../server/calendar";
import { abyssOf } from "../../server/features/abyss/record";
import { progressAfter } from "../../server/features/computed/computedPlayers";
import { heroesOf } from "../../server/features/heroes/heroes";
import { bagOf } from "../../server/features/items/bag";
import { relicOf } from "../../server/features/relic/run";
import { clearedBy } from "../../server/features/tower/floors";
import { MONDAY_NOON } from "../../server/testing/TestWorld";
import { type Standing, standingOf } from "../bot/pace";
import { type Errand, FreePlayer } from "./FreePlayer";
import { fights } from "./fights";
import { decompose, dress, raiseDragon, raiseStars, retire, summon, train } from "./heroes";
import { collect, openBag, rounds, takeGoals } from "./town";

const FIRST_MIDNIGHT = MONDAY_NOON - 12 * HOUR;
const VISITS = [8, 13, 19];
/** After a round that has won so many stages, the team grows and tries again. */
const [GOOD_ROUND, MOST_ROUNDS] = [6, 6];
const LOSSES_A_ROUND = 2;

/** Power and draws lie above the table, which leaves out runes, dragon, seals and guild. */
const JUDGED = ["stage", "level", "heroLevel", "stars"];
const [FIRST_JUDGED_DAY, BAND] = [7, 0.2];
const LONGEST_STAND = 2 * DAY;

const growing: Errand[] = [takeGoals, openBag, summon, retire, raiseStars, dress, train, raiseDragon, decompose];
const mayGoOn = ({ won, player }: FreePlayer) => (stages.find(won + 1)?.need ?? Infinity) <= player.known.level;

/** What nobody has needed for weeks. */
class Leftovers {
	#least = new Map<number, number>();

	note({ player }: FreePlayer) {
		const { counts } = bagOf.peek(player);
		for (const [id, least] of this.#least) this.#least.set(id, Math.min(least, counts[id] ?? 0));
	}

	/** Since the last report, and begins anew. */
	report({ player }: FreePlayer) {
		const { counts } = bagOf.peek(player);
		const named = [...this.#least].flatMap(([id, least]) =>
			least > 0 && 2 * least >= (counts[id] ?? 0) ? `${items.get(id).name} ${least}` : [],
		);
		this.#least = new Map(Object.entries(counts).map(([id, count = 0]) => [Number(id), count]));
		return named;
	}
}

export function playPace(days: number, seed: number, tell: (line: string) => void) {
	const me = new FreePlayer(seed, FIRST_MIDNIGHT + VISITS[0] * HOUR);
	const leftovers = new Leftovers();
	const lostOn: number[] = [];
	let [failures, longest, lastWin] = [0, { stage: 0, time: 0 }, me.time];

	function story() {
		for (let lost = 0; ; ) {
			const { won, time } = me;
			if (won < stages.all.length && time - lastWin > longest.time) longest = { stage: won + 1, time: time - lastWin };
			if (lost === LOSSES_A_ROUND || !mayGoOn(me)) return lost;
			me.fight(CombatType.mainLine);
			if (me.won === won) lost++;
			else lastWin = me.time;
		}
	}

	function visit(isFirst: boolean) {
		let lost = 0;
		for (const errand of [collect, ...rounds, ...growing, ...(isFirst ? fights : [])]) errand(me);
		for (let round = 0; round < MOST_ROUNDS; round++) {
			const { won } = me;
			for (const errand of growing) errand(me);
			lost += story();
			if (me.won < won + GOOD_ROUND) break;
		}
		collect(me);
		leftovers.note(me);
		return lost;
	}

	for (let day = 1; day <= days; day++) {
		let lost = 0;
		for (const hour of VISITS) {
			me.comeBack(Math.max(me.time, FIRST_MIDNIGHT + (day - 1) * DAY + hour * HOUR));
			lost += visit(hour === VISITS[0]);
			me.leave();
		}
		lostOn.push(lost);
		const reported = pacing.find((row) => row.day === day);
		if (!reported && day < days) continue;
		const usual: Partial<Standing> = reported ?? progressAfter(day);
		const figures = Object.entries(standingOf(me.player)).map(([name, own]) => {
			const wanted = usual[name as keyof Standing];
			const isOff = wanted && day >= FIRST_JUDGED_DAY && JUDGED.includes(name) && Math.abs(own / wanted - 1) > BAND;
			if (isOff) failures++;
			return `${name} ${own}${wanted ? ` (${wanted})` : ""}${isOff ? " !" : ""}`;
		});
		tell(`day ${day}: ${figures.join(", ")}`);
		const lostInAll = lostOn.splice(0);
		const isEasy = me.won < stages.all.length && 2 * lostInAll.filter((lost) => lost > 0).length < lostInAll.length;
		if (isEasy) failures++;
		tell(`  lost story fights by day: ${lostInAll.join(" ")}${isEasy ? " !" : ""}`);
		const team = heroesOf.peek(me.player).bag.filter(({ id }) => heroes.get(id).kind === "hero");
		const alike = (star: number) => team.filter((hero) => hero.star === star).length;
		const stars = [...new Set(team.map(({ star }) => star))].sort((a, b) => a - b);
		tell(`  heroes by stars: ${stars.map((star) => `${star}★ ${alike(star)}`).join(", ")}`);
		const reached = [clearedBy(me.player), abyssOf.peek(me.player).best, relicOf.peek(me.player).bestFloor];
		tell(`  floors of tower, abyss and relic: ${reached.join(", ")}`);
		tell(`  unused since the last report: ${leftovers.report(me).join(", ")}`);
	}
	tell(`the longest stand: ${Math.round(longest.time / HOUR)} hours before stage ${longest.stage}`);
	if (longest.time > LONGEST_STAND) failures++;
	return failures;
}
