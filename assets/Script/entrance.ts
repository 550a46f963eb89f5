import { type Entrance, GameWorld } from "./GameWorld";
import { LangManager } from "./manager/LangManager";
import { host } from "./sdk/host";

const connect = () => GameWorld.instance.connect();

export const entrance: Entrance = {
	async showLoading() {},
	showProgress() {},
	showConnecting() {},
	showTip() {},
	showDebugLogin: connect,
	showServerSelection: connect,
	showRealName() {},
	showDisconnect: (code, reason) =>
		host("askRetry", reason || LangManager.getLang("与服务器的连接已断开"), () => GameWorld.instance.reconnect(code)),
};
