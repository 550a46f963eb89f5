/*
 * Lists the past victories at the throne in `ChallengeData.throne`, each with its team and a
 * button for the replay. `request` empties the shared records and asks for those of the current
 * throne. The list reads them through `rows` and draws each one with `drawRecord`.
 */
import { Label, type Node, RichText } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { HeroSimple, type TheStarsRecordList } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { TimeText } from "../../utils/TimeText";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { ListPanel } from "../component/ListPanel";
import { ChallengeData } from "./ChallengeData";
import { ThroneData } from "./ThroneData";

const MAX_HEROES = 6;

function drawRecord(row: Node, { atkData, formation, heroList, time, videoUuid, evolveCnt }: TheStarsRecordList) {
	row.get("nick", Label).string = atkData.name;
	row.get("power", Label).string = NumberText.numberFix(atkData.zhandouli);
	row.get("formation", Label).string = formation;
	row.get("time", Label).string = TimeText.toDateTime(time);
	row.get("evolved", RichText).string = LangManager.getLangArg("挑战进化<color=#2c8b3c>{1}次</color>成功", [evolveCnt]);
	row.get("team", HeroRowCom).show(heroList.slice(0, MAX_HEROES).map((hero) => HeroSimple.of(hero)));
	onClick(row.get("btn_video"), () => {
		// Close both windows before the replay is requested, so that neither is still open when
		// `BattleMap` is shown.
		PanelManager.close("zhanshenRecordPanel");
		PanelManager.close("zhanshenFightPanel");
		PanelManager.showOnAnswer("BattleMap", () => Msg.CG_COMBAT_LOOK_VIDEO(videoUuid, 0));
	});
}

export class zhanshenRecordPanel extends ListPanel<TheStarsRecordList> {
	override preUrl = "Prefab/JingjiPrefab/zhanshen/zhanshenRecordPre";
	override changed = ThroneData.changed;
	draw = drawRecord;
	/**
	 * A function, so that each call reads the current records. They are undefined after `request`
	 * until new ones are set.
	 */
	rows = () => ThroneData.records;

	override request() {
		// Without this, the records of a throne viewed earlier could be shown until the answer
		// comes.
		ThroneData.set({ records: undefined });
		Msg.CG_THE_STARS_RECORD_QUERY(ChallengeData.throne.vestId);
	}
}
