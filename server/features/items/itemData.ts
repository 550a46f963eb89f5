import { ItemId } from "../../../assets/Script/configs/ItemId";
import { Attr, Equip, FuWen, FuwenSkillInfo, ItemData, SuiPian } from "../../../assets/Script/net/NetData";
import { heroes, type ItemRow, items, type Pairs, skills } from "../../../catalogue";
import { placeOfUse } from "./uses";
import { waysTo } from "./ways";

export const Item = { ...ItemId, vipExp: 252 } as const;

/**
 * One piece of equipment or one rune. `attrs` and `skills` are its random ones, in addition to what its row in the
 * catalogue has.
 */
export interface Piece {
	id: number;
	index: number;
	uuid: string;
	attrs: Pairs;
	skills: number[];
	/** The uuid of the hero who wears it. A worn piece has no place in the bag: its index is 0. */
	wearer?: string;
	/** How many stages of refining the rune has been through. */
	refine?: number;
	unsaved?: Partial<Pick<Piece, "attrs" | "skills">>;
}

export const isKnownPiece = (piece: Piece) => !!items.find(piece.id) && piece.skills.every(skills.find);

export const kindOfPiece = ({ id }: Piece) => (items.get(id).kind === "rune" ? "rune" : "equip");

const MainType = { item: 1, equip: 2, rune: 3 };
const SubType = { usedAtOnce: 0, common: 1, fragment: 2, rune: 5 };
const OTHER_ICONS: Record<number, number | undefined> = { [ItemId.newHeroScroll]: 536 };

export const attrList = (pairs: Pairs) => pairs.map(([key, value]) => Attr.of({ key, value }));

export function runeSkill(skillID: number) {
	const { name, desc, rare = 0, tier = 1 } = skills.get(skillID);
	return FuwenSkillInfo.of({ skillID, skillIcon: skillID, skillName: name, skillDesc: desc, isRare: rare, lv: tier });
}

function details(row: ItemRow, piece?: Piece): Partial<ItemData> {
	const { index = 0, uuid = "", wearer = "", refine = 0 } = piece ?? {};
	const rolled = attrList(piece?.attrs ?? []);
	if (row.kind === "equip") {
		const { level, stars: star } = row;
		const equip = Equip.of({
			uuid,
			putUuid: wearer,
			index,
			level,
			star,
			baseAttr: attrList(row.attrs),
			tzAttr: rolled,
			args: [row.wear],
		});
		return { mainType: MainType.equip, subType: row.slot, score: row.score, equip: [equip] };
	}
	if (row.kind === "rune") {
		const skills = piece?.skills.map(runeSkill) ?? [];
		const rune = FuWen.of({ id: row.id, index, refine, fenjieGet: row.essence, attrs: rolled, skills });
		const score = rolled.reduce((sum, { value }) => sum + value, 0);
		return { mainType: MainType.rune, subType: SubType.rune, score, fuwen: [rune] };
	}
	if (row.id === Item.exp || row.id === Item.vipExp) return { mainType: MainType.item, subType: SubType.usedAtOnce };
	if (row.kind !== "fragment") return { mainType: MainType.item, subType: SubType.common };
	const grade = row.hero ? heroes.get(row.hero).rarity : 0;
	const fragment = SuiPian.of({ star: row.star, camp: row.camp, fullcnt: row.need, grade });
	return { mainType: MainType.item, subType: SubType.fragment, suipian: [fragment] };
}

export function itemData(id: number, cnt: number, piece?: Piece) {
	const row = items.get(id);
	return ItemData.of({
		id,
		cnt,
		order: id,
		icon: OTHER_ICONS[id] ?? id,
		name: row.name,
		rare: row.quality + 1,
		desc1: row.desc,
		panelID: placeOfUse(id),
		getway: [...waysTo(id)],
		priceIcon: Item.gold,
		price: row.sell,
		opflag: row.opflag,
		...details(row, piece),
	});
}

export const pieceData = (piece: Piece) => itemData(piece.id, 1, piece);

/**
 * Returns a hero as an item, because lists of rewards can only contain items. Its stars and camp are in `suipian`, the
 * field for the details of fragments.
 */
export function heroAsItem(id: number, cnt: number, star = heroes.get(id).star) {
	const { name, text, rarity, camp } = heroes.get(id);
	const type = { mainType: MainType.item, subType: SubType.usedAtOnce };
	const suipian = [SuiPian.of({ star, camp, grade: rarity })];
	return ItemData.of({ id, cnt, name, icon: id, order: id, rare: rarity + 1, desc1: text, suipian, ...type });
}

export const rewardList = (reward: Pairs) =>
	reward.map(([id, count]) => (items.find(id) ? itemData(id, count) : heroAsItem(id, count)));

/** The list of what a player gets back for heroes: goods, and the pieces that the heroes wore. */
export const returnList = (goods: Pairs, worn: Piece[]) => [...rewardList(goods), ...worn.map(pieceData)];
