/** Packets are listed in the order of their state. */
export const PacketState = { open: 0, taken: 1, empty: 2 } as const;
