import { assign, type Camera, Component, Timer, Tween } from "#engine";

const SHAKES_A_SECOND = 17;
/**
 * In pixels below the middle of the stage. `zoom.shot` keeps this line in place, so that the lowest life bars stay
 * above the navigation bar.
 */
const FOOTING = 270;

/** Moves, zooms and shakes the camera during a fight, relative to the position that the map has given it. */
export class AniEffect extends Component {
	camera?: Camera;
	/** The offset from the camera's own position. Tweens change it. */
	readonly look = { x: 0, y: 0 };
	/** `scene` is the zoom of the battle mode. `shot` is a temporary zoom, such as for a skill. */
	readonly zoom = { scene: 1, shot: 1 };
	#shake = { x: 0, y: 0, from: 0, lasts: 0 };

	/** Shakes the camera, unless it is still shaking more strongly. */
	shake(x: number, y: number, lasts: number) {
		const { x: oldX, y: oldY } = this.#shake;
		if (Math.hypot(x, y) >= Math.hypot(oldX, oldY) * this.#shakeLeft)
			this.#shake = { x, y, lasts, from: Timer.currentTime };
	}

	reset() {
		Tween.clearAll(this.look);
		Tween.clearAll(this.zoom);
		assign(this.look, { x: 0, y: 0 });
		this.zoom.shot = 1;
		this.#shake.lasts = 0;
	}

	override update() {
		const { camera, look, zoom } = this;
		if (!camera) return;
		const angle = ((Timer.currentTime - this.#shake.from) / 1000) * SHAKES_A_SECOND * 2 * Math.PI;
		const left = this.#shakeLeft;
		camera.offset.x = look.x - this.#shake.x * Math.cos(angle) * left;
		camera.offset.y = look.y - FOOTING * (1 - 1 / zoom.shot) + this.#shake.y * Math.cos(angle * 0.7) * left;
		camera.zoomRatio = zoom.scene * zoom.shot;
	}

	override onDisable() {
		this.reset();
		if (this.camera) assign(this.camera, { offset: { x: 0, y: 0 }, zoomRatio: 1 });
	}

	get #shakeLeft() {
		const { from, lasts } = this.#shake;
		return lasts > 0 ? Math.max(0, 1 - (Timer.currentTime - from) / lasts) : 0;
	}
}
