import { Label, type Node, Sprite } from "#engine";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import type { ItemData } from "../../net/NetData";
import { ListPanel } from "../component/ListPanel";
import { showPicture } from "../grid/Cell";
import { HeroConstant } from "../HeroPanel/HeroConstant";

/**
 * Lists the heroes that a fate draw can give for the tapped camp. The server sends them as items, whose `rare` is the
 * hero's grade plus 1.
 */
export class DrawRewardPreviewPanel extends ListPanel<ItemData> {
	override preUrl = "Prefab/DrawCard/DrawRewardPreviewPre";
	heroes: ItemData[] = [];
	rows = () => this.heroes;

	draw = (cell: Node, { id, name, rare }: ItemData) => {
		cell.get("figure", Sprite).path = `spineLihuiR18/${id}`;
		cell.get("heroName", Label).string = LangManager.getLang(name);
		showPicture(cell.get("rarity", Sprite), Global.isTishen ? "" : HeroConstant.heroBigTagArr[rare - 1]);
	};
}
