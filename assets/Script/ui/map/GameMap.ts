import { Camera, Node, type Point, Tween, View } from "#engine";
import { DebugUtils } from "../../core/debug/DebugUtils";
import { Global } from "../../Global";
import { MapLayer } from "./MapLayer";

/** Setting `xx` instead of `x` moves the camera and updates all layers of the map at once. */
export type MapCamera = Node & { xx: number };

let worldMap: GameMap | undefined;

/**
 * The root of a map. On `mapLayer`, it is shown through its own camera. Inside a screen, it is a background that
 * doesn't scroll.
 */
export class GameMap extends View({ camera: Node, rolesLayer: Node }) {
	static readonly RoleLayerY = -40;
	/** The camera of the map on `mapLayer` that was enabled last. */
	static currentCamera?: MapCamera;

	declare camera: MapCamera;
	/** A node that moves with the camera, in front of the map. */
	camLayerParent = new Node("camLayerParent");
	camLayer = this.camLayerParent.addChild(new Node("fightRoles"));
	layers: MapLayer[] = [];
	viewPointOffsetX = 0;
	isInUi = false;

	#cameraStart: Point = { x: 0, y: 0 };
	#updateFun = 0;

	override onLoad() {
		const { node, camera } = this;
		camera.box = undefined;
		camera.zIndex = 10000;
		camera.addChild(this.camLayerParent);
		DebugUtils.defineProperty(
			camera,
			"xx",
			() => camera.x,
			true,
			(x: number) => this.moveCameraTo(x),
		);
		this.#cameraStart = camera.position;
		this.rolesLayer.setPosition(0, GameMap.RoleLayerY);
		this.layers = node.children.flatMap((child) => child.getComponent(MapLayer) ?? []);

		this.isInUi = !node.isBelow(Global.mapLayer);
		if (this.isInUi) {
			camera.destroy();
			node.group = "ui";
			return;
		}
		// Remove the layout, which would centre the map: its coordinates start in the lower left corner.
		node.box = undefined;
		node.setPosition(0, 0);
		node.group = camera.group = "map";
		camera.getOrAddComponent(Camera);
		this.initAllMapLayers();
	}

	override start() {
		DebugUtils.addToWindow(this.moveCamera, "moveCamera", this);
		DebugUtils.addToWindow(this.moveCameraTo, "moveCameraTo", this);
	}

	override onEnable() {
		GameMap.currentCamera?.removeFromParent();
		if (this.isInUi) return;
		worldMap = this;
		GameMap.currentCamera = Global.mapLayer.addChild(this.camera);
		this.updateNow();
	}

	override onDisable() {
		this.camera.removeFromParent();
		Tween.clearAll(this);
		if (worldMap === this) worldMap = undefined;
		// Add the camera of the map on `mapLayer` again, which `onEnable` has removed.
		if (this.isInUi && worldMap) Global.mapLayer.addChild(worldMap.camera);
	}

	override onDestroy() {
		if (GameMap.currentCamera === this.camera) GameMap.currentCamera = undefined;
		this.camera.destroy();
	}

	/** Each change of this value updates the layers. A tween can change it to update them in each frame. */
	get updateFun() {
		return this.#updateFun;
	}
	set updateFun(value: number) {
		this.updateNow();
		this.#updateFun = value;
	}

	/** Moves the camera. The layers don't follow before the next call of `updateNow`. */
	moveCamera(dx = 0, dy = 0) {
		this.camera.setPosition(this.camera.x + dx, this.camera.y + dy);
	}

	moveCameraTo(x: number) {
		this.camera.x = x;
		this.updateNow();
	}

	moveto(dx = 500, ms = 1000) {
		const camera = GameMap.currentCamera;
		if (camera) Tween.to(camera, { xx: camera.x + dx }, ms);
	}

	updateNow() {
		for (const layer of this.layers) layer.updateLy();
	}

	setViewPortOffsetX(x = 0) {
		const dx = x - this.camera.x;
		this.viewPointOffsetX += dx;
		for (const layer of this.layers) if (layer.node !== this.rolesLayer) layer.shift(dx);
	}

	/** Moves the scenery, so that the camera at `x` shows what it would otherwise show at 0. */
	centreOn(x: number) {
		this.setViewPortOffsetX(this.camera.x + x - this.viewPointOffsetX);
	}

	initAllMapLayers() {
		for (const layer of this.node.getComponentsInChildren(MapLayer)) layer.follow(this.camera, this.#cameraStart);
	}
}
