import { Assets, type Node } from "#engine";
import { List } from "../assets/Script/comCom/List";
import { HeroGrid } from "../assets/Script/ui/grid/HeroGrid";
import { sampleHero } from "./samples";

/** Shows a list of a thousand heroes, of whom nearly a third have the animated effect of ten stars. */
export async function showHeroList(stage: Node) {
	await Assets.load("Prefab/comPrefab/HeroGridPre", "prefab");
	const heroes = Array.from({ length: 1000 }, (_, index) => sampleHero(index));
	const screen = (await Assets.load("Prefab/preview/LongListPre", "prefab")).instantiate();
	const list = stage.addChild(screen).get("list", List);
	list.tmpClass = HeroGrid;
	list.render = (cell: HeroGrid, index) => cell.setData(heroes[index]);
	list.numItems = heroes.length;
	return list;
}
