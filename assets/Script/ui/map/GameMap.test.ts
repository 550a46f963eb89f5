import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { assign, Camera, Input, Node, Skeleton, Stage, Timer } from "#engine";
import { headless } from "#engine/headless";
import { openStage, showPrefab } from "../../../../tests/stage";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Global } from "../../Global";
import { buildLaunchScene } from "../../launchScene";
import { Panel } from "../component/Panel";
import { GameMap } from "./GameMap";
import { MapLayer } from "./MapLayer";
import { MapTuning } from "./MapTuning";

class MapPanel extends Panel {
	override preUrl = "Prefab/mapprefabs/1101";
	override view = GameMap;
	override zIndexPanel = ZIndexPanel.mapLayer;
	override isplaydefultMusic = false;
}

beforeAll(() => {
	openStage();
	buildLaunchScene();
});
afterEach(() => {
	Global.mapLayer.destroyAllChildren();
	Stage.find("holder")?.destroy();
	Stage.width = Stage.minWidth;
	Timer.forcedFps = undefined;
});

async function openMap() {
	const panel = new MapPanel();
	panel.open();
	await headless.run(100);
	const map = panel.com;
	return { panel, map, camera: map.camera, lens: map.camera.getOrAddComponent(Camera) };
}

test.each([
	[1280, 1],
	[1577, 1],
	[1577, 0.6],
])(
	"on a stage of width %i and at zoom %f, every layer fills the view and follows the camera at its own speed",
	async (width, zoom) => {
		Stage.width = width;
		const { map, camera, lens } = await openMap();
		lens.zoomRatio = zoom;
		const onStage = (node: Node, side: number) =>
			lens.worldToStage(node.toWorld({ x: (side * node.width) / 2, y: (side * node.height) / 2 }));
		for (let x = -5000; x < 20000; x += 97) {
			camera.xx = x;
			for (const { node, items, viewSpeed } of map.layers.filter((layer) => layer.node !== map.rolesLayer)) {
				const [left, middle, right] = items;
				expect(node.x).toBeCloseTo((x - 640) * (1 - viewSpeed));
				expect([middle.x - left.x, right.x - middle.x, Math.abs(middle.x % middle.width)]).toEqual([
					left.width,
					left.width,
					0,
				]);
				expect(onStage(left, -1).x).toBeLessThan(0);
				expect(onStage(right, 1).x).toBeGreaterThan(width);
			}
		}
		expect(onStage(map.node.get("ground/tile"), -1).y).toBeLessThan(0);
		expect(onStage(map.node.get("sky/tile"), 1).y).toBeGreaterThan(Stage.height);
	},
);

test("a unit keeps its place in the world, and is touched where the camera shows it", async () => {
	const { map, camera, lens } = await openMap();
	const unit = map.rolesLayer.addChild(new Node());
	const tapped = vi.fn();
	unit.setContentSize(40, 40);
	unit.setPosition(5200, 300);
	unit.on("touchend", tapped);
	camera.xx = 5000;
	lens.zoomRatio = 0.5;
	headless.step();
	expect(unit.toWorld()).toEqual({ x: 5200, y: 260 });
	Input.down({ x: 740, y: 310 });
	Input.up({ x: 740, y: 310 });
	expect(tapped).toHaveBeenCalledOnce();
});

test("a layer drifts only when the camera moves sideways, and a shifted view port keeps the picture", async () => {
	const { map, camera } = await openMap();
	const far = map.node.get("far", MapLayer);
	far.moveSpeed = 10;
	camera.xx = 740;
	camera.xx = 740;
	headless.step(500);
	expect(far.node.x).toBeCloseTo(82);

	far.moveSpeed = 0;
	map.setViewPortOffsetX(3000);
	camera.xx = 3000;
	expect(far.node.x - camera.x).toBeCloseTo(82 - 740);
});

test("the same scenery is behind the middle of every fight", async () => {
	const { map, camera } = await openMap();
	const views = [0, 1492, 1492, 0].map((middle) => {
		map.centreOn(middle);
		camera.xx = middle;
		return Math.round(map.node.get("middle").x - camera.x);
	});
	expect(new Set(views).size).toBe(1);
});

test("locked layers keep their height and size on the screen", async () => {
	const { map, camera, lens } = await openMap();
	const sky = assign(map.node.get("sky", MapLayer), { lockSize: true });
	const far = assign(map.node.get("far", MapLayer), { lockY: true });
	lens.zoomRatio = 0.5;
	map.moveCamera(0, 100);
	camera.xx = 700;
	expect([far.node.y, sky.node.scaleX, sky.node.scaleY]).toEqual([100, 2, 2]);
	expect(map.node.get("middle").y).toBe(((-100 - 75) * 0.5) / 2);
});

test("a map inside a screen has no camera, and removes that of the world map until that is visible again", async () => {
	const { panel, camera } = await openMap();
	const inner = await showPrefab("Prefab/mapprefabs/2003");
	expect([inner.group, inner.find("camera"), camera.parent]).toEqual(["ui", null, null]);
	expect(GameMap.currentCamera).toBe(camera);

	panel.directClose();
	panel.open();
	expect(camera.parent).toBe(Global.mapLayer);
	panel.destroy();
	expect([GameMap.currentCamera, Global.mapLayer.children]).toEqual([undefined, []]);
});

test.each([
	[60, true],
	[56, false],
	[Number.NaN, false],
])("at %f frames per second, the scenery moves: %s", async (fps, moves) => {
	Timer.fps = Timer.forcedFps = fps;
	const { map } = await openMap();
	await headless.run(100);
	const moving = map.node.getComponentsInChildren(Skeleton).map((skeleton) => skeleton.time > 0);
	expect(moving).toEqual(Array(6).fill(moves));
});

test("the tuning zoom and shake leave the camera as it was", async () => {
	const { panel, camera, lens } = await openMap();
	const tuning = panel.addComponent(MapTuning);
	Input.wheel({ x: 640, y: 360 }, { x: 0, y: 100 });
	tuning.ondouping();
	headless.step(600);
	expect(lens.zoomRatio).toBeCloseTo(0.775);
	headless.step(1200);
	expect([lens.zoomRatio, camera.y, lens.offset]).toEqual([1, 360, { x: 0, y: 0 }]);
});
