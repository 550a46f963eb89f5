// Help during a run of the trial: hired heroes and revivals.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { REVIVED_AT_ONCE } from "../../../assets/Script/configs/sharedNumbers";
import { DrillFriendHeroInfo } from "../../../assets/Script/net/NetData";
import { HIRES_A_DAY, TOO_STRONG } from "../../../assets/Script/ui/support/SupportRules";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { fighterSimple, lifeOf, withLife } from "../battle/lives";
import { lineUpFor } from "../editor/formations";
import { heroesOf, heroSimple } from "../heroes/heroes";
import {
	lentFighter,
	mostLentPower,
	type Offer,
	offeredHero,
	offerFrom,
	offerHero,
	offerSimple,
	offersTo,
} from "../heroes/support";
import { spend } from "../items/goods";
import { vipLevel, vipLevels } from "../player/vip";
import { demandOpen } from "../town/systems";
import { rules, runOf, startedRun } from "./run";

const [HIRE, OFFER] = [1, 2];
const REVIVE = 1;
const OfferState = { free: 0, hired: 1, tooStrong: 2 };

/**
 * Here state 1 means that the hired hero has fallen, unlike in `OfferState`. The line-up has room
 * for one hired hero, so the others get position 0.
 */
function hiredNets({ role }: Player) {
	const { hired, lives } = runOf(role);
	const placed = lineUpFor(role, CombatType.trial).hired;
	return hired.map(({ lender, name, fighter }) =>
		DrillFriendHeroInfo.of({
			name,
			uuid: lender,
			state: Number(lifeOf(fighter, lives) === 0),
			pos: placed?.lender === lender ? placed.pos : 0,
			heroSimple: fighterSimple(fighter, lives),
		}),
	);
}

/** Lists the player's own heroes who have fought today, and all hired ones. The player's other heroes are unhurt. */
function heroes(player: Player) {
	const { role } = player;
	const { lives } = runOf(role);
	// Compares with undefined because a fallen hero has life 0, which a plain truth test would
	// drop from the list.
	const fought = heroesOf(role).bag.filter(({ uuid }) => lives[uuid] !== undefined);
	const nets = fought.map((hero) => withLife(heroSimple(hero, role), lives[hero.uuid]));
	return message("GC_DRILL_HERO", nets, hiredNets(player), 1, 1);
}

function offerNet(player: Player, offer: Offer, most: number) {
	const { uuid, role } = offer.friend;
	const hero = offerSimple(offer);
	const isHired = runOf(player.role).hired.some(({ lender }) => lender === uuid);
	// Hired wins over too strong, so a hero hired earlier stays marked as hired even if the
	// friend's hero has since outgrown the limit. Power equal to `most` is still allowed.
	const state = isHired ? OfferState.hired : hero.zhandouli > most ? OfferState.tooStrong : OfferState.free;
	return DrillFriendHeroInfo.of({ name: role.name, uuid, state, heroSimple: hero });
}

function support(player: Player) {
	// Computed once here and passed on, as the limit depends on the player and not on the offer.
	const most = mostLentPower(player);
	const offers = offersTo(player).map((offer) => offerNet(player, offer, most));
	return message("GC_DRILL_FRIEND_HELP_QUERY", hiredNets(player), offers, offeredHero(player)?.index ?? 0);
}

function hire(player: Player, bagIndex: number, lender: string) {
	const { hired } = startedRun(player);
	const offer = offerFrom(player, lender);
	const { state, name } = offerNet(player, offer, mostLentPower(player));
	// The friend may have put up another hero since the client loaded the list. Without this
	// check, the player would hire a hero they didn't choose.
	demand(offer.hero.index === bagIndex, "该好友已更换支援英雄");
	demand(state !== OfferState.hired, "已雇佣");
	demand(state !== OfferState.tooStrong, TOO_STRONG);
	// The list belongs to the run, which starts anew each day, so its length is the number of
	// hires today.
	demand(hired.length < HIRES_A_DAY, `每天最多雇佣{1}名英雄||${HIRES_A_DAY}`);
	hired.push({ lender, name, fighter: lentFighter(offer) });
}

/**
 * With one free revival, one more from the VIP level and a price of 50, the first use costs 0, the
 * second costs 50, and then `left` is 0. `left` stays at 0 even if more were used than `most` now
 * allows.
 */
function revivals({ role }: Player) {
	const { free, price } = rules.revive;
	const most = free + vipLevels[vipLevel(role)].revives;
	const used = runOf(role).revivals;
	return { most, left: Math.max(0, most - used), price: used < free ? [price[0], 0] : price };
}

function revivalOffer(player: Player) {
	const { price, most, left } = revivals(player);
	return message("GC_DRILL_FUHUO_QUERY", price[1], most, left);
}

export const trialAidFeature: Feature = {
	rules: {
		CG_DRILL_HERO: (player) => player.send(heroes(player)),
		CG_DRILL_FRIEND_HELP_QUERY: (player) => player.send(support(player)),
		CG_DRILL_FRIEND_CHOSE(player, kind, bagIndex, lender) {
			// Needed for offering a hero, too: only `hire` checks this again, through
			// `startedRun`.
			demandOpen(player, System.trial);
			demand(kind === HIRE || kind === OFFER);
			if (kind === HIRE) hire(player, bagIndex, lender);
			else offerHero(player, bagIndex);
			// Hired heroes appear in both messages, so both are sent again.
			player.send(support(player), heroes(player));
		},
		CG_DRILL_FUHUO_QUERY: (player) => player.send(revivalOffer(player)),
		CG_DRILL_OPER_HP(player, kind, text) {
			const run = startedRun(player);
			const uuids = text.split(",");
			// Read before the counter rises, so the price is the one for this use. One use covers
			// all heroes in the request, up to the limit, and is paid once.
			const { left, price } = revivals(player);
			demand(kind === REVIVE);
			demand(uuids.length <= REVIVED_AT_ONCE, `每次最多复活{1}名英雄||${REVIVED_AT_ONCE}`);
			demand(left > 0, "今日复活次数已用完");
			for (const uuid of uuids) {
				// A hero who hasn't fought has no entry and is refused like a living one. Since
				// the next line sets full life, a uuid that is listed twice fails on its second
				// turn.
				demand(run.lives[uuid] === 0, "只能复活已阵亡的英雄");
				run.lives[uuid] = 1;
			}
			spend(player, [price]);
			run.revivals++;
			player.send(heroes(player), revivalOffer(player));
		},
	},
};
