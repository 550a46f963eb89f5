import { Label, Node, RichText, Toggle, View } from "#engine";
import { List } from "../../comCom/List";
import { GameWorld } from "../../GameWorld";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { Panel } from "../component/Panel";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { shilingPanel, useprivacyPanel } from "./agreements";
import { CatalogItem } from "./CatalogItem";
import { ConsentData } from "./ConsentData";
import { dress } from "./editionLook";
import { ServerItem, serverNumber, showStatus } from "./ServerItem";
import { ServerListData, ServerStatus } from "./ServerListData";

function toastFailure(text: string) {
	return (error: unknown) => {
		console.warn(error);
		CenterBroadcast.show(text);
	};
}

export class PFLoginCom extends View({
	txtServer: Label,
	txtSvDesc: Label,
	iconNew: Node,
	iconHot: Node,
	iconweihu: Node,
	cheks: Toggle,
	vesiontxt: Label,
	nodeSv: Node,
	nodeCloseSv: Node,
	listTab: List,
	listServer: List,
	noServers: Node,
	nodeGG: Node,
	nodeCloseGG: Node,
	txtContent: RichText,
}) {
	#selectIdx = 1;

	override onEnable() {
		this.nodeSv.active = this.nodeGG.active = false;
		this.vesiontxt.string = LangManager.getLang("资源版本号:v") + (Global.GLOBAL_VERSION ?? "");
		this.watch(ServerListData.changed, () => this.#draw());
		this.watch(ConsentData.changed, () => (this.cheks.isChecked = ConsentData.isGiven));
		this.listen(this.cheks.node, "toggle", () => ConsentData.choose(this.cheks.isChecked));
		this.listen(this.nodeCloseSv, "touchend", () => (this.nodeSv.active = false));
		this.listen(this.nodeCloseGG, "touchend", () => (this.nodeGG.active = false));
	}

	onStartGame() {
		const refusal = this.#refusal();
		if (refusal) return CenterBroadcast.show(refusal);
		ChannelSdk.reportStartGameBtnClick();
		Panel.getParentPanel(this.node)?.close();
		GameWorld.instance.connect();
	}

	onBtnSelect() {
		this.nodeSv.active = true;
		this.cataItemClick(Math.min(1, ServerListData.tabCount - 1));
		this.listTab.scrollTo(0);
	}

	cataItemClick(tab: number) {
		this.#selectIdx = tab;
		ServerListData.readTab(tab).catch(toastFailure(LangManager.getLang("获取服务器列表失败，请再点一次")));
		this.#draw();
		this.listServer.scrollTo(0);
	}

	onRenderListTab(row: Node, tab: number) {
		row.getComponent(CatalogItem)?.show(tab, tab === this.#selectIdx, () => this.cataItemClick(tab));
	}

	onRenderListSv(row: Node, index: number) {
		for (const [place, cell] of row.getComponentsInChildren(ServerItem).entries()) {
			const server = this.#servers?.[2 * index + place];
			cell.node.active = !!server;
			if (server) cell.show(server, () => (this.nodeSv.active = false));
		}
	}

	onBtnGGClick() {
		const show = () => {
			this.nodeGG.active = true;
			this.txtContent.string = ServerListData.strGongGao || LangManager.getLang("暂无公告");
		};
		ServerListData.getGGFromServer().then(show, toastFailure(LangManager.getLang("获取公告失败，请再点一次")));
	}

	openuse() {
		useprivacyPanel.instance.open();
	}

	openShiling() {
		shilingPanel.instance.open();
	}

	openUserCenter() {
		if (ChannelSdk.isShowSwitchAccountBtn) ChannelSdk.switchAccount();
		else CenterBroadcast.show(LangManager.getLangArg("当前账号：{1}", [Global.GLOBAL_ACCOUNT]));
	}

	get #servers() {
		return ServerListData.tabs.get(this.#selectIdx);
	}

	#refusal() {
		if (!ConsentData.isGiven) return LangManager.getLang("请仔细阅读用户协议和隐私政策并同意才能进入游戏");
		if (ServerListData.checkNoLoginServer()) return LangManager.getLang("请先选择服务器");
		if (Number(ServerListData.curData?.status) === ServerStatus.MAINTENANCE)
			return LangManager.getLang("服务器正在维护");
	}

	#draw() {
		const chosen = ServerListData.curData;
		this.txtServer.string = chosen?.name ?? LangManager.getLang("请先选择服务器");
		this.txtSvDesc.string = chosen?.name ? serverNumber(chosen) : "";
		showStatus(chosen, [this.iconNew, this.iconHot, this.iconweihu]);
		dress(this.node, "loginBg");
		if (!this.nodeSv.active) return;
		this.listTab.numItems = ServerListData.tabCount;
		this.listServer.numItems = Math.ceil((this.#servers?.length ?? 0) / 2);
		this.noServers.active = this.#servers?.length === 0;
	}
}
