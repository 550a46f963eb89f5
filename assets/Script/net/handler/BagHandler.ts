import { PanelManager } from "../../manager/PanelManager";
import { Hero } from "../../role/Hero";
import { BagData } from "../../ui/bag/BagData";
import { ItemDefine } from "../../ui/bag/ItemDefine";
import { guideManage } from "../../ui/guide/guideManage";
import type { Handlers } from "../MsgHandler";

const PROMPT_LEVEL = 10;
const tenSummons = () => Math.floor(BagData.getCountByID(ItemDefine.ITEM_ZHAOJINLIN) / 10);

export const BagHandler: Handlers = {
	GC_BAG_LIST: (items) => BagData.GC_BAG_LIST(items),
	GC_ITEM_BAG_CHANGE(...change) {
		const before = tenSummons();
		BagData.GC_BAG_CHANGE(...change);
		const mayPrompt = !guideManage.step && Hero.roleBase.lv >= PROMPT_LEVEL;
		if (mayPrompt && tenSummons() > before) PanelManager.show("guideSpeakPromptPanel");
	},
};
