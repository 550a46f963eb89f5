/** In the order in which the packets are listed. */
export const PacketState = { open: 0, taken: 1, empty: 2 } as const;
