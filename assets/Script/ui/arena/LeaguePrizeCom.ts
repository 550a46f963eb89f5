import { Node, View } from "#engine";
import { List } from "../../comCom/List";
import { TimeText } from "../../utils/TimeText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { CountdownCom } from "../kit/CountdownCom";
import type { Prizes } from "./LeagueData";
import { TierRowCom } from "./TierRowCom";

/** The daily or season rewards for each range of ranks, and what the player would get now. */
export class LeaguePrizeCom extends View({ tiers: List, ownPrize: ItemRowCom, unranked: Node, due: CountdownCom }) {
	show(prizes: Prizes | undefined, onPaid: () => void) {
		if (!prizes) return;
		this.tiers.setRows(prizes.tiers, TierRowCom);
		this.ownPrize.show(prizes.own);
		this.unranked.active = prizes.own.length === 0;
		this.due.show(prizes.untilPaid, { format: TimeText.toDateTwo, over: "结算中", onEnd: onPaid });
	}
}
