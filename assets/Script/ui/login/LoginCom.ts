import { EditBox, Label, Node, View } from "#engine";
import { configManage } from "../../configs/configManage";
import { GameWorld } from "../../GameWorld";
import { Global } from "../../Global";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { saved } from "../../utils/saved";
import { Panel } from "../component/Panel";
import { toast } from "../Tips/toast";
import { useprivacyPanel } from "./agreements";

/**
 * Returns the scheme of the WebSocket address. A page that was loaded over https may only use unencrypted connections
 * to the same machine.
 */
const schemeFor = (ip: string) =>
	location.protocol === "https:" && !/^(localhost|127\.[\d.]+|\[::1\])$/.test(ip) ? "wss" : "ws";

export class LoginCom extends View({
	// The inputs for the address, the port, the account and the password, in this order.
	label1: EditBox,
	label2: EditBox,
	label3: EditBox,
	label4: EditBox,
	textbg: Node,
	vesion: Label,
}) {
	override onEnable() {
		const [address, port = ""] = Global.DEFAULT_LOGIN_IP.split(":");
		const isGameHall = Global.GAME_PLATFORM === ChannelSdk.PLATFROM_QQGAME;
		const last = (key: string) => (isGameHall ? "" : saved.get(key));
		this.label1.string = isGameHall ? (Global.GLOBAL_IP ?? "") : last("ip") || address;
		this.label2.string = last("port") || port;
		this.label3.string = last("acc");
		this.textbg.active = isGameHall || Global.GLOBAL_SHOW_IP;
		this.vesion.string = configManage.vesion;
		for (const { node } of [this.label3, this.label4]) this.listen(node, "editing-return", this.loginon);
	}

	loginon() {
		const [ip, port, acc] = [this.label1, this.label2, this.label3].map((input) => input.string.trim());
		if (!acc) return toast("账号不能为空");
		Global.GLOBAL_ACCOUNT = acc;
		Global.GLOBAL_PASS = this.label4.string;
		// The address input may already contain the scheme and the port.
		if (Global.GLOBAL_SHOW_IP) Global.GLOBAL_IP = ip.includes("://") ? ip : `${schemeFor(ip)}://${ip}:${port}/`;
		Global.GLOBAL_USER_IP = Global.GLOBAL_IP ?? "";
		Panel.getParentPanel(this.node)?.close();
		GameWorld.instance.connect();
		for (const [key, value] of Object.entries({ ip, port, acc })) saved.set(key, value);
	}

	openuse() {
		useprivacyPanel.instance.open();
	}
}
