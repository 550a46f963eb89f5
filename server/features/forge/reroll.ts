import { System } from "../../../assets/Script/configs/SystemDefine";
import { growth, type Pairs, type RuneItem } from "../../../catalogue";
import { reroll, saveRoll } from "../../common/unsavedRoll";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { pieceAt, sendPiece } from "../items/bag";
import { Item, type Piece, pieceData, rewardList, runeSkill } from "../items/itemData";
import { equipAttrs, runeSkills, skillsOfTier } from "../items/pieceRolls";
import { demandOpen } from "../town/systems";
import { equipRow, runeAt, runeRow } from "./pieces";

const UPPER_HALF = 0.5;

const asRolled = (piece: Piece) => pieceData({ ...piece, ...piece.unsaved });

function resetPrice(withMaster: number): Pairs {
	const { need, gold, master } = growth.equipReset;
	return [...need, [Item.gold, gold], ...(withMaster === 1 ? [[master, 1]] : [])];
}

/**
 * Creates a rule for a piece of equipment. It checks the request, calls `act`, and sends the piece with its current and
 * its newly rolled attributes.
 */
const resetting =
	(act?: (player: Player, piece: Piece, withMaster: number) => void) =>
	(player: Player, index: number, uuid: string, withMaster: number) => {
		if (act) demandOpen(player, System.reroll);
		const piece = pieceAt(player.role, "equip", index);
		demand(piece.uuid === uuid, "道具不存在");
		demand(equipRow(piece.id).rolls > 0, "该装备没有附加属性");
		act?.(player, piece, withMaster);
		const rolled = piece.unsaved ? [asRolled(piece)] : [];
		player.send(message("GC_EQUIP_RAMDOM_QUERY", pieceData(piece), rolled, rewardList(resetPrice(withMaster))));
	};

const recastPrice = ({ id }: Piece): Pairs => [[Item.runeEssence, runeRow(id).essence]];

const isSame = (one: number[], other: number[]) => one.length === other.length && one.every((id) => other.includes(id));

/**
 * Rolls a set of skills that is neither the rune's own nor that of the last roll, so that the player gets a change for
 * his payment. If the tier has too few skills, it may be the same.
 */
function newSkills({ skills, unsaved }: Piece, row: RuneItem, random: () => number) {
	const hasOthers = skillsOfTier(row.tier).length > Math.max(row.skills, 2);
	let rolled: number[];
	do rolled = runeSkills(row, random);
	while (hasOthers && [skills, unsaved?.skills ?? []].some((known) => isSame(rolled, known)));
	return rolled;
}

function recastPage(rune: Piece) {
	const [[now], [rolled]] = [pieceData(rune).fuwen, asRolled(rune).fuwen];
	return message("GC_FUWEN_REFRESH_QUERY", now, rolled, rewardList(recastPrice(rune)), Number(!!rune.unsaved), 0);
}

/** Rolls new extra attributes for equipment and new skills for runes. The player decides whether to keep them. */
export const rerollFeature: Feature = {
	rules: {
		CG_EQUIP_RAMDOM_QUERY: resetting(),
		CG_EQUIP_RAMDOM_DO: resetting((player, piece, withMaster) => {
			const attrs = equipAttrs(equipRow(piece.id), player.world.random, withMaster === 1 ? UPPER_HALF : 0);
			reroll(player, piece, resetPrice(withMaster), { attrs });
		}),
		CG_EQUIP_RAMDOM_SAVE: resetting((player, piece) => {
			saveRoll(piece);
			sendPiece(player, piece);
		}),

		CG_FUWEN_REFRESH_QUERY: (player, ...place) => player.send(recastPage(runeAt(player, ...place).rune)),

		CG_FUWEN_REFRESH_DO(player, id, index, heroId, heroIndex, pos) {
			const { rune, row } = runeAt(player, id, index, pos, heroId, heroIndex);
			demand(!rune.refine || rune.refine === growth.refine.length, "精炼完成后才可继续重铸");
			reroll(player, rune, recastPrice(rune), { skills: newSkills(rune, row, player.world.random) });
			player.send(recastPage(rune));
		},

		CG_FUWEN_REFRESH_SAVE(player, ...place) {
			const { rune, sendChange } = runeAt(player, ...place);
			saveRoll(rune);
			sendChange();
			player.send(recastPage(rune), message("GC_FUWEN_REFRESH_DO", pieceData(rune)));
		},

		CG_FUWEN_RARE_SKILL_QUERY(player, tier) {
			const ids = skillsOfTier(tier);
			demand(ids.length > 0);
			player.send(message("GC_FUWEN_RARE_SKILL_QUERY", ids.map(runeSkill), tier));
		},
	},
};
