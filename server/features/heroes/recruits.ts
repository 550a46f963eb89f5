/*
 * Gives heroes to a player through two commands, one for a chosen hero and one for all that can be
 * owned. Both go through `giveHero`, which checks stars and level, makes room for several copies,
 * and records the materials that raising would have used.
 */
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { growth, story } from "../../../catalogue";
import type { Feature } from "../../Feature";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { team } from "../editor/answers";
import { lineUpBest } from "../editor/formations";
import { humanInfo, MAX_LEVEL } from "../player/role";
import {
	addHero,
	heroCapacity,
	heroesOf,
	heroRoom,
	levelCap,
	MAX_STAR,
	type Material,
	type OwnHero,
	ownableHeroes,
} from "./heroes";

/** The materials of a hero, as if it had been raised with copies of itself. Rebirth and regression give them back. */
function copiesAsMaterials({ id, star: natural }: { id: number; star: number }, star: number) {
	const copies = (need: { star: number; count: number }) =>
		Array.from({ length: need.count }, (): Material => [id, Math.max(need.star, natural)]);
	// For a hero with 5 natural stars raised to 10, these are the steps that start at 5 or above
	// and end at 10 or below. The result is keyed by the star each step reaches.
	const steps = growth.stars.filter(({ from, to }) => from >= natural && to <= star);
	return Object.fromEntries(steps.map(({ to, need }) => [to, need.flatMap(copies)]));
}

function giveHero(player: Player, id: number, level = 1, star = 0, count = 1) {
	const row = ownableHeroes.find((hero) => hero.id === id);
	demand(row, "英雄不存在");
	// The default star 0 becomes the hero's natural star, and a lower wish is lifted to it.
	const stars = within(Math.max(star, row.star), 1, MAX_STAR);
	within(level, 1, Math.min(levelCap(stars), MAX_LEVEL));
	const own = heroesOf(player.role);
	const lacking = within(count, 1, growth.bag.max) - heroRoom(player.role);
	// Only a request for several heroes enlarges the bag. With room for 5, asking for 8 adds 3
	// places, up to the maximum.
	if (count > 1 && lacking > 0) {
		own.places = Math.min(own.places + lacking, growth.bag.max);
		player.send(heroCapacity(player.role));
	}
	for (let left = count; left > 0; left--) {
		const hero: OwnHero = addHero(player, id, level, stars);
		if (row.kind === "hero") hero.materials = copiesAsMaterials(row, stars);
	}
}

function giveAllHeroes(player: Player, level = 1) {
	const { role } = player;
	heroesOf(role).places = growth.bag.max;
	player.send(heroCapacity(role));
	// Each hero's level is cut to the cap of its own stars, which `giveHero` checks as well.
	for (const { id, star } of ownableHeroes) giveHero(player, id, Math.min(level, levelCap(star)));
	lineUpBest(role, CombatType.mainLine, story.start.formation);
	player.send(team(role, CombatType.mainLine), humanInfo(player));
}

/** Developer commands that give any hero. */
export const recruitsFeature: Feature = {
	commands: {
		hero: ["ID [LEVEL] [STAR] [COUNT]", giveHero],
		heroes: ["[LEVEL]", giveAllHeroes],
	},
};
