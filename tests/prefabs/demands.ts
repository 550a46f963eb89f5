// Checks whether a prefab has what its row in `assets/paths.json` requires. There, `a/b` is a node b below a node a,
// `Com.member` the node in a component's field, `+Com` a component, and `"text"` a text. `btn<1..3>` means btn1 to
// btn3, `btn<1,10>` means btn1 and btn10, `<3 slots>` means at least three nodes with the same parent, and `<row>` is
// any name.
import { Component, findHandler, Node, Prefab, Skeleton } from "#engine";
import table from "../../assets/paths.json";

export interface Demand {
	path: string;
	com?: string;
	nodes?: string[];
	wires?: string[];
	animations?: string[];
}

const classOf = (component: Component) => component.constructor.name;
const everyNode = (trees: Node[]) => trees.flatMap((tree) => [...tree.walk()]);
const componentsOf = (trees: Node[]) => everyNode(trees).flatMap((node) => node.components);
const stem = (name: string) => name.replace(/(Panel)?(Com|Pre|Prefab)?$/, "").toLowerCase();

/** Returns the row of `assets/paths.json` for this prefab, if there is one. */
export function demandOn(path: string, root: Node): Demand | undefined {
	const name = path.slice(path.lastIndexOf("/") + 1);
	const stems = [name, ...root.components.map(classOf)].map(stem);
	const rows = table.filter((row) => row.kind === "prefab");
	const known = (free = "") => free && stems.includes(stem(free));
	return (
		rows.find((row) => row.path === path || row.path === `Prefab/<folder>/${name}`) ??
		rows.find((row) => known(/^Prefab\/<folder>\/<(\w+)>$/.exec(row.path)?.[1]))
	);
}

function numbered(path: string): string[] {
	const [whole, first, last, list] = /<(?:(\d+)\.\.(\d+)|(\d+(?:,\d+)+))>/.exec(path) ?? [];
	if (!whole) return [path];
	const numbers =
		list?.split(",") ?? Array.from({ length: Number(last) - Number(first) + 1 }, (_, i) => Number(first) + i);
	return numbers.flatMap((number) => numbered(path.replace(whole, String(number).padStart(first?.length ?? 0, "0"))));
}

/** Returns the root, and a copy of each prefab that its components use, such as the rows of lists. */
function treesOf(root: Node): Node[] {
	const inner = componentsOf([root]).flatMap((component) =>
		Object.values(component).filter((v) => v instanceof Prefab),
	);
	return [root, ...inner.flatMap((prefab) => treesOf(prefab.instantiate()))];
}

function member(trees: Node[], owner: string | undefined, name: string) {
	const values = componentsOf(trees)
		.filter((component) => classOf(component) === owner)
		.flatMap((component) => Reflect.get(component, name) ?? []);
	const bound = values.flatMap((value) => {
		if (value instanceof Prefab) return value.instantiate();
		return value instanceof Component ? value.node : value instanceof Node ? value : [];
	});
	return bound.length > 0 ? bound : below(trees, name);
}

function below(from: Node[], step: string) {
	const count = /^<(\d+) /.exec(step)?.[1];
	if (count) return everyNode(from).flatMap(({ children }) => (children.length >= Number(count) ? children : []));
	const name = new RegExp(`^${step.replace(/[()[\]]/g, "\\$&").replace(/<[^>]*>/g, ".*")}$`);
	return everyNode(from).filter((node) => name.test(node.name));
}

function nodesAt(path: string, trees: Node[], com?: string) {
	if (!path) return trees;
	const [first, ...rest] = path.split("/");
	const [, owner, name] = /^(\w*)\.(\w+)$/.exec(first) ?? [];
	return rest.reduce(below, name ? member(trees, owner || com, name) : below(trees, first));
}

function holdsText(nodes: Node[], text: string) {
	const written = everyNode(nodes).map((node) => Prefab.sourceOf(node)?.plan);
	const texts = written.flatMap((plan) => [
		plan?._string,
		...(plan?.com.flatMap((c) => Object.values(c.settings)) ?? []),
	]);
	return texts.includes(text);
}

/** Returns the table's requirements that the prefab doesn't meet. */
export function unmet({ com, nodes = [], wires = [], animations = [] }: Demand, root: Node, sourceText: string) {
	const trees = treesOf(root);
	const has = (owners: Node[], name: string) => componentsOf(owners).some((component) => classOf(component) === name);
	const holds = (entry: string) => {
		const texts = [...entry.matchAll(/"([^"]*)"/g)].map(([, text]) => text);
		const [path, component] = entry.replace(/ ?"[^"]*"/g, "").split("+");
		return numbered(path).every((one) => {
			const found = nodesAt(one, trees, com);
			// If the table names a text for a red dot, look for that text in the node that contains the dot.
			const worded = nodesAt(one.replace(/\/(hd|\w*hongdian)$/i, ""), trees, com);
			return (
				found.length > 0 && (!component || has(found, component)) && texts.every((text) => holdsText(worded, text))
			);
		});
	};
	const wired = (wire: string) => sourceText.includes(`"${wire}"`) && findHandler(root, wire.split(" ")[0]);
	const animated = (entry: string) =>
		numbered(entry.split(":")[0]).every((path) =>
			nodesAt(path, trees, com).some((node) => node.getComponentsInChildren(Skeleton).length > 0),
		);
	return [
		...(com && !has(trees, com) ? [`+${com}`] : []),
		...nodes.filter((entry) => !holds(entry)),
		...wires.filter((wire) => !wired(wire)),
		...animations.filter((entry) => entry.includes(":") && !animated(entry)),
	];
}
