/*
 * Shows the log of attacks in tabs, one for each kind in `WarLog`. Selecting a tab clears the
 * stored log and requests that kind, and `render_event` turns each line into a coloured sentence.
 * A line with stars tells of a captured stronghold, one without tells of a ruin that raised the
 * bonus.
 */
import { escapeRich, Label, type Node, RichText, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { UnionWarAtkLogNet } from "../../net/NetData";
import { TimeText } from "../../utils/TimeText";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { colors } from "../kit/styles";
import { GuildWarData } from "./GuildWarData";
import { WarLog } from "./GuildWarRules";

const OWN = "#8fd0ff";
/**
 * Names are escaped because a `<` in one would otherwise be read as markup.
 */
const marked = (color: string, value: string | number) => `<color=${color}> ${escapeRich(String(value))} </c>`;

const keyOf = ({ upTime, name, defName }: UnionWarAtkLogNet) => `${upTime} ${name} ${defName}`;

export class GuildWarRizhiCom extends View({ tabs: TabStripCom, list: List }) {
	override onEnable() {
		const request = (kind: number) => () => GuildWarData.refetch("log", () => Msg.CG_UNION_WAR_ATKLOG(kind));
		this.tabs.open(this, {
			tabs: () => Object.values(WarLog).map((id) => ({ id, request: request(id) })),
			changed: [GuildWarData.changed],
			draw: ({ id }) => {
				const { log } = GuildWarData.answers;
				// A log of the other kind counts as not yet loaded, so it is not shown under this
				// tab.
				this.list.setRows(log?.kind === id ? log.lines : undefined, undefined, keyOf);
			},
		});
	}

	render_event(row: Node, _index: number, line: UnionWarAtkLogNet) {
		const isOwn = GuildWarData.isOwn(line.unionUuid);
		// The colours follow the side, not the role: the player's guild keeps `OWN` whether it
		// attacks or defends.
		const [attacker, defender] = isOwn ? [OWN, colors.bad] : [colors.bad, OWN];
		const who = LangManager.getLang(isOwn ? "联盟成员" : "敌方公会成员");
		const names = [who, marked(attacker, line.name), marked(defender, line.defName)];
		// The three names fill {1} to {3}, so the figures start at {4}. Two stars and a new total
		// of 31 fill {4} and {5}, while a ruin fills only {4}.
		const figures = (line.star > 0 ? [line.star, line.atkUnionStar] : [line.buffLv]).map((n) => marked(colors.hi, n));
		const text =
			line.star > 0
				? "{1}{2}挑战{3}据点成功,获得星数{4}颗,将联盟星数提升至{5}颗."
				: "{1}{2}挑战{3}废墟成功,将联盟Buff等级提升至{4}.";
		// From a text that ends in 12:34:56, the slice keeps 12:34.
		row.get("time", Label).string = `${TimeText.toDate(line.upTime)} ${TimeText.toDateTime(line.upTime).slice(-8, -3)}`;
		row.get("label", RichText).string = LangManager.getLangArg(text, [...names, ...figures]);
		row.get("star").active = line.star > 0;
		row.get("flame").active = line.star <= 0;
	}
}
