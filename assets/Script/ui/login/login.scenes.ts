import type { Scenes } from "../../../../tests/scenes/Scene";
import { entrance } from "../../entrance";

const debug = "login=debug";

export const scenes: Scenes = {
	agreement: { address: "login=servers&account=newcomer", shows: "useprivacyPanel" },
	start: { from: "agreement", way: ["同意"], shows: "btnStart", busy: true },
	servers: { from: "start", way: ["btnSelect"], shows: "listServer", busy: true },
	notice: { from: "start", way: ["btnGG"], shows: "ggView", busy: true },
	ageNote: { from: "start", way: ["shilingBtn"], shows: "shilingPanel", busy: true },
	newRole: { from: "start", way: ["btnStart", "女", { type: "小锡兵", into: "roleName" }], shows: "CreateRolePanel" },
	debug: { address: debug, shows: "LoginPanel" },
	loading: { address: debug, way: [() => entrance.showConnecting("正在连接服务器")], shows: "LoadingPanelNode" },
	realName: { address: debug, way: [() => entrance.showRealName()], shows: "RealNamePanel" },
	disconnected: {
		address: debug,
		way: [{ type: "1", into: "label2" }, { type: "ann", into: "label3" }, "loginBtn"],
		shows: "DisconnectPanel",
	},
};
