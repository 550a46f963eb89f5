/** The basic data of a role. Features store further data of a role with `roleState`. */
export interface Role {
	/** Empty for a computer-controlled player, whom the server has made up. */
	account: string;
	uuid: string;
	/** The number that the client shows as the player's ID. */
	identity: number;
	/** Empty while a new player still has to choose one. */
	name: string;
	/** 1 male, 2 female. */
	sex: number;
	createTime: number;
	level: number;
	exp: number;
	vipExp: number;
	/** The combat power of the team for the main stages, after the last change. */
	power: number;
	/** The role's calendar events up to this time have happened. */
	settled: number;
}

export const newRole = (account: string, identity: number, now: number): Role => ({
	account,
	uuid: `r${String(identity).padStart(7, "0")}`,
	identity,
	name: "",
	sex: 1,
	createTime: now,
	level: 1,
	exp: 0,
	vipExp: 0,
	power: 0,
	settled: now,
});
