import type { ItemData } from "../../net/NetData";

/** The ranks `from` to `to` get these items; `to` 0 is the rest. */
export interface RewardTier {
	from: number;
	to: number;
	items: ItemData[];
	isOwn?: boolean;
}

/** Marks the tier of that rank. Rank 0 has none. */
export const withOwnTier = (tiers: readonly RewardTier[], rank: number): RewardTier[] =>
	tiers.map((tier) => ({ ...tier, isOwn: rank >= tier.from && (tier.to === 0 || rank <= tier.to) }));
