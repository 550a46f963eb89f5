/*
 * Draws one place of a ranking, whether it is a podium step, a list row or the player's own row.
 * Parts that some of these layouts lack are optional and skipped when absent. The ranking's type
 * only selects the wording, for payments or for summons.
 */
import { Label, Node, optional, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Hero } from "../../role/Hero";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { RankMarkCom } from "../comPrefab/RankMarkCom";
import { isRecharge, type Place } from "./RaceData";

const recharging = { value: "{1} 元", title: "累计充值", need: "{1} 元" };
const summoning = { value: "已招募 {1} 次", title: "累计招募", need: "{1} 次" };

/** A rank with the player who holds it, if there is one. Steps of the podium show only the player. */
export class RacePlaceCom extends View({
	head: PlayerHeadCom,
	user_header_none: Node,
	nick: Label,
	checkmark: optional(Node),
	mark: optional(RankMarkCom),
	items: optional(ItemRowCom),
	rank_value: optional(Label),
	condition: optional(Node),
}) {
	show({ rank, need, value, items, holder }: Place, type: number) {
		const words = isRecharge(type) ? recharging : summoning;
		const { checkmark, rank_value, condition } = this;
		this.head.node.active = !!holder;
		this.user_header_none.active = !holder;
		if (holder) this.head.show(holder);
		// Rows can be drawn again for another place, so a vacant one must clear the former name.
		this.nick.string = holder?.name ?? "";
		this.mark?.show(rank);
		this.items?.show(items);
		// A vacant place has no uuid to match, so it isn't marked as the player's own.
		if (checkmark) checkmark.active = holder?.uuid === Hero.roleBase.uuid;
		if (rank_value) rank_value.string = holder ? LangManager.getLangArg(words.value, [value]) : "";
		if (!condition) return;
		// Only an unset requirement hides this part, as in the player's own row. A requirement of
		// 0 stays visible.
		condition.active = need !== undefined;
		condition.get("rank_need_title", Label).string = LangManager.getLang(words.title);
		condition.get("rank_need", Label).string = LangManager.getLangArg(words.need, [need ?? 0]);
	}
}

/** Returns a function that draws the rows of a ranking of this type. */
export const placeRow = (type: number) => (row: Node, _: number, place: Place) =>
	row.getOrAddComponent(RacePlaceCom).show(place, type);
