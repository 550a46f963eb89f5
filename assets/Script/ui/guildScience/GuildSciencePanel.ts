import { Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { UnionTechnology } from "../../net/NetData";
import { spend } from "../bag/spend";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { GuildManage } from "../guild/GuildManage";
import { GuildSkillCom } from "./GuildSkillCom";
import { ScienceData } from "./ScienceData";

const JOBS = ["护卫", "战士", "法师", "牧师"];

export class GuildSciencePanel extends Panel {
	override preUrl = "Prefab/Guild/GuildSciencePre";
	override view = View({ tabs: TabStripCom, board: Node, skills: List, summary: Label, btnReset: Node });
	override hides: Fixture[] = ["head", "money", "bar"];
	#job = 1;

	override onShow() {
		super.onShow();
		const { tabs, board } = this.com;
		tabs.open(this, {
			tabs: () =>
				JOBS.map((_, at) => {
					const [id, skills] = [at + 1, ScienceData.skills.get(at + 1)];
					return { id, skills, page: board, ready: !!skills, request: () => Msg.CG_UNION_TECHNOLOGY_QUERY(id) };
				}),
			changed: [ScienceData.changed],
			first: this.#job,
			onChosen: ({ id }) => (this.#job = id),
			draw: ({ id, skills = [] }) => this.#draw(id, skills),
		});
		// Load the skills again when the guild's data changes, because a higher guild level may unlock further skills.
		this.own(GuildManage.changed.watch(() => tabs.refetch()));
	}

	#draw(job: number, skills: UnionTechnology[]) {
		this.com.skills.setRows(skills, (row, skill) => {
			const raise = () => spend(skill.lvUpNeed, () => Msg.CG_UNION_TECHNOLOGY_LV_UP(job, skill.tier));
			row.getComponent(GuildSkillCom)?.show(skill, raise);
		});
		const levels = skills.reduce((sum, { lv }) => sum + lv, 0);
		const name = LangManager.getLang(JOBS[job - 1]);
		this.com.summary.string = LangManager.getLangArg("科技总等级{1}，对所有{2}英雄生效", [levels, name]);
		this.com.btnReset.active = levels > 0;
	}

	reset() {
		const job = this.#job;
		PanelManager.preset("GuildScienceResetPanel", { job });
		PanelManager.showOnAnswer("GuildScienceResetPanel", () => Msg.CG_UNION_TECHNOLOGY_RESET_QUERY(job));
	}
}
