// Plays scenes in a browser, with the game server in the same page. tools/Studio.ts calls it.
import { canvas, draw } from "../pageStage";
import { locate, shownBelow, textOf } from "./locate";
import type { Scene, Step } from "./Scene";
import { SceneRun } from "./SceneRun";
import { describeStage, walk } from "./steps";
import { sceneNamed, scenesLike } from "./table";

const SHEET_WIDTH = 1920;
const CAPTION = 24;
const GAP = 4;

let run: SceneRun;

const director = {
	scenesLike,
	describeStage,
	takeFaults: () => SceneRun.faults.splice(0),
	arrive: () => run.arrive(),
	walk: (steps: Step[]) => walk(run.game, steps),
	texts: (path: string) => locate(path).slice(0, 1).flatMap(shownBelow).map(textOf).filter(Boolean),

	async begin(scene: string | Scene) {
		run = await SceneRun.prepare(typeof scene === "string" ? sceneNamed(scene) : scene);
		Object.assign(window, { game: run.game });
		await run.walk();
	},

	/** Returns a PNG as a data URL. */
	picture() {
		draw();
		return canvas.toDataURL();
	},

	async contactSheet(tiles: [caption: string, picture: string][]) {
		const images = await Promise.all(tiles.map(async ([, url]) => createImageBitmap(await (await fetch(url)).blob())));
		const columns = tiles.length > 4 ? 3 : 2;
		const width = SHEET_WIDTH / columns;
		const height = Math.round((images[0].height * width) / images[0].width) + CAPTION;
		const sheet = document.createElement("canvas");
		Object.assign(sheet, { width: SHEET_WIDTH, height: height * Math.ceil(tiles.length / columns) });
		const pen = sheet.getContext("2d", { willReadFrequently: true }) as CanvasRenderingContext2D;
		pen.fillRect(0, 0, sheet.width, sheet.height);
		Object.assign(pen, { fillStyle: "white", font: "16px sans-serif", imageSmoothingQuality: "high" });
		for (const [i, image] of images.entries()) {
			const [x, y] = [(i % columns) * width, Math.floor(i / columns) * height];
			pen.fillText(tiles[i][0], x + GAP, y + CAPTION - 6);
			pen.drawImage(image, x, y + CAPTION, width - GAP, height - CAPTION);
		}
		return sheet.toDataURL();
	},
};

export type Director = typeof director;
Object.assign(window, { director });
