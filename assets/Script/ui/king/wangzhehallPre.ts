import { CombatType } from "../../configs/CombatType";
import { HelpManeger } from "../../manager/HelpManeger";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { Panel } from "../component/Panel";
import { type Fixture, ScreenStack } from "../component/ScreenStack";
import { showBullets } from "../danmu/bullet";
import { ShopType } from "../shop/RefreshDefine";
import { toast } from "../Tips/toast";
import { KingData } from "./KingData";
import { mayLineUp } from "./KingRules";
import { wangzhehallCom } from "./wangzhehallCom";

const Tab = { podium: 0, myMatch: 1, bets: 2, bracket: 3 };
const DIMMED = 125;

/** Whether the player can change his formation now. Undefined until the tab's data has arrived. */
function gateOf(tab: number) {
	const record = tab === Tab.podium ? KingData.data : KingData.mygame_data?.state;
	return record && mayLineUp(record.state, record.jieDuan);
}

/** The main screen of the king tournament. */
export class wangzhehallPre extends Panel {
	override preUrl = "Prefab/JingjiPrefab/wangzhe/wangzhePre";
	override view = wangzhehallCom;
	override hides: Fixture[] = ["head", "money", "bar"];
	override musicScreen = "jjc" as const;

	override onShow() {
		super.onShow();
		const { com } = this;
		let isOpening = true;
		com.btn_fubenType.open(this, {
			tabs: () => [
				{ id: Tab.podium, page: com.rank_node },
				{ id: Tab.myMatch, page: com.game_node.node, ready: !!KingData.mygame_data },
				{ id: Tab.bets, page: com.jingcai_node.node, ready: !!KingData.jingcai_data },
				{ id: Tab.bracket, page: com.bracket.node },
			],
			changed: [KingData.changed],
			first: KingData.enter_item_index,
			onChosen: ({ id }) => this.#turnTo(id, isOpening),
			draw: ({ id }, page) => this.#draw(id, page?.find("btn_buzhen")),
		});
		isOpening = false;
		this.watch(ScreenStack.changed, () => this.#followSwitch());
	}

	override onLeave() {
		showBullets(false);
	}

	back() {
		this.close();
		KingData.enter_item_index = Tab.podium;
	}

	lineUp() {
		const isOpen = gateOf(KingData.enter_item_index);
		if (isOpen) PanelManager.openBuzhen(this, CombatType.king, "");
		else if (isOpen === false) toast("活动中只有准备阶段才能布阵");
	}

	openWindow(_touch: unknown, name: Parameters<typeof PanelManager.show>[0]) {
		PanelManager.show(name);
	}

	openShop() {
		PanelManager.openShop(ShopType.arena, this);
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_20, this.com.btn_help.toWorld());
	}

	switchBullets() {
		KingData.danmu_flag = !KingData.danmu_flag;
		this.#followSwitch();
	}

	/**
	 * Requests the data of the chosen tab. While the screen opens, the podium and the bracket aren't requested, because
	 * their data has been loaded already.
	 */
	#turnTo(tab: number, isOpening: boolean) {
		KingData.set({ enter_item_index: tab, mygame_data: undefined, jingcai_data: undefined });
		if (tab === Tab.myMatch) Msg.CG_JJCGODWAR_MYMATCH();
		if (tab === Tab.bets) Msg.CG_JJCGODWAR_JINGCAI();
		if (isOpening) return;
		MySoundManager.playUISound("page");
		if (tab === Tab.podium) Msg.CG_JJCGODWAR_QUERY();
		if (tab === Tab.bracket) this.com.bracket.begin();
	}

	#draw(tab: number, gate?: { opacity: number } | null) {
		const { com } = this;
		const { mygame_data, jingcai_data } = KingData;
		if (gate) gate.opacity = gateOf(tab) ? 255 : DIMMED;
		if (tab === Tab.podium) com.wangzhe_hall();
		if (tab === Tab.myMatch && mygame_data) com.game_node.show(mygame_data, "mine");
		if (tab === Tab.bets && jingcai_data) {
			com.jingcai_node.show(jingcai_data, "featured");
			com.bets.show(jingcai_data);
		}
		if (tab === Tab.bracket) com.bracket.draw();
	}

	#followSwitch() {
		const { danmu_flag } = KingData;
		this.com.btn_switch.path = `image/com/Jingji/wzzb_switch_dan${danmu_flag ? "on" : "off"}`;
		showBullets(danmu_flag && !ScreenStack.isCovered(this));
	}
}
