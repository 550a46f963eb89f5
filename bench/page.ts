import { Container } from "pixi.js";
import { Assets, assign, Engine, Fonts, Node, openPage, Prefab, Stage, Timer, webSource } from "#engine";
import { kit } from "../assets/Script/ui/kit/kit";
import { showHeroList } from "../preview/heroList";
import { markCalls, race, watchDrawing } from "./meter";
import { battle, skeletons } from "./scenes/battle";
import { labels } from "./scenes/labels";
import { nodes } from "./scenes/nodes";
import { pictures, type Scene } from "./scenes/Scene";
import { visitWindow, windowNames } from "./scenes/windows";

const scenes = {
	"1,500 nodes at rest": nodes(0),
	"1,500 nodes, 100 moving": nodes(100),
	"200 labels, 50 changing each second": labels,
	"20 figurines in a fight": battle(20),
	"40 figurines in a fight": battle(40),
} satisfies Record<string, Scene>;

let time = Timer.currentTime;
Timer.now = () => time;
function step(milliseconds = 1000 / 60) {
	time += milliseconds;
	Engine.step();
}

async function open() {
	// A tiny canvas, so that software drawing hardly affects the times.
	const renderer = await openPage(document.querySelector("canvas") as HTMLCanvasElement, {
		loop: false,
		resolution: 0.05,
	});
	watchDrawing(renderer.renderPipes.batch);
	const source = await webSource("../res/");
	const own = new Map(Object.entries(skeletons));
	for (const path of own.keys()) source.index.files.skeleton[path] = path;
	Assets.timeout = 180_000;
	Assets.use({
		...source,
		bytes: (file) => (own.has(file) ? new Blob([JSON.stringify(own.get(file))]).arrayBuffer() : source.bytes(file)),
	});
	Prefab.use(kit);
	await Promise.all([
		Assets.load(Fonts.standard, "font"),
		...pictures.map((path) => Assets.load(path, "picture")),
		...[...own.keys()].map((path) => Assets.load(path, "skeleton")),
	]);
	return renderer;
}

const opened = open();

const bench = {
	scenes: Object.keys(scenes),

	markFrames: () => markCalls(Engine, "step", "frame"),

	async race(name: string) {
		const renderer = await opened;
		const scene = scenes[name as keyof typeof scenes];
		const [root, plainRoot] = [Stage.scene.addChild(new Node()), new Container({ x: 640, y: 360 })];
		const [moveOurs, movePlain] = [scene.ours(root), scene.plain(plainRoot)];
		const costs = await race([
			(frame) => {
				moveOurs(frame);
				step();
			},
			(frame) => {
				movePlain(frame);
				renderer.render(plainRoot);
			},
		]);
		root.destroy();
		plainRoot.destroy({ children: true });
		return costs;
	},

	/** Scrolls a list of heroes by ten rows a second. */
	async scrollHeroes() {
		await opened;
		const stage = assign(Stage.scene.addChild(new Node()), { box: {} });
		const list = await showHeroList(stage);
		await Assets.idle();
		const [cost] = await race([
			(frame) => {
				list.scrollView.offset = (frame * 21) % list.scrollView.maxOffset;
				step();
			},
		]);
		const cells = list.content.children.length;
		stage.destroy();
		return { ...cost, cells };
	},

	windows: windowNames,

	async visitWindow(name: string, times: number) {
		await opened;
		return visitWindow(name, times, step);
	},

	async openAndClose(path: string, count: number) {
		await opened;
		const prefab = await Assets.load(path, "prefab");
		for (let i = 0; i < count; i++) {
			const screen = Stage.scene.addChild(prefab.instantiate());
			await Assets.idle();
			step();
			screen.destroy();
			step();
		}
	},
};

export type Bench = typeof bench;
Object.assign(window, { bench, containerPrototype: Container.prototype });
