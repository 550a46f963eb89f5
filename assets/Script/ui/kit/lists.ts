// Parts for lists, tabs and ranks. Components such as `TabStripCom` needn't be imported here, because `kit.ts` finds
// them by their names.
import { attach, Keys, type NodeSpec, part, ScrollView } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { square } from "./marks";
import { viewOf } from "./scrolling";

const { text, flag, number } = Keys;

/**
 * In pixels: how far the visible area extends beyond the row, vertically and horizontally. Otherwise, marks at the
 * edges of the cells would be cut off.
 */
const [OVERHANG, ASIDE] = [10, 4];

const cellRow = (com: string) =>
	part(
		{ size: number, least: number, gap: number, centred: flag, atEnd: flag },
		({ size = 84, gap = 10, ...rest }) => ({
			height: size,
			com: [attach(ScrollView, { horizontal: true }), { [com]: { scroll: ".", size, gap, ...rest } }],
			nodes: [
				{
					...viewOf(true, { name: "content", row: gap, pad: [ASIDE, 0] }),
					left: -ASIDE,
					right: -ASIDE,
					top: -OVERHANG,
					bottom: -OVERHANG,
				},
				{ name: "scrollbar", skin: "scrollbar", bottom: -OVERHANG, opacity: 0, ...square(5) },
			],
		}),
	);

export const lists = {
	/**
	 * `TabStripCom` fills the tabs: first those in the prefab, then copies of the tab "spare". `pages` is the name of
	 * the node that contains the pages.
	 */
	TabStrip: part({ side: flag, pages: text }, ({ side, pages }) => {
		const each: NodeSpec = { use: "Tab", dot: true, lock: true, side };
		const strip = side ? { use: "Scroll", content: "strip", column: 10 } : { name: "strip", row: 12 };
		return {
			...(side && { width: 212 }),
			com: { TabStripCom: { pages } },
			nodes: [
				{ _string: "", name: "spare", icon: "", active: false, ...each },
				{ ...strip, inside: true, each },
			],
		};
	}),

	TabPages: part({}, () => ({
		name: "pages",
		nodes: [{ _string: LangManager.getLang("加载中…"), name: "waiting", color: "pale", active: false }],
	})),

	/** The window of a `ListPanel`. Its children are placed above the list: column heads, tabs, a countdown. */
	ListWindow: part(
		{ _string: text, icon: text, cell: text, columns: number, varied: flag },
		({ _string = "", icon, ...list }) => ({
			_string,
			use: "Window",
			icon,
			width: 820,
			height: 584,
			column: 8,
			nodes: [
				{ name: "above", inside: true, column: 8 },
				{
					name: "well",
					skin: "well",
					grow: 1,
					nodes: [{ _string: LangManager.getLang("暂无记录"), name: "list", use: "List", ...list }],
				},
				{ name: "pinned", column: 0, pad: [8, 4], active: false },
			],
		}),
	),

	/**
	 * For `ItemRow` and `HeroRow`, `size` is the size of a cell. If there are too many cells, the row scrolls. With
	 * `least`, the cells first shrink, but not below this size.
	 */
	ItemRow: cellRow("ItemRowCom"),
	HeroRow: cellRow("HeroRowCom"),

	/** `medal` is the name of the picture's node. */
	Rank: part({ medal: text }, ({ medal = "medal" }) => ({
		width: 88,
		height: 68,
		com: { RankMarkCom: { medal } },
		nodes: [
			{ name: medal, icon: "image/com/rank/cm_icon_paiming1", ...square(64) },
			{ _string: "", name: "place", style: "head" },
		],
	})),
};
