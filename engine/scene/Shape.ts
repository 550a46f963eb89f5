import { Container } from "pixi.js";
import { clamp } from "../clamp";
import { Emitter, type Point } from "./events";

const RADIANS = Math.PI / 180;

/**
 * The geometry of a node. y points up, angles are in degrees counter-clockwise, and the position is that of the node's
 * anchor, measured from the parent's anchor.
 */
export abstract class Shape extends Emitter {
	/** The PixiJS object of the node. */
	readonly container = new Container();
	/** Height above the ground. The engine doesn't use it for drawing. */
	z = 0;
	#x = 0;
	#y = 0;
	#scaleX = 1;
	#scaleY = 1;
	#angle = 0;
	#opacity = 255;
	#width = 0;
	#height = 0;
	#anchorX = 0.5;
	#anchorY = 0.5;

	abstract get parent(): Shape | null;
	protected abstract resized(): void;
	protected abstract sizeStated(axis: "width" | "height", size: number): void;

	get x() {
		return this.#x;
	}
	set x(x: number) {
		this.#x = this.container.x = x;
	}

	get y() {
		return this.#y;
	}
	set y(y: number) {
		this.#y = y;
		this.container.y = -y;
	}

	get position(): Point {
		return { x: this.#x, y: this.#y };
	}
	set position({ x, y }: Point) {
		this.setPosition(x, y);
	}

	setPosition(x: number, y: number) {
		this.#x = x;
		this.#y = y;
		this.container.position.set(x, -y);
	}

	get scale() {
		return this.#scaleX;
	}
	set scale(scale: number) {
		this.#scaleX = this.#scaleY = scale;
		this.container.scale.set(scale);
	}

	get scaleX() {
		return this.#scaleX;
	}
	set scaleX(scale: number) {
		this.#scaleX = this.container.scale.x = scale;
	}

	get scaleY() {
		return this.#scaleY;
	}
	set scaleY(scale: number) {
		this.#scaleY = this.container.scale.y = scale;
	}

	get angle() {
		return this.#angle;
	}
	set angle(angle: number) {
		this.#angle = angle;
		this.container.rotation = -angle * RADIANS;
	}

	get rotation() {
		return this.#angle;
	}
	set rotation(angle: number) {
		this.angle = angle;
	}

	/**
	 * From 0, which is invisible, to 255. Also applies to everything below the node. Values outside this range are
	 * kept, and limited only for drawing.
	 */
	get opacity() {
		return this.#opacity;
	}
	set opacity(opacity: number) {
		this.#opacity = opacity;
		this.container.alpha = clamp(opacity / 255, 0, 1);
	}

	/** Draws the node this much lower, like a pressed button. Its position and its touch area stay the same. */
	get sunk() {
		return 0 - this.container.pivot.y;
	}
	set sunk(depth: number) {
		this.container.pivot.y = -depth;
	}

	/** The width before scaling. Setting it also sets the `width` of the node's `box`, if there is one. */
	get width() {
		return this.#width;
	}
	set width(width: number) {
		this.sizeStated("width", width);
		this.resize(width, this.#height);
	}

	/** The height before scaling. Setting it also sets the `height` of the node's `box`, if there is one. */
	get height() {
		return this.#height;
	}
	set height(height: number) {
		this.sizeStated("height", height);
		this.resize(this.#width, height);
	}

	setContentSize(width: number, height: number) {
		this.sizeStated("width", width);
		this.sizeStated("height", height);
		this.resize(width, height);
	}

	/**
	 * Changes the size, but not the `box` of the node. If there is a `box`, the next layout may change the size again.
	 */
	resize(width: number, height: number) {
		if (width === this.#width && height === this.#height) return;
		this.#width = width;
		this.#height = height;
		this.resized();
	}

	get anchorX() {
		return this.#anchorX;
	}
	set anchorX(anchor: number) {
		this.setAnchor(anchor, this.#anchorY);
	}

	get anchorY() {
		return this.#anchorY;
	}
	set anchorY(anchor: number) {
		this.setAnchor(this.#anchorX, anchor);
	}

	setAnchor(x: number, y: number) {
		if (x === this.#anchorX && y === this.#anchorY) return;
		this.#anchorX = x;
		this.#anchorY = y;
		this.resized();
	}

	/** The middle of the node's rectangle, measured from the node's anchor. */
	get middle(): Point {
		return { x: (0.5 - this.#anchorX) * this.#width, y: (0.5 - this.#anchorY) * this.#height };
	}

	/** Whether a point is inside the node's rectangle. `x` and `y` are measured from the node's anchor. */
	contains(x: number, y: number) {
		const fromLeft = x + this.#anchorX * this.#width;
		const fromBottom = y + this.#anchorY * this.#height;
		return fromLeft >= 0 && fromLeft <= this.#width && fromBottom >= 0 && fromBottom <= this.#height;
	}

	/**
	 * Converts a point from this node's space to the world's, whose origin is the stage's lower left corner. Ignores
	 * cameras.
	 */
	toWorld({ x, y }: Point = { x: 0, y: 0 }): Point {
		const cos = Math.cos(this.#angle * RADIANS);
		const sin = Math.sin(this.#angle * RADIANS);
		const [sx, sy] = [x * this.#scaleX, y * this.#scaleY];
		const point = { x: this.#x + sx * cos - sy * sin, y: this.#y + sx * sin + sy * cos };
		return this.parent?.toWorld(point) ?? point;
	}

	toLocal(world: Point): Point {
		const { x, y } = this.parent?.toLocal(world) ?? world;
		const cos = Math.cos(this.#angle * RADIANS);
		const sin = Math.sin(this.#angle * RADIANS);
		const [dx, dy] = [x - this.#x, y - this.#y];
		return { x: (dx * cos + dy * sin) / this.#scaleX, y: (dy * cos - dx * sin) / this.#scaleY };
	}

	/**
	 * Converts a point from the parent's coordinates to this node's. Takes into account how a camera has moved and
	 * enlarged the node.
	 */
	fromParentAsDrawn({ x, y }: Point): Point {
		this.container.updateLocalTransform();
		const local = this.container.localTransform.applyInverse({ x, y: -y });
		return { x: local.x, y: -local.y - this.sunk };
	}

	/**
	 * Converts a point from this node's coordinates to the stage's. Unlike `toWorld`, it takes cameras into account.
	 */
	toStage({ x, y }: Point = { x: 0, y: 0 }): Point {
		this.container.updateLocalTransform();
		const drawn = this.container.localTransform.apply({ x, y: -y - this.sunk });
		const point = { x: drawn.x, y: -drawn.y };
		return this.parent?.toStage(point) ?? point;
	}

	/**
	 * Converts a point on the stage, such as that of a touch, to this node's coordinates. Takes cameras into account.
	 */
	fromStage(location: Point): Point {
		return this.fromParentAsDrawn(this.parent?.fromStage(location) ?? location);
	}
}
