/** Which fund a `TEQUAN_ZSJIJIN` request means: the welfare's, or the unlimited summon. */
export const FundKind = { level: 1, scrolls: 2 } as const;
