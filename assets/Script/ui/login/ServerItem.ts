import { Button, Label, Node, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { ServerListData, type ServerRecord } from "./ServerListData";

const EMBLEMS = [
	"image/icon/rainbow",
	"image/icon/castle",
	"image/icon/ringed-planet",
	"image/icon/candy",
	"image/icon/bell",
	"image/icon/anchor",
	"image/icon/mushroom",
];

export const serverNumber = ({ sid }: ServerRecord) => LangManager.getLangArg("{1}区", [sid]);

/**
 * Shows the server's status. `tags` are the nodes for a new server, a popular one and one under maintenance, in this
 * order.
 */
export function showStatus(server: ServerRecord | undefined, tags: Node[]) {
	for (const [i, tag] of tags.entries()) tag.active = Number(server?.status) === i + 1;
}

/** A server in the list. A tap selects it. */
export class ServerItem extends View({
	emblem: Sprite,
	txtServerName: Label,
	txtServerId: Label,
	flgNew: Node,
	flgHot: Node,
	flgWeihu: Node,
	checkmark: Node,
}) {
	#onTap?: () => void;

	override onEnable() {
		this.node.getOrAddComponent(Button);
		this.listen(this.node, "click", () => this.#onTap?.());
	}

	show(server: ServerRecord, onChosen: () => void) {
		this.emblem.path = EMBLEMS[Number(server.sid) % EMBLEMS.length] ?? EMBLEMS[0];
		this.txtServerName.string = server.name ?? "";
		this.txtServerId.string = serverNumber(server);
		this.checkmark.active = String(server.sid) === String(ServerListData.curData?.sid);
		showStatus(server, [this.flgNew, this.flgHot, this.flgWeihu]);
		this.#onTap = () => {
			ServerListData.setGlobalData(server);
			onChosen();
		};
	}
}
