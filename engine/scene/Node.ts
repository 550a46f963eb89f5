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
import type { Component, ComponentClass } from "./Component";
import { type NodeEvent, PointerInput } from "./events";
import { Shape } from "./Shape";
import { GREY, type Tint, Visual, withFlash } from "./Visual";

const unsorted = new Set<Node>();
let arrivals = 0;

export class Node extends Shape {
	/** @internal The nodes in the scene that name a render group of their own; cameras look them up here. */
	static readonly grouped = new Set<Node>();
	/** @internal Runs while the node still has its listeners and its parent. */
	static beforeDestroy?: (node: Node) => void;

	name: string;
	/** Takes the touches on its rectangle, so that nothing behind it or above it in the tree gets them. */
	isBlockInputEvents = false;
	/** Is reported as the touched node, but the touch goes on to what lies below. */
	passesTouches = false;
	isPrefabRoot = false;
	/** What the layout asks for this node's own size: a text or a picture. */
	content?: Content;
	/** Set by a mask: whether a point of the node's space is left visible. */
	clipsTo?: (x: number, y: number) => boolean;
	readonly components: Component[] = [];

	#parent: Node | null = null;
	readonly #children: Node[] = [];
	#active = true;
	#inScene = false;
	#isScene = false;
	#destroyed = false;
	#zIndex = 0;
	#arrival = 0;
	#box?: Readonly<Box>;
	/** Undefined follows the parent. */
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

	/** For subclasses: runs after every attach, move and detach, whoever did it. */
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

	/** Back to front: by `zIndex`, then by the order of adding. */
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

	/** Counts among siblings of the same `zIndex`. */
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

	/** Joins the sibling's parent, just behind it. */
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
		// Touching the containers' order would rebuild the draw list.
		if (children.every((child, i) => i === 0 || before(children[i - 1], child) < 0)) return;
		for (const child of children.sort(before)) this.container.addChild(child.container);
		childrenChanged(this);
	}

	getChildByName(name: string) {
		return this.children.find((child) => child.name === name) ?? null;
	}

	/** Each name of "a/b" is looked up level by level, nearest first; other nodes may stand between. */
	find(path: string): Node | null {
		const [name, ...rest] = path.split("/");
		for (let level = this.children; level.length > 0; level = level.flatMap((node) => node.children))
			for (const node of level) {
				const found = node.name === name && (rest.length > 0 ? node.find(rest.join("/")) : node);
				if (found) return found;
			}
		return null;
	}

	/** `find` for what must be there: the node, or its component of that class. */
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

	/** Inactive: no drawing, touches or updates below it. Timers go on. */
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
		if (this.#group) this.#regroup();
		changed.push(...this.components);
		for (const child of this.#children) child.#markInScene(inScene, changed);
	}

	/** False skips the drawing alone: for what is covered but must stay active. */
	get drawn() {
		return this.container.renderable;
	}
	set drawn(drawn: boolean) {
		this.container.renderable = drawn;
	}

	/** What is not drawn need not be moved either. */
	get drawnInHierarchy(): boolean {
		return this.drawn && (this.#parent?.drawnInHierarchy ?? true);
	}

	/** Changes of text or structure below it then rebuild only its own draw list. Costs about one draw call. */
	get ownDrawList() {
		return this.container.isRenderGroup;
	}
	set ownDrawList(own: boolean) {
		this.container.isRenderGroup = own;
	}

	/** The render group, inherited. A camera shows the nodes of its group. */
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

	/** Also undoes what a camera has done to its drawing; one that still shows it aims again in this frame. */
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

	/** Greys everything below it, also what joins later. */
	get grey() {
		return this.#grey === true;
	}
	set grey(grey: boolean) {
		this.#grey = grey || undefined;
		this.#passLookDown();
	}

	/** Decides for all that is below it, whatever was set there or above. */
	setGreyThroughout(grey: boolean) {
		const inheritsGrey = ((this.#parent?.look ?? 0) & GREY) !== 0;
		this.#grey = grey || (inheritsGrey ? false : undefined);
		this.#passLookDown();
		for (const node of this.walk()) if (node !== this) node.grey = false;
	}

	/** Whitens everything below it: 0 to 1. */
	get flash() {
		return this.#flash;
	}
	set flash(flash: number) {
		this.#flash = flash;
		this.#passLookDown();
	}

	/** @internal Grey and flash as the shader takes them, inherited ones included. */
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

	/** How the layout places and sizes it. A node without a box stays where code puts it, except in a line. */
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

	/** The place that the layout gave it, whatever has moved it since; none if its place comes from code. */
	get layoutPosition() {
		return layoutPositionOf(this);
	}

	/** Runs the layout now and not just before the next drawing, so that places and sizes can be read. */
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

	/** `settings` are in place before its load step runs. */
	addComponent<Type extends Component>(type: ComponentClass<Type>, settings?: Partial<Type>): Type {
		const component = Object.assign(new type(), { node: this });
		this.components.push(component);
		component.onAdded?.();
		Object.assign(component, settings);
		component.followNode();
		return component;
	}

	/** By class, or by the name under which a prefab has added it. */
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

	/** Capture from the root, the target, then bubbling. Ancestors from `below` upwards hear nothing. */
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

	/** Ends the node for good, with its children, components, listeners, tweens and timers. */
	destroy() {
		Node.beforeDestroy?.(this);
		if (this.#destroyed) return;
		this.parent = null;
		this.#destroyed = true;
		this.destroyAllChildren();
		for (const component of [...this.components]) component.destroy();
		this.offAll();
		cancelAll(this);
		// The container is only let go: a late write to a destroyed one would throw.
		this.ownDrawList = false;
	}
}
