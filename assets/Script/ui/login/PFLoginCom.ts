import { Label, Node, type NodeEvent, RichText, Toggle, View } from "#engine";
import { List } from "../../comCom/List";
import { GameWorld } from "../../GameWorld";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { Panel } from "../component/Panel";
import { CLOSE_REQUEST } from "../kit/CloseRequest";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { toast } from "../Tips/toast";
import { shilingPanel, useprivacyPanel } from "./agreements";
import { CatalogItem } from "./CatalogItem";
import { ConsentData } from "./ConsentData";
import { applyEditionLook } from "./editionLook";
import { ServerItem, serverNumber, showStatus } from "./ServerItem";
import { ServerListData, ServerStatus } from "./ServerListData";

/** In pixels: the height of the window without rows, of each tab and of each row of servers, and the maximum. */
const HEIGHT = { frame: 138, tab: 60, row: 92, most: 570 };
/** In milliseconds: how often to check whether the maintenance has ended. */
const MAINTENANCE_LOOK = 10_000;

export class PFLoginCom extends View({
	// chosen server
	txtServer: Label,
	txtSvDesc: Label,
	iconNew: Node,
	iconHot: Node,
	iconweihu: Node,

	// terms and version
	cheks: Toggle,
	vesiontxt: Label,

	// server list
	nodeSv: Node,
	nodeCloseSv: Node,
	servers: Node,
	listTab: List,
	listServer: List,
	noServers: Node,

	// notice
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
		this.every(MAINTENANCE_LOOK, () => ServerListData.followMaintenance().catch(console.warn));
		this.listen(this.cheks.node, "toggle", () => ConsentData.choose(this.cheks.isChecked));
		this.#closesWith(this.nodeSv, this.nodeCloseSv);
		this.#closesWith(this.nodeGG, this.nodeCloseGG);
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
		ServerListData.readTab(tab).catch(console.warn);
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
		ServerListData.getGGFromServer().then(show, (error) => {
			console.warn(error);
			toast("获取公告失败，请再点一次");
		});
	}

	openuse() {
		useprivacyPanel.instance.open();
	}

	openShiling() {
		shilingPanel.instance.open();
	}

	openUserCenter() {
		if (ChannelSdk.isShowSwitchAccountBtn) ChannelSdk.switchAccount();
		else toast("当前账号：{1}", [Global.GLOBAL_ACCOUNT]);
	}

	get #servers() {
		return ServerListData.tabs.get(this.#selectIdx);
	}

	#closesWith(popup: Node, ground: Node) {
		this.listen(ground, "touchend", () => (popup.active = false));
		this.listen(popup, CLOSE_REQUEST, (request: NodeEvent) => {
			// Stop the event. Otherwise, it would go up the tree and close the whole screen.
			request.stopPropagation();
			popup.active = false;
		});
	}

	#whyEmpty() {
		if (this.#servers) return LangManager.getLang("这里还没有服务器");
		if (ServerListData.tabs.has(this.#selectIdx)) return LangManager.getLang("正在获取服务器列表");
		return LangManager.getLang("获取服务器列表失败，请再点一次");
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
		applyEditionLook(this.node, "loginBg");
		if (!this.nodeSv.active) return;
		this.listTab.numItems = ServerListData.tabCount;
		const rows = Math.ceil((this.#servers?.length ?? 0) / 2);
		const content = Math.max(HEIGHT.tab * ServerListData.tabCount, HEIGHT.row * Math.max(rows, 2));
		this.servers.setBox({ height: Math.min(HEIGHT.frame + content, HEIGHT.most) });
		this.listServer.numItems = rows;
		this.noServers.active = !this.#servers?.length;
		this.noServers.get("label", Label).string = this.#whyEmpty();
	}
}
