// Screens of the guild war whose prefabs contain the components that do the work.
import { Msg } from "../../net/Msg";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { TipsPanel } from "../component/TipsPanel";

export class GuildWarRizhi extends TipsPanel {
	override preUrl = "Prefab/Guild/GuildWar/GuildWarRizhi";
}

export class GuildWarAchieve extends TipsPanel {
	override preUrl = "Prefab/Guild/GuildWar/GuildWarAchieve";
}

export class GuildWarBoxPre extends Panel {
	override preUrl = "Prefab/Guild/GuildWar/GuildWarBoxPre";
	override hides: Fixture[] = ["head", "money", "bar"];

	override onClose() {
		Msg.CG_UNION_WAR_QUERY();
	}
}
