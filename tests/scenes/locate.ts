import { Input, Label, type Node, type Point, plainText, RichText, ScrollView, Stage } from "#engine";
import { List } from "../../assets/Script/comCom/List";
import { Panel } from "../../assets/Script/ui/component/Panel";
import type { Path } from "./Scene";

export function shownBelow(root: Node) {
	const shown: Node[] = [];
	const add = (node: Node) => node.active && shown.push(node) && node.children.forEach(add);
	if (root.activeInHierarchy) add(root);
	return shown;
}

export const middleOf = (node: Node) => node.toWorld(node.middle);

export function textOf(node: Node) {
	const rich = node.getComponent(RichText);
	return rich ? plainText(rich.string) : (node.getComponent(Label)?.string ?? "");
}

const isOnStage = ({ x, y }: Point) => x >= 0 && x <= Stage.width && y >= 0 && y <= Stage.height;

function itemOf(root: Node, index: number) {
	const [list] = shownBelow(root).flatMap((node) => node.getComponent(List) ?? []);
	if (!list) return root.children.filter((child) => child.active)[index];
	if (!list.rowAt(index) && index < (list.numItems ?? 0)) list.scrollTo(index);
	return list.rowAt(index);
}

function matches(root: Node, part: string): Node[] {
	// A panel at the beginning of a path can be found without a search.
	const panels = root === Stage.scene ? Panel.shown.filter((panel) => panel.name === part && panel.active) : [];
	if (panels.length > 0) return panels.reverse();
	if (/^#\d+$/.test(part)) return [itemOf(root, Number(part.slice(1))) ?? []].flat();
	const shown = shownBelow(root).reverse();
	if (part.startsWith("~")) return shown.filter((node) => textOf(node).includes(part.slice(1)));
	const named = shown.filter((node) => node.name === part);
	// Skip the texts here: reading all of them takes long, and hardly any looks like a node's name.
	if (named.length > 0 && /^[A-Za-z]\w+$/.test(part)) return named;
	return [...named, ...shown.filter((node) => textOf(node) === part)];
}

/** Returns the visible nodes at a path, the front one first. */
export function locate(path: Path) {
	const found = path.split("/").reduce((roots, part) => roots.flatMap((root) => matches(root, part)), [Stage.scene]);
	// A text may contain a slash, too: "3/5".
	return found.length > 0 || !path.includes("/") ? found : matches(Stage.scene, path);
}

/**
 * Whether the middle of the node is on the stage and in view, and nothing else in front of it takes the touches there.
 */
export function isInReach(node: Node) {
	const place = middleOf(node);
	const target = Input.targetAt(place);
	const scroll = node.parent?.getComponentInParents(ScrollView);
	const inView = scroll?.view.fromStage(place);
	if (scroll && inView && node.isBelow(scroll.content) && !scroll.view.contains(inView.x, inView.y)) return false;
	return isOnStage(place) && (target.isBelow(node) || node.isBelow(target));
}

export function scrollIntoView(node: Node) {
	const scroll = node.parent?.getComponentInParents(ScrollView);
	if (!scroll || !node.isBelow(scroll.content) || !isInReach(scroll.view)) return;
	const { x, y } = scroll.content.fromStage(middleOf(node));
	scroll.scrollToOffset((scroll.horizontal ? x : -y) - scroll.room / 2);
}

/** Returns the texts that lack a value, or still contain a placeholder. */
export const brokenTexts = () =>
	shownBelow(Stage.scene)
		.filter((node) => /undefined|NaN|\[object|\{\d\}/.test(textOf(node)))
		.map((node) => `"${node.name}" reads "${textOf(node)}"`);
