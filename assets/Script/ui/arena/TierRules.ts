import type { ItemData } from "../../net/NetData";

/** The ranks `from` to `to` get these items. If `to` is 0, `from` and all worse ranks get them. */
export interface RewardTier {
	from: number;
	to: number;
	items: ItemData[];
	isOwn?: boolean;
}

/** Sets `isOwn` for the tier that contains the rank. Rank 0 is in no tier. */
export const withOwnTier = (tiers: readonly RewardTier[], rank: number): RewardTier[] =>
	tiers.map((tier) => ({ ...tier, isOwn: rank >= tier.from && (tier.to === 0 || rank <= tier.to) }));
