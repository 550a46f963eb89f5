// Rewards of guild wars: the chests that members can open after a war, and achievements.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { UnionWarBoxNet, UnionWarChengjiuNet } from "../../../assets/Script/net/NetData";
import { WarGoals } from "../../../assets/Script/ui/guildWar/GuildWarRules";
import { guild as catalogue } from "../../../catalogue";
import { goals } from "../../common/goals";
import { payUnclaimedAtEnd } from "../../common/unclaimed";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { guildOf } from "../guild/state";
import { reward } from "../items/goods";
import { rewardList } from "../items/itemData";
import { isOpen } from "../town/systems";
import { battleFront, campaignOf, chestsEnd, hasWon, veteranOf, type War, type WarRecord, wars } from "./state";
import { chestsClose } from "./warTime";

const chestGoods = (war: War, side: number) => catalogue.war.boxes[Number(hasWon(war, side))].reward;

function chestNet(war: War, side: number, opener: string) {
	const name = war.sides[side].holds.find(({ uuid }) => uuid === opener)?.name;
	return UnionWarBoxNet.of(name ? { isOpen: 1, name, item: rewardList(chestGoods(war, side)) } : {});
}

export function chestsPage(player: Player) {
	const front = battleFront(player);
	if (!front?.war.isOver) return message("GC_UNION_WAR_BOX", 0, 0, []);
	const { war, side, own } = front;
	const chests = own.chests.map((opener) => chestNet(war, side, opener));
	return message("GC_UNION_WAR_BOX", Number(hasWon(war, side)), chestsEnd(war) - player.now, chests);
}

export function hasChest(player: Player) {
	const front = battleFront(player);
	return !!front?.hold && front.war.isOver && !front.own.chests.includes(player.uuid);
}

/**
 * Opens the first closed chest for a member, and returns its content. Call it only for a member who hasn't opened a
 * chest yet.
 */
export function takeChest(war: WarRecord, side: number, uuid: string) {
	const { chests } = war.sides[side];
	chests[chests.indexOf("")] = uuid;
	return chestGoods(war, side);
}

// Gives a chest to a member who has attacked but not opened one. Called when the chests close, and when a member leaves
// the guild.
const sendChest = (player: Player, pay: typeof reward) => {
	const front = battleFront(player);
	if (front?.hold?.attacks && hasChest(player))
		pay(player, takeChest(wars.get(player.world, front.war.id), front.side, player.uuid));
};
payUnclaimedAtEnd({ ends: chestsClose }, sendChest, { isOfGuild: true });

export function openChest(player: Player, index: number) {
	const front = battleFront(player);
	demand(front?.war.isOver, "没有可以开启的宝箱");
	demand(front.hold, "您没有参加本轮公会战");
	demand(hasChest(player), "每人只能开启一个宝箱");
	const { war, side } = front;
	const { chests } = wars.get(player.world, war.id).sides[side];
	demand(index in chests, "宝箱不存在");
	demand(!chests[index], "这个宝箱已被别人开启了");
	chests[index] = player.uuid;
	reward(player, chestGoods(war, side));
	player.send(message("GC_UNION_WAR_BOX_GET", index, chestNet(war, side, player.uuid)));
}

const { personal, guild: ofGuild } = WarGoals;
const WAR_ACTIONS: Record<string, { kind: number; text: string }> = {
	star: { kind: personal, text: "{1}：累计夺得{2}颗星" },
	merit: { kind: personal, text: "{1}：累计获得{2}战绩" },
	defend: { kind: personal, text: "{1}：累计成功防御{2}次" },
	ruin: { kind: ofGuild, text: "{1}：公会累计攻陷{2}个据点" },
	win: { kind: ofGuild, text: "{1}：公会累计获胜{2}场" },
};

function progress(player: Player, { action, kind }: { action: string; kind: number }): number {
	const guild = guildOf(player);
	const record = kind === personal ? veteranOf.peek(player) : guild && campaignOf.peek(player.world, guild);
	return record ? Reflect.get(record, action) : 0;
}

/** Claims are stored with the player, not with the guild. So he can't claim the same reward again in another guild. */
export const achievements = goals(
	"guild war",
	catalogue.warGoals.map(({ counter, ...row }) => ({ ...row, action: counter, ...WAR_ACTIONS[counter] })),
	{ progress, isOpen: (player) => isOpen(player, System.guildWar), isOfGuild: true },
);

export function achievementsPage(player: Player, kind: number) {
	const rows = achievements.list(player).filter((row) => row.kind === kind);
	demand(rows.length > 0);
	const nets = rows.map(({ id, title, text, need, state, progress: cnt, reward: goods }) =>
		UnionWarChengjiuNet.of({
			id,
			title: `${text}||${title}||${need}`,
			state,
			cnt,
			maxCnt: need,
			item: rewardList(goods),
		}),
	);
	return message("GC_UNION_WAR_CHENGJIU", kind, nets);
}
