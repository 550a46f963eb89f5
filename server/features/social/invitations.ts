/*
 * Rewards players for inviting others who then grow strong. `enterInvitation` stores the
 * newcomer's uuid with the inviter, and nothing else is kept except the number of claims for each
 * tier. How many invited players have reached a tier's power is counted afresh whenever the page,
 * the dot or a claim needs it.
 */
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { RelationRole, RelationWard } from "../../../assets/Script/net/NetData";
import { social } from "../../../catalogue";
import { limit } from "../../common/limits";
import { ever } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { drawDistinct } from "../../random";
import { roleState } from "../../world/state";
import { computedPlayers } from "../computed/computedPlayers";
import { reward } from "../items/goods";
import { rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { playerNamed, shownVip } from "./profile";

const { most, tiers } = social.invitations;
const MAX_SHOWN = 100;

const invitedBy = roleState("invited", (): string[] => []);
const claims = limit("invitations", ever, "还未达成领取条件");

const invited = (player: Player) => invitedBy.peek(player).map((uuid) => playerNamed(player, uuid));
/**
 * Capped at `most`, which also limits the claims: if `most` were 5 and seven players were strong
 * enough, this would return 5.
 */
const reached = (player: Player, power: number) =>
	Math.min(most, invited(player).filter(({ readonlyRole }) => readonlyRole.power >= power).length);

/**
 * The order decides: a reward that can be claimed comes first, then a finished tier. With three
 * reached and one claimed it is "领取"; with one and one, below `most`, it is "已领取".
 */
function stateText(reachers: number, claimed: number) {
	if (reachers > claimed) return "领取";
	if (claimed >= most) return "已领完";
	return claimed > 0 ? "已领取" : "未达成";
}

function page(player: Player) {
	const rows = tiers.map(({ id, power, reward: goods }) => {
		const [cnt, getCht] = [reached(player, power), claims.used(player, id)];
		return RelationWard.of({
			id,
			cnt,
			getCht,
			counter: power,
			cntMax: most,
			rewards: rewardList(goods),
			txt: stateText(cnt, getCht),
		});
	});
	// Only the list of players is cut to 100; the counts in the rows include everyone invited.
	const players = invited(player)
		.slice(0, MAX_SHOWN)
		.map(({ role }) => RelationRole.of({ role: roleBase(role), vipLv: shownVip(role) }));
	return message("GC_RELATION_GIFT_QUERY", String(player.role.identity), rows, players);
}

/**
 * Called when a new player has chosen a valid name. `code` is the `identity` of the player who has invited him, or
 * empty.
 */
export function enterInvitation(newcomer: Player, code: string) {
	if (!code.trim()) return;
	const inviter = [...newcomer.world.players.values()].find(
		({ readonlyRole }) => String(readonlyRole.identity) === code.trim(),
	);
	// Refuses an unknown code and also the newcomer's own.
	demand(inviter && inviter !== newcomer, "推荐码不存在");
	invitedBy(inviter.role).push(newcomer.uuid);
}

export const invitationsFeature: Feature = {
	panelDots: {
		[PanelId.referral]: (player) => tiers.some(({ id, power }) => reached(player, power) > claims.used(player, id)),
	},
	rules: {
		CG_RELATION_GIFT_QUERY: (player) => player.send(page(player)),
		CG_RELATION_GIFT_GET(player, id) {
			const tier = tiers.find((row) => row.id === id);
			demand(tier, "奖励不存在");
			// Comes before the reward, so a refused claim hands out nothing.
			claims.take(player, reached(player, tier.power), id);
			reward(player, tier.reward);
			player.send(page(player));
		},
	},
	commands: {
		invited: [
			"COUNT",
			({ world, role }, count) => {
				const chosen = drawDistinct(computedPlayers(world), world.random, within(count, 0, MAX_SHOWN));
				// Replaces the contents within the stored array, so earlier invitations are gone.
				invitedBy(role).splice(0, Infinity, ...chosen.map(({ uuid }) => uuid));
			},
		],
	},
};
