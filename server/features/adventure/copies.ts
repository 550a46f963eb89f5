// The witch's forest: five kinds of daily dungeon, each with several tiers. Once a player has won a tier, he can sweep
// it: he gets its reward again without a fight.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { CopyChallengeData } from "../../../assets/Script/net/NetData";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { adventures, combat, type Pairs } from "../../../catalogue";
import { daily } from "../../calendar";
import { count } from "../../common/counters";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { roleState, sessionState } from "../../world/state";
import { type BattleMode, finishBattlesBefore, settleBattle } from "../battle/battles";
import { foeTeam, npcCard, teamOf } from "../battle/teams";
import { teamPower } from "../editor/formations";
import { reward, spend } from "../items/goods";
import { rewardList } from "../items/itemData";
import { vipLevel } from "../player/vip";
import { demandOpen, isDoubleDay } from "../town/systems";

const { copyTypes: kinds, copies: tiers, copyRule: rule } = adventures;
type Kind = (typeof kinds)[number];
type Tier = (typeof tiers)[number];
type ByType = Record<number, number | undefined>;

/** The id of a dungeon's tier is the dungeon's type × this number + the tier. */
const PER_TYPE = 100;
/** The power of the foes, as a share of the power that their tier requires. */
const FOE_POWER = 0.85;

const clearedOf = roleState("copies", (): ByType => ({}));
const todayOf = roleState("copy runs", () => ({ used: {} as ByType, bought: {} as ByType }), { reset: daily(0) });
const lastRequested = sessionState("copy page", () => ({ type: 0 }));

const levelFor = ({ world }: Player, { need }: Kind) => (world.settings.unlockAll ? 1 : need);
const cleared = (player: Player, { type }: Kind) => clearedOf.peek(player)[type] ?? 0;
const used = (player: Player, { type }: Kind) => todayOf.peek(player).used[type] ?? 0;
const bought = (player: Player, { type }: Kind) => todayOf.peek(player).bought[type] ?? 0;
const runsLeft = (player: Player, kind: Kind) => rule.free + bought(player, kind) - used(player, kind);
const extraBuys = (vip: number) => rule.vipBuy[Math.min(vip, rule.vipBuy.length - 1)];
const mostBuys = ({ role }: Player) => rule.buy + extraBuys(vipLevel(role));
const hasFreeRun = (player: Player, kind: Kind) =>
	player.readonlyRole.level >= levelFor(player, kind) && used(player, kind) < rule.free;

const goodsOf = ({ type }: Kind, { rewards }: Tier, isDouble = false): Pairs =>
	rewards[type - 1].map(([id, amount]) => [id, isDouble ? 2 * amount : amount]);

function kindOf(player: Player, type: number) {
	demandOpen(player, System.copies);
	const kind = kinds.find((row) => row.type === type);
	demand(kind, "副本不存在");
	return kind;
}

function openKind(player: Player, type: number) {
	const kind = kindOf(player, type);
	demand(player.role.level >= levelFor(player, kind), `{1}级开启||${kind.need}`);
	return kind;
}

function copyOf(player: Player, id: number) {
	const kind = openKind(player, Math.floor(id / PER_TYPE));
	const tier = tiers.find((row) => row.tier === id % PER_TYPE);
	demand(tier, "副本不存在");
	return { kind, tier };
}

function page(player: Player, kind: Kind) {
	const left = runsLeft(player, kind);
	const buys = Math.max(0, mostBuys(player) - bought(player, kind));
	const extra = extraBuys(vipLevel(player.role));
	const nextVip = rule.vipBuy.findIndex((more) => more > extra);
	const rows = tiers.map((tier) =>
		CopyChallengeData.of({
			id: kind.type * PER_TYPE + tier.tier,
			level: tier.tier,
			lvNeed: tier.need,
			zhandouliNeed: tier.power,
			reward: rewardList(goodsOf(kind, tier)),
			saodang: Number(tier.tier <= cleared(player, kind)),
		}),
	);
	const dots = kinds.map((one) => Number(hasFreeRun(player, one)));
	const levels = kinds.map((one) => levelFor(player, one));
	const counts = [left, left + buys, buys, rule.price[1], Math.max(0, nextVip)] as const;
	return message("GC_COPY_CHALLENGE_QUERY", kind.type, 0, ...counts, rows, dots, levels);
}

function addRuns(player: Player, kind: Kind, runs: number) {
	todayOf(player.role).used[kind.type] = used(player, kind) + runs;
	player.send(message("GC_COPY_CHALLENGE_RED", kind.type - 1, Number(hasFreeRun(player, kind))));
}

/** Uses up a run and returns true. If none is left, sends an offer to buy one instead. */
function takeRun(player: Player, kind: Kind) {
	if (runsLeft(player, kind) <= 0) {
		const most = mostBuys(player);
		const terms = [RoleAttr.ZUANSHI, rule.price[1], Math.min(bought(player, kind), most), most] as const;
		player.send(message("GC_COPY_BUY_CHALLENGE_QUERY", kind.type, ...terms));
		return false;
	}
	addRuns(player, kind, 1);
	count(player, "copy");
	return true;
}

/** Returns the foes of a tier. Their strength is adjusted to the power that the tier requires. */
function copyFoes({ name, foes }: Kind, { lv, power }: Tier) {
	const cells = combat.formations[0].cells.map((cell, at) => [cell, foes[at]]);
	return foeTeam(cells, lv, (FOE_POWER * power) / npcCard(name, foeTeam(cells, lv)).zhandouli);
}

const copyFight: BattleMode<{ type: number; tier: number; isDouble: boolean }> = {
	name: "copy",
	types: [CombatType.copy],
	prepare(player, id) {
		const { role } = player;
		const { kind, tier } = copyOf(player, Number(id));
		demand(tier.tier > cleared(player, kind), "该难度已通关，可以直接扫荡");
		demand(tier.tier === cleared(player, kind) + 1, "请先通关前置副本");
		demand(role.level >= tier.need, "等级不足");
		demand(teamPower(role, CombatType.mainLine) >= tier.power, `战力{1}开启||${tier.power}`);
		if (!takeRun(player, kind)) return;
		const foes = copyFoes(kind, tier);
		const data = { type: kind.type, tier: tier.tier, isDouble: isDoubleDay(player, PanelId.goldCopy) };
		return {
			type: CombatType.copy,
			teams: [teamOf(role, CombatType.mainLine), foes],
			defender: npcCard("女巫森林", foes),
			data,
		};
	},
	conclude(player, { isWon }, { type, tier, isDouble }) {
		const kind = kinds[type - 1];
		const panelIDs = [PanelId.goldCopy + type - 1];
		if (!isWon) {
			addRuns(player, kind, -1);
			return { panelIDs };
		}
		clearedOf(player.role)[type] = Math.max(tier, cleared(player, kind));
		return { panelIDs, double: Number(isDouble), goods: goodsOf(kind, tiers[tier - 1], isDouble) };
	},
};

finishBattlesBefore(daily(0), CombatType.copy);

export const copiesFeature: Feature = {
	modes: [copyFight],
	dots: { [System.copies]: (player) => kinds.some((kind) => hasFreeRun(player, kind)) },
	newDay(player) {
		const kind = kinds[lastRequested(player).type - 1];
		if (kind) player.send(page(player, kind));
	},
	rules: {
		// Answer for locked kinds of dungeon, too, because only this answer tells the client which ones are locked.
		CG_COPY_CHALLENGE_QUERY(player, type) {
			player.send(page(player, kindOf(player, type)));
			lastRequested(player).type = type;
		},
		CG_COPY_CHALLENGE_SAODANG(player, id) {
			settleBattle(player, CombatType.copy);
			const { kind, tier } = copyOf(player, id);
			demand(tier.tier <= cleared(player, kind), "通关后才能扫荡");
			if (!takeRun(player, kind)) return;
			const isDouble = isDoubleDay(player, PanelId.goldCopy);
			player.send(message("GC_COPY_CHALLENGE_SAODANG", kind.type, id, runsLeft(player, kind), Number(isDouble)));
			reward(player, goodsOf(kind, tier, isDouble));
			player.send(page(player, kind));
		},
		CG_COPY_BUY_CHALLENGE_CNT(player, type, runs) {
			const kind = openKind(player, type);
			demand(runs === 1, "数量无效");
			demand(runsLeft(player, kind) <= 0, "还有剩余次数，无需购买");
			demand(bought(player, kind) < mostBuys(player), "本日的购买次数已用完");
			spend(player, [rule.price]);
			todayOf(player.role).bought[type] = bought(player, kind) + 1;
			player.send(message("GC_COPY_BUY_CHALLENGE_CNT", type, 1, runsLeft(player, kind)), page(player, kind));
		},
	},
	commands: {
		copies: [
			"TIER",
			({ role }, tier) => {
				for (const { type } of kinds) clearedOf(role)[type] = within(tier, 0, tiers.length);
			},
		],
	},
};
