/*
 * Describes how to reach each login screen: a scene starts at an address or continues another
 * scene, follows the taps, typed texts, waits and functions in its `way`, and names the node that
 * should then be visible. The screens after the agreement build on one another, while those with
 * the debug address start on their own.
 */
import type { Scenes, Step } from "../../../../tests/scenes/Scene";
import { loginScreens } from "../../loginScreens";
import { decodeRequest } from "../../net/wire/protocol";

const debug = "login=debug";

/**
 * Drops each frame up to and including the login request, then puts the former handler back. The
 * request stays unanswered, so the loading panel remains visible.
 */
const loseLogin: Step = ({ server }) => {
	const { receive } = server;
	server.receive = (_, frame) => {
		if (decodeRequest(frame).name === "CG_ASK_LOGIN") server.receive = receive;
	};
};

export const scenes: Scenes = {
	agreement: { address: "login=servers&account=newcomer", shows: "useprivacyPanel" },
	start: { from: "agreement", way: ["同意"], shows: "btnStart" },
	servers: { from: "start", way: ["btnSelect"], shows: "listServer" },
	notice: { from: "start", way: ["btnGG"], shows: "ggView" },
	ageNote: { from: "start", way: ["shilingBtn"], shows: "shilingPanel" },
	newRole: {
		from: "start",
		way: [
			"btnStart",
			{ until: "BattleMap" },
			3000,
			"跳过",
			{ until: "CreateRolePanel" },
			"女",
			{ type: "小锡兵", into: "roleName" },
		],
		shows: "CreateRolePanel",
	},
	debug: { address: debug, shows: "LoginPanel" },
	loading: {
		address: debug,
		way: [{ type: "ann", into: "label3" }, loseLogin, "loginBtn", 2000],
		shows: "LoadingPanelNode",
	},
	realName: { address: debug, way: [() => loginScreens.showRealName()], shows: "RealNamePanel" },
	disconnected: {
		address: debug,
		way: [{ type: "1", into: "label2" }, { type: "ann", into: "label3" }, "loginBtn"],
		shows: "DisconnectPanel",
	},
};
