import type { NdCustomNet } from "../../net/NetData";

/** For each free slot of a custom gift what can go into it, and what has been chosen. */
export const slotsOf = ({ first, second, third, one, two, three }: NdCustomNet) => [
	{ options: first, chosen: one.at(0) },
	{ options: second, chosen: two.at(0) },
	{ options: third, chosen: three.at(0) },
];
