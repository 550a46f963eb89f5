/*
 * Test scenes for the platform screens. The gift panels and their hover tips start from the `hall`
 * scene, which enters with the game hall's address, while the two customer service panels are
 * opened directly through PanelManager.
 */
import type { Scenes } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";

export const scenes: Scenes = {
	hall: { address: "account=小锡兵&platform=qqgame", gm: ["level 20"], shows: ["qqgame", "qqvip"] },
	hallGifts: { from: "hall", way: ["qqgame"], shows: "QQzonePanel" },
	memberGifts: { from: "hall", way: ["qqvip"], shows: "QQzone_VipPanel" },
	hallTip: { from: "hall", way: [{ hover: "qqgame" }], shows: "qqgameTipPanel" },
	memberTip: { from: "hall", way: [{ hover: "qqvip" }], shows: "qqlanzuanTipPanel" },
	service: { way: [() => PanelManager.show("PlatformVipKefuPanel")], shows: "PlatformVipKefuPanel" },
	miniGameService: { way: [() => PanelManager.show("PlatformQQVipKefuPanel")], shows: "PlatformQQVipKefuPanel" },
};
