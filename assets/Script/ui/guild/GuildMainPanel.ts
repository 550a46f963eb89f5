import { Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { CombatType } from "../../configs/CombatType";
import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { gated, inGuild, notFighting, unlocked } from "../../manager/gates";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { Role } from "../../role/Role";
import { BattleData } from "../battle/BattleData";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { isWelfareDay } from "../guildBoss/BossData";
import { PacketData } from "../guildPackets/PacketData";
import { BoardKind } from "../rank/RankRules";
import { ShopType } from "../shop/RefreshDefine";
import { GuildManage } from "./GuildManage";

interface Entry {
	node: string;
	/** Determines whether the entry is locked and whether it has a red dot. */
	system?: System;
	/** Whether an entry without `system` has a red dot. */
	dot?(): boolean;
	/** The combat types of the entry. While such a battle is running, the entry shows a mark. */
	battles?: number[];
	open(hall: Panel): void;
}

const FIGURE_SCALE = 0.44;

const entries: Entry[] = [
	{
		node: "boss",
		system: System.guildBoss,
		battles: [CombatType.guildBoss],
		open: () => PanelManager.open(PanelId.guildBoss),
	},
	{
		node: "war",
		system: System.guildWar,
		battles: [CombatType.guildWar, CombatType.secondGuildWar],
		open: () => PanelManager.open(PanelId.guildWar),
	},
	{ node: "donation", system: System.guildDonation, open: () => PanelManager.open(PanelId.guildDonation) },
	{ node: "tasks", system: System.guildTasks, open: () => PanelManager.open(PanelId.guildTasks) },
	{ node: "details", system: System.guildDetails, open: () => PanelManager.show("GuildXiangqingPanel") },
	{ node: "packets", dot: () => PacketData.hasShare, open: () => PanelManager.open(PanelId.guildPackets) },
	{ node: "science", open: () => PanelManager.open(PanelId.guildScience) },
	{ node: "shop", open: (hall) => PanelManager.openShop(ShopType.guild, hall) },
];

/** The base class of `GuildMainPanel` and `GuildXiangqingPanel`, with the functions of the buttons that both have. */
export class GuildScreen extends Panel {
	openLog() {
		PanelManager.showOnAnswer("GuildLogicPanel", () => Msg.CG_UNION_GET_LOG(0));
	}

	openRank() {
		PanelManager.openRank(BoardKind.guilds, this);
	}
}

/** The main screen of the player's guild: a camp whose places open the guild's features. */
export class GuildMainPanel extends GuildScreen {
	override preUrl = "Prefab/Guild/GuildMainPre";
	override view = View({ seats: [Node], welfare: Node });
	override hides: Fixture[] = ["head", "money"];

	readonly openBattle = gated([inGuild, unlocked(System.guildWar), notFighting(CombatType.guildWar)], () =>
		PanelManager.show("GuildWarHallPre"),
	);

	override onfrist() {
		for (const { node, open } of entries) onClick(this.ui.get(node), () => open(this));
	}

	override onShow() {
		super.onShow();
		PanelManager.peek("GuildListPanel")?.directClose();
		PacketData.set({ packets: undefined });
		Msg.CG_UNION_RED_BAG_QUERY();
		for (const { changed } of [RoleSystemDefiine, BattleData, PacketData])
			this.watch(changed, () => this.#drawEntries());
		// Part of the entrance animation: the figures of the members appear a little later than the entries.
		this.after(200, () => this.watch(GuildManage.changed, () => this.#seatMembers()));
	}

	override onLeave() {
		for (const seat of this.com.seats) seat.destroyAllChildren();
	}

	#drawEntries() {
		for (const { node, system, dot, battles = [] } of entries) {
			const entry = this.ui.get(node);
			const marks = {
				hongdian: system ? RoleSystemDefiine.hasDot(system) : !!dot?.(),
				lock: !!system && !RoleSystemDefiine.isOpen(system, false),
				battle: BattleData.isRunning(...battles),
			};
			for (const [name, active] of Object.entries(marks)) Object.assign(entry.find(name) ?? {}, { active });
		}
		this.com.welfare.active = isWelfareDay();
	}

	/** Shows the officers, then the members who were online last. */
	#seatMembers() {
		const members = GuildManage.unionMember.toSorted((a, b) => a.post - b.post || a.lastLogoutTime - b.lastLogoutTime);
		for (const [place, seat] of this.com.seats.entries()) {
			const role = members[place]?.roleBase;
			seat.active = !!role;
			if (!role) continue;
			onClick(seat, () => PanelManager.openUserInfo(role.uuid));
			if ((seat.children[0] as Role | undefined)?.bodyID === `${role.body}`) continue;
			seat.destroyAllChildren();
			seat.addChild(Role.of(role.body, { side: Math.sign(seat.x), scale: FIGURE_SCALE }));
		}
	}
}
