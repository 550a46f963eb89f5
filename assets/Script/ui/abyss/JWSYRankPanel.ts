import { Label, type Node } from "#engine";
import { Msg } from "../../net/Msg";
import type { BillboardItemNet } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { NumberText } from "../../utils/NumberText";
import { RankRowCom } from "../comPrefab/RankRowCom";
import { ListPanel } from "../component/ListPanel";
import { amountOf } from "../rank/boardLooks";
import { RankManage } from "../rank/RankManage";
import { BoardKind } from "../rank/RankRules";

function drawRank(row: Node, place: BillboardItemNet, index: number) {
	const { rank, roleBase: player } = place;
	const isOwn = player.uuid === Hero.uuid;
	row.getOrAddComponent(RankRowCom).show({ rank, name: player.name, player, value: amountOf(place), isOwn });
	row.get("power", Label).string = NumberText.numberFix(player.zhandouli);
	row.get("mine").active = index < 0;
}

export class JWSYRankPanel extends ListPanel<BillboardItemNet> {
	override preUrl = "Prefab/MaoxianPanel/JWSYRankPre";
	override changed = RankManage.changed;
	draw = drawRank;
	override request = () => Msg.CG_BILLBOARD_QUERY(BoardKind.abyss);
	rows = () => RankManage.boards.get(BoardKind.abyss)?.rows;
	override ownRow = () => RankManage.boards.get(BoardKind.abyss)?.own;
}
