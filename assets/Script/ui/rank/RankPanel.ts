import { Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { System } from "../../configs/SystemDefine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import { boardLooks } from "./boardLooks";
import { RankitemCom, writeColumns } from "./RankitemCom";
import { RankLeaderStandCom } from "./RankLeaderStandCom";
import { RankManage } from "./RankManage";
import { BOARD_NAMES, BoardKind, LISTED_BOARDS, type ListedBoard } from "./RankRules";

/** The rankings in `LISTED_BOARDS`, each with a podium for the first three and a list. */
export class RankPanel extends Panel {
	override preUrl = "Prefab/rank/RankPre";
	override view = View({ tabs: TabStripCom, podium: Node, heads: Node, list: List, mine: RankitemCom, noGuild: Node });
	override hides: Panel["hides"] = ["head", "money", "bar"];
	boardType: number = BoardKind.stage;

	override onShow() {
		super.onShow();
		const tabOf = (id: ListedBoard) => ({
			id,
			label: LangManager.getLang(BOARD_NAMES[id]),
			icon: `image/icon/${boardLooks[id].icon}`,
			// A game mode can show its own ranking before the player has unlocked the others.
			hidden: id !== this.boardType && !RoleSystemDefiine.isOpen(System.rankings, false),
			request: () => Msg.CG_BILLBOARD_QUERY(id),
		});
		this.com.tabs.open(this, {
			tabs: () => LISTED_BOARDS.map(tabOf),
			changed: [RankManage.changed],
			first: LISTED_BOARDS.find((id) => id === this.boardType),
			onChosen: ({ id }) => {
				this.boardType = id;
				this.com.list.scrollTo(0);
			},
			draw: ({ id }) => this.#draw(id),
		});
	}

	back() {
		const { lastPanel } = this;
		// Don't open the town, because it appears by itself when this screen closes.
		if (lastPanel && !lastPanel.isOpened && lastPanel !== PanelManager.peek("MainUIPanel")) lastPanel.open();
		this.close();
	}

	#draw(kind: ListedBoard) {
		const { podium, heads, list, mine, noGuild } = this.com;
		const board = RankManage.boards.get(kind);
		heads.get("who", Label).string = LangManager.getLang(boardLooks[kind].who);
		writeColumns(heads, kind, ({ head }) => LangManager.getLang(head));
		for (const place of [0, 1, 2]) podium.get(`place${place + 1}`, RankLeaderStandCom).show(kind, board?.rows, place);
		list.setRows(
			board?.rows.map((row) => ({ kind, row, isOwn: row.rank === board.own.rank })),
			RankitemCom,
		);
		noGuild.active = kind === BoardKind.guilds && board?.own.unionData.length === 0;
		mine.node.active = !!board && !noGuild.active;
		if (board && mine.node.active) mine.show({ kind, row: board.own, isOwn: true });
	}
}
