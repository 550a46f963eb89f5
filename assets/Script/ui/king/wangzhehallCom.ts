import { Node, Sprite, View } from "#engine";
import { Msg } from "../../net/Msg";
import type { GodWarTopThree } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { LikeCom } from "../arena/LikeCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { toast } from "../Tips/toast";
import { KingBetsCom } from "./KingBetsCom";
import { KingBracketTabCom } from "./KingBracketTabCom";
import { KingData } from "./KingData";
import { KingMatchCom } from "./KingMatchCom";
import { KingSeatCom } from "./KingSeatCom";

function like({ uuid, isMoBai }: GodWarTopThree) {
	if (uuid === Hero.uuid) toast("不能对自己膜拜");
	else if (!uuid) toast("没有对象膜拜");
	else if (!isMoBai) toast("今日已膜拜");
	else Msg.CG_JJCGODWAR_MOBAI(uuid);
}

export class wangzhehallCom extends View({
	btn_fubenType: TabStripCom,
	btn_help: Node,
	btn_switch: Sprite,
	rank_node: Node,
	game_node: KingMatchCom,
	jingcai_node: KingMatchCom,
	node_1: KingSeatCom,
	node_2: KingSeatCom,
	node_3: KingSeatCom,
}) {
	get bracket() {
		return this.node.get("32_node", KingBracketTabCom);
	}

	get bets() {
		return this.jingcai_node.vs_node.get("jingcai_node", KingBetsCom);
	}

	wangzhe_hall() {
		for (const [at, seat] of [this.node_1, this.node_2, this.node_3].entries()) {
			const king = KingData.data?.topThree[at];
			seat.show(king?.name, king?.kingBody);
			if (!king) continue;
			const isOwn = king.uuid === Hero.uuid;
			seat.node.get("wzzb_icon_zan1", LikeCom).show({
				count: king.beiMoBai,
				mayLike: king.isMoBai === 1 && !isOwn && king.uuid !== "",
				onTap: () => like(king),
			});
		}
	}
}
