// The dragon's four pages: level, skills, finery and baptism.
import { System } from "../../../assets/Script/configs/SystemDefine";
import {
	JingLianLvData,
	MoshouLvUp,
	MoshouLvUpNet,
	MoshouPreView,
	MoshouReds,
	MoshouXilianCao,
} from "../../../assets/Script/net/NetData";
import { BaptismAct, BaptismPay } from "../../../assets/Script/ui/TreasurePanel/TreasureDefine";
import { growth, heroes } from "../../../catalogue";
import { reroll, saveRoll } from "../../common/unsavedRoll";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import type { Role } from "../../Role";
import { dragonSkill } from "../battle/views";
import { summedAttrs } from "../heroes/attributes";
import { sendPowers } from "../heroes/changes";
import { countOf } from "../items/bag";
import { spend } from "../items/goods";
import { attrList, Item, itemData, rewardList } from "../items/itemData";
import {
	baptismAttrs,
	type Dragon,
	dragonOf,
	fineryAttrs,
	fineryCap,
	levelAttrs,
	openSkills,
	ownDragon,
	setDragonLevel,
	stepsOf,
	type Track,
	tracks,
} from "./dragon";
import { wakeDragon } from "./seals";

const { id: ID, level, skills, skillUp, finery, baptism } = growth.dragon;
const identity = { moshouID: ID, name: heroes.get(ID).name, body: ID };
const FIFTHS = 5;

/**
 * A role without a dragon gets an empty list, so this can serve as the feature's `bonus` for each
 * role.
 */
function dragonAttrs(role: Role) {
	const dragon = dragonOf(role);
	return dragon ? [...levelAttrs(dragon.level), ...fineryAttrs(dragon.finery), ...baptismAttrs(dragon)] : [];
}

/**
 * Answers 1 or 0, because the red marks of the level page are numbers. Unlike `pay`, it ends no
 * request: a missing dragon, a refusal by the track or too few of one item all give 0.
 */
function canPay(role: Role, track: Track) {
	const dragon = dragonOf(role);
	if (!dragon) return 0;
	const { price, refusal } = tracks[track](dragon);
	return Number(!refusal && price.every(([id, count]) => countOf(role, id) >= count));
}

/**
 * The common first half of the three upgrades. The refusal is checked before `spend`, so a track
 * that can't go on costs nothing, and callers raise the dragon only after this has returned.
 */
function pay(player: Player, track: Track, id?: number) {
	const dragon = ownDragon(player, id);
	const { price, refusal } = tracks[track](dragon);
	demand(!refusal, refusal);
	spend(player, price);
	return dragon;
}

/**
 * Gives one entry, or an empty list when the level track refuses, so that the client gets no price
 * for a step that can't be taken.
 */
function progress(dragon: Dragon) {
	const { price, refusal } = tracks.level(dragon);
	if (refusal) return [];
	return [MoshouLvUp.of({ nowJinDu: dragon.steps, needJinDu: stepsOf(dragon.level), needItem: rewardList(price) })];
}

const fineryLevel = (lv: number) => attrList(fineryAttrs(lv)).map((attr) => JingLianLvData.of({ lv, attr }));

const levelPage = (role: Role, dragon: Dragon) =>
	message(
		"GC_MOSHOU_LVUP_QUERY",
		MoshouLvUpNet.of({
			...identity,
			moshouLv: dragon.level,
			lvAttrs: attrList(levelAttrs(dragon.level)),
			moshouLvUp: progress(dragon),
		}),
		fineryLevel(dragon.finery),
		MoshouReds.of({
			lvUpRed: canPay(role, "level"),
			skillRed: canPay(role, "skill"),
			jinglianRed: canPay(role, "finery"),
		}),
	);

/**
 * All skills share the dragon's one `skillLevel`. Without a dragon they are listed at level 1.
 */
const skillList = (dragon?: Dragon) =>
	skills.map(({ id }) => dragonSkill(id, dragon?.skillLevel ?? 1, openSkills(dragon).includes(id)));

function skillPage(dragon: Dragon) {
	const { price, refusal } = tracks.skill(dragon);
	return message(
		"GC_MOSHOU_SKILL_QUERY",
		ID,
		skillList(dragon),
		skillUp.max,
		refusal,
		rewardList(refusal ? [] : price),
	);
}

/**
 * The list for the next level is empty at `finery.max`. The sum at the end leaves out baptism,
 * which has a page of its own.
 */
function fineryPage(dragon: Dragon) {
	const { price, refusal } = tracks.finery(dragon);
	return message(
		"GC_MOSHOU_JINGLIAN_QUERY",
		fineryCap(dragon),
		fineryLevel(dragon.finery),
		dragon.finery < finery.max ? fineryLevel(dragon.finery + 1) : [],
		rewardList(refusal ? [] : price),
		attrList(summedAttrs([...levelAttrs(dragon.level), ...fineryAttrs(dragon.finery)])),
	);
}

function partNet({ value, unsaved }: Dragon["parts"][number], place: number) {
	const rolled = unsaved?.value ?? 0;
	const [key, low, high] = baptism.rolls[place];
	// Puts a roll into one of five bands; 0 means no roll and stays 0. With low 10 and high 59 the
	// divisor is 50: 10 gives floor(0 / 50) + 1 = 1, 20 gives floor(50 / 50) + 1 = 2, and 59 gives
	// floor(245 / 50) + 1 = 5. Without the 1 in the divisor, the highest roll would land in band
	// 6.
	const fifth = (one: number) => one && Math.floor((FIFTHS * (one - low)) / (high - low + 1)) + 1;
	const attrs = (one: number) => attrList(one > 0 ? [[key, one]] : []);
	const [[item, count]] = baptism.need;
	return MoshouXilianCao.of({
		id: place + 1,
		index: place + 1,
		name: baptism.names[place],
		lv: fifth(value),
		rare: fifth(value),
		attrs: attrs(value),
		nextAttr: attrs(rolled),
		nextRate: fifth(rolled),
		needZuanshi: baptism.diamonds,
		item: itemData(item, count),
	});
}

function baptismPage(dragon: Dragon) {
	// `partNet` gets the position after the filter. It matches the part's own place as long as the
	// levels in `baptism.open` never fall from one part to the next.
	const parts = dragon.parts.filter((_, place) => baptism.open[place] <= dragon.level).map(partNet);
	const sum = attrList(summedAttrs(baptismAttrs(dragon)));
	return message("GC_MOSHOU_XILIAN_QUERY", parts, sum, Math.min(dragon.part, parts.length));
}

function baptise(player: Player, act: number, index: number, way: number) {
	const dragon = ownDragon(player);
	const part = dragon.parts[index - 1];
	// `index` counts from 1. An index outside the parts finds nothing and is refused here, before
	// its level is looked up.
	demand(part);
	const open = baptism.open[index - 1];
	demand(dragon.level >= open, `守护之龙{1}级解锁||${open}`);
	// Saving ignores `way`. Only this branch sends the powers, since a roll counts for nothing
	// until it is saved.
	if (act === BaptismAct.save) {
		saveRoll(part);
		sendPowers(player);
	} else {
		// Both values must be checked before the price is chosen, because the next line treats
		// each way other than `item` as diamonds.
		demand(act === BaptismAct.roll && (way === BaptismPay.item || way === BaptismPay.diamonds));
		const price = way === BaptismPay.item ? baptism.need : [[Item.diamonds, baptism.diamonds]];
		const [, low, high] = baptism.rolls[index - 1];
		// Both ends can come up. With low 10 and high 59, a random 0 gives 10 and 0.99 gives 10 +
		// floor(49.5) = 59.
		reroll(player, part, price, { value: low + Math.floor(player.world.random() * (high - low + 1)) });
	}
	dragon.part = index;
	player.send(baptismPage(dragon));
}

export const dragonFeature: Feature = {
	bonus: dragonAttrs,
	dots: { [System.dragon]: ({ role }) => canPay(role, "level") || canPay(role, "skill") || canPay(role, "finery") },
	rules: {
		CG_MOSHOU_PREVIEW: (player) => player.send(message("GC_MOSHOU_PREVIEW", [MoshouPreView.of(identity)])),
		CG_MOSHOU_QUERY: (player, id) => player.send(levelPage(player.role, ownDragon(player, id))),
		CG_MOSHOU_LVUP_UP(player) {
			const dragon = pay(player, "level");
			// Each request pays for one step. The powers are sent only when the level rises, as
			// steps alone give no attributes.
			if (++dragon.steps >= stepsOf(dragon.level)) {
				setDragonLevel(player.role, dragon.level + 1);
				sendPowers(player);
			}
			player.send(message("GC_MOSHOU_LVUP_UP", dragon.level, attrList(levelAttrs(dragon.level)), progress(dragon)));
		},
		CG_MOSHOU_SKILL_QUERY: (player, id) => player.send(skillPage(ownDragon(player, id))),
		CG_MOSHOU_SKILL_UP(player, id) {
			const dragon = pay(player, "skill", id);
			dragon.skillLevel++;
			player.send(skillPage(dragon));
		},
		CG_MOSHOU_JINGLIAN_QUERY: (player) => player.send(fineryPage(ownDragon(player))),
		CG_MOSHOU_JINGLIAN_DO(player) {
			const dragon = pay(player, "finery");
			dragon.finery++;
			sendPowers(player);
			player.send(fineryPage(dragon));
		},
		CG_MOSHOU_XILIAN_QUERY: (player) => player.send(baptismPage(ownDragon(player))),
		CG_MOSHOU_XILIAN_OP: baptise,
		// Uses `dragonOf` instead of `ownDragon`, so a player whose dragon still sleeps gets the
		// list of locked skills and no refusal.
		CG_MOSHOU_COMBAT_SKILL_QUERY: (player) =>
			player.send(message("GC_MOSHOU_COMBAT_SKILL_QUERY", skillList(dragonOf(player.role)))),
	},
	commands: {
		dragon: [
			"LEVEL",
			(player, lv) => {
				// Comes first because the level can only be set on a dragon that is awake.
				wakeDragon(player);
				setDragonLevel(player.role, within(lv, 1, level.max));
				sendPowers(player);
			},
		],
	},
};
