// The parts whose components fill them from rows. Those are named, not imported: they know stores and cells.
import { attach, Keys, type NodeSpec, part, ScrollView } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { square } from "./marks";
import { viewOf } from "./scrolling";

const { text, flag, number } = Keys;

/** Stars and dots stand this far out of a cell, and camp signs to its side. */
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
	/** Tabs come from rows; those written as its children are used first. `pages` names the node that takes the pages. */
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

	/** The window of a `ListPanel`. Its children stand above the list: column heads, tabs, a countdown. */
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

	/** `size` is a cell's. More cells than fit scroll, but first they shrink as far as `least`. */
	ItemRow: cellRow("ItemRowCom"),
	HeroRow: cellRow("HeroRowCom"),

	/** `medal` names its picture. */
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
