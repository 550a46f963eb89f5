/*
 * Shows the book of heroes by camp, and pays a one-time reward for the biography of a hero that
 * was owned. Ownership comes from the heroes' state, while claimed rewards are kept here. Both
 * decide which biographies are unread, and from that follow the entries' dots, the camps' dots and
 * the dots of the two systems. A claim therefore has to be stored before pages are built.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { NO_CAMP_CHOSEN } from "../../../assets/Script/configs/sharedNumbers";
import { HeroBookMsg, ItemData } from "../../../assets/Script/net/NetData";
import { combat, growth, heroes, type Pairs } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import { reward } from "../items/goods";
import { rewardList } from "../items/itemData";
import { heroesOf, heroSimple, levelCap, MAX_STAR, ownableHeroes } from "./heroes";
import { heroDynamic, sampleHero } from "./records";

type HeroRow = (typeof heroes.all)[number];

const biographiesOf = roleState("biographies", () => ({ claimed: [] as number[] }));

/**
 * Camps are numbered from 1, in the order of the catalogue.
 */
const CAMPS = combat.camps.map((_, at) => at + 1);

/** The heroes that the book contains, those with the most stars first. Puppets aren't in it. */
const pages = heroes.all
	.filter(({ kind }) => kind === "hero")
	.sort((a, b) => b.star - a.star || b.rarity - a.rarity || a.id - b.id);

const wasOwned = (player: Player, id: number) => heroesOf.peek(player).book.includes(id);
const isClaimed = (player: Player, id: number) => biographiesOf.peek(player).claimed.includes(id);

/** The heroes that the player has ever owned and whose biography still has an unclaimed reward. */
const unread = (player: Player) => pages.filter(({ id }) => wasOwned(player, id) && !isClaimed(player, id));

/**
 * The amount follows the catalogue's stars, not those of the player's copy: 5 per star would give
 * 25 for a hero with five stars. Puppets pay nothing.
 */
function rewardOf({ kind, star }: HeroRow): Pairs {
	const [item, perStar] = growth.biography;
	return kind === "hero" ? [[item, perStar * star]] : [];
}

/**
 * Returns the catalogue's own row, not a copy, because the claim below looks it up in `pages` by
 * identity.
 */
function ownable(id: number) {
	const row = ownableHeroes.find((hero) => hero.id === id);
	demand(row, "英雄不存在");
	return row;
}

function bookOfCamp(player: Player, camp: number) {
	const waiting = unread(player);
	const entry = (row: HeroRow) =>
		HeroBookMsg.of({
			heros: Object.assign(heroSimple(sampleHero(row.id)), { isget: Number(wasOwned(player, row.id)) }),
			isDot: Number(waiting.includes(row)),
		});
	// Covers every camp, not just the shown one, so that the client can also mark the camps that
	// aren't open.
	const dots = CAMPS.map((other) => Number(waiting.some((row) => row.camp === other)));
	return message("GC_HERO_BOOK_QUERY_CS", camp, pages.filter((row) => row.camp === camp).map(entry), dots);
}

function biography(player: Player, row: HeroRow) {
	const { id, star, text = "" } = row;
	// Shows the hero at the highest level that its initial stars allow.
	const best = heroDynamic(sampleHero(id, star, levelCap(star)));
	// A puppet has no reward, so an empty item takes its place in the message.
	const [prize = new ItemData()] = rewardList(rewardOf(row));
	const [owned, claimed] = [wasOwned(player, id), isClaimed(player, id)].map(Number);
	return message("GC_HERO_BOOK_LIEZHUAN_QUERY", id, best, text, prize, owned, claimed, 0);
}

const hasUnread = (player: Player) => unread(player).length > 0;

export const bookFeature: Feature = {
	dots: { [System.heroes]: hasUnread, [System.heroBook]: hasUnread },
	rules: {
		CG_HERO_BOOK_QUERY_CS(player, asked) {
			const camp = asked === NO_CAMP_CHOSEN ? CAMPS[0] : asked;
			demand(CAMPS.includes(camp), "阵营不存在");
			player.send(bookOfCamp(player, camp));
		},
		CG_HERO_BOOK_SINGLE_QUERY(player, id, star) {
			// `ownable` refuses unknown ids first. Stars below the hero's initial number are
			// refused too.
			demand(star >= ownable(id).star && star <= MAX_STAR, "星级无效");
			player.send(message("GC_HERO_BOOK_SINGLE_QUERY", heroSimple(sampleHero(id, star))));
		},
		CG_HERO_BOOK_LIEZHUAN_QUERY: (player, id) => player.send(biography(player, ownable(id))),
		CG_HERO_BOOK_LIEZHUAN_GET(player, id) {
			const row = ownable(id);
			// Puppets pass `ownable` but have no page in the book.
			demand(pages.includes(row), "该英雄没有列传奖励");
			demand(wasOwned(player, id), "获得该英雄后才能领取");
			demand(!isClaimed(player, id), "奖励已领取");
			// Stored before the messages are built, so the biography shows the reward as claimed
			// and the camp's list comes without this hero's dot.
			biographiesOf(player.role).claimed.push(id);
			reward(player, rewardOf(row));
			player.send(biography(player, row), bookOfCamp(player, row.camp));
		},
	},
};
