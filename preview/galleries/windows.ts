/*
 * Opens notices, dialogs, help texts and guide steps over a sample window. `windows` builds the
 * scene and the background, sets the help position, then registers the screens and starts the
 * guide before it runs the chosen entry. The entries take no arguments and work through these
 * managers, so the setup has to come first.
 */
import { Assets, assign, Node, Stage } from "#engine";
import { GUIDE_HERO } from "../../assets/Script/configs/sharedNumbers";
import { buildLaunchScene } from "../../assets/Script/launchScene";
import { HelpManeger } from "../../assets/Script/manager/HelpManeger";
import { PanelManager } from "../../assets/Script/manager/PanelManager";
import { RoleSystemDefiine } from "../../assets/Script/manager/RoleSystemDefiine";
import { GuideStepNet, ItemData, LevelUpData, RoleSystemNet } from "../../assets/Script/net/NetData";
import { Hero } from "../../assets/Script/role/Hero";
import { guideManage } from "../../assets/Script/ui/guide/guideManage";
import { screens } from "../../assets/Script/ui/screens";
import { AlertManege } from "../../assets/Script/ui/Tips/AlertManege";
import { CenterBroadcast } from "../../assets/Script/ui/Tips/CenterBroadcast";
import { HorceBroadcast } from "../../assets/Script/ui/Tips/HorceBroadcast";
import type { Gallery } from "../galleries";

const RULES = [
	"普通召唤可得<color=#ffd86b>1~5星</color>英雄，每天免费一次。",
	"高级召唤可得<color=#ffd86b>3~5星</color>英雄，十连必出一位5星英雄。",
	"友情点来自好友赠送，每日最多领取20次。",
	"天命召唤前先选择阵营，只出该阵营的英雄。",
].join("<br/>");

/**
 * Runs a single guide step built on the spot. Without `content` the step carries an empty text, as
 * "hint" does.
 */
const step = (id: number, behavior: string, content = "") =>
	guideManage.run(GuideStepNet.of({ id, behavior, content, skip: 1 }));

export const shows: Record<string, () => void> = {
	toasts() {
		HorceBroadcast.show("恭喜<color=#ffd86b>小锡兵</color>在高级召唤中获得了<color=#cf8958>5星英雄</color>！");
		// The four notices are sent in one go without a pause, so `CenterBroadcast` receives them
		// all at once.
		for (const text of [
			"保存布阵成功",
			"获得<color=#5f97ff>金币*5万",
			"获得<color=#b263fe>钻石*300",
			"英雄背包空间不足",
		])
			CenterBroadcast.show(text);
	},
	question: () =>
		AlertManege.showAlert("是否消耗<color=#3f827b>600钻石</color>补齐<color=#3f827b>3</color>个高级卷轴进行召唤"),
	// "tip" and "rules" send the same title and text and differ only in the two numbers.
	tip: () => HelpManeger.GC_HELP_MISC_QUERY(8, "召唤说明", 1, RULES),
	rules: () => HelpManeger.GC_HELP_MISC_QUERY(2, "召唤说明", 2, RULES),
	levelUp() {
		Hero.changeRole({ body: GUIDE_HERO });
		// The same numbers come back in `notice`: system 901, level 7 and panel 2001. Change them
		// together, or the notice no longer matches the registered system.
		RoleSystemDefiine.GC_ROLESYSTEM_QUERY([RoleSystemNet.of({ id: 901, lv: 7, panelID: 2001 })]);
		// `rare` follows the position: item 101 gets 3 and item 102 gets 4.
		const items = [101, 102].map((id, i) => ItemData.of({ id, icon: id, mainType: 1, rare: 3 + i, cnt: 500 }));
		const notice = { dialog: 901, noticeLv: 7, panelId: 2001, dialogName: "商店", content: "货架每天都会换新。" };
		PanelManager.show("RoleLvUpPanel", { data: LevelUpData.of({ oldLv: 6, newLv: 7, items, ...notice }) });
	},
	prompt: () => PanelManager.show("guideSpeakPromptPanel"),
	talk: () => step(101, "showTalk", "英雄，欢迎您的到来！我是艾琳娜，带您看看这座盒子里的王国。"),
	press: () => step(102, "click|0|btnBack", "点这里，就能回到城镇。"),
	hint: () => step(3001, "click|0|btnBack"),
};

export const pages = Object.keys(shows);

/** "windows:question" calls `question` of `shows`, in front of a sample screen. */
export const windows: Gallery = async (stage, page) => {
	buildLaunchScene();
	await Assets.load("Prefab/comPrefab/GridPre", "prefab");
	const ground = assign(new Node("ground"), { box: {} });
	stage.addChild(ground).addChild((await Assets.load("Prefab/preview/KitWindowPre", "prefab")).instantiate());
	// Removes the node that holds "frame", with everything in it, and leaves the rest of the
	// sample window as background.
	ground.get("frame").parent?.destroy();
	HelpManeger.pos = { x: Stage.width - 60, y: Stage.height - 60 };
	await PanelManager.use(screens);
	// "talk", "press" and "hint" run steps through `guideManage`, so it is initialised before the
	// entry is called.
	guideManage.init(PanelManager);
	shows[page || pages[0]]();
};
