import { Camera, Component, type EaseName, type PointerInput, Tween } from "#engine";
import { GameMap } from "./GameMap";

const HOLD_MS = 1000;

/** Lets a developer try out the current map's camera in the preview. */
export class MapTuning extends Component {
	/** The shake: `doupingtime` is its length in seconds, and `doupingvalue` its strength in pixels. */
	doupingtime = 0.3;
	doupingvalue = 10;
	/**
	 * The zoom: `shiyetime` is the time for one direction in seconds, `shiyevalue` how far it goes, and `easy` the
	 * easing.
	 */
	shiyetime = 0.3;
	shiyevalue = 0.3;
	easy: EaseName = "quadOut";

	static onKeyDown({ key }: { key: string }) {
		const camera = GameMap.currentCamera;
		if (!camera) return;
		if (key === "ArrowLeft") camera.xx -= 10;
		if (key === "ArrowRight") camera.xx += 10;
		if (key === "a") Tween.to(camera, { xx: camera.x - 1500 }, 2000);
		if (key === "d") Tween.to(camera, { xx: camera.x + 1500 }, 1000);
	}

	override onEnable() {
		this.listen(this.node, "touchmove", this.onDragMove);
		this.listen(this.node, "wheel", this.onWheel);
	}

	onDragMove({ delta }: PointerInput) {
		if (GameMap.currentCamera) GameMap.currentCamera.xx -= delta.x;
	}

	onWheel({ delta }: PointerInput) {
		const lens = GameMap.currentCamera?.getComponent(Camera);
		if (lens?.zoomRatio !== 1 || Tween.isAnimating(lens, "zoomRatio")) return;
		const ms = this.shiyetime * 1000;
		const thereAndBack = <Target extends object>(target: Target, there: Partial<Target>, back: Partial<Target>) =>
			Tween.to(target, there, ms, this.easy, () => Tween.to(target, back, ms, this.easy, null, HOLD_MS));
		const out = delta.y > 0 ? 0.75 * this.shiyevalue : -this.shiyevalue;
		thereAndBack(lens, { zoomRatio: 1 - out }, { zoomRatio: 1 });
		// While zooming out, keep the lower edge of the view where it is.
		const { y, height } = lens.node;
		if (out > 0) thereAndBack(lens.node, { y: y + (height * out) / (1 - out) / 2 }, { y });
	}

	ondouping() {
		const lens = GameMap.currentCamera?.getComponent(Camera);
		if (!lens) return;
		const jitter = (t: number) => (-1) ** Math.floor(t * 10);
		const reach = { x: this.doupingvalue, y: this.doupingvalue };
		Tween.to(lens.offset, reach, this.doupingtime * 1000, jitter, () => (lens.offset = { x: 0, y: 0 }));
	}
}
