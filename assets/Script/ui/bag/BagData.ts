import { store } from "../../core/Store";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { type BuyItem, ItemData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { RoleAttr } from "../../role/RoleAttr";
import { DataSuiPian, type GridData } from "../grid/GridData";
import { GridLogic } from "../grid/GridLogic";
import { EquipData } from "./EquipData";
import { ItemDefine } from "./ItemDefine";

/** The items whose amount is an attribute of the role. */
const ROLE_CURRENCIES: Record<number, number | undefined> = {
	[ItemDefine.ITEM_GOLD]: RoleAttr.JINBI,
	[ItemDefine.ITEM_ZUANSHI]: RoleAttr.ZUANSHI,
	[ItemDefine.ITEM_FRIEND]: RoleAttr.HEART,
};

/** What a hero is raised with: their sources have a question of their own. */
export const HERO_MEANS: number[] = [ItemDefine.ITEM_HERO_EXP, ItemDefine.ITEM_JINJIEGUO];

/** So many of an item or a currency; an item's record is one. Unless given, the icon has the item's number. */
export interface Price {
	id: number;
	cnt: number;
	icon?: number;
	/** So much of it is not charged, since something else pays for that. */
	credit?: number;
	/** It is real money, which the platform takes. */
	offer?: BuyItem;
}

const dataOf = (stack: ItemData) => Object.assign(GridLogic.create(stack), { isShowBtn: true });

/** The item bag: ordinary items, fragments, and the currencies that are items. */
export const BagData = store(() => ({
	stacks: new Map<number, ItemData>(),
	/** The contents of the box that is about to be shown. */
	boxItems: [] as ItemData[],
	/** The items whose record is awaited for the window of their sources, once for each question. */
	awaitedSources: [] as number[],

	/** What was used last: a choice box answers with its contents alone. */
	lastUsed: null as Price | null,

	use(id: number, cnt: number) {
		this.lastUsed = { id, cnt };
		PanelManager.showOnAnswer("GridBoxPanel", () => Msg.CG_ITEM_USE(id, cnt));
	},

	requestSources(id: number) {
		PanelManager.showOnAnswer("ToobtainWayPanel", () => {
			if (HERO_MEANS.includes(id)) return Msg.CG_ITEM_GET_BY_ITEM_ID(id);
			this.awaitedSources.push(id);
			Msg.CG_ITEM_GET_BY_ID(2, 0, id, "");
		});
	},

	// It comes with every login, and no question outlives its connection.
	GC_BAG_LIST(items: ItemData[]) {
		this.awaitedSources = [];
		this.stacks = new Map(items.map((item) => [item.id, item]));
		this.changed.emit();
	},

	GC_BAG_CHANGE(id: number, count: number, items: ItemData[]) {
		for (const item of items) this.stacks.set(item.id, item);
		this.stacks.set(id, ItemData.of({ ...this.stacks.get(id), id, cnt: count }));
		for (const { id, cnt } of this.stacks.values()) if (cnt <= 0) this.stacks.delete(id);
		this.changed.emit();
	},

	getCountByID(id: number): number {
		return this.stacks.get(id)?.cnt ?? 0;
	},

	getGridNumByID(id: number): number {
		return this.getCountByID(id);
	},

	/** Like `getCountByID`, but it also knows gold, diamonds and friendship points: watch `Hero` as well. */
	getAmount(id: number): number {
		const key = ROLE_CURRENCIES[id];
		return key ? Hero.getAttr(key) : this.getCountByID(id);
	},

	/** The first of these that the player can't pay, when all are paid together. */
	lacking(prices: readonly Price[]): Price | undefined {
		const total = (id: number) =>
			prices.reduce((sum, price) => sum + (price.id === id ? price.cnt - (price.credit ?? 0) : 0), 0);
		return prices.find(({ id, offer }) => !offer && this.getAmount(id) < total(id));
	},

	getGridDataByID(id: number): GridData | undefined {
		const stack = this.stacks.get(id);
		return stack && dataOf(stack);
	},

	/** The rarest first. */
	getDatasByType(mainType: number, subType: number): GridData[] {
		return [...this.stacks.values()]
			.filter((item) => item.mainType === mainType && item.subType === subType)
			.sort((a, b) => b.rare - a.rare || a.order - b.order)
			.map(dataOf);
	},

	/** For the bag's red dot. */
	get hasCompleteFragment(): boolean {
		const fragments = this.getDatasByType(ItemDefine.MAINTYPE_ITEM, ItemDefine.ITEM_SUBTYPE_SUIPIAN);
		return fragments.some((data) => data instanceof DataSuiPian && data.isShow !== 1 && data.isComplete);
	},

	getChatNeedItem(): GridData[] {
		const subTypes = [ItemDefine.ITEM_SUBTYPE_COMMON, ItemDefine.ITEM_SUBTYPE_SUIPIAN];
		return subTypes.flatMap((subType) => this.getDatasByType(ItemDefine.MAINTYPE_ITEM, subType));
	},

	getChatNeedEquip: () => EquipData.getDatasByType(),
}));
