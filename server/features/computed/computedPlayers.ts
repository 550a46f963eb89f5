// Computer-controlled players are roles that the server plays, so that even a single real player has opponents and
// partners. Once a day, the features' `growComputed` adapts them to their progress.
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { type Pairs, pacing, texts } from "../../../catalogue";
import { DAY, every, HOUR } from "../../calendar";
import type { Feature, Progress } from "../../Feature";
import type { Player } from "../../Player";
import { newRole, type Role } from "../../Role";
import { drawDistinct, seeded } from "../../random";
import { ownerOf, worldState } from "../../world/state";
import type { World } from "../../world/World";
import { isNameTaken, madeUpName } from "../player/names";

const COUNT = 200;
const FIRST_IDENTITY = 99_001;
const HOURS = DAY / HOUR;
/**
 * In days. When the world begins, the best computer-controlled player has the progress that an average player makes in
 * this time.
 */
const MAX_AHEAD = pacing[pacing.length - 1].day;
/**
 * Each day, for `days` days from the start of the world, computer-controlled players gain up to `perDay` of these
 * attributes. 100 is one percent. The best ones need this, because they begin at the end of `pacing`.
 */
const LATE_GROWTH = { keys: [RoleAttr.ATK_RATE, RoleAttr.DEF_RATE, RoleAttr.HP_RATE], perDay: 60, days: 130 };

const seedOf = worldState("seed", (world) => ({ seed: Math.floor(world.random() * 2 ** 31) }));

const ageOf = (world: World) => (world.now - world.born) / DAY;
const keennessOf = ({ identity }: Role) => (identity - FIRST_IDENTITY) / (COUNT - 1);

/** Returns the computer-controlled players, those with the least progress first. */
export const computedPlayers = (world: World) =>
	[...world.players.values()]
		.filter((player) => player.isComputed)
		.sort((a, b) => a.readonlyRole.identity - b.readonlyRole.identity);

/** The player's place among the computer-controlled players: 1 for the one with the most progress. */
export const placeAmongComputed = ({ readonlyRole }: Player) => COUNT - (readonlyRole.identity - FIRST_IDENTITY);

/** The progress of an average player after this many days. */
export function progressAfter(days: number): Progress {
	const to = pacing.find((row) => row.day > days) ?? pacing[pacing.length - 1];
	const from = pacing.findLast((row) => row.day <= days) ?? to;
	// Use square roots, because progress is fastest at the beginning.
	const share = to === from ? 0 : (days ** 0.5 - from.day ** 0.5) / (to.day ** 0.5 - from.day ** 0.5);
	const between = (key: keyof Progress) => from[key] + share * (to[key] - from[key]);
	return {
		level: Math.floor(between("level")),
		stage: Math.floor(between("stage")),
		heroLevel: Math.floor(between("heroLevel")),
		stars: between("stars"),
		gear: Math.floor(between("gear")),
	};
}

/**
 * Adapts a computer-controlled player to the age of the world. `keennessOf` decides how far ahead he begins and how
 * fast he progresses, so that there are weak and strong players.
 */
function grow(player: Player) {
	const { world, role } = player;
	const keenness = keennessOf(role);
	const progress = progressAfter(MAX_AHEAD * keenness ** 4 + 1.3 * ageOf(world) * keenness ** 3);
	const { seed } = seedOf.peek(world);
	for (const feature of world.features) feature.growComputed?.(player, progress, seeded(seed + 7919 * role.identity));
}

function lateGrowth(role: Role): Pairs {
	const { isComputed, world } = ownerOf(role);
	if (!isComputed) return [];
	const { keys, perDay, days } = LATE_GROWTH;
	const share = Math.round(perDay * Math.min(ageOf(world), days) * keennessOf(role) ** 6);
	return keys.map((key) => [key, share]);
}

export function populate(world: World) {
	if (computedPlayers(world).length > 0) return;
	const random = seeded(seedOf(world).seed);
	const nicks = drawDistinct(texts.names.nick, random);
	for (let place = 0; place < COUNT; place++) {
		let name = (place % 10 === 5 && nicks.pop()) || madeUpName(random);
		while (isNameTaken(world, name)) name = madeUpName(random);
		const sex = random() < 0.5 ? 1 : 2;
		grow(world.addRole({ ...newRole("", FIRST_IDENTITY + place, world.now), name, sex }));
	}
}

export const computedPlayersFeature: Feature = {
	bonus: lateGrowth,
	calendar: [
		{
			// Adapt only some of the players each hour, because all at once would take too long.
			name: "computed players grow",
			when: every(HOUR),
			world(world) {
				// Skip all missed days except the last, because growth depends only on the age of the world.
				if (world.targetTime - world.now >= DAY) return;
				const hour = Math.floor(world.now / HOUR) % HOURS;
				for (const player of computedPlayers(world)) if (player.readonlyRole.identity % HOURS === hour) grow(player);
			},
		},
	],
};
