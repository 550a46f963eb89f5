import { assign, Label, Node, Skeleton, Sprite } from "#engine";
import type { Gallery } from "../galleries";

/** Each function adds a picture, a text or a skeleton to a node. */
const kinds: ((node: Node) => unknown)[] = [
	(node) => node.addComponent(Sprite, { path: "image/equipment/101" }),
	(node) =>
		assign(node, { width: 160, height: 56 }).addComponent(Sprite, {
			sizeMode: "stretch",
			path: "image/kit/btn_gold",
		}),
	(node) => node.addComponent(Sprite, { path: "image/equipment/101", fillType: "radial", fillRange: 0.7 }),
	(node) => node.addComponent(Label, { fontSize: 56, color: "#ff9d2e", string: "888" }),
	(node) => node.addComponent(Label, { fontSize: 56, color: "#ff9d2e", counter: true, string: "888" }),
	(node) => assign(node, { y: -60, scale: 0.6 }).addComponent(Skeleton, { path: "spine/figure/105004" }),
];

/** Four rows of the same things. From the top: ordinary, grey, grey after a tap, white after a tap. */
export const looks: Gallery = (stage) => {
	const [, greyAtOnce, greyLater, white] = [270, 90, -90, -270].map((y) => {
		const row = assign(stage.addChild(new Node()), { y });
		for (const [i, make] of kinds.entries()) make(assign(row.addChild(new Node()), { x: (i - 2.5) * 200 }));
		return row;
	});
	greyAtOnce.grey = true;
	stage.on("touchend", () => {
		greyLater.grey = !greyLater.grey;
		white.flash = 1 - white.flash;
	});
};
