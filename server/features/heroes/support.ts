// Heroes that friends lend each other. A player lends the same hero in both modes: the trial and the abyss.
import { MAX_LENT } from "../../../assets/Script/ui/support/SupportRules";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import type { Fighter } from "../battle/Fight";
import { fighterOf, teamOf } from "../battle/teams";
import { canFight, lineUpFor, strongestOf } from "../editor/formations";
import { friendsOf } from "../social/friends";
import { heroAt, heroesOf, heroSimple, type OwnHero } from "./heroes";

export interface Offer {
	friend: Player;
	hero: OwnHero;
}

const offerOf = roleState("support", () => ({ uuid: "" }));

/** Returns the hero that the player lends to friends. Computer-controlled players lend their strongest one. */
export function offeredHero(player: Player): OwnHero | undefined {
	if (player.isComputed) return strongestOf(player.role).at(0)?.hero;
	const { uuid } = offerOf.peek(player);
	return heroesOf(player.role).bag.find((hero) => hero.uuid === uuid);
}

export function offerHero({ role }: Player, bagIndex: number) {
	const hero = heroAt(role, bagIndex);
	demand(canFight(hero), "该英雄不能出战");
	offerOf(role).uuid = hero.uuid;
}

export const offersTo = (player: Player): Offer[] =>
	friendsOf(player).flatMap((friend) => {
		const hero = offeredHero(friend);
		return hero ? { friend, hero } : [];
	});

/** The highest power that a borrowed hero can have: `MAX_LENT` times the power of the player's strongest hero. */
export const mostLentPower = ({ role }: Player) => (strongestOf(role).at(0)?.power ?? 0) * MAX_LENT;

export function offerFrom(player: Player, lender: string) {
	const offer = offersTo(player).find(({ friend }) => friend.uuid === lender);
	demand(offer, "该好友没有支援英雄");
	return offer;
}

export const offerSimple = ({ friend, hero }: Offer) => heroSimple(hero, friend.role);

export const lentFighter = ({ friend, hero }: Offer) => fighterOf(hero, friend.role, 0);

/**
 * The mode's team, with the borrowed hero if the line-up has one. `lentBy` returns this hero. Its argument is the
 * lender's uuid in the trial, and empty in the abyss.
 */
export function supportedTeam({ role }: Player, mode: number, lentBy: (lender: string) => Fighter | undefined) {
	const { hired } = lineUpFor(role, mode);
	if (!hired) return teamOf(role, mode);
	const lent = lentBy(hired.lender);
	demand(lent, "支援英雄已失效，请重新布阵");
	const team = teamOf(role, mode, { ...lent, cell: hired.pos });
	demand(team.fighters.filter(({ id }) => id === lent.id).length === 1, "不能上阵相同的英雄");
	return team;
}
