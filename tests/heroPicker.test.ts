import { expect, test, vi } from "vitest";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { HeroSimple } from "../assets/Script/net/NetData";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { HeroDecomposeCom } from "../assets/Script/ui/HeroPalace/HeroDecomposeCom";
import { type PickMode, pickModes } from "../assets/Script/ui/HeroPalace/PickRules";
import { startGame } from "./game";
import { locate } from "./scenes/locate";
import { walk } from "./scenes/steps";

async function picking(mode: PickMode, ...commands: string[]) {
	const game = await startGame();
	await game.command(...commands);
	const onChosen = vi.fn<(heroes: HeroSimple[]) => void>();
	PanelManager.openHeroSelectPanel(mode, onChosen);
	await game.run();
	const listed = () => PanelManager.peek("HeroPalaceSelectMaterialsPanel")?.com.heroes.shown ?? [];
	return { game, onChosen, listed };
}

test("regression lists heroes with ten stars or more, and a second choice replaces the first", async () => {
	const heroes = ["hero 105004 1 9", "hero 105004 1 10", "hero 105004 1 13", "hero 900009 1 12"];
	const { game, onChosen, listed } = await picking(pickModes.regression(), ...heroes);
	expect(listed().map(({ star }) => star)).toEqual([13, 10]);
	await walk(game, ["list/#0", "list/#1", "selectBtn"]);
	expect(onChosen.mock.calls).toMatchObject([[[{ star: 10 }]]]);
});

test("a replacement needs the given number of copies of one hero from the related camps", async () => {
	const terms = { ids: [105004, 105005, 205004, 405003], star: 5, count: 2 };
	const mode = pickModes.replacement(HeroSimple.of({ id: 105004, camp: 1 }), terms);
	const { game, onChosen, listed } = await picking(mode, ...terms.ids.map((id) => `hero ${id} 1 5 3`));
	expect(listed().map(({ id }) => id)).toEqual([105005, 105005, 105005, 205004, 205004, 205004]);
	await walk(game, ["list/#0", "list/#3", { until: "选择英雄不同" }, "list/#1", "list/#2", { until: "选择数量已满" }]);
	await walk(game, ["addHeroBtn", { until: "ToobtainWayPanel/血裔五星碎片" }, { tap: [20, 360] }, "fahuiBtn"]);
	expect(onChosen).not.toHaveBeenCalled();
});

test("a hero in a formation must leave it before it can be chosen, except for resonance", async () => {
	const { game, onChosen, listed } = await picking(pickModes.resonance([]), "heroes");
	const fighter = () => listed().findIndex((hero) => HeroListControl.getIsBattle(hero));
	await walk(game, [`list/#${fighter()}`, { until: "1/1" }, "fahuiBtn"]);

	PanelManager.openHeroSelectPanel(pickModes.bond(undefined, []), onChosen);
	await game.run();
	const place = fighter();
	const { uuid } = listed()[place];
	await walk(game, [`list/#${place}`, { until: "0/1" }, "是", `list/#${place}`, "selectBtn"]);
	expect(onChosen.mock.calls).toMatchObject([[[{ uuid }]]]);
	expect(HeroListControl.getIsBattle(HeroListControl.getHeroByUUid(uuid))).toBe(false);
});

test("heroes in a bond are marked in the list for decomposition, and counted in the confirmation", async () => {
	const game = await startGame({ server: { unlockAll: true } });
	await game.command("level 60", "hero 203001 1 3", "hero 302001 1 2");
	const [bound, plain] = [203001, 302001].map((id) => HeroListControl.dataArr.findLast((hero) => hero.id === id));
	Msg.CG_JIBAN_UPDATE(1, bound?.uuid ?? "");
	await walk(game, [{ open: 1202 }, 1000]);
	const { shown } = game.get("HeroPalacePanel").getComponentsInChildren(HeroDecomposeCom)[0].heroes;
	expect(locate("HeroPalacePanel/imgJiBan")).toHaveLength(1);
	for (const hero of [bound, plain]) await walk(game, [`list/#${shown.findIndex(({ uuid }) => uuid === hero?.uuid)}`]);
	await walk(game, ["btnDecompose", { until: "~其中有1名" }]);
	expect(game.requests("CG_FENJIE").every(([step]) => step === 0)).toBe(true);
});

test("all heroes that one tap selects can be decomposed at once", async () => {
	const game = await startGame({ server: { unlockAll: true } });
	await game.command("hero 302001 1 2 21");
	const before = HeroListControl.dataArr.length;
	await walk(game, [{ open: 1202 }, 1000, "btnPlain", { until: "已选择 20/20" }, "btnDecompose", 1000]);
	expect(HeroListControl.dataArr).toHaveLength(before - 20);
});
