import { Camera, Component, clone, type Node, type Point, Skeleton, Stage, Timer } from "#engine";

/** In frames per second. If a map loads at this rate or below, its scenery isn't animated. */
const SLOW_FPS = 56;
/** Determines how far a change of the zoom moves the distant layers up or down. */
const ZOOM_SHIFT = 150;

/** A layer of a map. It follows the camera at its own speed, and usually repeats its first child endlessly. */
export class MapLayer extends Component {
	/** The layer drifts by this many pixels times `viewSpeed` whenever it follows a sideways movement of the camera. */
	moveSpeed = 0;
	/** How fast the layer scrolls when the camera moves sideways: 0 is not at all, 1 is as fast as the camera. */
	viewSpeed = 1;
	autoClone = true;
	/** Whether the layer keeps its size on the screen at any zoom. */
	lockSize = false;
	/** Whether the layer keeps its vertical position on the screen when the camera moves up or down. */
	lockY = false;
	/** Whether the layer's animations are paused if the frame rate is low when the map loads. */
	openCache = true;
	viewPointOffsetX = 0;
	/**
	 * The three tiles of a layer that repeats, from left to right. The middle one is the layer's first child, and the
	 * others are its copies.
	 */
	items: Node[] = [];
	camera?: Node;

	#base: Point = { x: 0, y: 0 };
	#cameraStart: Point = { x: 0, y: 0 };
	#refreshedAt?: number;

	override onLoad() {
		const { node } = this;
		// Remove the layout, so that it doesn't undo the movements of `updateLy`.
		node.box = undefined;
		this.#base = node.position;
		if (node.name === "roles") return;

		const [tile] = node.children;
		if (tile && this.autoClone && !this.lockSize) {
			const [left, right] = [-1, 1].map((side) => {
				const copy = node.addChild(clone(tile));
				copy.x = tile.x + side * tile.width;
				return copy;
			});
			this.items = [left, tile, right];
		}
		const frozen = this.openCache && !(Timer.fps > SLOW_FPS);
		for (const skeleton of node.getComponentsInChildren(Skeleton)) {
			skeleton.animation ||= "animation";
			skeleton.paused = frozen;
		}
	}

	follow(camera: Node, start: Point) {
		this.camera = camera;
		this.#cameraStart = { ...start };
	}

	/**
	 * Moves the starting positions of camera and layer by `dx` pixels. If the camera then moves by `dx`, too, the layer
	 * looks the same on the screen.
	 */
	shift(dx: number) {
		this.#base.x += dx;
		this.#cameraStart.x += dx;
		this.#refreshedAt = undefined;
	}

	updateLy() {
		const { camera, node, viewSpeed } = this;
		const zoom = camera?.getComponent(Camera)?.zoomRatio;
		if (!camera || zoom === undefined || camera.x === this.#refreshedAt) return;
		this.#refreshedAt = camera.x;

		const [base, start] = [this.#base, this.#cameraStart];
		const eye = camera.x + this.viewPointOffsetX;
		const lift = (start.y - camera.y + ZOOM_SHIFT * (zoom - 1)) * (1 - viewSpeed);
		base.x += this.moveSpeed * viewSpeed;
		node.x = base.x + (eye - start.x) * (1 - viewSpeed);
		node.y = this.lockY ? camera.y + base.y - start.y : base.y + lift / 2;
		if (this.lockSize) this.#keepSize(zoom, lift);
		else if (this.items.length > 0 && viewSpeed !== 0) this.#moveTiles(eye - node.x);
	}

	#keepSize(zoom: number, lift: number) {
		const { node } = this;
		node.scaleX = Stage.width / Stage.minWidth / zoom;
		node.scaleY = 1 / zoom;
		node.x += ((node.width * (1 - node.scaleX)) / 2) * node.scaleX;
		node.y += ((node.height * (1 - node.scaleY)) / 2) * node.scaleY - lift;
	}

	// Moves the three tiles so that they fill the view. They mustn't overlap, because the overlap would be visible
	// where they are half-transparent.
	#moveTiles(eye: number) {
		const { width, x } = this.items[1];
		const middle = Math.ceil((eye - Stage.width) / width) * width;
		if (middle === x) return;
		for (const [i, tile] of this.items.entries()) tile.x = middle + (i - 1) * width;
	}
}
