// Imported into the page of the test scenes. Plays whole fights.
import { Container } from "pixi.js";
import { Sheet, Timer } from "#engine";
import { Screens } from "../assets/Script/manager/Screens";
import { Msg } from "../assets/Script/net/Msg";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { battleOf, showReplay } from "../server/features/battle/battles";
import type { Team } from "../server/features/battle/Fight";
import { teamOfJobs } from "../server/features/battle/samples";
import { npcCard } from "../server/features/battle/teams";
import { seeded } from "../server/random";
import { draw } from "../tests/pageStage";
import { fastForward, SceneRun } from "../tests/scenes/SceneRun";
import { counts, markCalls, watchDrawing } from "./meter";
import { playWithDrawing } from "./screensPage";

/** A mode that has no result panel, so that each fight ends in the town. */
const FIGHT = "battle 13";
const MAX_FIGHT = 600_000;
const ONE_FRAME = 1;
const DUEL = 14;
const [GUARD, PRIEST] = [1, 4];

watchDrawing();
let run: SceneRun;
let dice = seeded(1);

/** Starts a fight. The teams depend on the seed. */
function beginFight(seed = 1) {
	dice = seeded(seed);
	return run.game.command(FIGHT);
}

async function passWhile(condition: () => unknown, milliseconds: number, pass: () => Promise<unknown>) {
	for (let passed = 0; condition(); passed += milliseconds) {
		if (passed > MAX_FIGHT) throw new Error("the fight does not end");
		await pass();
	}
}

const fights = {
	async begin() {
		run = await SceneRun.prepare({ gm: ["level 60"], shows: "MainUIPanel", server: { random: () => dice() } });
		markCalls(run.game.server, "receive", "server");
		Msg.CG_COMBAT_SPEED(2);
	},

	/**
	 * Plays a fight with every frame drawn. In the trace, "first" marks its loading and "stay" the fight itself.
	 * Returns the draw calls of each frame of the fight.
	 */
	async watch() {
		const { game } = run;
		const draws: number[] = [];
		const frame = async () => {
			counts.draws = 0;
			await game.run(ONE_FRAME);
			if (BattleData.shown?.stage === "playing") draws.push(counts.draws);
		};
		await playWithDrawing(run, "first", async () => {
			await beginFight();
			await passWhile(() => BattleData.shown?.stage !== "playing", 16, frame);
		});
		await playWithDrawing(run, "stay", () => passWhile(() => BattleData.shown?.stage === "playing", 16, frame));
		await fights.playOut();
		return draws;
	},

	playOut: () =>
		passWhile(
			() => BattleData.shown,
			1000,
			() => fastForward(1000).then(draw),
		),

	/**
	 * Returns how many seconds evenly matched fights of five against five last at single speed and without portraits.
	 */
	async lengths(count: number) {
		const { game } = run;
		const [player] = game.server.accounts.values();
		const { HeroFrightShow } = await import("../assets/Script/module/battle/HeroFrightShow");
		HeroFrightShow.prototype.show = async () => {};
		Msg.CG_COMBAT_SPEED(1);
		const isPlaying = () => BattleData.shown?.stage === "playing";
		const pass = () => game.run(100);
		const random = seeded(1);
		const team = () => teamOfJobs([GUARD, 2, 2, 3, PRIEST], random);
		const seconds: number[] = [];
		for (let seed = 0; seed < count; seed++) {
			const teams: [Team, Team] = [team(), team()];
			const battle = battleOf(player, { type: DUEL, teams, defender: npcCard("", teams[1]), seed });
			player.act("a replay", () => showReplay(player, battle));
			await passWhile(() => !isPlaying(), 100, pass);
			const began = Timer.currentTime;
			await passWhile(isPlaying, 100, pass);
			seconds.push((Timer.currentTime - began) / 1000);
			await fights.playOut();
		}
		return seconds.sort((a, b) => a - b);
	},

	/** Whether a display object is alive and isn't part of the town, whose chat goes on during the fights. */
	livesOutsideTown({ destroyed, parent }: Container) {
		const town = Screens.peek("MainUIPanel")?.container;
		for (let above = parent; above; above = above.parent) if (above === town) return false;
		return !destroyed;
	},

	/**
	 * Plays fights in long frames, always with the same teams unless `meetsOthers` is true. Then waits until the unused
	 * pictures have been evicted.
	 */
	async hurryThrough(count: number, meetsOthers: boolean) {
		// Show a marquee first, because the first one makes a bar that all later ones reuse.
		await run.game.command("marquee");
		for (let fight = 0; fight < count; fight++) {
			await beginFight(meetsOthers ? fight + 2 : 1);
			if (!BattleData.shown) throw new Error("no fight has begun");
			await fights.playOut();
		}
		await fastForward(Sheet.maxIdleTime + 5000);
		// Draw twice, because the renderer keeps removed objects until the second drawing.
		draw();
		await fastForward(1);
		draw();
		run.game.clearTraffic();
		return SceneRun.faults.splice(0);
	},
};

export type Fights = typeof fights;
Object.assign(window, { fights, containerPrototype: Container.prototype });
