import { Assets } from "#engine";
import type { LoginScreens } from "./GameWorld";
import type { Panel } from "./ui/component/Panel";
import { LoadingPanelNode } from "./ui/loading/LoadingPanelNode";
import { DisconnectPanel } from "./ui/login/DisconnectPanel";
import { LoginPanel } from "./ui/login/LoginPanel";
import { PFLoginPanel } from "./ui/login/PFLoginPanel";
import { RealNamePanel } from "./ui/login/RealNamePanel";

/** Loads the prefab before it opens the screen. If that fails, start-up gets the error and can offer a retry. */
async function show(screen: Panel) {
	await Assets.load(screen.preUrl, "prefab");
	screen.open();
}

export const loginScreens: LoginScreens = {
	showLoading: () => LoadingPanelNode.instance.show(),
	showProgress: (...progress) => LoadingPanelNode.instance.onprogess(...progress),
	showConnecting: (text) => LoadingPanelNode.instance.showWaiting(text),
	showTip: (text) => (LoadingPanelNode.instance.tip = text),
	showDebugLogin: () => show(LoginPanel.instance),
	showServerSelection: () => show(PFLoginPanel.instance),
	showRealName: () => RealNamePanel.instance.open(),
	hideRealName: () => RealNamePanel.instance.close(),
	showDisconnect(code, reason) {
		DisconnectPanel.instance.show(code, reason);
		// Prefetch the loading screen while the player reads the message, so that it can open as soon as he reconnects.
		LoadingPanelNode.instance.fetch().catch((error) => Assets.report("LoadingPanelNode", error));
	},
};
