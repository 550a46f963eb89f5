import { attach, Keys, type NodeSpec, PageView, part, ScrollView } from "#engine";
import { List } from "../../comCom/List";
import { enterKeys } from "./entrances";
import { square } from "./marks";

const { text, flag, number } = Keys;
const topLeft = { anchorX: 0, anchorY: 1 };

export function viewOf(horizontal: boolean | undefined, content: NodeSpec): NodeSpec {
	const edges = { left: 0, top: 0, ...(horizontal ? { bottom: 0 } : { right: 0 }) };
	return {
		name: "view",
		clip: true,
		...topLeft,
		nodes: [{ inside: true, ownDrawList: true, ...topLeft, ...edges, ...content }],
	};
}

const scrollbar = { name: "scrollbar", skin: "scrollbar", opacity: 0 };
const barOf = (horizontal?: boolean, edge = 0) =>
	horizontal ? { ...scrollbar, skin: "", bottom: edge, ...square(5) } : { ...scrollbar, right: edge + 1, ...square(5) };

export const scrolling = {
	/** `content` is the name of the node that contains its children. */
	Scroll: part({ horizontal: flag, content: text }, ({ horizontal, content = "content" }) => ({
		com: attach(ScrollView, { horizontal, content }),
		nodes: [viewOf(horizontal, { name: content, pad: 8, [horizontal ? "row" : "column"]: 8 }), barOf(horizontal)],
	})),

	/**
	 * `cell` is the prefab for the rows. Without it, they are copies of the list's first child. `_string` is the text
	 * of the empty list. `enter` applies to the node that contains the rows.
	 */
	List: part(
		{
			_string: text,
			cell: text,
			render: text,
			columns: number,
			gap: number,
			pad: number,
			maxLines: number,
			cellScale: number,
			varied: flag,
			feed: flag,
			horizontal: flag,
			...enterKeys,
		},
		({ _string, cell, horizontal, enter, enterDelay, ...settings }) => {
			const edge = settings.maxLines ? -(settings.pad ?? 8) : 0;
			return {
				com: [attach(ScrollView, { horizontal }), attach(List, { scrollView: ".", tmpPrefab: cell, ...settings })],
				nodes: [
					{
						...viewOf(horizontal, { name: "content", enter, enterDelay }),
						left: edge,
						right: edge,
						top: edge,
						bottom: edge,
					},
					barOf(horizontal, edge),
					_string !== undefined && { _string, name: "empty", use: "Empty", active: false },
				],
			};
		},
	),

	/** Its children are the pages. `turn` is the name of a function that is called with the page's index. */
	Pages: part({ turn: text, dots: flag }, ({ turn, dots = true }) => ({
		com: attach(PageView, { turn }),
		nodes: [
			viewOf(true, { name: "content", row: 0 }),
			barOf(true),
			dots && { name: "indicator", bottom: 10, hug: true, row: 8, nodes: [{ skin: "disc", ...square(10) }] },
		],
	})),
};
