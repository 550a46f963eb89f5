/*
 * Collects the details of a new guild and requests its creation once both texts have passed the
 * filter. Opening the panel resets the level, the switch and the notice, but not the name. The
 * flag is picked in another panel and shared through `GuildManage.bannerID`, which `addFlag` draws
 * and `sendcreatGuild` sends.
 */
import type { EditBox } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { judgeGuildText } from "../../sdk/channelFilter";
import { TipsPanel } from "../component/TipsPanel";
import { toast } from "../Tips/toast";
import { GuildCreatCom } from "./GuildCreatCom";
import { flagPicture } from "./GuildHeadCom";
import { GuildManage } from "./GuildManage";
import { FOUNDING_PRICE } from "./GuildRules";

export class GuildCreatPanel extends TipsPanel {
	override preUrl = "Prefab/Guild/GuildCreatPre";
	override view = GuildCreatCom;

	override onShow() {
		super.onShow();
		this.com.level.needLv = 0;
		this.com.chek2.isChecked = false;
		this.com.input3.string = LangManager.getLang("诚挚期待各路人才");
		this.com.btn1.price = { id: ItemId.diamonds, cnt: FOUNDING_PRICE };
	}

	pickFlag() {
		PanelManager.show("GuildFlagListPanel", { setType: 0 });
	}

	addFlag() {
		this.com.flag.path = flagPicture(GuildManage.bannerID);
		this.com.Flagadd.active = false;
	}

	sendcreatGuild() {
		const { input2, input3, level, chek2 } = this.com;
		if (Hero.zuanshi < FOUNDING_PRICE) return toast("钻石不足");
		if (!input2.string.trim()) return toast("公会名称不能为空");
		// Copied before the checks, because their answers can come after the form has changed.
		const charter = [
			input2.string,
			GuildManage.bannerID,
			input3.string,
			level.needLv,
			Number(chek2.isChecked),
		] as const;
		// Each accepted text lowers this by one, from 2 to 1 to 0, and the one that reaches 0
		// sends the request, whichever answer comes first. A rejected text doesn't lower it, so
		// nothing is sent then.
		let unjudged = 2;
		const judge = (box: EditBox, kind: "name" | "notice", complaint: string) =>
			judgeGuildText(kind, box.string.trim(), (isFit) => {
				if (!isFit) {
					box.string = "";
					toast(complaint);
				} else if (--unjudged === 0) Msg.CG_UNION_CREATE(...charter);
			});
		judge(input2, "name", "公会名称含有敏感字符，请重新输入");
		judge(input3, "notice", "公会公告含有敏感字符，请重新输入");
		this.close();
	}
}
