/*
 * Rewrites a prefab spec into a tree of plans in which parts, other prefabs, shorthands, name
 * ranges and `set` paths are resolved. `Expansion.node` starts from an empty plan, a kit part or
 * another prefab; `#change` then merges the written keys into it, calling `node` for the children
 * and itself for shorthands and `set`. Plans are changed in place, but each use builds new ones,
 * so two copies of a prefab can differ. If a text still has to be fetched, the expansion stops
 * with `PrefabNotFetched`, whose `path` says which.
 */
import { assign } from "../assign";
import type { Kit } from "./Kit";
import { Attached, type Keys, lineKeys, type NodeSpec, nodeKeys, origin, PrefabError } from "./keys";
import { parse } from "./parse";

/** A node of a prefab after `use`, `each`, `set` and names such as "btn<1..3>" have been expanded. */
export interface Plan extends NodeSpec {
	nodes: Plan[];
	com: Attached[];
}

const RANGE = /<(\d+)\.\.(\d+)>/;
const structureKeys = ["nodes", "each", "set"];
const listKeys = ["nodes", "com", "pad"];
/**
 * Assigned before a node's own line keys, so that a new direction clears the old one: `column: 0`
 * on a part with `row: 5` leaves only `column`.
 */
const lineKinds = { row: undefined, column: undefined, grid: undefined };

/**
 * Returns the path of the prefab with this file name, or undefined if there is none. If `name` is already a path,
 * returns it unchanged.
 */
export function prefabPath(kit: Kit, name: string) {
	// The slash makes "Row" match "cells/Row" but not "cells/BigRow".
	const among = (known: object = {}) => Object.keys(known).find((path) => path.endsWith(`/${name}`));
	return name.includes("/") ? name : (among(kit.sources) ?? among(kit.fetchers));
}

/** Thrown when a prefab uses another one whose text must be fetched first. */
export class PrefabNotFetched extends Error {
	constructor(readonly path: string) {
		super(`"${path}" has not been fetched`);
	}
}

export const fileOf = (path: string) => `${path}.prefab`;

/**
 * Drops undefined values, and also `origin`, because `Object.entries` skips symbols. That is why
 * `where` is passed along separately.
 */
function split(spec: NodeSpec, keys: object): [NodeSpec, NodeSpec] {
	const [listed, rest]: NodeSpec[] = [{}, {}];
	for (const [name, value] of Object.entries(spec))
		if (value !== undefined) (Object.hasOwn(keys, name) ? listed : rest)[name] = value;
	return [listed, rest];
}

function check(values: NodeSpec, keys: Keys, where?: string) {
	for (const [name, value] of Object.entries(values)) {
		if (value === undefined || structureKeys.includes(name)) continue;
		if (!Object.hasOwn(keys, name)) throw new PrefabError(where, `unknown key "${name}"`);
		const key = keys[name];
		if (!key.accepts(value)) throw new PrefabError(where, `"${name}" must be ${key.expects}`);
	}
}

function attachedOf(com: NodeSpec["com"]) {
	return [com ?? []].flat().flatMap((entry) => {
		if (entry instanceof Attached) return entry;
		if (typeof entry === "string") return new Attached(entry);
		return Object.entries(entry).map(([name, settings]) => new Attached(name, settings));
	});
}

/**
 * Returns a node for each number of the range in the name: "btn<1..3>" makes three nodes. A list in place of a single
 * value gives each of these nodes its own value. Without a range, returns only the given node.
 */
function repeated(spec: NodeSpec): NodeSpec[] {
	const range = RANGE.exec(spec.name ?? "");
	if (!range) return [spec];
	const [first, last] = [Number(range[1]), Number(range[2])];
	return Array.from({ length: last - first + 1 }, (_, i) => {
		const copy: NodeSpec = { ...spec, name: spec.name?.replace(RANGE, String(first + i)) };
		for (const [key, value] of Object.entries(spec)) {
			// These keys take a list as their normal value, so each copy gets the whole list.
			if (!Array.isArray(value) || listKeys.includes(key)) continue;
			if (value.length !== last - first + 1)
				throw new PrefabError(spec[origin], `"${key}" needs a value for each node`);
			// A null in the list leaves the key unset for that node: `["a", null]` gives a value
			// to the first of two nodes only.
			copy[key] = value[i] ?? undefined;
		}
		return copy;
	});
}

/**
 * Searches level by level, so the node nearest to `plan` wins. `plan` itself is not tested.
 */
function find(plan: Plan, wanted: (plan: Plan) => unknown): Plan | undefined {
	for (let level = plan.nodes; level.length > 0; level = level.flatMap((child) => child.nodes)) {
		const found = level.find(wanted);
		if (found) return found;
	}
}

class Expansion {
	/**
	 * The prefabs being expanded at the moment, outermost first. A path leaves the list when it is
	 * done, so using a prefab twice side by side is allowed, but using it within itself is not.
	 */
	readonly #using: string[] = [];

	constructor(private readonly kit: Kit) {}

	node(written: NodeSpec, outer?: string): Plan {
		const where = written[origin] ?? outer;
		const { use, ...spec } = written;
		const plan: Plan = { nodes: [], com: [], [origin]: where };
		if (use === undefined) return this.#change(plan, plan, spec, where);

		const part = Object.hasOwn(this.kit.parts, use) ? this.kit.parts[use] : undefined;
		// Keys that the part declares go to its `make`; the others change the finished result.
		// Without a part, all of them are in `rest`.
		const [own, rest] = split(spec, part?.keys ?? {});
		if (part) check(own, part.keys, where);
		const used = part ? this.node(part.make(own), where) : this.#prefab(use, where);
		const inside = used.inside ? used : (find(used, (child) => child.inside) ?? used);
		// The mark is used up here. A prefab that wants its own users' children in this node must
		// set `inside` again, or they go to its root.
		inside.inside = undefined;
		used[origin] = where;
		return this.#change(used, inside, rest, where);
	}

	#prefab(name: string, where?: string) {
		const path = prefabPath(this.kit, name) ?? "";
		if (!this.kit.sources[path] && this.kit.fetchers?.[path]) throw new PrefabNotFetched(path);
		if (!this.kit.sources[path]) throw new PrefabError(where, `no part or prefab "${name}"`);
		if (this.#using.includes(path)) throw new PrefabError(where, `"${name}" uses itself`);
		this.#using.push(path);
		const plan = this.node(parse(this.kit.sources[path], fileOf(path)));
		this.#using.pop();
		return assign(plan, { name: plan.name ?? name, prefabRoot: true });
	}

	#change(root: Plan, inside: Plan, written: NodeSpec, where?: string) {
		let spec = written;
		for (const shorthand of this.kit.shorthands) {
			const [own, rest] = split(spec, shorthand.keys);
			check(own, shorthand.keys, where);
			// Applied before the remaining keys, so keys written on the node win over those from a
			// shorthand. The result passes through the shorthands again, so a `make` that always
			// returns one of its own keys would never end.
			if (Object.keys(own).length > 0) this.#change(root, inside, shorthand.make(own), where);
			spec = rest;
		}
		check(spec, nodeKeys, where);
		const [line, { nodes, each: defaults, set, com, show, inside: takesChildren, ...rest }] = split(spec, lineKeys);
		assign(root, rest);
		root.com.push(...attachedOf(com));
		Object.assign(inside, Object.keys(lineKinds).some((kind) => kind in line) && lineKinds, line);
		if (takesChildren) inside.inside = true;

		// `inside.each` has the defaults that the used part or prefab gives to children added here.
		const each = { ...inside.each, ...defaults };
		// Without `nodes`, the defaults are stored for whoever adds children later. With `nodes`,
		// new defaults apply to these children alone.
		if (!nodes) inside.each = each;
		for (const child of nodes ?? []) {
			// Lets a part write `condition && { ... }` for a child that may be absent.
			if (!child) continue;
			for (const copy of repeated({ ...each, ...child })) {
				if (copy.name && inside.nodes.some((sibling) => sibling.name === copy.name))
					throw new PrefabError(copy[origin] ?? where, `two siblings are named "${copy.name}"`);
				inside.nodes.push(this.node(copy, where));
			}
		}
		if (show !== undefined) {
			if (!inside.nodes.some((child) => child.name === show))
				throw new PrefabError(where, `no child "${show}" to show`);
			for (const child of inside.nodes) child.active = child.name === show;
			inside.show = show;
		}
		// Comes last so that paths can reach the children added above. For "a/b", the nearest "a"
		// below the root is found, then the nearest "b" below that; neither needs to be a direct
		// child.
		for (const [path, changes] of Object.entries(set ?? {})) {
			const step = (plan: Plan | undefined, name: string) => plan && find(plan, (child) => child.name === name);
			const target = path.split("/").reduce(step, root);
			if (!target) throw new PrefabError(where, `no node "${path}" to set`);
			this.#change(target, target, changes, where);
		}
		return root;
	}
}

export const expand = (spec: NodeSpec, kit: Kit) => new Expansion(kit).node(spec);
