/*
 * Shows the guild's level and experience, the kinds of donation, and the chests that donations
 * fill. `GuildManage` supplies the guild and `GuildDayData` the donations, and a change in either
 * redraws the whole window. Donating goes through `spend` with the cost of the chosen kind, while
 * opening a chest sends its id directly.
 */
import { Label, ProgressBar, View } from "#engine";
import { fillPlaces } from "../../comCom/rows";
import { Msg } from "../../net/Msg";
import { spend } from "../bag/spend";
import { TipsPanel } from "../component/TipsPanel";
import { BoxBarCom } from "../event/BoxBarCom";
import { goalOf } from "../kit/GoalRules";
import { GuildDayData } from "./GuildDayData";
import { GuildGiftCom } from "./GuildGiftCom";
import { drawExp } from "./GuildHeadCom";
import { GuildManage } from "./GuildManage";

export class GuilddonationPanel extends TipsPanel {
	override preUrl = "Prefab/Guild/GuilddonationPre";
	override view = View({ level: Label, exp: ProgressBar, expText: Label, gifts: [GuildGiftCom], chests: BoxBarCom });

	override onShow() {
		super.onShow();
		for (const { changed } of [GuildDayData, GuildManage]) this.watch(changed, this.#draw);
	}

	/**
	 * An arrow function keeps `this` when the method itself is handed to `watch`. It draws nothing
	 * until both stores have their data.
	 */
	readonly #draw = () => {
		const { unionMsg: guild } = GuildManage;
		if (!guild || !GuildDayData.donation) return;
		const { today, kinds, chests } = GuildDayData.donation;
		this.com.level.string = `Lv.${guild.lv}`;
		drawExp(this.com.exp, this.com.expText, guild.exp, guild.maxExp);
		fillPlaces(this.com.gifts, kinds, (gift, kind, at) =>
			gift.show(kind, at, () => spend(kind.needCost, () => Msg.CG_UNION_DONATE_DO(kind.type))),
		);
		this.com.chests.show(
			today,
			chests.map(({ id, needExp, reward, state }) => ({
				...goalOf(state),
				need: needExp,
				items: reward,
				claim: () => Msg.CG_UNION_DONATE_REWARD_GET(id),
			})),
		);
	};
}
