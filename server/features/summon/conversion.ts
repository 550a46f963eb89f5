// Turns a hero that began with five stars into another such hero of its camp. The level, grade and stars stay the same.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { heroes, summon } from "../../../catalogue";
import type { Rules } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { sessionState } from "../../world/state";
import { changeKind } from "../heroes/changes";
import { heroesOf, heroSimple, ownHero } from "../heroes/heroes";
import { demandIdle } from "../heroes/materials";
import { heroStatic, sampleHero } from "../heroes/records";
import { spend } from "../items/goods";
import { demandOpen } from "../town/systems";
import { heroesOfStar, TOP_STAR } from "./odds";

/** `uuid` is the player's hero of the last query, and `id` the hero in the catalogue that was offered in exchange. */
const offerOf = sessionState("conversion", () => ({ uuid: "", id: 0 }));

/**
 * Refuses if the system is closed or if the catalogue has no price for this number of stars.
 */
function priceAt(player: Player, star: number) {
	const row = summon.convert.find((one) => one.star === star);
	demandOpen(player, System.fateSummon);
	demand(row, "该星级的英雄不能转换");
	return row.price;
}

/**
 * The checks that the query and the exchange share, so an offer cannot skip one of them. `others`
 * keeps the ascending ids of `heroesOfStar`, which the rotation in the query needs.
 */
function convertible(player: Player, id: number, index: number) {
	const hero = ownHero(player.role, id, index);
	const ids = heroesOfStar(TOP_STAR, [heroes.get(id).camp]).map((row) => row.id);
	demand(ids.includes(id), "只有初始5星的英雄可以转换");
	demandIdle(player.role, hero);
	return { hero, price: priceAt(player, hero.star), others: ids.filter((other) => other !== id) };
}

export const conversionRules: Rules = {
	CG_XIANZHI_ZHIHUAN_PREVIEW(player, camp, star) {
		// Called for its refusals; the price itself is not shown in this preview.
		priceAt(player, star);
		const results = heroesOfStar(TOP_STAR, [camp]).map(({ id }) => heroSimple(sampleHero(id, star)));
		demand(results.length > 0, "请选择阵营！");
		player.send(message("GC_XIANZHI_ZHIHUAN_PREVIEW", results));
	},
	CG_XIANZHI_ZHIHUAN_QUERY(player, id, index) {
		const { hero, price, others } = convertible(player, id, index);
		const offer = offerOf(player);
		// Repeated queries walk through the other heroes in turn. For hero 20 with the others 10
		// and 30, the first query offers 30, the second finds nothing higher and offers 10, the
		// third 30 again. A query for a different hero starts over from that hero's own id.
		const last = offer.uuid === hero.uuid ? offer.id : id;
		Object.assign(offer, { uuid: hero.uuid, id: others.find((other) => other > last) ?? others[0] });
		const [[item, amount]] = price;
		// Spread into a new object, so the player's hero keeps its kind until the exchange.
		const offered = heroSimple({ ...hero, id: offer.id }, player.role);
		player.send(message("GC_XIANZHI_ZHIHUAN_QUERY", item, amount, offered, heroStatic(offer.id), 0));
	},
	CG_XIANZHI_ZHIHUAN_DO(player, id, index) {
		const { hero, price, others } = convertible(player, id, index);
		const offer = offerOf(player);
		// The offer must belong to this very hero, so that the player gets what the last query
		// showed. The check comes before the payment.
		demand(offer.uuid === hero.uuid && others.includes(offer.id), "请先查看转换结果");
		spend(player, price);
		const { book } = heroesOf(player.role);
		// The book lists a kind once, even if the player gets it again.
		if (!book.includes(offer.id)) book.push(offer.id);
		changeKind(player, hero, offer.id);
		player.send(message("GC_XIANZHI_ZHIHUAN_DO", heroSimple(hero, player.role)));
	},
};
