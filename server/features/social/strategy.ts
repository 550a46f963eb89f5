/*
 * Answers the client's requests for advice. The line-ups and the resource list are built once from
 * the catalogue when the module loads and are the same for everybody. The common questions are
 * read from the texts at each request. The hero comparison is worked out anew each time, by
 * running every function of `aspects` over the heroes of all players in the world.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { FAQ_ITEM, GetResourceWay, HeroInfo, ResourceList, StrategyInfo } from "../../../assets/Script/net/NetData";
import { heroes, items, social, systems, texts } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import { demand } from "../../Refusal";
import { wornPieces } from "../heroes/attributes";
import { heroAt, heroesOf, type OwnHero } from "../heroes/heroes";
import { scoreOf } from "../heroes/slots";
import { kindOfPiece, type Piece } from "../items/itemData";
import { waysTo } from "../items/ways";
import { isOpen } from "../town/systems";

/**
 * Makes a score that sums over the worn pieces of one kind. A hero who wears none gets 0.
 */
const worn = (kind: string, score: (piece: Piece) => number) => (hero: OwnHero) =>
	wornPieces(hero).reduce((sum, piece) => sum + (kindOfPiece(piece) === kind ? score(piece) : 0), 0);

/** The scores that compare heroes: level, grade, stars, equipment and runes. Their ids count from 1. */
const aspects: ((hero: OwnHero) => number)[] = [
	({ level }) => level,
	({ grade }) => grade,
	({ star }) => star,
	worn("equip", scoreOf),
	worn("rune", ({ attrs }) => attrs.reduce((sum, [, value]) => sum + value, 0)),
];

/**
 * The id of the rune score, the fifth of `aspects`. It has to change if that list is reordered.
 */
const RUNES = 5;

const strategies = texts.strategies.map(({ id, name, desc, team }) =>
	StrategyInfo.of({
		id,
		name,
		desc,
		team: team
			.map(heroes.get)
			.map((row) => HeroInfo.of({ id: row.id, icon: row.id, lv: 1, camp: row.camp, star: row.star, label: row.tag })),
	}),
);

const resources = social.resources.map(items.get).map(({ id, name, desc }) => {
	const funlist = waysTo(id).flatMap((panel) => {
		// A panel that belongs to no system has no name to show, so it is left out of the ways.
		const system = systems.all.find((row) => row.panel === panel);
		return system ? GetResourceWay.of({ id: panel, name: system.name, desc: system.desc }) : [];
	});
	return ResourceList.of({ id, icon: String(id), title: name, desc, funlist });
});

/** The game's advice: line-ups, where to get resources, common questions, and how a hero compares with the best. */
export const strategyFeature: Feature = {
	rules: {
		CG_STRATEGY_QUERY: (player) => player.send(message("GC_STRATEGY_QUERY", strategies)),
		CG_RESOURCE_QUERY: (player) => player.send(message("GC_RESOURCE_QUERY", resources)),
		CG_FAQ_QUERY_BASE: (player) =>
			player.send(
				message(
					"GC_FAQ_QUERY_BASE",
					texts.faq.map(({ id, title }) => FAQ_ITEM.of({ id, title })),
				),
			),
		CG_FAQ_QUERY_DETAIL(player, id) {
			const row = texts.faq.find((one) => one.id === id);
			demand(row, "问题不存在");
			player.send(message("GC_FAQ_QUERY_DETAIL", id, row.text));
		},
		CG_HERO_STRONG_QUERY(player, index) {
			const hero = heroAt(player.role, index);
			const all = [...player.world.players.values()].flatMap((one) => heroesOf.peek(one).bag as OwnHero[]);
			// The best is found for each score separately, so the values can come from different
			// heroes. While the runes are locked their row is dropped, and the other ids stay as
			// they are.
			const rows = aspects.flatMap((score, at) => {
				const best = all.reduce((most, other) => Math.max(most, score(other)), 0);
				return at + 1 === RUNES && !isOpen(player, System.runes) ? [] : { id: at + 1, scores: [score(hero), best] };
			});
			// The scores go out flat, as pairs in the order of the ids: the ids 1 and 2 come with
			// own, best, own, best.
			player.send(
				message(
					"GC_HERO_STRONG_QUERY",
					rows.map(({ id }) => id),
					rows.flatMap(({ scores }) => scores),
				),
			);
		},
	},
};
