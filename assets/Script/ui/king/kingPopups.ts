// Pop-ups that the server triggers at the beginning and at the end of a tournament.
import { Label, Node, View } from "#engine";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import type { ItemData, RoleBase } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { placePortrait } from "../../role/placeFigure";
import { TimeText } from "../../utils/TimeText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { KingSeatCom } from "./KingSeatCom";

export class AlertwangzhePanel extends TipsPanel {
	override preUrl = "Prefab/JingjiPrefab/wangzhe/AlertwangzhePre";
	override view = View({ items: ItemRowCom });
	override musicwindows = "jjc" as const;
	prize: ItemData[] = [];

	override onShow() {
		super.onShow();
		this.com.items.show(this.prize);
	}

	enter() {
		this.close();
		PanelManager.open(PanelId.king);
	}
}

export class wangzheFinishPanel extends TipsPanel {
	override preUrl = "Prefab/JingjiPrefab/wangzhe/wangzheFinishPre";
	override view = View({ first: KingSeatCom, second: KingSeatCom, third: KingSeatCom, time_label: Label });
	override musicwindows = "get" as const;
	override maskopacity = 225;
	kings: RoleBase[] = [];
	time = 0;
	/** Whether to open `WelfareDayPanel` after this pop-up. */
	huodongri_data = false;

	override onShow() {
		super.onShow();
		const { first, second, third, time_label } = this.com;
		for (const [at, seat] of [first, second, third].entries()) seat.show(this.kings[at]?.name, this.kings[at]?.body);
		time_label.string = TimeText.toDateTime(this.time);
	}

	override onClose() {
		if (this.huodongri_data) PanelManager.openWelfareDayPanel();
		this.huodongri_data = false;
	}
}

export class wangzhemyscorePanel extends TipsPanel {
	override preUrl = "Prefab/JingjiPrefab/wangzhe/wangzhemyscorePre";
	override view = View({ player: Node, rank_label: Label, fight_label: Label, win_label: Label });
	override musicwindows = "get" as const;
	finish_data = { myRank: 0, totalFight: 0, winCnt: 0 };

	override onShow() {
		super.onShow();
		const { com, finish_data } = this;
		placePortrait(com.player, Hero.roleBase.body);
		com.rank_label.string = finish_data.myRank;
		com.fight_label.string = LangManager.getLangArg("比赛场数:{1}", [finish_data.totalFight]);
		com.win_label.string = LangManager.getLangArg("胜场:{1}", [finish_data.winCnt]);
	}

	override onLeave() {
		placePortrait(this.com.player, 0);
	}
}
