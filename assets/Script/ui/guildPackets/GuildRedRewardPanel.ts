import { Label, type Node } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { type GetRedBagList, UnionRedBag } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { TimeText } from "../../utils/TimeText";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { ListPanel } from "../component/ListPanel";
import { PacketData } from "./PacketData";

export class GuildRedRewardPanel extends ListPanel<GetRedBagList> {
	override preUrl = "Prefab/Guild/GuildRedRewardPre";
	override changed = PacketData.changed;
	packet = new UnionRedBag();
	rows = () => PacketData.takers;

	override request() {
		const { id, sender, name } = this.packet;
		this.com.title.string = LangManager.getLangArg("{1}的{2}", [sender.name, name]);
		PacketData.set({ takers: undefined });
		Msg.CG_UNION_SINGLE_RED_BAG_QUERY(id);
	}

	draw = (row: Node, { role, time, item }: GetRedBagList) => {
		const shares = this.rows()?.map((taker) => taker.item.cnt) ?? [];
		row.get("checkmark").active = role.uuid === Hero.uuid;
		row.get("head", PlayerHeadCom).show(role);
		row.get("nick", Label).string = role.name;
		row.get("time", Label).string = TimeText.toClockNYRHMS(time);
		row.get("share", Label).string = item.cnt;
		row.get("luckiest").active = shares.length === this.packet.bagCnt && item.cnt === Math.max(...shares);
	};
}
