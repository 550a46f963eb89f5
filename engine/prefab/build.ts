/*
 * Turns one expanded plan into a live node with the components that its keys ask for. `buildNode`
 * copies the plain properties and layout keys, then adds picture, skeleton, text and mask, while
 * `pictureOf` and `lookOf` resolve short names against the kit. `finishNode` is a separate, later
 * step because it looks for a button among components that `buildNode` doesn't add.
 */
import { assign } from "../assign";
import { Mask } from "../draw/Mask";
import { Sprite } from "../draw/Sprite";
import { Node } from "../scene/Node";
import { Skeleton } from "../skeleton/Skeleton";
import { Label } from "../text/Label";
import { RichText } from "../text/RichText";
import type { TextLook } from "../text/styles";
import { Button } from "../widgets/Button";
import type { Plan } from "./expand";
import type { Kit } from "./Kit";
import { lineKeys, origin, PrefabError, placeKeys, propertyKeys } from "./keys";

const boxKeys = Object.keys({ ...lineKeys, ...placeKeys });
const properties = Object.keys(propertyKeys);

/**
 * Leaves out keys without a value, so spreading the result over defaults can't replace one with
 * undefined.
 */
function pick(plan: Plan, keys: string[]) {
	const picked: Record<string, Plan[string]> = {};
	for (const key of keys) if (plan[key] !== undefined) picked[key] = plan[key];
	return picked;
}

/**
 * `icon` wins over `skin`. With the icon folder "ui/icons", the icon "coin" becomes
 * "ui/icons/coin"; a name with a slash already counts as a path.
 */
export function pictureOf({ skin, icon }: Plan, { folders }: Kit) {
	const name = icon ?? skin;
	return !name || name.includes("/") ? name : `${icon === undefined ? folders.skin : folders.icon}/${name}`;
}

function colorOf({ color, [origin]: where }: Plan, kit: Kit) {
	// Only six hex digits count as a literal colour. "#fff" is looked up in the kit like any
	// colour name.
	if (color === undefined || /^#[\da-f]{6}$/i.test(color)) return color;
	if (!Object.hasOwn(kit.colors, color)) throw new PrefabError(where, `no colour "${color}"`);
	return kit.colors[color];
}

export function lookOf(plan: Plan, kit: Kit): Partial<TextLook> {
	const { style = "text", fontSize } = plan;
	if (!Object.hasOwn(kit.styles, style)) throw new PrefabError(plan[origin], `no style "${style}"`);
	const color = colorOf(plan, kit);
	// Later entries win, so the node's own keys replace those of the style. Its own font size also
	// resets the style's line height to 0.
	return {
		...kit.styles[style],
		...pick(plan, ["textAlign"]),
		...(color && { color }),
		...(fontSize && { fontSize, lineHeight: 0 }),
	};
}

/** Makes a single node from its prefab keys. The caller adds the children and the components in `com`. */
export function buildNode(plan: Plan, kit: Kit) {
	const node = assign(new Node(plan.name), pick(plan, properties));
	node.box = pick(plan, boxKeys);
	node.isPrefabRoot = plan.prefabRoot === true;

	const path = pictureOf(plan, kit);
	if (path !== undefined) {
		const sizeMode = plan.fit ?? (plan.icon === undefined ? "stretch" : "contain");
		// If the node also has a text, `color` belongs to the text and the picture stays white.
		node.addComponent(Sprite, {
			sizeMode,
			path,
			color: (plan._string === undefined && colorOf(plan, kit)) || "#ffffff",
		});
	}
	if (plan.spine !== undefined) node.addComponent(Skeleton, { ...pick(plan, ["loop", "animation"]), path: plan.spine });
	if (plan._string !== undefined) {
		const look = lookOf(plan, kit) as TextLook;
		if (plan.rich)
			node.addComponent(RichText, { look, ...pick(plan, ["wrap"]), string: RichText.translate(plan._string) });
		else node.addComponent(Label, { look, ...pick(plan, ["wrap", "counter", "maxWidth"]), string: plan._string });
	}
	if (plan.clip) node.addComponent(Mask, { shape: plan.clip === true ? "rectangle" : plan.clip });
	return node;
}

/**
 * Applies the prefab keys for buttons, such as `click`. Call it after adding the components in `com`, because one of
 * them may be the button.
 */
export function finishNode(node: Node, plan: Plan) {
	if (plan.click !== undefined) node.getOrAddComponent(Button).click = plan.click;
	if (plan.quick) node.getOrAddComponent(Button).quick = true;
	if (plan.careful !== undefined) node.getOrAddComponent(Button).careful = plan.careful;
	// This has to follow the lines above: a button that `click` has just added is then found and
	// disabled, instead of the node turning grey.
	if (plan.enabled !== false) return;
	const button = node.getComponent(Button);
	if (button) button.enabled = false;
	else node.grey = true;
}
