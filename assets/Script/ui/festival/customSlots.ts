import type { NdCustomNet } from "../../net/NetData";

/** Returns the slots of a custom gift pack, with the items to choose from and the chosen one. */
export const slotsOf = ({ first, second, third, one, two, three }: NdCustomNet) => [
	{ options: first, chosen: one.at(0) },
	{ options: second, chosen: two.at(0) },
	{ options: third, chosen: three.at(0) },
];
