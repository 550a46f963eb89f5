import { Label, Node, View } from "#engine";
import { PLAIN_FRAME } from "../../configs/sharedNumbers";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { JjcLadderMobaiNet } from "../../net/NetData";
import { placeFigure } from "../../role/placeFigure";
import { LikeCom } from "../arena/LikeCom";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { RankMarkCom } from "../comPrefab/RankMarkCom";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { ofServer } from "./LadderRules";

const NOBODY = { head: 101001, headFrame: PLAIN_FRAME };

export class tiantiWangzheCom extends View({ rank_node: Node }) {
	/** `kings` is undefined until the server has sent the best players. */
	show(kings?: JjcLadderMobaiNet[]) {
		this.rank_node.active = !!kings;
		const vacant = LangManager.getLang("虚位以待");
		for (const [at, seat] of this.rank_node.children.entries()) {
			const king = kings?.at(at);
			placeFigure(seat.get("stand"), king?.body ?? 0, { scale: 0.9 });
			seat.get("place", RankMarkCom).show(at + 1);
			seat.get("user_header", PlayerHeadCom).show(king ?? NOBODY);
			seat.get("name", Label).string = king?.name ?? vacant;
			seat.get("srv", Label).string = king ? ofServer(king.svrName) : vacant;
			seat.get("like", LikeCom).show({
				count: king?.cnt ?? 0,
				mayLike: king?.isMobai === 0,
				onTap: () => (king ? Msg.CG_JJC_LADDER_MOBAI(at + 1) : CenterBroadcast.show(vacant)),
			});
			if (!king) seat.get("zan_label", Label).string = "";
		}
	}
}
