import { Label, Node, Sprite, Tween, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { System } from "../../configs/SystemDefine";
import type { ScriptOwner } from "../../core/Script";
import { gated, unlocked } from "../../manager/gates";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { NumberText } from "../../utils/NumberText";
import { BagData } from "../bag/BagData";
import type { Panel } from "../component/Panel";
import { itemIcon } from "../grid/GridData";
import { CounterType } from "./CounterDefine";

interface Counter {
	/** The number of the icon, by default the id of the item. */
	icon?: number;
	/** Called by the "+" button. By default, it shows where to get the item. With null, there is no button. */
	add?: ((counter: MoneyItem) => void) | null;
}

/** The tab of the recharge store that sells diamonds. */
const DIAMONDS = 0;
const noButton: Counter = { add: null };
/** The settings that differ from the default, keyed by item id. */
const counters: Record<number, Counter | undefined> = {
	[ItemId.gold]: {
		add: gated([unlocked(System.gold)], () => PanelManager.openGetGoldPanel()),
	},
	[ItemId.diamonds]: {
		add: ({ lastPanel }) => PanelManager.openRecharge(lastPanel, DIAMONDS),
	},
	[ItemId.arenaTicket]: {
		add: ({ type }) => PanelManager.showOnAnswer("itembuyPre", () => Msg.CG_ITEM_BUY_QUERY(type)),
	},
	[ItemId.newHeroScroll]: { icon: 536 },
	[ItemId.clay]: noButton,
	[ItemId.fateScroll]: noButton,
	[ItemId.fateCrystal]: noButton,
	[ItemId.fateEssence]: noButton,
	[ItemId.masterOrder]: noButton,
	[ItemId.confetti]: noButton,
	[ItemId.ladderCoins]: noButton,
};

/** Returns the item id for an item id or a `CounterType`. */
function itemOf(type: number) {
	if (type === CounterType.JINBI) return ItemId.gold;
	return type === CounterType.ZUANSHI ? ItemId.diamonds : type;
}

const Base = Object.assign(
	View({ bg: Sprite, icon: Sprite, txtMoney: Label, btnAdd: Node, hongdian: Node }),
	CounterType,
);

/** Shows how much of a currency the player has, and keeps itself up to date. */
export class MoneyItem extends Base {
	/** Only for diamonds: the "+" button passes this panel to `openRecharge`. */
	lastPanel?: Panel;
	#type = 0;
	#shown?: number;
	#isHeld = false;

	static getValue = (type: number) => BagData.getAmount(itemOf(type));
	static getValueByItemId = (id: number) => BagData.getAmount(id);

	/** An item id or a `CounterType`. A prefab can set it, too: `"com": { "MoneyItem": { "type": 118 } }`. */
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
		const item = itemOf(type);
		this.#type = type;
		this.#shown = undefined;
		this.icon.path = type ? itemIcon(iconId ?? counters[item]?.icon ?? item) : "";
		if (counters[item]?.add === null) this.btnAdd.active = false;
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
		const item = itemOf(this.#type);
		const { add = () => BagData.requestSources(item) } = counters[item] ?? {};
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
