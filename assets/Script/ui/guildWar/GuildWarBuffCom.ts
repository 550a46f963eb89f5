import { Label, ProgressBar, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { AttrText } from "../../utils/AttrText";
import { GuildWarData } from "./GuildWarData";

const ROWS = [1, 2, 3, 4];

/**
 * The guild's bonus in the war: its level, and the attributes at this level and at the next one. Wins against
 * strongholds without stars raise the level.
 */
export class GuildWarBuffCom extends View({ dengji_label: Label, buff_per: ProgressBar }) {
	override onEnable() {
		this.watch(GuildWarData.changed, () => {
			if (!GuildWarData.answers.buff) return;
			const { buffLv, maxBuff, nowAttr, nextAttr } = GuildWarData.answers.buff;
			this.dengji_label.string = LangManager.getLangArg("等级 {1}/{2}", [buffLv, maxBuff]);
			this.buff_per.progress = buffLv / maxBuff;
			for (const row of ROWS) {
				const [now, next] = [nowAttr.at(row - 1), nextAttr.at(row - 1)];
				const shown = now ?? (next && { ...next, value: 0 });
				this.node.get(`now_shuxing${row}`, Label).string = shown ? AttrText.gain(shown) : "";
				this.node.get(`cm_frame_ShenJiZengJia${row}`).active = !!next;
				this.node.get(`next_shuxing${row}`, Label).string = next ? `+${AttrText.value(next)}` : "";
			}
		});
	}
}
