import { Component } from "../scene/Component";
import { Node } from "../scene/Node";

type Class<Type = object> = abstract new (...args: never[]) => Type;

export class Optional<Inner> {
	constructor(readonly need: Inner) {}
}
export const optional = <const Inner extends Class | readonly [Class]>(need: Inner) => new Optional(need);

/**
 * The type of a field: `Node`, `Prefab` or a component class. `[Class]` means an array with one entry for each child of
 * the node that the field names.
 */
export type Need = Class | readonly [Class] | Optional<Class | readonly [Class]>;

type Bound<N> =
	N extends Optional<infer Inner>
		? Bound<Inner> | undefined
		: N extends readonly [Class<infer Item>]
			? Item[]
			: N extends Class<infer Type>
				? Type
				: never;

/**
 * Returns a base class for components whose fields are set from the prefab before `onLoad`. With `View({ title: Label
 * })`, `this.title` is the label of the node "title". A prefab can give another path for a field; "." is the
 * component's own node.
 */
export function View<const Needs extends Record<string, Need>>(needs: Needs) {
	class WithNeeds extends Component {
		static readonly needs: Record<string, Need> = needs;
	}
	return WithNeeds as unknown as { needs: Record<string, Need> } & (new () => Component & {
		-readonly [Field in keyof Needs]: Bound<Needs[Field]>;
	});
}

export function needsOf(type: object): Record<string, Need> {
	return "needs" in type ? (type.needs as Record<string, Need>) : {};
}

/**
 * Returns the nearest function of that name. Searches the components and nodes from `from` upwards, but ignores the
 * methods of the class `Node`.
 */
export function findHandler(from: Node, name: string): ((...args: unknown[]) => unknown) | undefined {
	for (let node: Node | null = from; node; node = node.parent)
		for (const holder of name in Node.prototype ? node.components : [...node.components, node]) {
			const handler = Reflect.get(holder, name);
			if (typeof handler === "function") return handler.bind(holder);
		}
}

export function callHandler(from: Node, name: string, ...args: unknown[]) {
	const handler = findHandler(from, name);
	if (!handler) throw new Error(`no component above "${from.name}" has a function "${name}"`);
	return handler(...args);
}
