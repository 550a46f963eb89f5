// The meaning of numbers in the server's data about shops and goods.

/** The `refreshType` of shops that the player can refresh. */
export const REFRESHABLE = [1, 2, 7];
export const RESTOCKED_WHEN_SOLD_OUT = [6, 7];
/** The `refreshType` of shops whose button says "reset". */
export const RESET = 7;

/** The values of `GOODS.limitType`: when the player can buy the full amount again. */
export const LimitType = { never: 0, withTheGoods: 1, weekly: 2 } as const;

export const ShopType = {
	random: 1,
	items: 2,
	souls: 3,
	guild: 4,
	wheel: 5,
	crystals: 6,
	runeEssence: 7,
	arena: 8,
	trial: 9,
	ladder: 10,
	dragons: 11,
	fateCrystals: 12,
	fateEssence: 13,
} as const;
