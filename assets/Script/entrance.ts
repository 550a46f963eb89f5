import { type Entrance, GameWorld } from "./GameWorld";
import { LangManager } from "./manager/LangManager";
import { host } from "./sdk/host";
import { LoadingPanelNode } from "./ui/loading/LoadingPanelNode";

const connect = () => GameWorld.instance.connect();

export const entrance: Entrance = {
	showLoading: () => LoadingPanelNode.instance.show(),
	showProgress: (...progress) => LoadingPanelNode.instance.onprogess(...progress),
	showConnecting: (text) => LoadingPanelNode.instance.showWaiting(text),
	showTip: (text) => (LoadingPanelNode.instance.tip = text),
	showDebugLogin: connect,
	showServerSelection: connect,
	showRealName() {},
	showDisconnect: (code, reason) =>
		host("askRetry", reason || LangManager.getLang("与服务器的连接已断开"), () => GameWorld.instance.reconnect(code)),
};
