// The small windows of the guild's details. The founder of a new guild also chooses its flag in one of them.
import { EditBox, Label, optional, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { ItemId } from "../../configs/ItemId";
import { PanelManager } from "../../manager/PanelManager";
import type { ScreenName } from "../../manager/Screens";
import { Msg } from "../../net/Msg";
import type { UnionMember } from "../../net/NetData";
import { TimeText } from "../../utils/TimeText";
import { PriceCom } from "../bag/PriceCom";
import { CONFIRMED, spend } from "../bag/spend";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { TipsPanel } from "../component/TipsPanel";
import { SettingPopup } from "../UserInfo/SettingPopup";
import { flagPicture } from "./GuildHeadCom";
import { GuildManage } from "./GuildManage";
import { GuildruhuiCom } from "./GuildruhuiCom";

/**
 * The ids of the flags, from 1 to 16. They start at 1 like the default `bannerID`.
 */
const FLAGS = Array.from({ length: 16 }, (_, place) => place + 1);

/** A window with one text field. It closes when the server has accepted the text. After a refusal, the text stays. */
abstract class TextPopup extends SettingPopup {
	/**
	 * The windows share this view, but not each prefab has a price or a recipient, so code that
	 * uses them must check for them.
	 */
	override view = View({ input: EditBox, pay: optional(PriceCom), recipient: optional(Label) });

	/**
	 * Trimming makes a text of spaces count as empty, which the `flaw` checks below rely on.
	 */
	get text() {
		return this.com.input.string.trim();
	}

	override onShow() {
		super.onShow();
		this.com.input.string = "";
	}

	protected send(request: (text: string) => void) {
		// The class name doubles as the name of the screen, so a subclass must be called exactly
		// what `ScreenName` lists, and a build that renames classes would break this.
		PanelManager.showOnAnswer(this.constructor.name as ScreenName, () => request(this.text));
	}
}

export class GuildNoticePanel extends TextPopup {
	override preUrl = "Prefab/Guild/GuildNoticePre";
	override flaw = () => !this.text && "公会名称不能为空";
	/**
	 * Nothing is sent until the price is known, so the player can't agree to a cost that he hasn't
	 * seen.
	 */
	override request = () =>
		this.com.pay?.price && spend(this.com.pay.price, () => this.send(Msg.CG_UNION_CHANGE_NAME), CONFIRMED);

	override onShow() {
		super.onShow();
		// The price is asked for at each opening. Until an answer has come, `namePrice` is
		// undefined and the price stays unset; the comparison with undefined lets a price of 0
		// through.
		Msg.CG_UNION_CHANGE_NAME_QUERY();
		this.watch(GuildManage.changed, () => {
			const cnt = GuildManage.namePrice;
			if (this.com.pay && cnt !== undefined) this.com.pay.price = { id: ItemId.diamonds, cnt };
		});
	}
}

export class GuildgonggaoPanel extends TextPopup {
	override preUrl = "Prefab/Guild/GuildgonggaoPre";
	override request = () => this.send(Msg.CG_UNION_CHANGE_MSG);

	override onShow() {
		super.onShow();
		// This must follow `super.onShow()`, which empties the field. In the opposite order, the
		// current notice would be lost.
		this.com.input.string = GuildManage.unionMsg?.notice ?? "";
	}
}

export class GuildEmailPanel extends TextPopup {
	override preUrl = "Prefab/Guild/GuildEmailPre";
	override flaw = () => !this.text && "不能发送空信息";
	override request = () => this.send(Msg.CG_UNION_MAIL);

	override onShow() {
		super.onShow();
		if (this.com.recipient) this.com.recipient.string = GuildManage.unionMsg?.unionIdentity ?? "";
	}
}

export class GuildruhuiPanel extends TipsPanel {
	override preUrl = "Prefab/Guild/GuildruhuiPre";
	override view = GuildruhuiCom;

	override onShow() {
		super.onShow();
		const { level, chek1, chek2, btnclose } = this.com;
		onClick(btnclose, () => this.close());
		level.needLv = GuildManage.needLv;
		// `chek1` means that applicants need approval and `chek2` that they don't. `confirm` reads
		// only `chek1` and sends it as 1 or 0.
		(GuildManage.needAgree ? chek1 : chek2).isChecked = true;
	}

	confirm() {
		Msg.CG_UNION_CHANGE_LIMIT(this.com.level.needLv, Number(this.com.chek1.isChecked));
		this.close();
	}
}

export class GuildPeopleSetPanel extends TipsPanel {
	override preUrl = "Prefab/Guild/GuildPeopleSetPre";
	override view = View({ face: PlayerHeadCom, nick: Label, away: Label });
	/**
	 * Whoever opens the window must pass the member along, as `GuildXiangqingPanel` does. `onShow`
	 * reads it without a check and would fail otherwise.
	 */
	selectData!: UnionMember;

	override onShow() {
		super.onShow();
		const { roleBase, lastLogoutTime } = this.selectData;
		this.com.face.show(roleBase);
		this.com.nick.string = roleBase.name;
		this.com.away.string = TimeText.toDateTwo(lastLogoutTime);
	}

	confirm() {
		// The request names no member, so it applies to whoever is president when the server
		// handles it.
		Msg.CG_UNION_IMPEACH_PRESIDENT();
		this.close();
	}
}

export class GuildFlagListPanel extends TipsPanel {
	override preUrl = "Prefab/Guild/GuildFlagListPre";
	override view = View({ list: List });
	/** 0 chooses the flag of a new guild, 1 changes that of the player's guild. */
	setType = 0;

	override onShow() {
		super.onShow();
		// Both the guild and the store have a `bannerID`: the first is the guild's present flag,
		// the second the choice for a new guild.
		const chosen = (this.setType ? GuildManage.unionMsg : GuildManage)?.bannerID;
		this.com.list.setRows(FLAGS, (cell, id) => {
			cell.get("flag", Sprite).path = flagPicture(id);
			cell.get("checkmark").active = id === chosen;
			onClick(cell, () => this.#pick(id));
		});
	}

	#pick(bannerID: number) {
		this.close();
		if (this.setType) return Msg.CG_UNION_CHANGE_BANNERID(bannerID);
		// For a new guild, the choice is only stored here and nothing is sent. The founding window
		// is told to update its flag if `peek` finds it.
		GuildManage.set({ bannerID });
		PanelManager.peek("GuildCreatPanel")?.addFlag();
	}
}
