import { Assets, Button, findHandler, Label, Mask, type Node, Prefab, RichText, Stage } from "#engine";
import { kit } from "../../assets/Script/ui/kit/kit";
import { sizeOnPhone, UNREADABLE } from "./phone";

const SMALLEST_TEXT = 0.7;
/** In pixels: layout errors up to this size don't count. */
const LEEWAY = 2;

const placeOf = (node: Node): string => Prefab.sourceOf(node)?.where ?? (node.parent ? placeOf(node.parent) : "");
const isSeen = (node: Node | null): boolean => !node || (node.active && node.opacity >= 1 && isSeen(node.parent));

/** Whether a camera shows the node. It then has no fixed place on the stage, and may overlap others. */
const isInWorld = (node: Node | null): boolean => !!node && (node.group === "map" || isInWorld(node.parent));

function rectangleOf(node: Node, width = node.width, height = node.height, share = 0.5) {
	const left = -node.anchorX * node.width + (node.width - width) * share;
	const bottom = (0.5 - node.anchorY) * node.height - height / 2;
	const [a, b] = [node.toWorld({ x: left, y: bottom }), node.toWorld({ x: left + width, y: bottom + height })];
	return { left: Math.min(a.x, b.x), right: Math.max(a.x, b.x), bottom: Math.min(a.y, b.y), top: Math.max(a.y, b.y) };
}
type Rectangle = ReturnType<typeof rectangleOf>;

/** Returns roughly the rectangle that the text's letters cover. */
function inkOf(label: Label | RichText) {
	const { node, look } = label;
	const height = label.heightFor(node.width, node.height) - look.fontSize * 0.4;
	return rectangleOf(
		node,
		Math.min(node.width, label.naturalWidth),
		height,
		{ left: 0, center: 0.5, right: 1 }[look.textAlign],
	);
}

const overlap = (a: Rectangle, b: Rectangle) =>
	Math.min(a.right, b.right) - Math.max(a.left, b.left) > LEEWAY &&
	Math.min(a.top, b.top) - Math.max(a.bottom, b.bottom) > LEEWAY;

const sticksOut = (inner: Rectangle, outer: Rectangle) =>
	Math.max(outer.left - inner.left, inner.right - outer.right, outer.bottom - inner.bottom, inner.top - outer.top) >
	LEEWAY;

/** Returns the window or the clipped area to which the node belongs. Texts in different ones may overlap. */
const layerOf = (node: Node): Node =>
	!node.parent || node.isBlockInputEvents || node.getComponent(Mask) ? node : layerOf(node.parent);

function overfullLine(node: Node) {
	const { row, column } = node.box ?? {};
	if (typeof row !== "number" && typeof column !== "number") return false;
	const follows = ({ active, box = {} }: Node) =>
		active && (box.left ?? box.right ?? box.top ?? box.bottom ?? box.x ?? box.y) === undefined;
	const [side, gap] = typeof row === "number" ? (["width", row] as const) : (["height", Number(column)] as const);
	const length = node.children.filter(follows).reduce((total, child) => total + child[side] * child.scaleY + gap, -gap);
	return length > node[side] + LEEWAY && !node.getComponentInParents(Mask);
}

const isOffStage = (node: Node, area: Rectangle) =>
	!isInWorld(node) && !node.getComponentInParents(Mask) && sticksOut(area, rectangleOf(Stage.scene));

const flawAt = (node: Node, flaw: string) => `${placeOf(node)}: at ${Stage.width}, ${flaw}`;

/** Returns a message for each text that is too small, too high, off the stage, or overlaps another text. */
export function crowdedTexts(root: Node, leastShare = SMALLEST_TEXT, leastSize = UNREADABLE) {
	const labels = [...root.walk()]
		.filter(isSeen)
		.flatMap((node) => node.getComponent(Label) ?? node.getComponent(RichText) ?? [])
		.filter((label) => label.string.trim());
	const flaws: string[] = [];
	const note = (node: Node, flaw: string) => flaws.push(flawAt(node, flaw));

	for (const [i, label] of labels.entries()) {
		const { node, string, shrink } = label;
		if (shrink < leastShare) note(node, `"${string}" shrinks to ${Math.round(shrink * 100)} %`);
		const size = sizeOnPhone(label);
		if (size < leastSize) note(node, `"${string}" is ${size.toFixed(1)} pixels high on a phone`);
		if (label.wrap && label.heightFor(node.width) > node.height + LEEWAY)
			note(node, `"${string}" is higher than its room`);
		if (isOffStage(node, inkOf(label))) note(node, `"${string}" is off the stage`);
		for (const other of labels.slice(0, i))
			if (!isInWorld(node) && layerOf(node) === layerOf(other.node) && overlap(inkOf(label), inkOf(other)))
				note(node, `"${string}" lies over "${other.string}"`);
	}
	return flaws;
}

/** Returns the layout errors that a player would notice. */
export function layoutFlaws(root: Node) {
	const flaws = crowdedTexts(root);
	for (const node of [...root.walk()].filter(isSeen)) {
		if (overfullLine(node)) flaws.push(flawAt(node, "its children are longer than their room"));
		if (node.getComponent(Button) && isOffStage(node, rectangleOf(node)))
			flaws.push(flawAt(node, "the button is off the stage"));
	}
	return flaws;
}

const scripts = Object.values(
	import.meta.glob<string>("/assets/Script/ui/**/*.ts", { query: "?raw", import: "default", eager: true }),
);

/** Whether the script's class has the function, or inherits it. */
function defines(script: string, name: string, heirs: string[] = []): boolean {
	const bases = [...script.matchAll(/ extends (\w+) /g)].map(([, base]) => `export class ${base} `);
	const inherited = scripts.filter(
		(other) => ![script, ...heirs].includes(other) && bases.some((base) => other.includes(base)),
	);
	return script.includes(`\n\t${name}(`) || inherited.some((base) => defines(base, name, [script, ...heirs]));
}

/** Whether the panel that shows this prefab has the function. */
function panelAnswers(root: Node, name: string) {
	const panels = scripts.filter((text) =>
		text.includes(`/${Prefab.sourceOf(root)?.where?.match(/(\w+)\.prefab/)?.[1]}"`),
	);
	return panels.some((text) => defines(text, name));
}

/** Returns an error for each picture, skeleton and function that the prefab names, but that doesn't exist. */
export function brokenReferences(root: Node) {
	// If other prefabs include this one, the functions that it names belong to their screens, and are checked there.
	const isPiece = Object.values(kit.sources).some((text) => text.includes(`"use": "${root.name}"`));
	return [...root.walk()].flatMap((node) => {
		const { plan, picture } = Prefab.sourceOf(node) ?? {};
		const click = plan?.click?.split(" ")[0];
		const missing = [
			picture && !Assets.has(picture, "picture") && `no picture "${picture}"`,
			plan?.spine && !Assets.has(plan.spine, "skeleton") && `no skeleton "${plan.spine}"`,
			click && !isPiece && !findHandler(node, click) && !panelAnswers(root, click) && `no function "${click}"`,
		];
		return missing.filter(Boolean).map((problem) => `${placeOf(node)}: ${problem}`);
	});
}

/** Returns an error for each line with a text that `npm run strings` wouldn't find for translation. */
export function textFlaws(text: string, file: string) {
	return text.split("\n").flatMap((line, i) => {
		const rest = line.replace(/"_string": ("(?:[^"\\]|\\[^"])*"|\[[^\]]*\])/g, "");
		if (rest.includes('"_string"')) return `${file}:${i + 1}: write a text as "_string": "text", with no quote inside`;
		return /\p{Script=Han}/u.test(rest) ? `${file}:${i + 1}: a text stands under another key than "_string"` : [];
	});
}
