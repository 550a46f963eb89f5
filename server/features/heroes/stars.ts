import { System } from "../../../assets/Script/configs/SystemDefine";
import { HeroJueXingHeroNet, HeroJueXingNet } from "../../../assets/Script/net/NetData";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { heroes, items } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { Role } from "../../Role";
import { gain, spend } from "../items/goods";
import { Item, itemData, returnList } from "../items/itemData";
import { demandOpen } from "../town/systems";
import { finalValue, heroAttrs, powerOf, wornPieces } from "./attributes";
import { changeHero } from "./changes";
import {
	addHero,
	heroAt,
	heroCapacity,
	heroesOf,
	heroRoom,
	heroSimple,
	levelCap,
	type Material,
	type OwnHero,
	ownHero,
} from "./heroes";
import { type Condition, conditionNet, conditionsOf, evolveConditions, fill, starStep, useUp } from "./materials";
import { heroDynamic, skillNets } from "./records";

/**
 * The bag index in a request that makes a new hero by evolution, instead of raising an owned one. The indexes of owned
 * heroes start at 1.
 */
const TO_BE_EVOLVED = 0;

function demandStep(hero: OwnHero) {
	const step = starStep(hero);
	demand(step, "该英雄无法继续升星");
	return step;
}

/** The skills that the next star raises, at their new level. */
function raisedSkills({ id, star }: OwnHero) {
	const now = skillNets(id, star);
	return skillNets(id, star + 1).filter((skill, at) => skill.lv > now[at].lv);
}

/**
 * Returns by how many percent the hero's attack and life rise if it gets `star` stars. Equipment and the owner's
 * bonuses are part of both values.
 */
function starGains(hero: OwnHero, star: number, role: Role) {
	const [now, then] = [hero, { ...hero, star }].map((state) => heroAttrs(state, role));
	return [RoleAttr.ATK, RoleAttr.HP].map((key) => Math.round(100 * (finalValue(then, key) / finalValue(now, key) - 1)));
}

function nextStep(hero: OwnHero, role: Role) {
	const { id, index, star } = hero;
	const step = starStep(hero);
	if (!step) return message("GC_HERO_JUEXING_QUERY_MAX", id, index);
	const [atkUpRate, hpUpRate] = starGains(hero, step.to, role);
	return message(
		"GC_HERO_JUEXING_QUERY",
		HeroJueXingNet.of({
			id,
			index,
			star,
			nextStar: step.to,
			maxLv: levelCap(star),
			nextMaxLv: levelCap(step.to),
			skillUp: raisedSkills(hero),
			atkUpRate,
			hpUpRate,
			needItemCnt: step.fruit,
			needHeros: conditionsOf(id, step.need).map(conditionNet),
		}),
	);
}

function likeness(hero: OwnHero, role: Role) {
	const attrs = heroAttrs(hero, role);
	const [atk, hp, def, speed] = [RoleAttr.ATK, RoleAttr.HP, RoleAttr.DEF, RoleAttr.SPEED].map((key) =>
		finalValue(attrs, key),
	);
	const records = { dynamicData: heroDynamic(hero, role), simpleData: heroSimple(hero, role) };
	return HeroJueXingHeroNet.of({ ...records, zhandouli: powerOf(attrs), atk, hp, def, speed });
}

/**
 * Uses up the offered heroes, and returns what their levels and grades had cost. Refuses if they aren't exactly what
 * the conditions require.
 */
function offer(player: Player, conditions: Condition[], offered: OwnHero[]) {
	const back = useUp(player, offered);
	const taken = fill(conditions, offered);
	demand(taken, "所需材料不足");
	demand(taken.length === offered.length, "选择的材料过多");
	return back;
}

const asMaterial = ({ id, star, materials = {} }: OwnHero): Material =>
	Object.keys(materials).length > 0 ? [id, star, materials] : [id, star];

function raiseStar(player: Player, hero: OwnHero, offered: OwnHero[]) {
	const { id, index } = hero;
	const { from, to, need, fruit } = demandStep(hero);
	demand(!offered.includes(hero), "英雄不能作为自己的材料");
	const [before, skills] = [likeness(hero, player.role), raisedSkills(hero)];
	const back = offer(player, conditionsOf(id, need), offered);
	spend(player, [[Item.fruit, fruit]]);
	gain(player, back);
	changeHero(player, hero, () => {
		hero.star = to;
		hero.materials = { ...hero.materials, [to]: offered.map(asMaterial) };
	});
	const after = likeness(hero, player.role);
	const returned = returnList(back, offered.flatMap(wornPieces));
	player.send(
		message("GC_HERO_JUEXING_DO", id, index, before, after, 0, skills, returned, levelCap(from), levelCap(to)),
		nextStep(hero, player.role),
	);
}

function evolve(player: Player, id: number, offered: OwnHero[]) {
	demandOpen(player, System.palace);
	const conditions = evolveConditions(id);
	demand(conditions, "该英雄不能通过进化获得");
	const goods = [[id, 1], ...offer(player, conditions, offered)];
	gain(player, goods);
	player.send(message("GC_ITEM_GET_LIST", 0, returnList(goods, offered.flatMap(wornPieces))));
}

/**
 * Returns the hero's own fragment. If there is none, returns the fragment for random heroes with the closest number of
 * stars, preferably of the wanted camp.
 */
function fragmentFor(id: number, camp: number, star: number) {
	const fragments = items.all.filter((row) => row.kind === "fragment");
	const [nearest] = fragments
		.filter((row) => !row.hero && (row.camp === 0 || row.camp === camp))
		.sort((a, b) => Math.abs(a.star - star) - Math.abs(b.star - star) || b.camp - a.camp);
	return fragments.find((row) => row.hero === id) ?? nearest;
}

/**
 * Returns the id of a hero that can meet the condition. It differs from the raised hero, unless the condition requires
 * copies.
 */
function kindFor({ id, camp, star }: Condition, raised: number) {
	const kinds = heroes.all.filter(
		(row) => row.kind === "hero" && row.id !== raised && row.star <= star && (camp === 0 || row.camp === camp),
	);
	return id || kinds.sort((a, b) => b.star - a.star)[0].id;
}

function giveMaterials(player: Player, index: number) {
	const { role } = player;
	const hero = heroAt(role, index);
	const { need, fruit } = demandStep(hero);
	for (const condition of conditionsOf(hero.id, need)) {
		heroesOf(role).places += Math.max(0, condition.count - heroRoom(role));
		for (let left = condition.count; left > 0; left--) addHero(player, kindFor(condition, hero.id), 1, condition.star);
	}
	gain(player, [[Item.fruit, fruit]]);
	player.send(heroCapacity(role));
}

/** Uses up heroes to raise another one's star, or to make a new one by evolution. */
export const starsFeature: Feature = {
	rules: {
		CG_HERO_JUEXING_QUERY: (player, id, index) => player.send(nextStep(ownHero(player.role, id, index), player.role)),

		CG_HERO_JUEXING_DO(player, id, index, ids, indexes) {
			demand(ids.length === indexes.length);
			const offered = ids.map((kind, at) => ownHero(player.role, kind, indexes[at]));
			if (index === TO_BE_EVOLVED) evolve(player, id, offered);
			else raiseStar(player, ownHero(player.role, id, index), offered);
		},

		CG_ITEM_SUIPIAN_GETWAR_BY_HERO_ID: (player, ...wanted) =>
			player.send(message("GC_ITEM_SUIPIAN_GETWAR_BY_HERO_ID", itemData(fragmentFor(...wanted).id, 0))),
	},
	commands: { materials: ["INDEX", giveMaterials] },
};
