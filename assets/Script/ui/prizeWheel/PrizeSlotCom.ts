/*
 * Shows one prize of the wheel and plays its animations. `place` sets where the prize stands,
 * `show` fills it and ends in the resting look, and `turn`, `bounce` and `countHits` then animate
 * it through the caller's script. Turning changes the slot's own node, while bouncing scales only
 * the prize at its end, so the two don't disturb each other.
 */
import { assign, Label, Node, type Point, Sprite, Tween, View } from "#engine";
import type { Script } from "../../core/Script";
import { GameEvent, GameEventManager } from "../../manager/GameEventManager";
import { MySoundManager } from "../../manager/MySoundManager";
import type { ItemData } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { ItemDefine } from "../bag/ItemDefine";
import { Grid } from "../grid/Grid";
import { itemIcon } from "../grid/GridData";
import { GridLogic } from "../grid/GridLogic";

export interface Prize {
	id: number;
	item: ItemData;
	/** Whether the prize has been won and can't be won again. */
	isGone?: boolean;
	isLucky?: boolean;
}

const FRAGMENT_SCALE = 0.8;

/** A prize of the wheel. The node turns around the wheel's middle, and the prize is at its outer end. */
export class PrizeSlotCom extends View({
	equit: Node,
	frame: Sprite,
	img: Sprite,
	holder: Node,
	count: Label,
	multiple: Label,
	isselect: Node,
	tag: Node,
	trail: Node,
}) {
	prize?: Prize;
	#cell?: Grid;

	/** `bearing` is in degrees, clockwise from the top. */
	place(at: Point, bearing: number) {
		this.equit.position = at;
		this.trail.angle = -bearing;
	}

	show(prize: Prize) {
		const { item, isGone = false } = prize;
		// A fragment without entries in `suipian` is drawn as an ordinary item, with frame and
		// icon.
		const isFragment = item.subType === ItemDefine.ITEM_SUBTYPE_SUIPIAN && item.suipian.length > 0;
		this.prize = prize;
		this.holder.active = isFragment;
		this.img.node.active = this.frame.node.active = !isFragment;
		this.frame.path = `image/com/FindTreasurePanel/xb_frame_wuping${item.rare}`;
		if (isFragment) {
			// The grid is created for the first fragment and reused for later ones, so repeated
			// calls don't pile up children in the holder.
			this.#cell ??= this.holder.addChild(assign(new Grid(), { scale: FRAGMENT_SCALE, isShowCount: false }));
			this.#cell.setData(item);
		} else this.img.path = itemIcon(item.icon);
		this.count.string = NumberText.numberFix(item.cnt);
		this.equit.setGreyThroughout(isGone);
		// Must come after `prize` is set, because resting decides from it whether the lucky tag is
		// visible.
		this.rest();
	}

	/**
	 * Undoes what the animations change: angle, opacity, scale, highlight, multiplier and trail.
	 * This also repairs a slot whose animation was cut short.
	 */
	rest() {
		assign(this.node, { angle: 0, opacity: 255 });
		this.equit.scale = 1;
		this.isselect.active = this.multiple.node.active = false;
		this.#setMoving(false);
	}

	showTip() {
		if (this.prize) GameEventManager.dispatchEvent(GameEvent.OPEN_TIP, GridLogic.create(this.prize.item));
	}

	async turn(script: Script, ends: { angle: number; opacity?: number }, time: number) {
		this.#setMoving(true);
		await script.tween(Tween.to(this.node, ends, time, "sineInOut"));
		this.#setMoving(false);
	}

	/**
	 * With 3 hits the label counts x1, x2, x3, with a bounce of 200 for each. The highlight and
	 * the last number stay until `rest`.
	 */
	async countHits(script: Script, hits: number) {
		this.isselect.active = this.multiple.node.active = true;
		for (let hit = 1; hit <= hits; hit++) {
			this.multiple.string = `x${hit}`;
			// While the script is finishing, the hits are still counted but without sound.
			if (!script.finishing) MySoundManager.playUISound("ding", { restart: true });
			await this.bounce(script, 200);
		}
	}

	bounce(script: Script, time: number) {
		return script.tween(Tween.yoyo(this.equit, { scale: 1.25 }, time / 2, 1, "quadOut"));
	}

	#setMoving(isMoving: boolean) {
		this.trail.active = isMoving;
		this.count.node.active = !isMoving;
		this.tag.active = !isMoving && !!this.prize?.isLucky;
	}
}
