/*
 * Fills a tabbed list with the guild war's goals, one tab for each kind in `WarGoals`. A tab's
 * request goes through `GuildWarData.refetch`, which empties the stored goals before it asks the
 * server, and `draw` then turns whatever the store holds into rows.
 */
import { type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { Msg } from "../../net/Msg";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { type GoalRow, GoalRowCom } from "../event/GoalRowCom";
import { claimableFirst, goalOf } from "../kit/GoalRules";
import { GuildWarData } from "./GuildWarData";
import { WarGoals } from "./GuildWarRules";

function rowsOf(kind: number) {
	const { goals } = GuildWarData.answers;
	// The store holds the goals of one kind at a time. If it still holds kind 1 while tab 2 is
	// drawn, this returns undefined, so goals are not listed under the wrong tab.
	if (goals?.kind !== kind) return undefined;
	const rows = goals.list.map(
		({ id, title, state, cnt, maxCnt, item }): GoalRow => ({
			...goalOf(state),
			text: title,
			progress: cnt,
			need: maxCnt,
			items: item,
			claim: () => Msg.CG_UNION_WAR_CHENGJIU_GET(kind, id),
		}),
	);
	return rows.sort(claimableFirst);
}

export class GuildWarAchieveCom extends View({ tabs: TabStripCom, list: List }) {
	override onEnable() {
		const request = (kind: number) => () => GuildWarData.refetch("goals", () => Msg.CG_UNION_WAR_CHENGJIU(kind));
		this.tabs.open(this, {
			tabs: () => Object.values(WarGoals).map((id) => ({ id, request: request(id) })),
			changed: [GuildWarData.changed],
			draw: ({ id }) => this.list.setRows(rowsOf(id)),
		});
	}

	render_event(row: Node, _index: number, goal: GoalRow) {
		row.getOrAddComponent(GoalRowCom).show(goal);
	}
}
