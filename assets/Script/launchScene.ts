import { Camera, Node, Stage } from "#engine";
import { Global, layerNames } from "./Global";

function addLayer(name: string) {
	const layer = Stage.scene.addChild(new Node(name));
	layer.box = {};
	layer.ownDrawList = true;
	return layer;
}

/** Creates the scene's cameras and layers, and stores each layer of `layerNames` in `Global`. */
export function buildLaunchScene() {
	if (Global.uiLayer) return;
	Stage.scene.addChild(new Node("Main Camera"));
	Stage.scene.addChild(new Node("WorldMapCamera")).addComponent(Camera, { group: "worldMap" });
	for (const name of layerNames) {
		Global[name] = addLayer(name);
		if (name === "broadcastLayer") addLayer("bulletlayer").active = false;
	}
	// Maps have their origin in the lower left corner of the stage.
	Global.mapLayer.anchorX = Global.mapLayer.anchorY = 0;
}
