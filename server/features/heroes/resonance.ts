// Resonance: the player's heroes with the highest levels are its sources. Heroes in its slots are raised to the lowest
// level among the sources, as far as their stars allow.
import { ItemData, XyGmGridNet } from "../../../assets/Script/net/NetData";
import { growth, type Pairs } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message, toast } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { Role } from "../../Role";
import { roleState, sessionState } from "../../world/state";
import { isReinforcement } from "../editor/formations";
import { spend } from "../items/goods";
import { Item, type Piece, rewardList } from "../items/itemData";
import { changeHero } from "./changes";
import { isPuppet } from "./costs";
import { gradeAt, heroAt, heroesOf, heroSimple, levelCap, type OwnHero } from "./heroes";

interface Slot {
	/** The uuid of the hero in the slot, or "". */
	hero: string;
	restsUntil: number;
}

const rules = growth.resonance;

/** The slots that the player has unlocked. Requests count them from 1. */
const resonanceOf = roleState("resonance", () => ({ slots: [] as Slot[] }), {
	migrate({ slots }, _keepKnown, role) {
		for (const slot of slots) if (!heroIn(role, slot)) slot.hero = "";
	},
});
const sentOf = sessionState("resonance dot", () => ({ hasFreeSlot: false }));

const heroIn = (role: Role, slot: Slot) => heroesOf(role).bag.find(({ uuid }) => uuid === slot.hero);

const sourcesOf = (role: Role) =>
	heroesOf(role)
		.bag.filter((hero) => !hero.own && !isPuppet(hero))
		.sort((a, b) => b.level - a.level || b.star - a.star || a.index - b.index)
		.slice(0, rules.sources);

/**
 * The level to which heroes in the slots can be raised: the lowest among the sources, or 1 if the player has too few
 * sources.
 */
const sharedLevel = (role: Role) => sourcesOf(role).at(rules.sources - 1)?.level ?? 1;

/** The hero's level and grade while it is in a slot. They are never lower than its own. */
function sharedBy(role: Role, hero: OwnHero) {
	const own = hero.own ?? hero;
	const level = Math.max(own.level, Math.min(sharedLevel(role), levelCap(hero.star)));
	return { level, grade: Math.max(own.grade, gradeAt(level)) };
}

function slotsOf({ role }: Player) {
	demand(role.level >= rules.need, `{1}级解锁||${rules.need}`);
	return resonanceOf(role).slots;
}

function openSlot(player: Player, index: number) {
	const slot = slotsOf(player)[index - 1];
	demand(slot, "共鸣位尚未开启");
	return slot;
}

const nextPrice = (slots: Slot[]): Pairs =>
	rules.slots.slice(slots.length, slots.length + 1).map(({ price }) => [Item.diamonds, price]);

function openingPrice(player: Player, index: number) {
	const slots = slotsOf(player);
	demand(index >= 1 && index <= rules.slots.length, "共鸣位不存在");
	demand(index > slots.length, "共鸣位已开启");
	demand(index === slots.length + 1, "请先开启前一个共鸣位");
	return nextPrice(slots);
}

const priceNet = (price: Pairs) => rewardList(price).at(0) ?? new ItemData();

function slotNet({ role, now }: Player, slot: Slot, index: number) {
	const hero = heroIn(role, slot);
	return XyGmGridNet.of({
		index,
		hero: hero ? [heroSimple(hero, role)] : [],
		oldLV: hero?.own?.level ?? 0,
		leftTime: Math.max(0, Math.ceil(slot.restsUntil - now)),
	});
}

function page(player: Player) {
	const { role } = player;
	const slots = slotsOf(player);
	return message(
		"GC_XINGYAOMEN_GONGMING_QUERY",
		slots.map((slot, at) => slotNet(player, slot, at + 1)),
		sharedLevel(role),
		sourcesOf(role).map((hero) => heroSimple(hero, role)),
		priceNet(nextPrice(slots)),
	);
}

/** Tells the player that runes are back in the bag, because the hero's lower level has locked their slots. */
function sendRunes(player: Player, text: string, level: number, runes: Piece[]) {
	if (runes.length > 0) player.send(toast(`${text}||${level}||${runes.length}`));
}

function followSources(player: Player) {
	const { role } = player;
	const off = heroesOf(role).bag.flatMap((hero) => {
		const shared = hero.own ? sharedBy(role, hero) : hero;
		if (shared.level === hero.level && shared.grade === hero.grade) return [];
		return changeHero(player, hero, () => Object.assign(hero, shared));
	});
	sendRunes(player, "共鸣等级降至{1}级，{2}枚符文已放回背包", sharedLevel(role), off);
}

export const resonanceFeature: Feature = {
	afterChange(player) {
		const { slots } = resonanceOf.peek(player);
		if (slots.length === 0) return;
		// `followSources` refuses the whole change if a rune must go back into a full bag. So call it only if the
		// heroes have changed.
		if (heroesOf.hasChanged(player)) followSources(player);
		const hasFreeSlot = slots.some(({ hero, restsUntil }) => !hero && restsUntil <= player.now);
		if (!player.isOnline || hasFreeSlot === sentOf(player).hasFreeSlot) return;
		sentOf(player).hasFreeSlot = hasFreeSlot;
		player.send(message("GC_XINGYAOMEN_GONGMING_REDS", Number(hasFreeSlot)));
	},
	rules: {
		CG_XINGYAOMEN_GONGMING_QUERY: (player) => player.send(page(player)),

		// Sends the price of unlocking the slot, or of ending its cooldown.
		CG_XINGYAOMEN_GONGMING_OPEN_QUERY(player, index) {
			const rests = slotsOf(player)[index - 1]?.restsUntil > player.now;
			const price = rests ? [rules.wake] : openingPrice(player, index);
			player.send(message("GC_XINGYAOMEN_GONGMING_OPEN_QUERY", priceNet(price), index));
		},
		CG_XINGYAOMEN_GONGMING_OPEN_DO(player, index) {
			spend(player, openingPrice(player, index));
			slotsOf(player).push({ hero: "", restsUntil: 0 });
			player.send(page(player), message("GC_XINGYAOMEN_GONGMING_OPEN_DO", index));
		},

		CG_XINGYAOMEN_GONGMING_PUTON(player, bagIndex, index) {
			const { role } = player;
			const slot = openSlot(player, index);
			const hero = heroAt(role, bagIndex);
			demand(!slot.hero, "共鸣位已有英雄");
			demand(slot.restsUntil <= player.now, "共鸣位正在冷却");
			demand(!isPuppet(hero), "星傀不能培养");
			demand(!hero.own, "英雄正在共鸣中");
			demand(!sourcesOf(role).includes(hero), "源头英雄不能放入共鸣位");
			demand(!isReinforcement(role, hero), "援军英雄不能放入共鸣位");
			slot.hero = hero.uuid;
			const own = { level: hero.level, grade: hero.grade };
			changeHero(player, hero, () => Object.assign(hero, sharedBy(role, hero), { own }));
			const filled = slotNet(player, slot, index);
			player.send(page(player), message("GC_XINGYAOMEN_GONGMING_PUTON", bagIndex, index, filled.hero[0], filled));
		},
		CG_XINGYAOMEN_GONGMING_PUTOFF(player, index) {
			const slot = openSlot(player, index);
			const hero = heroIn(player.role, slot);
			demand(hero, "共鸣位上没有英雄");
			Object.assign(slot, { hero: "", restsUntil: player.now + rules.cooldown });
			const off = changeHero(player, hero, () => Object.assign(hero, hero.own, { own: undefined }));
			sendRunes(player, "英雄恢复至{1}级，{2}枚符文已放回背包", hero.level, off);
			// The hero that has left the slot may be a source now, and raise the shared level.
			followSources(player);
			player.send(page(player), message("GC_XINGYAOMEN_GONGMING_PUTOFF", index, rules.cooldown));
		},
		CG_XINGYAOMEN_GONGMING_CDCLEAN(player, index) {
			const slot = openSlot(player, index);
			demand(slot.restsUntil > player.now, "共鸣位无需冷却");
			spend(player, [rules.wake]);
			slot.restsUntil = 0;
			player.send(page(player), message("GC_XINGYAOMEN_GONGMING_CDCLEAN", index));
		},
	},
};
