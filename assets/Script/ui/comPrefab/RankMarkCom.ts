import { Label, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";

const MEDALS = 3;

const sizeOf = (rank: number) => (rank < 10 ? 40 : rank < 100 ? 34 : 24);

export class RankMarkCom extends View({ medal: Sprite, place: Label }) {
	/**
	 * Shows a medal or a number. `last` is the last rank of a reward tier, or 0 if the tier has no end. A rank below 1
	 * means "not ranked".
	 */
	show(rank: number, last = rank) {
		const hasMedal = rank >= 1 && rank <= MEDALS && last === rank;
		this.medal.node.active = hasMedal;
		this.place.node.active = !hasMedal;
		this.place.fontSize = rank < 1 || last !== rank ? 24 : sizeOf(rank);
		if (hasMedal) this.medal.path = `image/com/rank/cm_icon_paiming${rank}`;
		else if (rank < 1) this.place.string = LangManager.getLang("未上榜");
		else if (last === 0) this.place.string = `${rank}+`;
		else this.place.string = last === rank ? `${rank}` : `${rank}-${last}`;
	}
}
