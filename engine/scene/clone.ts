import { Picture } from "../assets/Picture";
import { copyLayout } from "../layout/arrange";
import { Component, type ComponentClass } from "./Component";
import { Node } from "./Node";

const nodeKeys = [
	"scaleX",
	"scaleY",
	"angle",
	"opacity",
	"anchorX",
	"anchorY",
	"z",
	"zIndex",
	"active",
	"grey",
] as const;
const nodeFlags = ["isBlockInputEvents", "passesTouches", "isPrefabRoot", "ownDrawList", "drawn"] as const;

const accessors = new Map<object, string[]>([[Object.prototype, []]]);

function accessorsOf(type: object): string[] {
	const known = accessors.get(type);
	if (known) return known;
	const own = Object.entries(Object.getOwnPropertyDescriptors(type)).filter(([, { get, set }]) => get && set);
	const keys = [...own.map(([key]) => key), ...accessorsOf(Object.getPrototypeOf(type))];
	accessors.set(type, keys);
	return keys;
}

/**
 * Returns the names of the component's public fields, except `node`, and of its properties that can be read and
 * written.
 */
function settingsOf(component: Component) {
	const keys = new Set([...Object.keys(component), ...accessorsOf(Object.getPrototypeOf(component))]);
	keys.delete("node");
	return keys;
}

/** Whether `clone` copies a field with this value. It copies neither functions nor most class instances. */
function isSetting(value: unknown) {
	if (typeof value !== "object" || value === null) return typeof value !== "function" && value !== undefined;
	const shared = value instanceof Node || value instanceof Component || value instanceof Picture || "path" in value;
	return shared || Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype;
}

/**
 * Copies a node with its children and components, but without listeners. Fields that refer to a node or component in
 * the original refer to its copy in the new node.
 */
export function clone(original: Node): Node {
	const twins = new Map<unknown, Node | Component>();
	const copyTree = (node: Node) => {
		const copy = new Node(node.name);
		twins.set(node, copy);
		for (const key of [...nodeKeys, ...nodeFlags]) Object.assign(copy, { [key]: node[key] });
		copy.resize(node.width, node.height);
		copy.group = node.ownGroup;
		copy.box = node.box;
		copy.position = node.position;
		for (const part of node.components) twins.set(part, copy.addComponent(part.constructor as ComponentClass));
		for (const child of node.children) copy.addChild(copyTree(child));
		copyLayout(node, copy);
		return copy;
	};
	const twinOf = (value: unknown): unknown => (Array.isArray(value) ? value.map(twinOf) : (twins.get(value) ?? value));

	const root = copyTree(original);
	for (const [from, to] of twins)
		if (from instanceof Component)
			for (const key of settingsOf(from)) {
				const value = Reflect.get(from, key);
				if (isSetting(value)) Reflect.set(to, key, twinOf(value));
			}
	return root;
}
