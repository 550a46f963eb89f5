import { HeroSimple } from "../../../assets/Script/net/NetData";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { growth, heroes, items } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { Role } from "../../Role";
import { roleState } from "../../world/state";
import { freeIndex } from "../items/bag";
import { isKnownPiece, type Piece } from "../items/itemData";
import { vipLevel, vipLevels } from "../player/vip";
import { finalValue, heroAttrs, powerOf } from "./attributes";

/** A hero that was used up, with the materials that had been used up for it. */
export type Material = [id: number, star: number, materials?: OwnHero["materials"]];

export interface OwnHero {
	id: number;
	/** The hero's place in the bag, from 1. */
	index: number;
	uuid: string;
	level: number;
	grade: number;
	star: number;
	isLocked: boolean;
	/**
	 * The worn pieces by slot: 1 to 4 are equipment, 5 and 6 runes. The pieces go back to the bags before the hero is
	 * used up.
	 */
	worn?: Record<number, Piece | undefined>;
	/**
	 * The hero's own level and grade while it is in a resonance slot, which can raise `level` and `grade`. Undefined
	 * otherwise.
	 */
	own?: { level: number; grade: number };
	/** The heroes that were used up for each star, by that star. */
	materials?: { [star: number]: Material[] | undefined };
}

export const heroesOf = roleState(
	"heroes",
	() => ({
		bag: [] as OwnHero[],
		places: growth.bag.heroes,
		/** The catalogue ids of all heroes that the player has ever owned. */
		book: [] as number[],
		/**
		 * The bag indexes of heroes that were shared in the chat. New heroes don't get these indexes, because the old
		 * links would show them.
		 */
		shared: [] as number[],
	}),
	{
		migrate(own, keepKnown) {
			own.bag = keepKnown(own.bag, ({ id }) => heroes.find(id));
			own.book = keepKnown(own.book, heroes.find);
			for (const hero of own.bag) {
				if (hero.worn)
					hero.worn = Object.fromEntries(
						keepKnown(Object.entries(hero.worn), ([, piece]) => !piece || isKnownPiece(piece)),
					);
			}
		},
	},
);

const LEVELS_PER_GRADE = 20;

export const MAX_STAR = Math.max(...growth.stars.map((step) => step.to));

export const levelCap = (star: number) => LEVELS_PER_GRADE * star;
export const gradeAt = (level: number) => Math.min(Math.ceil(level / LEVELS_PER_GRADE), growth.grades.length);

/** Returns the player's hero with this catalogue id and bag index. Refuses if there is none. */
export function ownHero(role: Role, id: number, index: number) {
	const hero = heroesOf(role).bag.find((own) => own.index === index && own.id === id);
	demand(hero, "英雄不存在");
	return hero;
}

/** Returns the player's hero with this bag index. Refuses if there is none. */
export function heroAt(role: Role, index: number) {
	const hero = heroesOf(role).bag.find((own) => own.index === index);
	demand(hero, "英雄不存在");
	return hero;
}

/** Returns the hero's record for lists. With an `owner`, its power and life include his bonuses. */
export function heroSimple(hero: OwnHero, owner?: Role) {
	const { id, name, camp, job, rarity, tag, title, kind } = heroes.get(hero.id);
	const attrs = heroAttrs(hero, owner);
	const hp = finalValue(attrs, RoleAttr.HP);
	return HeroSimple.of({
		id,
		name,
		camp,
		job,
		hp,
		hpMax: hp,
		index: hero.index,
		uuid: hero.uuid,
		icon: id,
		body: id,
		lv: hero.level,
		star: hero.star,
		quality: hero.grade,
		grade: rarity,
		zhandouli: powerOf(attrs),
		isget: 1,
		isLock: Number(hero.isLocked),
		up: Number(kind === "hero" && growth.stars.some((step) => step.from === hero.star)),
		cnt: 1,
		label: title,
		isGongMing: Number(!!hero.own),
		jobDesc: tag,
	});
}

/** The heroes and puppets, but not the monsters, bosses and the dragon that are in the same table. */
export const ownableHeroes = heroes.all.filter((row) => row.kind === "hero" || row.kind === "puppet");

const capacity = (role: Role) => heroesOf(role).places + vipLevels[vipLevel(role)].heroes;

export const heroRoom = (role: Role) => capacity(role) - heroesOf(role).bag.length;

export function demandHeroRoom(role: Role, count = 1) {
	const room = heroRoom(role);
	demand(room >= count, room > 0 ? "英雄背包空间不足" : "英雄背包已满");
}

/**
 * Returns the message with the number of heroes that the bag can hold, and the price of more places. The price is 0 if
 * no more are for sale.
 */
export function heroCapacity(role: Role) {
	const { max, price } = growth.bag;
	return message("GC_HERO_CAP_QUERY", capacity(role), heroesOf(role).places < max ? price[1] : 0);
}

export function addHero(player: Player, id: number, level = 1, star = heroes.get(id).star) {
	const { role } = player;
	const { bag, book, shared } = heroesOf(role);
	demandHeroRoom(role);
	const hero = {
		id,
		level,
		star,
		grade: gradeAt(level),
		index: freeIndex([...bag, ...shared.map((index) => ({ index }))]),
		uuid: player.newUuid(),
		isLocked: false,
	};
	bag.push(hero);
	if (!book.includes(id)) book.push(id);
	player.send(message("GC_HERO_BAG_ADD", heroSimple(hero, role)));
	return hero;
}

const PURPLE = 3;

/**
 * The highest level, grade or number of stars among the player's heroes, or with `place` 6 the sixth highest. 0 if
 * there are fewer heroes.
 */
function highest(player: Player, field: "level" | "grade" | "star", place = 1) {
	const best = new Array<number>(place).fill(0);
	for (const { [field]: value } of heroesOf.peek(player).bag) {
		if (value <= best[0]) continue;
		best[0] = value;
		best.sort((a, b) => a - b);
	}
	return best[0];
}

function fineGearWorn(player: Player) {
	let pieces = 0;
	for (const { worn } of heroesOf.peek(player).bag) {
		for (const piece of worn ? Object.values(worn) : []) {
			const row = piece && items.get(piece.id);
			if (row?.kind === "equip" && row.quality >= PURPLE) pieces++;
		}
	}
	return pieces;
}

export const heroesFeature: Feature = {
	counters: {
		heroLevel: (player) => highest(player, "level"),
		sixHeroes: (player) => highest(player, "level", 6),
		grade: (player) => highest(player, "grade"),
		star: (player) => highest(player, "star"),
		book: (player) => heroesOf.peek(player).book.length,
		gear: fineGearWorn,
	},
	login(player) {
		player.send(
			message(
				"GC_HERO_BAG_LIST",
				heroesOf(player.role).bag.map((hero) => heroSimple(hero, player.role)),
			),
			heroCapacity(player.role),
		);
	},
	rules: {
		CG_SUIPIAN_HERO_QUERY(player, fragment) {
			const row = items.find(fragment);
			demand(row?.kind === "fragment" && row.hero, "该碎片没有对应的英雄");
			const hero = { id: row.hero, index: 0, uuid: "", level: 1, grade: 1, star: row.star, isLocked: false };
			player.send(message("GC_SUIPIAN_HERO_QUERY", hero.id, heroSimple(hero)));
		},
		CG_HERO_BAG_LOCK(player, state, id, index) {
			const hero = ownHero(player.role, id, index);
			hero.isLocked = state === 1;
			player.send(message("GC_HERO_BAG_LOCK", Number(hero.isLocked), id, index));
		},
	},
};
