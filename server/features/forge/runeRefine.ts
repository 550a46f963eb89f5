/*
 * Refines the chaos runes that heroes wear, one stage at a time; the last stage also changes the
 * rune's id. The query and the refining itself both use `nextStage`, which builds the changed rune
 * as a copy. The query only shows this copy, while the refining pays the price, writes the copy
 * into the real rune and then sends the change.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { CHAOS_RUNE, REFINED_RUNE } from "../../../assets/Script/configs/sharedNumbers";
import { ItemData, RefineDesc, RefineFuwenList } from "../../../assets/Script/net/NetData";
import { growth } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { seeded } from "../../random";
import { addHero, heroesOf } from "../heroes/heroes";
import { runeSlot } from "../heroes/slots";
import { sendWearer, wear, wornRunes } from "../heroes/wear";
import { addPiece, takePiece } from "../items/bag";
import { spend } from "../items/goods";
import { itemData, type Piece, pieceData, rewardList } from "../items/itemData";
import { runeAttrs, runeSkills } from "../items/pieceRolls";
import { demandOpen } from "../town/systems";
import { type RunePlace, runeAt, runeRow } from "./pieces";

const PAGE = 30;
const SAMPLE_WEARERS = [105004, 205004];

/** For each stage of refining, a function that returns the changed fields of the rune. */
const stages: ((rune: Piece, random: () => number) => Partial<Piece>)[] = [
	({ attrs }) => ({ attrs: attrs.map(([key, value]) => [key, value * 2]), unsaved: undefined }),
	({ attrs }, random) => ({ attrs: [...attrs, ...runeAttrs(runeRow(CHAOS_RUNE), random, 1, attrs)] }),
	({ skills }, random) => ({
		id: REFINED_RUNE,
		skills: [...skills, ...runeSkills(runeRow(REFINED_RUNE), random, 1, skills)],
	}),
];

/**
 * The seed starts with the number of finished stages and takes in the uuid letter by letter: for a
 * uuid "ab" after one stage, 1 * 31 + 97 = 128, then 128 * 31 + 98 = 4066. A place with the id
 * that the last stage gives is refused.
 */
function nextStage(player: Player, place: RunePlace) {
	const [id, , pos] = place;
	demand(id === CHAOS_RUNE && pos > 0, "只有英雄佩戴的混沌符文才可以精炼");
	const { rune, sendChange } = runeAt(player, ...place);
	// The number of finished stages is also the index of the next one in `stages` and in
	// `growth.refine`, so both lists must have the same order.
	const done = rune.refine ?? 0;
	// The seed depends on the rune and the stage, so that the preview shows what the stage will produce.
	const random = seeded([...rune.uuid].reduce((seed, letter) => Math.imul(seed, 31) + letter.charCodeAt(0), done));
	const next = { ...rune, ...stages[done](rune, random), refine: done + 1 };
	return { rune, sendChange, next, need: growth.refine[done].need };
}

/** Returns the item without its operations, so that its tip shows no buttons. */
const preview = (item: ItemData) => ItemData.of({ ...item, opflag: 0 });

export const runeRefineFeature: Feature = {
	rules: {
		CG_FUWEN_REFINE_PREVIEW_QUERY: (player) =>
			player.send(message("GC_FUWEN_REFINE_PREVIEW_QUERY", preview(itemData(REFINED_RUNE, 1)))),

		CG_FUWEN_REFINE_LIST_QUERY(player) {
			const rows = heroesOf(player.role).bag.flatMap((hero) =>
				wornRunes(hero)
					.filter(({ fuwen }) => fuwen.id === CHAOS_RUNE)
					.map(({ fuwen, pos }) => RefineFuwenList.of({ fuwen, pos, heroID: hero.id, heroIndex: hero.index })),
			);
			// Sends at least one page, even without rows. `splice` shortens the list before its
			// length is read, so only the last page is marked: 65 rows go out as 30, 30 and 5,
			// marked 0, 0 and 1.
			do player.send(message("GC_FUWEN_ALL_LIST", rows.splice(0, PAGE), Number(rows.length === 0)));
			while (rows.length > 0);
		},

		CG_FUWEN_REFINE_QUERY(player, ...place) {
			const { next, need } = nextStage(player, place);
			const texts = growth.refine.map(({ desc }) => RefineDesc.of({ desc }));
			player.send(message("GC_FUWEN_REFINE_QUERY", preview(pieceData(next)), rewardList(need), texts));
		},

		CG_FUWEN_REFINE_DO(player, ...place) {
			demandOpen(player, System.runes);
			const { rune, sendChange, next, need } = nextStage(player, place);
			spend(player, need);
			// Changes the existing rune object instead of replacing it, so the answer below
			// already shows the new stage.
			Object.assign(rune, next);
			sendChange();
			player.send(message("GC_FUWEN_REFINE_DO", pieceData(rune)));
		},
	},
	commands: {
		chaos: [
			"",
			(player) => {
				for (const id of SAMPLE_WEARERS) {
					const hero = addHero(player, id, growth.runeSlots[0].level);
					wear(player, hero, runeSlot(1), takePiece(player, "rune", addPiece(player, runeRow(CHAOS_RUNE)).index));
					sendWearer(player, hero);
				}
			},
		],
	},
};
