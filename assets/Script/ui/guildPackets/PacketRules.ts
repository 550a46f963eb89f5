import type { UnionRedBag } from "../../net/NetData";

/**
 * The states of a red packet: the player can take a share, has taken one, or all shares are gone. The server sorts the
 * packets by these numbers.
 */
export const PacketState = { open: 0, taken: 1, empty: 2 } as const;

export const hasShare = ({ statu, nowCnt, bagCnt }: UnionRedBag) => statu !== PacketState.taken && nowCnt < bagCnt;
