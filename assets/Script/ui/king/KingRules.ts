// Numbers and rules of the king tournament that client and server share.

/** The stages of a tournament. 1 to 6 are the preliminary rounds, and 7 to 11 the knock-out rounds. */
export const KingStage = { waiting: 0, first: 1, last32: 7, last4: 10, final: 11, ended: 12 } as const;
export const KingPhase = { none: 0, preparing: 1, betting: 2, fighting: 3 } as const;
export const BetState = { settled: 0, open: 1 } as const;

export const GROUPS = 4;
/** The odds at which a bet only pays back the stake. Odds are sent in hundredths. */
export const EVEN_ODDS = 100;
/** In half-width characters: a Chinese character counts as two. */
export const MAX_COMMENT = 40;

export const isUnderWay = (stage: number) => stage >= KingStage.first && stage <= KingStage.final;
export const mayLineUp = (stage: number, phase: number) => !isUnderWay(stage) || phase === KingPhase.preparing;
export const winnings = (stake: number, odds: number) => Math.floor((stake * odds) / EVEN_ODDS);
