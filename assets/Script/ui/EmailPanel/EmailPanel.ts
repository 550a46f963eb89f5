import { System } from "../../configs/SystemDefine";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import type { Fixture } from "../component/ScreenStack";
import { TipsPanel } from "../component/TipsPanel";
import { DotData } from "../mainpanel/DotData";
import { toast } from "../Tips/toast";
import { EmailCom } from "./EmailCom";
import { Emailcontro, MailKind } from "./Emailcontro";

export class EmailPanel extends TipsPanel {
	override preUrl = "Prefab/EmailPanel/EmailPre";
	override view = EmailCom;
	override isClickanyclose = false;
	override maskopacity = 215;
	override hides: Fixture[] = ["bar", "town"];

	override onShow() {
		super.onShow();
		const { com } = this;
		com.tabs.open(this, {
			tabs: () => [
				{ id: MailKind.SYSTEM, page: com.youjianNode },
				{ id: MailKind.GONGGAO, page: com.gonggaoNode },
			],
			changed: [Emailcontro.changed],
			onChosen: ({ id }) => Emailcontro.CG_MAIL_QUERY(id),
			draw({ id }) {
				com.youjianButtonTip.active = Emailcontro.needsAttention;
				if (id === MailKind.SYSTEM) com.drawMails();
				else com.drawNotice();
			},
		});
	}

	override onLeave() {
		// Keep the red dot if mails have arrived since the list was loaded, because `needsAttention` doesn't count
		// them.
		DotData.setEmailHongDian(Emailcontro.needsAttention || RoleSystemDefiine.isRed(System.mail));
		Emailcontro.forget();
	}

	claim() {
		const { selected } = Emailcontro;
		if (!selected) toast("当前没有选中邮件！！");
		else if (selected.get) toast("领取过了，不能在领取了！！");
		else Msg.CG_MAIL_GET(selected.uuid);
	}

	discard() {
		const { selected } = Emailcontro;
		if (!selected) toast("当前没有选中邮件！！");
		else if (!selected.get) toast("当前邮件还有物品未领取！！");
		else Msg.CG_MAIL_DEL(selected.uuid);
	}

	claimAll() {
		if (Emailcontro.mailList?.length) Msg.CG_MAIL_ALL_GET();
		else toast("暂无可领取邮件");
	}

	discardRead() {
		if (Emailcontro.getAllDeleteMail().length > 0) Msg.CG_MAIL_ALL_DEL(MailKind.SYSTEM);
		else toast("暂无可删除的邮件");
	}
}
