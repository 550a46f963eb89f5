/*
 * Defines the scenes that bring up tips, reward panels and related pop-ups, each with the steps
 * that lead there and what should then be visible. Some scenes have the server give an item and
 * tap it in the reward panel, while others call a panel directly with records built from the
 * server's own data.
 */
import { skills } from "../../../../catalogue";
import { skillNets } from "../../../../server/features/heroes/records";
import { itemData, runeSkill } from "../../../../server/features/items/itemData";
import type { Scenes } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";
import { localise } from "../../net/wire/serverString";
import { BagData } from "../bag/BagData";
import { RewardDefine } from "../comPrefab/RewardRules";
import { AlertManege } from "./AlertManege";

/** A scene that shows the tip of an item which the server has just given. */
const tipOf = (id: number, shows: string) => ({ way: [{ gm: `reward ${id}` }, 1500, "RewardCommonPanel/Grid"], shows });

/**
 * The order matters, because `rewards` takes items from the front: 9 ends at 133, and 10 adds 201.
 */
const GOODS = [101, 102, 111, 112, 117, 118, 124, 132, 133, 201, 203, 20101, 20414, 80005, 1000004, 1000005, 105, 106];
/**
 * The items are built when the step runs, not when the scenes are loaded.
 */
const rewards = (count: number, variant = 0) => ({
	way: [
		() =>
			PanelManager.openRewardComPanel(
				GOODS.slice(0, count).map((id) => itemData(id, 2)),
				variant,
			),
	],
	shows: "RewardCommonPanel",
});

/**
 * Picks the skill with the longest description, which fills the tip the most. The list must not be
 * empty, because the next line writes to its first element.
 */
const [heroSkill] = skillNets(105004, 5).sort((a, b) => b.desc.length - a.desc.length);
heroSkill.desc = localise(heroSkill.desc, String);
/**
 * `filter` returns a new array, so sorting it leaves the order of the catalogue unchanged.
 */
const [runeRow] = skills.all.filter(({ kind }) => kind === "rune").sort((a, b) => b.desc.length - a.desc.length);

/**
 * `toForge` continues from the scene named in `from`, so renaming `forged` means changing it there
 * too.
 */
export const scenes: Scenes = {
	reward: { way: [{ gm: "reward 102 500" }], shows: "RewardCommonPanel" },
	rewardsNine: rewards(9),
	rewardsAgain: rewards(10, RewardDefine.type_6),
	rewardsMany: rewards(GOODS.length),
	item: tipOf(118, "ItemGridTip"),
	fragment: tipOf(1000005, "ItemGridTip"),
	equipment: tipOf(20414, "EquipTip"),
	rune: tipOf(80005, "FuwenTip"),
	heroSkill: {
		way: [() => PanelManager.openSkillTip(heroSkill)],
		shows: "HeroSkillTips",
	},
	runeSkill: { way: [() => PanelManager.openFuwenSkillTip(runeSkill(runeRow.id))], shows: "FuwenSkillTips" },
	sources: { way: [() => BagData.requestSources(118)], shows: "ToobtainWayPanel" },
	forged: {
		gm: ["level 10"],
		way: [() => PanelManager.openTujingPanel(itemData(20414, 1))],
		shows: ["ToobtainWayPanel", "锻造"],
	},
	toForge: { from: "forged", way: ["list/#0/前往"], shows: ["ForgePanel", "0/10"] },
	question: {
		way: [() => AlertManege.showAlert("是否消耗<color=#3f827b>600钻石</color>进行召唤")],
		shows: "AlertPanel",
		leave: ["否"],
	},
};
