import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { Panel } from "../component/Panel";
import { RankLeaderStandCom } from "./RankLeaderStandCom";
import { RankManage } from "./RankManage";
import { BOARD_NAMES, LISTED_BOARDS, type ListedBoard } from "./RankRules";

/** Shows a banner with the first place of each ranking in `LISTED_BOARDS`. */
export class RankListPanel extends Panel {
	override preUrl = "Prefab/rank/RankListPre";
	override view = View({ cards: Node });
	override hides: Panel["hides"] = ["head", "money", "bar"];

	override onShow() {
		super.onShow();
		Msg.CG_BILLBOARD_MAINLIST();
		this.watch(RankManage.changed, () => {
			for (const [at, kind] of LISTED_BOARDS.entries()) this.#draw(this.com.cards.children[at], kind);
		});
	}

	#draw(card: Node, kind: ListedBoard) {
		const leader = RankManage.leaders?.find(({ boardType }) => boardType === kind);
		const gifts = card.get("btnAim");
		card.get("cloth", Sprite).path = `image/rank/banner${kind}`;
		card.get("boardName", Label).string = LangManager.getLang(BOARD_NAMES[kind]);
		card.get("leader", RankLeaderStandCom).show(kind, leader?.topData);
		gifts.active = !!leader?.hasAim;
		gifts.get("hongdian").active = !!leader?.hasAimRed;
		onClick(card.get("banner"), () => PanelManager.openRank(kind, this));
		onClick(gifts, () => PanelManager.show("RankRewordPanel", { boardType: kind }));
	}
}
