import { Node, type PointerInput, View } from "#engine";
import { Global } from "../../Global";
import { PanelManager } from "../../manager/PanelManager";
import { Hero } from "../../role/Hero";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { Q5SdkTransfer, requestQ5 } from "../../sdk/sdkTransfer/Q5SdkTransfer";
import { isRecord } from "../../utils/HttpUtils";
import { NodeLooks } from "../../utils/NodeLooks";
import { PlatformManage } from "../qq/PlatformManage";
import { TownData } from "./TownData";

const MALL_LEVEL = 5;
const TIPS = ["qqgameTipPanel", "qqlanzuanTipPanel"] as const;

const isOn = (platform: string) => Global.GAME_PLATFORM === platform;

/** Whether to hide the buttons that lead to purchases: only while the QQ mini-game is under review on iOS. */
export const hidesPurchases = () => Global.isTishen && isOn(ChannelSdk.QQMiniGame) && ChannelSdk.isIos;

/** The buttons and icons of the navigation bar that are only visible on some platforms. */
export class EditionCom extends View({
	qqgame: Node,
	qqvip: Node,
	iconLanzuan: Node,
	iconNLanzuan: Node,
	zsVipbtn: Node,
	q5: Node,
}) {
	override onLoad() {
		this.qqgame.on("touchend", () => PanelManager.show("QQzonePanel"));
		this.qqvip.on("touchend", () => PanelManager.show("QQzone_VipPanel"));
		this.q5.on("touchend", () => Q5SdkTransfer.sendSdkShop());
		this.zsVipbtn.on("touchend", () =>
			PanelManager.show(isOn(ChannelSdk.QQMiniGame) ? "PlatformQQVipKefuPanel" : "PlatformVipKefuPanel"),
		);
		for (const [place, button] of [this.qqgame, this.qqvip].entries()) {
			button.on("mousemove", (event) => showTip(TIPS[place], event));
			button.on("mouseleave", closeTips);
		}
	}

	override onEnable() {
		for (const { changed } of [TownData, Hero]) this.watch(changed, this.#draw);
	}

	async updataQ5Shop() {
		if (!isOn(ChannelSdk.Q5) || Hero.roleBase.lv < MALL_LEVEL) return;
		const query = { roleId: `${Global.GLOBAL_SERVER_ID}-${Global.GLOBAL_ACCOUNT}`, platform: ChannelSdk.native };
		try {
			const answer = await requestQ5("mallEntry", query, isRecord);
			if (answer.result !== 0) return;
			this.q5.active ||= answer.isOpen === true;
			this.q5.get("hd").active = answer.showNotification === true;
		} catch (error) {
			console.warn(`${error}`);
		}
	}

	readonly #draw = () => {
		const isHall = isOn(ChannelSdk.PLATFROM_QQGAME);
		this.qqgame.active = this.qqvip.active = isHall && TownData.isInFront;
		if (!this.qqgame.active) closeTips();
		if (isHall) NodeLooks.setBlueDiamond(this.iconLanzuan, this.iconNLanzuan, Hero.roleBase.blue);
		else this.iconLanzuan.active = this.iconNLanzuan.active = false;
		const hasService = isOn(ChannelSdk.PLATFROM_9377) && PlatformManage.isShowsuperVipBtn;
		this.zsVipbtn.active = hasService || isOn(ChannelSdk.QQMiniGame);
	};
}

/** The tip to show. The pointer may have left the button before the tip's code has loaded. */
let wantedTip: string | undefined;

function showTip(name: (typeof TIPS)[number], { location }: PointerInput) {
	wantedTip = name;
	PanelManager.with(name, (tip) => {
		if (wantedTip !== name) return;
		if (!tip.isOpened) tip.open();
		const { x, y } = Global.broadcastLayer.fromStage(location);
		tip.setPosition(x - 30, y - 40);
	});
}

function closeTips() {
	wantedTip = undefined;
	for (const name of TIPS) PanelManager.peek(name)?.close();
}
