import { ItemId } from "../../configs/ItemId";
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

/** The items whose amount is an attribute of the role, each with the key of that attribute. */
const ROLE_CURRENCIES: Record<number, number | undefined> = {
	[ItemId.gold]: RoleAttr.JINBI,
	[ItemId.diamonds]: RoleAttr.ZUANSHI,
	[ItemId.hearts]: RoleAttr.HEART,
};

/** Items that improve heroes. The ways to get them are requested with `CG_ITEM_GET_BY_ITEM_ID`. */
export const HERO_MATERIALS: number[] = [ItemId.heroExp, ItemId.fruit];

/**
 * An amount of an item or a currency. An `ItemData` can be used as a `Price`, too. Without `icon`, the icon of `id` is
 * shown.
 */
export interface Price {
	id: number;
	cnt: number;
	icon?: number;
	/** The part of `cnt` that needn't be paid because other items replace it, such as summon scrolls. */
	credit?: number;
	/** Set for a price in real money, which the platform charges. */
	offer?: BuyItem;
}

const dataOf = (stack: ItemData) => Object.assign(GridLogic.create(stack), { isShowBtn: true });

/** The item bag: ordinary items, fragments, and the currencies that are items. */
export const BagData = store(() => ({
	stacks: new Map<number, ItemData>(),
	/** The items that `GridBoxPanel` shows. */
	boxItems: [] as ItemData[],
	/**
	 * The item ids of the pending `CG_ITEM_GET_BY_ID` requests that `requestSources` has sent. An id can occur several
	 * times.
	 */
	awaitedSources: [] as number[],

	/** The item that was used last. The answer for a choice box contains only the items to choose from, not the box. */
	lastUsed: null as Price | null,

	use(id: number, cnt: number) {
		this.lastUsed = { id, cnt };
		PanelManager.showOnAnswer("GridBoxPanel", () => Msg.CG_ITEM_USE(id, cnt));
	},

	requestSources(id: number) {
		PanelManager.showOnAnswer("ToobtainWayPanel", () => {
			if (HERO_MATERIALS.includes(id)) return Msg.CG_ITEM_GET_BY_ITEM_ID(id);
			this.awaitedSources.push(id);
			Msg.CG_ITEM_GET_BY_ID(2, 0, id, "");
		});
	},

	// The list comes with every login. Clear `awaitedSources`, because requests of the former connection get no answer.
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

	/**
	 * Like `getCountByID`, but also for gold, diamonds and friendship points. These change with `Hero`, so watch it as
	 * well.
	 */
	getAmount(id: number): number {
		const key = ROLE_CURRENCIES[id];
		return key ? Hero.getAttr(key) : this.getCountByID(id);
	},

	/** Returns the first price that the player can't afford if he pays all of them. */
	lacking(prices: readonly Price[]): Price | undefined {
		const total = (id: number) =>
			prices.reduce((sum, price) => sum + (price.id === id ? price.cnt - (price.credit ?? 0) : 0), 0);
		return prices.find(({ id, offer }) => !offer && this.getAmount(id) < total(id));
	},

	getGridDataByID(id: number): GridData | undefined {
		const stack = this.stacks.get(id);
		return stack && dataOf(stack);
	},

	/** Returns the items of this type, the rarest first. */
	getDatasByType(mainType: number, subType: number): GridData[] {
		return [...this.stacks.values()]
			.filter((item) => item.mainType === mainType && item.subType === subType)
			.sort((a, b) => b.rare - a.rare || a.order - b.order)
			.map(dataOf);
	},

	/** Whether the player has enough fragments to compose an item or a hero. Then the bag has a red dot. */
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
