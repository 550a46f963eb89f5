import { Assets, assign, Camera, Node, Skeleton } from "#engine";
import { Global } from "../../assets/Script/Global";
import { buildLaunchScene } from "../../assets/Script/launchScene";
import { GameMap } from "../../assets/Script/ui/map/GameMap";
import { MapTuning } from "../../assets/Script/ui/map/MapTuning";
import { heroes, scenes } from "../../catalogue";
import type { Gallery } from "../galleries";

/** The y positions of the figures in the three rows, from back to front. */
const FEET = [349, 248, 147];

export const pages = scenes.all.map(({ id }) => `${id}`);

/**
 * "maps:1101,5000,0.6" shows map 1101, with the camera at x = 5000 and a zoom of 0.6. Drag, or press A or D, to move
 * the camera.
 */
export const maps: Gallery = async (_, argument) => {
	const [id, x = 640, zoom = 1] = (argument || pages[0]).split(",").map(Number);
	buildLaunchScene();
	const root = Global.mapLayer.addChild((await Assets.load(`Prefab/mapprefabs/${id}`, "prefab")).instantiate());
	const { camera } = root.getOrAddComponent(GameMap);
	camera.getOrAddComponent(Camera).zoomRatio = zoom;
	camera.xx = x;
	for (const [i, { id: body }] of heroes.all.slice(id % 100, (id % 100) + 6).entries()) {
		const [row, side] = [i >> 1, i % 2 ? 1 : -1];
		const figure = root.get("roles").addChild(new Node());
		assign(figure, { x: x + side * (220 + row * 110), y: FEET[row], scaleX: side * 0.8, scaleY: 0.8 });
		figure.addComponent(Skeleton, { path: `spine/figure/${body}`, animation: "idle" });
	}

	const pad = Global.uiLayer.addChild(new Node("pad"));
	pad.box = {};
	const tuning = pad.addComponent(MapTuning);
	addEventListener("keydown", (event) => (event.key === "s" ? tuning.ondouping() : MapTuning.onKeyDown(event)));
};
