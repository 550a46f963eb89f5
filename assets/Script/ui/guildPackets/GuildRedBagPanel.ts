import { View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { RedBagBillboard } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { type Rank, RankRowCom } from "../comPrefab/RankRowCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { POST_NAMES } from "../guild/GuildRules";
import { GuildPacketCom } from "./GuildPacketCom";
import { GuildPacketOfferCom } from "./GuildPacketOfferCom";
import { PacketData } from "./PacketData";

const rankOf = ({ role, post, totalMoney, bagCnt }: RedBagBillboard, at: number): Rank => ({
	rank: at + 1,
	name: role.name,
	player: role,
	note: LangManager.getLang(POST_NAMES[post]),
	caption: LangManager.getLangArg("发出{1}个红包", [bagCnt]),
	value: LangManager.getLangArg("{1}元", [totalMoney]),
	isOwn: role.uuid === Hero.uuid,
});

export class GuildRedBagPanel extends Panel {
	override preUrl = "Prefab/Guild/GuildRedBagPre";
	override view = View({ tabs: TabStripCom, packets: List, offers: List, senders: List });
	override hides: Fixture[] = ["head", "money", "bar"];

	override onShow() {
		super.onShow();
		const { tabs, packets, offers, senders } = this.com;
		PacketData.set({ packets: undefined, offers: undefined, senders: undefined });
		tabs.open(this, {
			tabs: () => [
				{
					id: "take",
					page: packets.node,
					request: Msg.CG_UNION_RED_BAG_QUERY,
					fill: () => packets.setRows(PacketData.packets, GuildPacketCom, ({ id }) => id),
				},
				{
					id: "send",
					page: offers.node,
					request: Msg.CG_UNION_SEND_RED_BAG_QUERY,
					ready: !!PacketData.offers,
					fill: () => offers.setRows(PacketData.offers, GuildPacketOfferCom),
				},
				{
					id: "ranks",
					page: senders.node,
					request: Msg.CG_UNION_RED_BAG_BILLBOARD,
					fill: () => senders.setRows(PacketData.senders?.map(rankOf), RankRowCom),
				},
			],
			changed: [PacketData.changed],
			draw: ({ fill }) => fill(),
		});
	}
}
