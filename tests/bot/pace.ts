// Compares the bot's progress with that of a usual player.
import { CombatType } from "../../assets/Script/configs/CombatType";
import { items, pacing } from "../../catalogue";
import { counted } from "../../server/common/counters";
import type { Progress } from "../../server/Feature";
import { heroesOn, lineUpFor, teamPower } from "../../server/features/editor/formations";
import { storyOf } from "../../server/features/story/story";
import type { Player } from "../../server/Player";

/**
 * The keys double as column names of the pacing table: `judge` looks up each figure's usual value
 * by its key.
 */
export type Standing = Progress & { power: number; draws: number };

/**
 * A figure may lie between half and double the usual one, bounds included. If 40 is usual, 20 and
 * 80 pass, while 19 and 81 are reported.
 */
const BAND = 2;

/**
 * Rounds to one decimal: 4, 5 and 5 give 140 / 3, rounded to 47, so 4.7. An empty list gives NaN.
 */
const mean = (values: number[]) => Math.round((10 * values.reduce((all, one) => all + one, 0)) / values.length) / 10;

/**
 * `standing` is filled inside the callback, so this relies on `act` running it before it returns.
 */
export function standingOf(player: Player) {
	let standing!: Standing;
	player.act("a look at the bot", () => {
		const { role } = player;
		const team = heroesOn(role, lineUpFor(role, CombatType.mainLine).cells);
		// An empty slot counts as 0 and stays in the mean: levels 3 and 3 with two empty slots
		// give 1.5.
		const stepOf = (piece?: { id: number }) => {
			const row = piece && items.get(piece.id);
			return row?.kind === "equip" ? row.level : 0;
		};
		standing = {
			level: role.level,
			stage: storyOf(role).won,
			heroLevel: mean(team.map(({ level }) => level)),
			stars: mean(team.map(({ star }) => star)),
			gear: mean(team.flatMap(({ worn }) => [1, 2, 3, 4].map((slot) => stepOf(worn?.[slot])))),
			power: teamPower(role, CombatType.mainLine),
			draws: counted(player, "summonHigh"),
		};
	});
	return standing;
}

/**
 * Returns a line for the report, and the values that differ too much from the pacing table. This table only has rows
 * for some days.
 */
export function judge(player: Player, day: number) {
	// On a day without a row this is undefined, so the line has no brackets and nothing counts as
	// outside.
	const usual = pacing.find((row) => row.day === day);
	const figures = Object.entries(standingOf(player)).map(([name, own]) => {
		const wanted = usual?.[name as keyof Standing];
		const isOutside = wanted !== undefined && (own < wanted / BAND || own > wanted * BAND);
		return { text: `${name} ${own}${usual ? ` (${wanted})` : ""}`, isOutside };
	});
	return {
		line: `day ${day}: ${figures.map(({ text }) => text).join(", ")}`,
		outside: figures.flatMap(({ text, isOutside }) => (isOutside ? `day ${day}: ${text} is off the pace` : [])),
	};
}
