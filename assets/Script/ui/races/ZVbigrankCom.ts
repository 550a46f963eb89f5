/*
 * Shows a ranking across servers: title, emblem and poster by type, then the podium and the full
 * list. It leaves the countdown `time_label` to its owner.
 */
import { Label, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { CountdownCom } from "../kit/CountdownCom";
import { RaceBoardCom } from "./RaceBoardCom";
import { type Board, isRecharge } from "./RaceData";
import { RacePlaceCom } from "./RacePlaceCom";

const recharging = { title: "跨服累计充值榜", emblem: "zqczb_icon_chognzhi", poster: "crossRecharge" };
const summoning = { title: "跨服累计召唤榜", emblem: "zqzhb_icon_zhaohuanbang", poster: "crossSummon" };

export class ZVbigrankCom extends View({
	poster: RaceBoardCom,
	tip: Label,
	emblem: Sprite,
	rank_list: List,
	time_label: CountdownCom,
}) {
	show(board: Board) {
		const { title, emblem, poster } = isRecharge(board.type) ? recharging : summoning;
		this.tip.string = LangManager.getLang(title);
		this.emblem.path = `image/com/ZVkaifu/${emblem}`;
		this.poster.node.getOrAddComponent(Sprite).path = `image/poster/${poster}`;
		this.poster.show(board);
		// The list gets all the places, so the first three appear both here and on the podium. The
		// type goes along to choose each row's wording.
		this.rank_list.setRows(board.places, (row, place) => row.getOrAddComponent(RacePlaceCom).show(place, board.type));
	}
}
