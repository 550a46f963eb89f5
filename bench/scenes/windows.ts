import { Assets, assign, Engine, Node, Stage } from "#engine";
import { headless } from "#engine/headless";
import { redraw } from "../../assets/Script/core/Changed";
import { Panel } from "../../assets/Script/ui/component/Panel";
import { guideManage } from "../../assets/Script/ui/guide/guideManage";
import { AlertManege } from "../../assets/Script/ui/Tips/AlertManege";
import { shows as widgetPages, widgets } from "../../preview/galleries/widgets";
import { shows as windowPages, windows } from "../../preview/galleries/windows";

const NO_WINDOWS = ["items", "heroes", "list"];
/** The most frames to wait until the marquee has disappeared. */
const FRAMES_TO_END = 200;

const pages: Record<string, (stage: Node) => unknown> = { ...widgetPages, ...windowPages };
export const windowNames = Object.keys(pages).filter((name) => !NO_WINDOWS.includes(name));

let stage: Node | undefined;

async function setUp() {
	const ground = assign(Stage.scene.addChild(new Node()), { box: {}, zIndex: -1 });
	Engine.on("update", redraw);
	await widgets(ground, "itemTip");
	await windows(ground, "tip");
	return ground;
}

/**
 * Opens and closes a window of the galleries several times. Returns the counts of live objects when it was last open,
 * and after it has closed.
 */
export async function visitWindow(name: string, times: number, frame: (milliseconds: number) => void) {
	async function run(frames: number, milliseconds: number) {
		for (let i = 0; i < frames; i++) {
			await Assets.idle();
			frame(milliseconds);
		}
	}
	async function closeAll() {
		AlertManege.reset();
		guideManage.clearall();
		for (const panel of Panel.shown) panel.close();
		await run(2, 500);
		for (let i = 0; i < FRAMES_TO_END && Stage.scene.find("HorceBroadcastPre"); i++) await run(1, 500);
	}

	stage ??= await setUp();
	await run(2, 100);
	await closeAll();
	let open = headless.liveObjects();
	for (let i = 0; i < times; i++) {
		await pages[name](stage);
		await run(5, 200);
		open = headless.liveObjects();
		await closeAll();
	}
	return { open, closed: headless.liveObjects() };
}
