import { Label, Node, Sprite, Tween, View } from "#engine";
import { System } from "../../configs/SystemDefine";
import type { ScriptOwner } from "../../core/Script";
import { gated, unlocked } from "../../manager/gates";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { NumberText } from "../../utils/NumberText";
import { BagData } from "../bag/BagData";
import { ItemDefine } from "../bag/ItemDefine";
import type { Panel } from "../component/Panel";
import { itemIcon } from "../grid/GridData";
import { CounterType } from "./CounterDefine";

interface Counter {
	/**
	 * `item` is the id of the counted item, by default the counter's type. `icon` is the number of its icon, by default
	 * the id of the item.
	 */
	item?: number;
	icon?: number;
	/** Called by the "+" button. By default, it shows where to get the item. With null, there is no button. */
	add?: ((counter: MoneyItem) => void) | null;
}

/** The tab of the recharge store that sells diamonds. */
const DIAMONDS = 0;
const noButton: Counter = { add: null };
const counters: Record<number, Counter | undefined> = {
	[CounterType.JINBI]: {
		item: ItemDefine.ITEM_GOLD,
		add: gated([unlocked(System.gold)], () => PanelManager.openGetGoldPanel()),
	},
	[CounterType.ZUANSHI]: {
		item: ItemDefine.ITEM_ZUANSHI,
		add: ({ lastPanel }) => PanelManager.openRecharge(lastPanel, DIAMONDS),
	},
	[CounterType.JINGJIQUAN]: {
		add: ({ type }) => PanelManager.showOnAnswer("itembuyPre", () => Msg.CG_ITEM_BUY_QUERY(type)),
	},
	[CounterType.NEWHERO]: { icon: 536 },
	[CounterType.HONGNI]: noButton,
	[CounterType.SHENGLINGJZ]: noButton,
	[CounterType.XIANZHIJIEJIN]: noButton,
	[CounterType.XIANZHIJINGHUA]: noButton,
	[CounterType.SHENJIANGLING]: noButton,
	[CounterType.DROP_ACTIVITYI]: noButton,
	[CounterType.TIANTIBI]: noButton,
};

const itemOf = (type: number) => counters[type]?.item ?? type;
const Base = Object.assign(
	View({ bg: Sprite, icon: Sprite, txtMoney: Label, btnAdd: Node, hongdian: Node }),
	CounterType,
);

/** Shows how much of a currency the player has, and keeps itself up to date. Its types are `MoneyItem.JINBI` and so on. */
export class MoneyItem extends Base {
	/** Only for diamonds: the "+" button passes this panel to `openRecharge`. */
	lastPanel?: Panel;
	#type = 0;
	#shown?: number;
	#isHeld = false;

	static getValue = (type: number) => BagData.getAmount(itemOf(type));
	static getValueByItemId = (id: number) => BagData.getAmount(id);

	/**
	 * A `CounterType` or the id of another item. A prefab can set it, too: `"com": { "MoneyItem": { "type": 118 } }`.
	 */
	get type() {
		return this.#type;
	}
	set type(type: number) {
		this.setType(type);
	}

	getType() {
		return this.#type;
	}

	setType(type: number, _unused?: unknown, iconId?: number) {
		this.#type = type;
		this.#shown = undefined;
		this.icon.path = type ? itemIcon(iconId ?? counters[type]?.icon ?? itemOf(type)) : "";
		if (counters[type]?.add === null) this.btnAdd.active = false;
		this.nupdate();
	}

	readonly nupdate = () => {
		if (!this.#type || this.#isHeld) return;
		const amount = MoneyItem.getValue(this.#type);
		if (this.running && amount > (this.#shown ?? amount)) this.#bounce();
		this.#shown = amount;
		this.txtMoney.string = NumberText.numberFix(amount);
	};

	/** Keeps the old amount on the counter until the script ends, so that the player doesn't see the gain too early. */
	hold(script: ScriptOwner) {
		this.#isHeld = true;
		script.own(() => {
			this.#isHeld = false;
			this.nupdate();
		});
	}

	/** `light` is the look for dark backgrounds. */
	changebg(light = true) {
		this.bg.path = `image/common/cm_frame_HuoBi${light ? 3 : 2}`;
		this.txtMoney.color = light ? "#e2e6ee" : "#495274";
		this.txtMoney.outline = light;
	}

	isShowHongDian(on: boolean) {
		this.hongdian.active = on;
	}

	onAdd() {
		const { add = () => BagData.requestSources(itemOf(this.#type)) } = counters[this.#type] ?? {};
		if (this.#type) add?.(this);
	}

	override onEnable() {
		this.#shown = undefined;
		this.icon.node.scale = 1;
		this.watch(Hero.changed, this.nupdate);
		this.watch(BagData.changed, this.nupdate);
	}

	#bounce() {
		this.icon.node.scale = 1.35;
		Tween.to(this.icon.node, { scale: 1 }, 320, "backOut", null, 0, true);
	}
}
