import { Component } from "../scene/Component";
import { Node } from "../scene/Node";

type Class<Type = object> = abstract new (...args: never[]) => Type;

export class Optional<Inner> {
	constructor(readonly need: Inner) {}
}
export const optional = <const Inner extends Class | readonly [Class]>(need: Inner) => new Optional(need);

/**
 * What a field contains: `Node`, `Prefab` or a component class. `[Class]` means an array with one entry for each child
 * of the named node.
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
 * Returns the base class of a component that declares which nodes it needs. Each field is set before `onLoad`: to the
 * node of the field's name, or of the path that the prefab gives for that field ("." is the component's own node).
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
 * Returns the function of that name from the nearest component or node, at or above `from`, that has one. The methods
 * of `Node` itself don't count.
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
