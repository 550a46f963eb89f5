import { assign, Node, type Point, type PointerInput, Skeleton, Stage } from "#engine";

const TOUCH_EFFECT = "uispine/touch";
const MAX_EFFECTS = 4;

let front: Node | undefined;
let nextEffect = 0;

/** Returns the layer for touch effects, which is in front of the screens. A reconnect doesn't empty it. */
function frontLayer() {
	if (front) return front;
	front = assign(new Node("touchLayer"), { box: {}, zIndex: 1, ownDrawList: true });
	for (let i = 0; i < MAX_EFFECTS; i++) {
		const effect = front.addChild(assign(new Node("touchMagic"), { active: false }));
		effect.addComponent(Skeleton, { path: TOUCH_EFFECT }).setCompleteListener(() => (effect.active = false));
	}
	return Stage.scene.addChild(front);
}

const onTouch = (touch: PointerInput) => StageManager.addTouchMagic(touch.location);

export const StageManager = {
	/** Shows an effect at every touch from now on. */
	init() {
		frontLayer();
		Stage.scene.on("touchstart", onTouch, StageManager, true);
	},

	addTouchMagic(world: Point) {
		const layer = frontLayer();
		const effect = layer.children[nextEffect++ % MAX_EFFECTS];
		effect.position = layer.toLocal(world);
		effect.active = true;
		effect.getComponent(Skeleton)?.play("animation");
	},

	/** With true, blocks all touches on screens until it is called with false. */
	stageClickDisable(disabled: boolean) {
		frontLayer().isBlockInputEvents = disabled;
	},
};
