// Shows one prefab or gallery: stage.html?show=NAME. With &still=MS, it plays for so many milliseconds of simulated
// time and then stops.
import {
	Assets,
	Engine,
	Fonts,
	isLoaded,
	Node,
	openPage,
	Prefab,
	plain,
	Sprite,
	Stage,
	Timer,
	webSource,
} from "#engine";
import { redraw } from "../assets/Script/core/Changed";
import { kit } from "../assets/Script/ui/kit/kit";
import { galleries } from "./galleries";

const FRAME = 1000 / 60;
const query = new URLSearchParams(location.search);
const still = query.get("still");

async function show(name: string, stage: Node) {
	const [gallery, argument = ""] = name.split(":");
	// A gallery module must export its function under the gallery's own name. Any other name is a
	// prefab: a kit path that ends in "/name" comes first, then the name as a full path.
	if (Object.hasOwn(galleries, gallery)) return (await galleries[gallery]())[gallery](stage, argument);
	const path = Object.keys(kit.sources).find((known) => known.endsWith(`/${name}`)) ?? name;
	stage.addChild((await Assets.load(path, "prefab")).instantiate());
}

/**
 * Plays in simulated time and draws only the last frame, so that the picture doesn't depend on how fast the machine
 * draws.
 */
async function playStill(milliseconds: number, showing: Promise<void>) {
	const { draw } = Engine;
	let time = Timer.currentTime;
	let shown = false;
	Timer.now = () => time;
	Engine.draw = undefined;
	// The catch only keeps the race below from throwing. A failure still surfaces at the last
	// `await showing`.
	const ended = showing.finally(() => (shown = true)).catch(() => {});
	// Frames before the show has finished loading advance the clock but don't count, so 1000 means
	// about 60 frames after that point.
	for (let played = 0; played < milliseconds; played += shown ? FRAME : 0) {
		await Promise.race([ended, new Promise((resolve) => setTimeout(resolve, FRAME))]);
		// The extra timeout lets code that was waiting for these assets run before the clock moves
		// on.
		if (Assets.busy || !isLoaded(Stage.scene)) await Assets.idle().then(() => new Promise((next) => setTimeout(next)));
		time += FRAME;
		Engine.step();
	}
	// Drawing is switched back on for this one step, which produces the picture.
	Engine.draw = draw;
	Engine.step();
	await showing;
}

try {
	Assets.timeout = 180_000;
	Timer.forcedFps = 60;
	// In still mode the engine's own loop stays off, because `playStill` makes the steps itself.
	await openPage(document.getElementById("GameCanvas") as HTMLCanvasElement, { loop: still === null });
	Assets.use(await webSource("/res/"));
	Prefab.use({ ...kit, samples: true });
	Engine.on("update", redraw);
	await Assets.load(Fonts.standard, "font");

	const stage = Stage.scene.addChild(new Node("preview"));
	stage.box = {};
	stage.addComponent(Sprite, { sizeMode: "stretch", picture: plain, color: "#232b6b" });
	stage.updateLayout();
	// Not awaited here, because `playStill` has to step the engine while the show is still being
	// prepared.
	const showing = show(query.get("show") ?? "", stage);
	await (still === null ? showing : playStill(Number(still), showing));
	document.documentElement.dataset.state = "shown";
} catch (error) {
	console.error(error);
	document.getElementById("fault")?.append(String(error));
	document.documentElement.dataset.state = "failed";
}
