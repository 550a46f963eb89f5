import { System } from "../../../assets/Script/configs/SystemDefine";
import { BillboardItemNet, BillboardUnionNet } from "../../../assets/Script/net/NetData";
import type { World } from "../../world/World";
import type { Ranking } from "../billboard/rankings";
import { roleBase } from "../player/role";
import { allGuilds, type Guild, guildOf, levelOf, powerOf, presidentOf } from "./state";

/** Returns the guilds by the sum of their members' power, the strongest first. */
export const guildsByPower = (world: World) =>
	allGuilds(world)
		.map((guild) => ({ guild, power: powerOf(world, guild) }))
		.sort((a, b) => b.power - a.power)
		.map(({ guild }) => guild);

/**
 * Returns a guild's row on a ranking board. `place` counts from 0. `value` is the number by which the board ranks
 * guilds.
 */
export function guildRow(world: World, guild: Guild, place: number, value = powerOf(world, guild)) {
	const { id, name, level, flag, members } = guild;
	const zhandouli = powerOf(world, guild);
	const size = { curCnt: members.length, maxCnt: levelOf(guild).members };
	return BillboardItemNet.of({
		rank: place + 1,
		roleBase: roleBase(presidentOf(world, guild).readonlyRole),
		unionData: [BillboardUnionNet.of({ unionUuid: id, name, lv: level, bannerID: flag, ...size, zhandouli })],
		value1: String(value),
	});
}

export const guildRanking: Ranking = {
	system: System.guild,
	top: (world, count) =>
		guildsByPower(world)
			.slice(0, count)
			.map((guild, place) => guildRow(world, guild, place)),
	own(player) {
		const { world, readonlyRole } = player;
		const guild = guildOf(player);
		return guild
			? guildRow(world, guild, guildsByPower(world).indexOf(guild))
			: BillboardItemNet.of({ roleBase: roleBase(readonlyRole) });
	},
};
