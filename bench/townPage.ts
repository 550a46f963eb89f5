// Imported into the game's own page. Takes over the clock from the browser.
import { BatcherPipe } from "pixi.js";
import { Engine, Timer } from "#engine";
import { race, watchDrawing } from "./meter";

/** A low frame rate, so that long periods take less time to play. */
const HASTY_FPS = 15;

let time = Timer.now();
Timer.now = () => time;
Engine.pause();
watchDrawing(BatcherPipe.prototype);

function step(fps: number) {
	time += 1000 / fps;
	Engine.resume();
	Engine.step();
	Engine.pause();
}

const town = {
	frame: async () => (await race([() => step(60)]))[0],

	async stay(seconds: number) {
		for (let second = 0; second < seconds; second++) {
			for (let frame = 0; frame < HASTY_FPS; frame++) step(HASTY_FPS);
			// Let the server's answers and loaded pictures arrive.
			await new Promise(requestAnimationFrame);
		}
	},
};

export type Town = typeof town;
Object.assign(window, { resting: town });
