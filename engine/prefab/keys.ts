import type { Component, ComponentClass } from "../scene/Component";

/**
 * The rule for the values of a prefab key: `accepts` checks a value, and `expects` describes the allowed ones in error
 * messages.
 */
export interface Key<Value> {
	expects: string;
	accepts(value: unknown): value is Value;
}
export type Keys = Record<string, Key<unknown>>;
export type Values<Table extends Keys> = { [Name in keyof Table]?: Table[Name] extends Key<infer V> ? V : never };

const key = <Value>(expects: string, accepts: (value: unknown) => boolean) => ({ expects, accepts }) as Key<Value>;

const text = key<string>("a text", (value) => typeof value === "string");
const number = key<number>("a number", (value) => typeof value === "number");
const flag = key<boolean>("true or false", (value) => typeof value === "boolean");
const object = <Value>() => key<Value>("an object", (value) => typeof value === "object" && !Array.isArray(value));
const list = <Value>(item: Key<Value>) =>
	key<Value[]>(`a list of (${item.expects})`, (value) => Array.isArray(value) && value.every((v) => item.accepts(v)));
const one = <const Value>(...values: Value[]) =>
	key<Value>(`one of ${values.join(", ")}`, (value) => values.includes(value as Value));
const either = <A, B>(a: Key<A>, b: Key<B>) =>
	key<A | B>(`${a.expects} or ${b.expects}`, (value) => a.accepts(value) || b.accepts(value));

export const Keys = { text, number, flag, object, list, one, either };

const alignment = one("start", "middle", "end");
const pair = key<[number, number]>("two numbers", (value) => list(number).accepts(value) && value.length === 2);

/** A component that a node of a prefab gets, with the values for its fields. */
export class Attached {
	constructor(
		readonly type: ComponentClass | string,
		readonly settings: Record<string, unknown> = {},
	) {}
}

/**
 * For the `com` key in a kit part: a component with values for its fields. If a field contains a node, component or
 * prefab, give its path.
 */
export const attach = <Type extends Component>(
	type: ComponentClass<Type>,
	settings?: { [Name in keyof Type]?: Type[Name] extends object | undefined ? Type[Name] | string : Type[Name] },
) => new Attached(type, settings);

type Com = string | Attached | Record<string, Record<string, unknown>>;
const com = either(text, object<Exclude<Com, string>>());

/**
 * The keys that say how a node arranges its children. If the node uses a kit part or prefab, they apply to the node in
 * it that is marked `inside`.
 */
export const lineKeys = {
	row: either(number, one(false)),
	column: either(number, one(false)),
	grid: number,
	gap: number,
	pad: either(number, pair),
	align: alignment,
	cross: alignment,
};

export const placeKeys = {
	left: number,
	right: number,
	top: number,
	bottom: number,
	x: number,
	y: number,
	width: number,
	height: number,
	grow: number,
	hug: flag,
};

/** Keys that set the node's properties of the same names. */
export const propertyKeys = {
	active: flag,
	opacity: number,
	scale: number,
	scaleX: number,
	scaleY: number,
	angle: number,
	anchorX: number,
	anchorY: number,
	zIndex: number,
	group: text,
	isBlockInputEvents: flag,
	passesTouches: flag,
	ownDrawList: flag,
};

export const nodeKeys = {
	...lineKeys,
	...placeKeys,
	...propertyKeys,
	_string: text,
	name: text,
	use: text,
	show: text,
	com: either(com, list(com)),
	click: text,
	quick: flag,
	careful: flag,
	skin: text,
	icon: text,
	fit: one("stretch", "contain", "cover"),
	spine: text,
	animation: text,
	/** Whether `animation` repeats; it does unless this is false. */
	loop: flag,
	clip: either(flag, one("ellipse")),
	style: text,
	fontSize: number,
	color: text,
	textAlign: one("left", "center", "right"),
	wrap: flag,
	maxWidth: number,
	rich: flag,
	counter: flag,
	enabled: flag,
	/**
	 * Marks a node in a kit part or prefab: children that are added where the part or prefab is used go into this node.
	 */
	inside: flag,
};

export const origin = Symbol("where it is written");

export interface NodeSpec extends Values<typeof nodeKeys> {
	nodes?: (NodeSpec | false | "" | undefined)[];
	each?: NodeSpec;
	set?: Record<string, NodeSpec>;
	/** Where the node is written: "file:line". */
	[origin]?: string;
	/** The keys of the kit part that the node uses, and the kit's `shorthands`. */
	[partKey: string]: unknown;
}

/** A building block for prefabs, such as a button. `make` turns the values of its `keys` into a node. */
export interface Part {
	keys: Keys;
	make(values: Record<string, unknown>): NodeSpec;
}

export function part<Table extends Keys>(keys: Table, make: (values: Values<Table>) => NodeSpec): Part {
	return { keys, make: make as Part["make"] };
}

export class PrefabError extends Error {
	constructor(where: string | undefined, problem: string) {
		super(`${where}: ${problem}`);
	}
}
