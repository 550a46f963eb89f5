/*
 * Follows two stores: `PlaybackData` for damage and buffs, `LairData` for the affixes. On
 * enabling, the current values are drawn at once; later changes count the number up and let buffs
 * come and go with an animation.
 */
import { Label, Node, Tween, View } from "#engine";
import { PanelManager } from "../../../manager/PanelManager";
import { PlaybackData } from "../../../module/battle/PlaybackData";
import { Msg } from "../../../net/Msg";
import { NodeLooks } from "../../../utils/NodeLooks";
import { LairData } from "../../lair/LairData";
import { BuffRowCom } from "./BuffRowCom";

const COUNTING_SECONDS = 0.1;

/**
 * Shows the damage that the ice dragon has taken, its buffs, and the affixes that change how it fights. The dragon has
 * no health bar.
 */
export class BossHurtCom extends View({ txtHurt: Label, burst: Node, buffers: BuffRowCom, nodeCiTiao: [Node] }) {
	totleHurt = 0;

	override onEnable() {
		// Sets the starting point for `setHurt`, so that damage dealt before is not counted up
		// again.
		this.totleHurt = PlaybackData.bossHurt;
		this.txtHurt.string = String(Math.floor(this.totleHurt));
		this.buffers.show(PlaybackData.bossBuffs);
		this.watch(PlaybackData.changed, () => {
			this.setHurt(PlaybackData.bossHurt);
			this.buffers.show(PlaybackData.bossBuffs, false);
		});
		this.watch(LairData.changed, () => {
			this.node.get("nodeCiTiao").active = LairData.cTiao.length > 0;
			// Each button shows the affix at its own index. A button without one is hidden and its
			// text emptied.
			for (const [at, button] of this.nodeCiTiao.entries()) {
				button.active = !!LairData.cTiao[at];
				button.get("txtName", Label).string = LairData.cTiao[at] ?? "";
			}
		});
	}

	setHurt(total: number) {
		// The playback also changes for other reasons, which must not set off the burst.
		if (total === this.totleHurt) return;
		// Counts from the old total, so `totleHurt` may only be replaced afterwards.
		NodeLooks.toNumberAction(this.txtHurt.node, this.totleHurt, total, COUNTING_SECONDS);
		this.totleHurt = total;
		this.burst.scale = 1.6;
		Tween.to(this.burst, { scale: 1 }, 300, "backOut", null, 0, true);
	}

	askAffixes() {
		PanelManager.showOnAnswer("BlCTiaoPanel", Msg.CG_COPY_DRAGON_BOSS_CITIAO);
	}
}
