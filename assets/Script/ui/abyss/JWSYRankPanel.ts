import { Label, type Node } from "#engine";
import { Msg } from "../../net/Msg";
import type { BillboardItemNet } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { NumberText } from "../../utils/NumberText";
import { RankRowCom } from "../comPrefab/RankRowCom";
import { ListPanel } from "../component/ListPanel";
import { RankManage } from "../rank/RankManage";
import { BoardKind } from "../rank/RankRules";

function drawRank(row: Node, { rank, roleBase: player, value1 }: BillboardItemNet, index: number) {
	const isOwn = player.uuid === Hero.uuid;
	row.getOrAddComponent(RankRowCom).show({ rank, name: player.name, player, value: Number(value1), isOwn });
	row.get("power", Label).string = NumberText.numberFix(player.zhandouli);
	row.get("mine").active = index < 0;
}

export class JWSYRankPanel extends ListPanel<BillboardItemNet> {
	override preUrl = "Prefab/MaoxianPanel/JWSYRankPre";
	override changed = RankManage.changed;
	draw = drawRank;
	override ask = () => Msg.CG_BILLBOARD_QUERY(BoardKind.abyss);
	rows = () => RankManage.boards.get(BoardKind.abyss)?.rows;
	override ownRow = () => RankManage.boards.get(BoardKind.abyss)?.own;
}
