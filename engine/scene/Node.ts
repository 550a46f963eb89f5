import type { Box, Content } from "../layout/Box";
import {
	childrenChanged,
	layOut,
	layoutPositionOf,
	leaveLine,
	naturalSizeChanged,
	sizeChanged,
} from "../layout/layout";
import { cancelAll } from "../time/Owner";
import { type Frame, Timer } from "../time/Timer";
import type { Component, ComponentClass } from "./Component";
import { type NodeEvent, PointerInput } from "./events";
import { Shape } from "./Shape";
import { GREY, type Tint, Visual, withFlash } from "./Visual";

const unsorted = new Set<Node>();
let arrivals = 0;

export class Node extends Shape {
	/** @internal The active nodes that have a `group` of their own. Cameras look them up here. */
	static readonly grouped = new Set<Node>();
	/** @internal Called before a node is destroyed, while it still has its listeners and its parent. */
	static beforeDestroy?: (node: Node) => void;

	name: string;
	/** If true, touches on the node's rectangle don't reach the nodes behind it, and don't bubble to its ancestors. */
	isBlockInputEvents = false;
	/** If true, touches go to the node behind this one. `PointerInput.touched` can still be this node. */
	passesTouches = false;
	isPrefabRoot = false;
	/** The text or picture on this node whose own size the layout uses. */
	content?: Content;
	/** Set by a mask. Returns whether a point of the node's space is visible. */
	clipsTo?: (x: number, y: number) => boolean;
	readonly components: Component[] = [];

	#parent: Node | null = null;
	readonly #children: Node[] = [];
	#active = true;
	#inScene = false;
	#firstFrame?: Frame;
	#isScene = false;
	#destroyed = false;
	#zIndex = 0;
	#arrival = 0;
	#box?: Readonly<Box>;
	/** If undefined, the node inherits the grey look from its parent. */
	#grey: boolean | undefined = undefined;
	#flash = 0;
	#look = 0;
	#group?: string;

	constructor(name = "") {
		super();
		this.name = name;
	}

	/** @internal */
	static scene(name: string) {
		const root = new Node(name);
		root.#isScene = root.#inScene = true;
		return root;
	}

	get parent(): Node | null {
		return this.#parent;
	}
	set parent(parent: Node | null) {
		const old = this.#parent;
		if (parent === old) return;
		if (parent && (this.#destroyed || parent.#destroyed)) throw new Error(`"${this.name}" or its parent is destroyed`);
		if (old) {
			old.#children.splice(old.#children.indexOf(this), 1);
			old.container.removeChild(this.container);
			leaveLine(this);
			childrenChanged(old, this);
		}
		this.#parent = parent;
		if (parent) {
			this.#arrival = ++arrivals;
			if ((parent.#children.at(-1)?.zIndex ?? -Infinity) > this.#zIndex) unsorted.add(parent);
			parent.#children.push(this);
			parent.container.addChild(this.container);
			childrenChanged(parent, this);
		}
		if (this.#group) this.#regroup();
		this.#passLookDown();
		this.#followScene();
		this.onParentChanged?.(old);
	}

	/** For subclasses. Called after each change of the parent. */
	protected onParentChanged?(old: Node | null): void;

	addChild<Child extends Node>(child: Child) {
		child.parent = this;
		return child;
	}

	/** The node keeps its listeners and components; with `cleanup`, its tweens and timers end. */
	removeFromParent(cleanup = false) {
		this.parent = null;
		if (cleanup) cancelAll(this);
	}

	removeAllChildren() {
		for (const child of [...this.#children]) child.parent = null;
	}

	destroyAllChildren() {
		for (const child of [...this.#children]) child.destroy();
	}

	/**
	 * From back to front, sorted by `zIndex`. Nodes with the same `zIndex` are in the order of adding, unless
	 * `siblingIndex` has changed it.
	 */
	get children(): readonly Node[] {
		if (unsorted.size > 0 && unsorted.delete(this)) this.#sort();
		return this.#children;
	}

	get zIndex() {
		return this.#zIndex;
	}
	set zIndex(zIndex: number) {
		if (zIndex === this.#zIndex) return;
		this.#zIndex = zIndex;
		if (this.#parent) unsorted.add(this.#parent);
	}

	/**
	 * The node's index in its parent's `children`. Setting it moves the node only among the siblings with the same
	 * `zIndex`.
	 */
	get siblingIndex() {
		return this.#parent?.children.indexOf(this) ?? 0;
	}
	set siblingIndex(index: number) {
		if (!this.#parent) return;
		const order = this.#parent.children.filter((sibling) => sibling !== this);
		order.splice(index, 0, this);
		for (const sibling of order) sibling.#arrival = ++arrivals;
		unsorted.add(this.#parent);
	}

	/** Moves the node into the sibling's parent, drawn directly behind the sibling. */
	placeBelow(sibling: Node) {
		this.parent = sibling.parent;
		this.zIndex = sibling.zIndex;
		this.siblingIndex = sibling.siblingIndex - (this.siblingIndex < sibling.siblingIndex ? 1 : 0);
	}

	/** @internal */
	static sortAll() {
		for (const node of unsorted) if (unsorted.delete(node)) node.#sort();
	}

	#sort() {
		const before = (a: Node, b: Node) => a.#zIndex - b.#zIndex || a.#arrival - b.#arrival;
		const children = this.#children;
		// Leave the containers alone if their order is right, because moving them would rebuild the draw list.
		if (children.every((child, i) => i === 0 || before(children[i - 1], child) < 0)) return;
		for (const child of children.sort(before)) this.container.addChild(child.container);
		childrenChanged(this);
	}

	getChildByName(name: string) {
		return this.children.find((child) => child.name === name) ?? null;
	}

	/**
	 * Finds a node below this one, by its name or by a path: "a/b" is a node "b" at any depth below a node "a".
	 * Searches level by level, the nearest first.
	 */
	find(path: string): Node | null {
		const [name, ...rest] = path.split("/");
		for (let level = this.children; level.length > 0; level = level.flatMap((node) => node.children))
			for (const node of level) {
				const found = node.name === name && (rest.length > 0 ? node.find(rest.join("/")) : node);
				if (found) return found;
			}
		return null;
	}

	/** Like `find`, but throws if there is no such node or component. */
	get(path: string): Node;
	get<Type extends Component>(path: string, type: abstract new () => Type): Type;
	get(path: string, type?: abstract new () => Component) {
		const found = type ? this.find(path)?.getComponent(type) : this.find(path);
		if (!found) throw new Error(`no ${type?.name ?? "node"} at "${path}" below "${this.name}"`);
		return found;
	}

	/** This node and all below it, parents first. */
	*walk(): Generator<Node> {
		yield this;
		for (const child of this.children) yield* child.walk();
	}

	isBelow(ancestor: Node): boolean {
		return this === ancestor || (this.#parent?.isBelow(ancestor) ?? false);
	}

	get prefabRoot(): Node | null {
		return this.isPrefabRoot ? this : (this.#parent?.prefabRoot ?? null);
	}

	/**
	 * An inactive node and all below it get no drawing, touches or updates. Timers whose caller is the node itself go
	 * on.
	 */
	get active() {
		return this.#active;
	}
	set active(active: boolean) {
		if (active === this.#active) return;
		this.#active = this.container.visible = active;
		if (this.#parent) childrenChanged(this.#parent, this);
		this.#followScene();
	}

	get activeInHierarchy() {
		return this.#inScene;
	}

	/**
	 * When the node was first drawn after it was last added to the scene or became active there, in epoch milliseconds.
	 * On a busy page, the first drawing can be half a second late.
	 */
	get shownSince() {
		return this.#firstFrame?.drawnAt ?? -Infinity;
	}

	#followScene() {
		const components: Component[] = [];
		this.#markInScene(this.#isScene || (this.#parent?.activeInHierarchy ?? false), components);
		for (const component of components) component.loadWithNode();
		for (const component of components) component.followNode();
	}

	#markInScene(parentInScene: boolean, changed: Component[]) {
		const inScene = parentInScene && this.#active;
		if (inScene === this.#inScene) return;
		this.#inScene = inScene;
		if (inScene) this.#firstFrame = Timer.nextDrawn;
		if (this.#group) this.#regroup();
		changed.push(...this.components);
		for (const child of this.#children) child.#markInScene(inScene, changed);
	}

	/** If false, the node and everything below it aren't drawn, but still get touches and updates. */
	get drawn() {
		return this.container.renderable;
	}
	set drawn(drawn: boolean) {
		this.container.renderable = drawn;
	}

	/** Whether the node and all its ancestors are `drawn`. If not, animations needn't move it. */
	get drawnInHierarchy(): boolean {
		return this.drawn && (this.#parent?.drawnInHierarchy ?? true);
	}

	/**
	 * If true, PixiJS keeps a separate draw list for the node and everything below it. Changed texts and added nodes
	 * there then rebuild only this list. Costs about one draw call.
	 */
	get ownDrawList() {
		return this.container.isRenderGroup;
	}
	set ownDrawList(own: boolean) {
		this.container.isRenderGroup = own;
	}

	/**
	 * The name of the node's group, by default that of its parent. A `Camera` can move and enlarge all nodes of one
	 * group.
	 */
	get group(): string {
		return this.#group ?? this.#parent?.group ?? "default";
	}
	set group(group: string | undefined) {
		this.#group = group;
		this.#regroup();
	}

	/** @internal */
	get ownGroup() {
		return this.#group;
	}

	/**
	 * Updates `grouped`, and resets the position and scale that a camera may have set for drawing. A camera that still
	 * shows the node sets them again before the next drawing.
	 */
	#regroup() {
		if (this.#group && this.#inScene) Node.grouped.add(this);
		else Node.grouped.delete(this);
		this.container.position.set(this.x, -this.y);
		this.container.scale.set(this.scaleX, this.scaleY);
	}

	/** The colour of the node's own text or picture; not inherited. */
	get color(): Tint {
		return this.getComponent(Visual)?.color ?? "#ffffff";
	}
	set color(color: Tint) {
		for (const component of this.components) if (component instanceof Visual) component.color = color;
	}

	/**
	 * Draws the node and everything below it in grey, even what is added later. `setGreyThroughout(false)` can exclude
	 * nodes from this.
	 */
	get grey() {
		return this.#grey === true;
	}
	set grey(grey: boolean) {
		this.#grey = grey || undefined;
		this.#passLookDown();
	}

	/** Makes the node and everything below it grey or coloured, whatever was set before there or on an ancestor. */
	setGreyThroughout(grey: boolean) {
		const inheritsGrey = ((this.#parent?.look ?? 0) & GREY) !== 0;
		this.#grey = grey || (inheritsGrey ? false : undefined);
		this.#passLookDown();
		for (const node of this.walk()) if (node !== this) node.grey = false;
	}

	/** How much whiter the node and everything below it are drawn: 0 is normal, 1 is completely white. */
	get flash() {
		return this.#flash;
	}
	set flash(flash: number) {
		this.#flash = flash;
		this.#passLookDown();
	}

	/** @internal The bits for grey and flash that `pixi/look.ts` passes to the shader, inherited ones included. */
	get look() {
		return this.#look;
	}

	#passLookDown() {
		const above = this.#parent?.look ?? 0;
		const look = withFlash((this.#grey ?? above & GREY) ? above | GREY : above & ~GREY, this.#flash);
		if (look === this.#look) return;
		this.#look = look;
		for (const component of this.components) if (component instanceof Visual) component.applyLook();
		for (const child of this.#children) child.#passLookDown();
	}

	/**
	 * How the layout places and sizes the node. Without a box, it stays where code puts it, except in a row, column or
	 * grid.
	 */
	get box() {
		return this.#box;
	}
	set box(box: Readonly<Box> | undefined) {
		this.#box = box;
		naturalSizeChanged(this);
	}

	setBox(changes: Box) {
		this.box = { ...this.#box, ...changes };
	}

	/**
	 * The position that the layout gave to the node, without offsets that code has added since. Undefined if the layout
	 * hasn't placed the node.
	 */
	get layoutPosition() {
		return layoutPositionOf(this);
	}

	/**
	 * Lays out the node now instead of just before the next drawing, so that its position and size can be read. During
	 * a layout, it only marks the node for later.
	 */
	updateLayout() {
		layOut(this);
	}

	protected sizeStated(axis: "width" | "height", size: number) {
		if (this.#box && this.#box[axis] !== size) this.setBox({ [axis]: size });
	}

	protected resized() {
		for (const component of this.components) component.onResize?.();
		sizeChanged(this);
	}

	/** Adds a component. Its `settings` are set before `onLoad` runs. */
	addComponent<Type extends Component>(type: ComponentClass<Type>, settings?: Partial<Type>): Type {
		const component = Object.assign(new type(), { node: this });
		this.components.push(component);
		component.onAdded?.();
		Object.assign(component, settings);
		component.followNode();
		return component;
	}

	/** Finds a component by its class or by the class's name. */
	getComponent<Type extends Component>(type: abstract new () => Type): Type | null;
	getComponent(name: string): Component | null;
	getComponent(type: (abstract new () => Component) | string) {
		for (const component of this.components)
			if (typeof type === "string" ? component.constructor.name === type : component instanceof type) return component;
		return null;
	}

	getOrAddComponent<Type extends Component>(type: ComponentClass<Type>) {
		return this.getComponent(type) ?? this.addComponent(type);
	}

	getComponentsInChildren<Type extends Component>(type: abstract new () => Type) {
		return [...this.walk()].flatMap((node) => node.components.filter((c): c is Type => c instanceof type));
	}

	getComponentInParents<Type extends Component>(type: abstract new () => Type): Type | null {
		return this.getComponent(type) ?? this.#parent?.getComponentInParents(type) ?? null;
	}

	/** @internal */
	dropComponent(component: Component) {
		this.components.splice(this.components.indexOf(component), 1);
	}

	/**
	 * Calls the capture listeners from the root down to this node. Then calls the other listeners of this node and, if
	 * the event bubbles, those of its ancestors. With `below`, leaves out that ancestor and all above it.
	 */
	dispatchEvent(event: NodeEvent, below?: Node) {
		const path: Node[] = [];
		for (let node: Node | null = this; node && node !== below; node = node.#parent) path.push(node);
		const visit = (node: Node, capture: boolean) => {
			event.currentTarget = node;
			node.notify(event.type, capture, [event]);
			return event.stopped;
		};
		event.target = this;
		event.stopped = false;
		if (path.findLast((node) => visit(node, true))) return;
		for (const node of path)
			if (visit(node, false) || !event.bubbles || (node.isBlockInputEvents && event instanceof PointerInput)) return;
	}

	get destroyed() {
		return this.#destroyed;
	}

	/** Destroys the node with its children and components, and ends its listeners, tweens and timers. */
	destroy() {
		Node.beforeDestroy?.(this);
		if (this.#destroyed) return;
		this.parent = null;
		this.#destroyed = true;
		this.destroyAllChildren();
		for (const component of [...this.components]) component.destroy();
		this.offAll();
		cancelAll(this);
		// Free the node's own draw list, but don't destroy the container, because a later write to it would throw.
		this.ownDrawList = false;
	}
}
