import { Label, Sprite, Tween, View } from "#engine";
import { cellFrame } from "../ui/grid/GridData";
import { HeroConstant } from "../ui/HeroPanel/HeroConstant";
import { colors } from "../ui/kit/styles";

const RESONANCE = "#7de1cb";
/** In milliseconds. The lost part of the bar stays bright for a moment and then shrinks. */
const LOSS = { lit: 350, drains: 300 };

export interface HpLook {
	side: number;
	lv: number;
	camp: number;
	isGongMing: boolean;
	/** How full the life bar is, from 0 to 1. */
	share: number;
	icons: readonly string[];
}

export const buffIcon = (icon: string) => `image/buffers/${icon}`;

export class HpCom extends View({ t1: Label, zy: Sprite, hp: Sprite, lost: Sprite, buffers: [Sprite] }) {
	showOwner({ side, lv, camp, isGongMing }: HpLook) {
		this.t1.string = String(lv);
		this.t1.color = isGongMing ? RESONANCE : colors.white;
		this.zy.path = cellFrame(HeroConstant.heroCampSmallArr[camp]);
		this.hp.path = `image/kit/bar_${side > 0 ? "red" : "green"}`;
		this.lost.node.flash = 0.8;
	}

	showHp(share: number, instant: boolean) {
		const { hp, lost } = this;
		hp.fillRange = share;
		Tween.clearAll(lost);
		if (instant || share >= lost.fillRange) lost.fillRange = share;
		else Tween.to(lost, { fillRange: share }, LOSS.drains, "quadIn", null, LOSS.lit);
	}

	/** If there are more icons than places, shows the last ones. */
	showBuffs(icons: readonly string[], instant: boolean) {
		const before = this.buffers.map(({ path }) => path);
		const paths = icons.slice(-this.buffers.length).map(buffIcon);
		for (const [at, sprite] of this.buffers.entries()) {
			const path = paths[at] ?? "";
			if (path === sprite.path) continue;
			sprite.path = path;
			sprite.node.active = !!path;
			if (instant || !path || before.includes(path)) continue;
			sprite.node.scale = 2.2;
			Tween.to(sprite.node, { scale: 1 }, 350, "backOut", null, 0, true);
		}
	}
}
