import { System } from "../../configs/SystemDefine";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { TipsPanel } from "../component/TipsPanel";
import { UserInfoChangeDecorationPanelCom } from "./UserInfoChangeDecorationPanelCom";
import { Decoration, UserInfoControl } from "./UserInfoControl";

const kinds = Object.values(Decoration);
/** The tabs that can have a red dot. The dot disappears once the tab's list has been loaded. */
const earned: number[] = [Decoration.frame, Decoration.title];

export class UserInfoChangeDecorationPanel extends TipsPanel {
	override preUrl = "Prefab/UserInfo/UserInfoChangeDecorationPre";
	override view = UserInfoChangeDecorationPanelCom;
	/** 0 for heads, 1 for frames, 2 for figures, 3 for titles. */
	selectIndex = 0;

	override onShow() {
		super.onShow();
		UserInfoControl.set({ looks: {} });
		const mayHoldNews = (kind: number) => earned.includes(kind) && !UserInfoControl.looks[kind];
		this.com.tabs.open(this, {
			tabs: () =>
				kinds.map((id) => ({
					id,
					dot: RoleSystemDefiine.isRed(System.looks) && mayHoldNews(id),
					request: () => Msg.CG_ROLE_HEAD_QUERY(id),
				})),
			changed: [UserInfoControl.changed, Hero.changed],
			first: kinds[this.selectIndex],
			onChosen: ({ id }) => {
				this.selectIndex = kinds.indexOf(id);
				this.com.turn();
			},
			draw: ({ id }) => this.com.show(id, UserInfoControl.looks[id]),
		});
	}
}
