import type { Scene, Scenes, Step } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";
import { WeakGuideManage } from "./WeakGuideManage";

const goOn: Step[] = [{ tap: [300, 400] }, 1200];
const explained = ["ForgePanel", "HeroPalacePanel", "guanjunPanel", "1304"];
const cardsOf = (about: string): Scene => ({
	way: [() => PanelManager.show("SystemGuidePanel", { about })],
	shows: "SystemGuidePanel",
});

export const scenes: Scenes = {
	greeting: {
		way: [{ gm: "guide" }, 600, { gone: "blink" }],
		shows: "guidePanel",
		resumes: true,
	},
	pointing: {
		from: "greeting",
		way: [...goOn, ...goOn, ...goOn, ...goOn],
		shows: "quanquan",
		resumes: true,
	},
	hint: {
		way: [() => WeakGuideManage.init(WeakGuideManage.ZHANDOU)],
		shows: "WeakGuidePanel",
		leave: [{ tap: [300, 400] }],
		resumes: true,
	},
	levelUp: { way: [{ gm: "level 7" }, () => PanelManager.openRolelvupPanel()], shows: "RoleLvUpPanel" },
	manyLevels: { way: [{ gm: "exp 20000" }, () => PanelManager.openRolelvupPanel()], shows: "RoleLvUpPanel" },
	...Object.fromEntries(explained.map((about) => [`cards${about}`, cardsOf(about)])),
	tenSummons: { gm: ["level 10"], way: [{ gm: "item 118 10" }], shows: "guideSpeakPromptPanel" },
};
