import { assign, Label, Node, Sprite, Tween, View } from "#engine";
import { Tap } from "../../core/Tap";
import { TouchHistory } from "../../core/TouchHistory";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { HeroSimple, type ItemData, type UpStarCond } from "../../net/NetData";
import { BagData } from "../bag/BagData";
import { Panel } from "../component/Panel";
import { CELL_SIZE, type Cell } from "../grid/Cell";
import { Grid } from "../grid/Grid";
import { heroHead } from "../grid/GridData";
import { HeroGrid } from "../grid/HeroGrid";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { isAmong, isFree, isSpare, pickModes } from "../HeroPalace/PickRules";
import { colors } from "../kit/styles";
import { toast } from "../Tips/toast";
import { HeroConstant } from "./HeroConstant";
import { fillSlots, isFull, type MaterialSlot } from "./MaterialRules";

const SLOT_SIZE = 84;

export interface Recipe {
	/** When the key changes, the player's picks are dropped. */
	key: string;
	conditions: readonly UpStarCond[];
	/** The hero that gets a new star. It can't be its own material. */
	raised?: { id: number; index: number };
	/** An item that is also needed. It is shown in the last slot. */
	item?: ItemData;
}

/** The heroes that a new star or a new hero uses up. Each slot shows the heads of its chosen heroes. */
export class MaterialSlotsCom extends View({ boxes: [Node] }) {
	#recipe?: Recipe;
	#byHand: string[][] = [];
	/**
	 * The screen's `requestOrder` when the slots were last shown. If it has changed, the screen was opened again, and
	 * the player's picks are dropped.
	 */
	#opening?: number;
	/** The slots as they are shown. */
	#slots: MaterialSlot[] = [];
	/**
	 * The heroes that were last sent to be used up, and the tapped button. Undefined once the heroes have left the bag.
	 */
	#offered?: { heroes: HeroSimple[]; button?: Node };

	override onEnable() {
		for (const { changed } of [HeroListControl, BagData]) this.watch(changed, () => this.#draw());
	}

	show(recipe: Recipe) {
		const opening = Panel.getParentPanel(this.node)?.requestOrder;
		if (recipe.key !== this.#recipe?.key || opening !== this.#opening) this.#byHand = [];
		this.#opening = opening;
		this.#recipe = recipe;
		this.#draw();
	}

	/** Calls `send` with exactly the heroes that are shown, or shows a message if there are too few. */
	offer(send: (ids: number[], indexes: number[]) => void) {
		if (this.#slots.length === 0 || !this.#slots.every(isFull)) return toast("所需材料不足");
		const heroes = this.#slots.flatMap(({ chosen }) => chosen);
		this.#offered = { heroes, button: Tap.current?.node };
		send(
			heroes.map(({ id }) => id),
			heroes.map(({ index }) => index),
		);
	}

	get #raised() {
		return this.#recipe?.raised ? [this.#recipe.raised] : [];
	}

	#draw() {
		const { heroes: offered, button } = this.#offered ?? {};
		if (offered?.every(({ uuid }) => !HeroListControl.getHeroByUUid(uuid))) {
			this.#offered = undefined;
			this.#byHand = [];
			// The button now uses up other heroes, so a quick second tap must not count.
			if (button) TouchHistory.contentChanged(button);
		}
		const { conditions = [], item } = this.#recipe ?? {};
		const heroes = HeroListControl.dataArr.filter((hero) => !isAmong(hero, this.#raised));
		this.#slots = fillSlots(conditions, { heroes, isFree, isSpare, byHand: this.#byHand });
		for (const [at, box] of this.boxes.entries()) {
			const hasItem = !!item && at === this.boxes.length - 1;
			box.active = hasItem || at < conditions.length;
			if (hasItem) drawItem(box, item);
			else if (box.active) drawSlot(box, this.#slots[at], () => this.#pick(at));
		}
	}

	#pick(at: number) {
		const key = this.#recipe?.key;
		const { condition, chosen } = this.#slots[at];
		const others = this.#slots.flatMap((slot, place) => (place === at ? [] : slot.chosen));
		const keep = (heroes: HeroSimple[]) => {
			if (key !== this.#recipe?.key) return;
			this.#byHand[at] = heroes.map(({ uuid }) => uuid);
			this.#draw();
			const holder = this.boxes[at].get("holder");
			holder.scale = 1.25;
			Tween.to(holder, { scale: 1 }, 320, "backOut");
		};
		PanelManager.openHeroSelectPanel(pickModes.materials(condition, [...this.#raised, ...others]), keep, chosen);
	}
}

/** Returns the slot's cell of the class `kind`, and creates it if necessary. Hides a cell of another class. */
function cellIn<Kind extends Cell>(box: Node, kind: new () => Kind) {
	const holder = box.get("holder");
	for (const cell of holder.children) cell.active = cell instanceof kind;
	const made = holder.children.find((cell): cell is Kind => cell instanceof kind);
	return made ?? holder.addChild(Object.assign(new kind(), { scale: SLOT_SIZE / CELL_SIZE }));
}

function drawCaption(box: Node, name: string, have: number, need: number, heroes?: HeroSimple[]) {
	box.get("heroTxt", Label).string = name;
	assign(box.get("heroNum", Label), {
		string: `(${have}/${need})`,
		color: have < need ? colors.bad : colors.good,
	});
	box.get("plus").active = !!heroes && have < need;
	for (const [at, pick] of box.get("picks").children.entries()) {
		const hero = heroes?.at(at);
		pick.active = !!hero;
		if (hero) pick.get("head", Sprite).path = heroHead(hero.icon);
	}
}

function drawSlot(box: Node, slot: MaterialSlot, pick: () => void) {
	const { id, name, camp, star, grade, cnt } = slot.condition;
	const { icon } = slot.chosen.at(0) ?? slot.condition;
	const cell = cellIn(box, HeroGrid).setData(HeroSimple.of({ id, name, icon, camp, star, grade }));
	cell.setGray(!isFull(slot));
	cell.isShowHongDian = slot.hasDot;
	cell.off(HeroConstant.EVT_ICON_TOUCHED);
	cell.on(HeroConstant.EVT_ICON_TOUCHED, pick);
	drawCaption(box, name || LangManager.getLangArg("{1}星英雄", [star]), slot.chosen.length, cnt, slot.chosen);
}

function drawItem(box: Node, item: ItemData) {
	cellIn(box, Grid).setData(item).isShowCount = false;
	drawCaption(box, item.name, BagData.getCountByID(item.id), item.cnt);
}
