/*
 * Draws the header of the player's guild again whenever `GuildManage` changes. The helpers for the
 * flag's path and the experience bar are exported, so that other views show them in the same way.
 */
import { Label, ProgressBar, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { GuildManage } from "./GuildManage";

export const flagPicture = (id: number) => `image/guildFlag/${id}`;

/** `maxExp` is 0 at the highest level. */
export function drawExp(bar: ProgressBar, text: Label, exp: number, maxExp: number) {
	// With 30 of 120 points the bar is a quarter full. At the highest level a division by 0 is
	// avoided, and the bar is full.
	bar.progress = maxExp > 0 ? exp / maxExp : 1;
	text.string = maxExp > 0 ? `${exp}/${maxExp}` : LangManager.getLang("已满级");
}

/** The player's guild: flag, name, president, level, members and notice. */
export class GuildHeadCom extends View({
	flagIcon: Sprite,
	conName: Label,
	expbar: ProgressBar,
	t2: Label,
	t3: Label,
	t4: Label,
	t5: Label,
	t6: Label,
}) {
	override onEnable() {
		this.watch(GuildManage.changed, () => {
			const guild = GuildManage.unionMsg;
			// Without a guild there is nothing to draw, and the previous contents stay.
			if (!guild) return;
			this.flagIcon.path = flagPicture(guild.bannerID);
			this.conName.string = guild.name;
			this.t2.string = guild.presidentName;
			this.t3.string = `Lv.${guild.lv}`;
			this.t4.string = `${guild.curCnt}/${guild.maxCnt}`;
			this.t5.string = guild.notice;
			drawExp(this.expbar, this.t6, guild.exp, guild.maxExp);
		});
	}
}
