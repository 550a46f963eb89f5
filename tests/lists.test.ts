// Tests the shared lists, rows of cells, and tabs.
import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { Assets, assign, FrameBudget, Input, Label, Mask, type Node, type NodeSpec, Owner, Stage } from "#engine";
import { headless } from "#engine/headless";
import { List } from "../assets/Script/comCom/List";
import { neededAssets } from "../assets/Script/configs/commonAssets";
import { Changed } from "../assets/Script/core/Changed";
import { buildLaunchScene } from "../assets/Script/launchScene";
import { RoleSystemDefiine } from "../assets/Script/manager/RoleSystemDefiine";
import { RoleSystemNet } from "../assets/Script/net/NetData";
import { HeroRowCom } from "../assets/Script/ui/comPrefab/HeroRowCom";
import { ItemRowCom } from "../assets/Script/ui/comPrefab/ItemRowCom";
import { type Rank, RankRowCom } from "../assets/Script/ui/comPrefab/RankRowCom";
import { type Tab, TabStripCom } from "../assets/Script/ui/comPrefab/TabStripCom";
import { ListPanel } from "../assets/Script/ui/component/ListPanel";
import { kit } from "../assets/Script/ui/kit/kit";
import { CenterBroadcast } from "../assets/Script/ui/Tips/CenterBroadcast";
import { sampleHero, sampleRewards } from "../preview/samples";
import { openStage, showPrefab } from "./stage";

beforeAll(async () => {
	openStage();
	await Promise.all(neededAssets().map(([path, kind]) => Assets.load(path, kind)));
});
afterEach(() => {
	Stage.scene.destroyAllChildren();
	vi.restoreAllMocks();
	FrameBudget.enabled = false;
});

function written(name: string, spec: NodeSpec) {
	const path = `Prefab/${name}`;
	Assets.release(path);
	kit.sources[path] = JSON.stringify(spec);
	return path;
}
const show = (spec: NodeSpec) => showPrefab(written("Trial", spec));
const range = (from: number, to: number) => Array.from({ length: to - from }, (_, i) => from + i);
const textsOf = (root: Node) =>
	root.getComponentsInChildren(Label).flatMap(({ node, string }) => (node.activeInHierarchy && string) || []);

async function showLines(keys: NodeSpec) {
	const row = { column: 0, nodes: [{ _string: "", name: "text", wrap: true }] };
	const root = await show({ use: "List", width: 400, height: 300, varied: true, nodes: [row], ...keys });
	const list = root.getOrAddComponent(List);
	const drawn: number[] = [];
	let lines: number[] = [];
	const set = (next: number[]) => {
		lines = next;
		list.setRows(lines, (row, line) => {
			drawn.push(line);
			row.get("text", Label).string = `${line}${"\n-".repeat(line % 3)}`;
		});
		headless.step();
	};
	const footOf = (line: number) => {
		const row = list.rowAt(lines.indexOf(line));
		return row && row.toWorld().y - row.height / 2;
	};
	return { list, drawn, set, footOf };
}

test("on a slow device, new rows are drawn over several frames, with the latest items", async () => {
	const { list, drawn, set } = await showLines({ varied: false, height: 600 });
	let time = 0;
	vi.spyOn(performance, "now").mockImplementation(() => (time += 6));
	FrameBudget.enabled = true;
	set(range(0, 9));
	expect(drawn.length).toBeLessThan(9);
	set(range(10, 19));
	headless.step(100);
	expect(textsOf(list.content).map((text) => Number.parseInt(text, 10))).toEqual(range(10, 19));
});

test.each([
	["as long as its rows", 2, 38, false],
	["no longer than its limit, and then cuts off the other rows", 4, 61, true],
])("a list with a limit of lines is %s", async (_, count, height, isCut) => {
	const row = { height: 15, nodes: [{ _string: "", name: "text" }] };
	const root = await show({ use: "List", width: 400, maxLines: 3, nodes: [row] });
	const list = root.getOrAddComponent(List);
	list.setRows(range(0, count), () => {});
	expect([root.height, list.scrollView.view.getComponent(Mask)?.enabled]).toEqual([height, isCut]);
});

test("rows enter one by one, and end in their places even if they are drawn again meanwhile", async () => {
	const row = { height: 15, nodes: [{ _string: "", name: "text" }] };
	const root = await show({ use: "List", width: 400, maxLines: 3, set: { content: { enter: "rows" } }, nodes: [row] });
	const list = root.getOrAddComponent(List);
	const draw = () => list.setRows(range(0, 3), () => {});
	draw();
	const rows = range(0, 3).map((at) => list.rowAt(at));
	const places = rows.map((row) => row?.y);
	headless.step(60);
	expect(rows.map((row) => (row?.opacity ?? 0) > 1)).toEqual([true, false, false]);
	draw();
	headless.step(1000);
	expect(rows.map((row) => row?.y)).toEqual(places);
});

test("a feed scrolls to its new line and draws only that, unless the player has scrolled back", async () => {
	const { list, drawn, set, footOf } = await showLines({ feed: true });
	const END = 210 + 8;
	set(range(0, 50));
	expect(footOf(49)).toBe(END);
	drawn.length = 0;
	set(range(1, 51));
	expect(list.isAtEnd).toBe(true);
	expect(footOf(49)).toBeLessThan(END + 40);
	headless.step(100);
	set(range(2, 52));
	headless.step(200);
	expect([footOf(51), drawn]).toEqual([END, [50, 51]]);

	list.scrollTo(20);
	const place = footOf(22);
	set(range(5, 55));
	expect([footOf(22), footOf(54)]).toEqual([place ?? "in sight", undefined]);
	set(range(100, 130));
	expect(footOf(129)).toBe(END);
});

test.each([
	["rows come above", range(0, 60)],
	["rows go above", range(15, 60)],
	["the first in sight is sorted to the end", [...range(10, 30), ...range(31, 60), 30]],
])("a list keeps its place when %s", async (_, next) => {
	const { list, set, footOf } = await showLines({});
	set(range(10, 60));
	list.scrollTo(20);
	const place = footOf(33);
	set(next);
	expect(footOf(33)).toBe(place ?? "in sight");
});

test("cells are centred while they fit and scroll when they don't; the sixth hero of a team is the reinforcement", async () => {
	const root = await show({
		width: 400,
		column: 8,
		nodes: [
			{ name: "items", use: "ItemRow", centred: true },
			{ name: "team", use: "HeroRow", size: 50 },
		],
	});
	const [items, team] = [root.get("items", ItemRowCom), root.get("team", HeroRowCom)];
	const seen = (count: number) => {
		items.show(sampleRewards(count));
		headless.step();
		const middles = items.cells.map((cell) => cell.toWorld().x - Stage.width / 2);
		return [middles.slice(0, 2), items.scroll.running, items.node.get("view", Mask).running];
	};
	expect(seen(9)).toEqual([[-158, -64], true, true]);
	expect(seen(2)).toEqual([[-47, 47], false, false]);
	expect(seen(5)).toEqual([[-158, -64], true, true]);

	assign(items, { least: 60 });
	expect(seen(5)).toEqual([[-164, -82], false, false]);
	expect(seen(9)).toEqual([[-170, -100], true, true]);
	expect(items.scroll.maxOffset).toBeCloseTo(9 * 70 - 10 - 400);

	team.show(range(0, 6).map((index) => sampleHero(index)));
	expect(team.cells.map(({ isYuan }) => isYuan)).toEqual([false, false, false, false, false, true]);
});

test("a list window is blank until its answer, then shows the rows or that there are none, and the player's own row", async () => {
	const changed = new Changed();
	let ranks: Rank[] | undefined;
	class Ranking extends ListPanel<Rank> {
		override preUrl = written("Ranking", { _string: "榜", use: "ListWindow", cell: "RankRowPre" });
		protected override changed = changed;
		protected draw = RankRowCom;
		protected rows = () => ranks;
		protected override ownRow = () => ranks && { rank: 0, name: "me", value: 5 };
	}
	buildLaunchScene();
	const panel = new Ranking();
	const seen = async (next?: Rank[]) => {
		ranks = next;
		changed.emit();
		await headless.run();
		return textsOf(panel.ui);
	};
	panel.open();
	expect(await seen()).toEqual(["榜"]);
	expect(await seen([])).toEqual(["榜", "暂无记录", "未上榜", "me", "5"]);
	const filled = await seen([3, 4].map((rank) => ({ rank, name: `p${rank}`, value: "x" })));
	expect(filled).toEqual(["榜", "p3", "x", "4", "p4", "x", "未上榜", "me", "5"]);
	panel.dismiss();
});

async function showTabs(tabs: () => Tab[], first?: string) {
	const root = await show({
		column: 8,
		nodes: [
			{ name: "tabs", use: "TabStrip" },
			{ use: "TabPages", grow: 1 },
		],
	});
	const strip = root.get("tabs", TabStripCom);
	const owner = new Owner();
	const changed = new Changed();
	strip.open(owner, { tabs, first, changed: [changed] });
	const tap = (id: string) => Input.tap(strip.buttonOf(id) as Node);
	const seen = async () => {
		changed.emit();
		await headless.run(400);
		const marked = strip.strip.children.filter((button) => button.active && button.get("checkmark").active);
		return [...marked.flatMap(textsOf), ...textsOf(root.get("pages"))];
	};
	await seen();
	return { tap, seen, strip, owner, pages: root.get("pages") };
}
const tab = (id: string) => ({ id, label: id, page: written(id, { _string: `page ${id}` }) });

test("a tab's page loads once, doesn't cover a page that was chosen later, and is loaded again after a failure", async () => {
	const tabs = [tab("a"), tab("b"), tab("c")];
	const { tap, seen, pages } = await showTabs(() => tabs);
	const toast = vi.spyOn(CenterBroadcast, "show").mockReturnValue();
	vi.spyOn(console, "warn").mockReturnValue();
	tap("b");
	tap("a");
	expect(await seen()).toEqual(["a", "page a"]);
	tap("b");
	expect([await seen(), pages.children.length]).toEqual([["b", "page b"], 3]);

	vi.spyOn(Assets, "load").mockRejectedValueOnce(new Error("lost"));
	tap("c");
	expect([await seen(), toast.mock.calls.length]).toEqual([["c", "加载中…"], 1]);
	tap("c");
	expect(await seen()).toEqual(["c", "page c"]);
});

test("a system locks its tab until it opens; a hidden tab can't be chosen", async () => {
	const toast = vi.spyOn(CenterBroadcast, "show").mockReturnValue();
	const setOpen = (isOpen: number) =>
		RoleSystemDefiine.GC_ROLESYSTEM_QUERY([RoleSystemNet.of({ id: 702, lv: 30, isOpen })]);
	const tabs: Tab[] = [tab("a"), { ...tab("b"), system: 702 }, { ...tab("c"), hidden: true }];
	setOpen(0);
	const { tap, seen, strip } = await showTabs(() => tabs, "b");
	tap("b");
	expect([await seen(), toast.mock.calls]).toEqual([["a", "page a"], [["30级解锁"]]]);
	setOpen(1);
	tap("b");
	strip.choose("c");
	expect(await seen()).toEqual(["b", "page b"]);
});

test("a locked tab explains why, a page waits for its answer, and if the open tab disappears, another one opens", async () => {
	const [ask, toast] = [vi.fn(), vi.spyOn(CenterBroadcast, "show").mockReturnValue()];
	const tabs: Tab[] = [{ ...tab("a"), locked: "later" }, tab("b"), { ...tab("c"), request: ask, ready: false }];
	const { tap, seen, owner } = await showTabs(() => tabs, "c");
	tap("a");
	expect([await seen(), toast.mock.calls]).toEqual([["c", "加载中…"], [["later"]]]);
	tabs[2].ready = true;
	expect(await seen()).toEqual(["c", "page c"]);
	tap("c");
	expect([await seen(), ask.mock.calls.length]).toEqual([["c", "page c"], 1]);
	tabs.pop();
	expect(await seen()).toEqual(["b", "page b"]);
	owner.end();
	expect(await seen()).toEqual(["b"]);
});
