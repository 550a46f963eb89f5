import { Label, Node, Skeleton, View } from "#engine";
import { List } from "../../comCom/List";
import { CombatType } from "../../configs/CombatType";
import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { Queries } from "../../core/Queries";
import { Script } from "../../core/Script";
import { battles, notFighting, unlocked } from "../../manager/gates";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import type { BillboardItemNet } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";
import { ServerClock } from "../../utils/ServerClock";
import { TimeText } from "../../utils/TimeText";
import { linkButton } from "../comPrefab/linkButton";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { CountdownCom } from "../kit/CountdownCom";
import { wakeBoss } from "../lair/wakeBoss";
import { amountOf, nameOf } from "../rank/boardLooks";
import { RankManage } from "../rank/RankManage";
import { BoardKind } from "../rank/RankRules";
import { isAwake, nextEvening } from "./DemonLordRules";

const gates = [unlocked(System.lair), notFighting(CombatType.demonLord)];
const boards = [BoardKind.demonLord, BoardKind.demonLordGuilds];

function drawRank(row: Node, place: BillboardItemNet) {
	const { rank, roleBase, unionData } = place;
	const [guild] = unionData;
	row.get("txtRank", Label).string = `${rank}`;
	row.get("nodeHead", PlayerHeadCom).show(roleBase);
	row.get("txtNick", Label).string = nameOf(place);
	row.get("txtArea", Label).string = guild
		? LangManager.getLangArg("会长：{1}", [roleBase.name])
		: LangManager.getLangArg("{1}级", [roleBase.lv]);
	row.get("txtHurt", Label).string = amountOf(place);
}

/** The screen of the demon lord. He is awake on two evenings a week, and can only be fought then. */
export class MozhuPanel extends Panel {
	override preUrl = "Prefab/MozhuPanel/moZhuPre";
	override view = View({
		skNode: Skeleton,
		btnBattle: Node,
		btnBossReward: Node,
		btnGhReward: Node,
		txtStartCountDown: CountdownCom,
		txtCountDown: CountdownCom,
		toggleTab: TabStripCom,
		scrollRankList: List,
		txtMyRank: Label,
	});
	override hides: Fixture[] = ["head", "bar"];

	override onShow() {
		super.onShow();
		if (battles.resumeBattle(CombatType.demonLord)) return;
		const { toggleTab, scrollRankList, skNode, btnBattle } = this.com;
		toggleTab.open(this, {
			tabs: () => boards.map((id) => ({ id, request: () => Msg.CG_BILLBOARD_QUERY(id) })),
			changed: [RankManage.changed],
			onChosen: () => scrollRankList.scrollTo(0),
			draw: ({ id }) => this.#drawBoard(id),
		});
		for (const kind of boards) Msg.CG_BILLBOARD_AIM_LIST(kind);
		this.watch(RankManage.changed, () => this.#drawDots());
		this.watch(RoleSystemDefiine.changed, () => linkButton(btnBattle, PanelId.lair, "挑战"));
		this.#showTimes();
		Script.run(this, (script) => wakeBoss(script, skNode, ["skill1"]));
	}

	onTraits() {
		PanelManager.show("MzCTiaoPanel");
	}

	onRewards(_touch: unknown, kind: string) {
		PanelManager.show("MzRewardPanel", { boardType: Number(kind) });
	}

	fight() {
		// Let the server check whether the demon lord is awake, because the device may be in another time zone.
		if (gates.every((gate) => gate())) PanelManager.openBuzhen(this, CombatType.demonLord, "");
	}

	#drawBoard(kind: number) {
		const { rows, own } = RankManage.boards.get(kind) ?? {};
		this.com.scrollRankList.setRows(rows, drawRank);
		this.com.txtMyRank.string = own?.rank ? `${own.rank}` : LangManager.getLang("未上榜");
	}

	#drawDots() {
		for (const [i, node] of [this.com.btnBossReward, this.com.btnGhReward].entries())
			node.get("hongdian").active = !!RankManage.milestones.get(boards[i])?.some(({ status }) => status === 1);
	}

	#showTimes() {
		const { txtStartCountDown, txtCountDown } = this.com;
		const { wakes, sleeps } = nextEvening(ServerClock.now);
		const awake = isAwake(ServerClock.now);
		const onEnd = () => {
			this.#showTimes();
			// Load the rankings and rewards again, because the server resets them when the demon lord wakes up.
			Queries.refetchAll();
		};
		const format = TimeText.toDateTwo;
		txtStartCountDown.node.active = !awake;
		txtCountDown.node.active = awake;
		if (awake) txtCountDown.show(Countdown.until(sleeps), { text: "结束倒计时：{1}", format, onEnd });
		else txtStartCountDown.show(Countdown.until(wakes), { text: "开启倒计时：{1}", format, onEnd });
	}
}
