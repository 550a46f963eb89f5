import { Label, Node, Sprite, Tween, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { Hero } from "../../role/Hero";
import { NumberText } from "../../utils/NumberText";
import { PriceCom } from "../bag/PriceCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { ButtonFace } from "../kit/ButtonFace";
import type { CopyPage } from "./CopyData";
import { lacking, refusal, tierName } from "./CopyRules";

/** One text for each kind of dungeon, starting with kind 1. */
const SAYINGS = [
	"女巫的存钱罐长了脚，追上它。",
	"会飞的课本最怕认真的学生。",
	"散落的碎片里，藏着谁的笑脸？",
	"幼龙的影子在树林里捉迷藏。",
	"石头上的字，会在月光下换位置。",
];

export class FuBenPanelCom extends View({
	// The kind of dungeon, and the help button:
	fubenTypeBtn: TabStripCom,
	helpBtn: Node,
	imgIcon: Sprite,
	saying: Label,

	// The tiers, and the details of the chosen one:
	trail: [Node],
	leveLabel: Label,
	power: Label,
	gridLayout: ItemRowCom,
	double: Node,
	closed: Node,
	tipLabel: Label,

	// The attempts that are left, and the button that uses one:
	numberLabel: Label,
	freeLabel: Label,
	challengeBtn: Node,
	benLabel: Label,
	price: PriceCom,
}) {
	showKind(type: number) {
		const { imgIcon } = this;
		imgIcon.path = `image/com/FuBen/nwsl_image_${type}`;
		this.saying.string = LangManager.getLang(SAYINGS[type - 1]);
		imgIcon.node.scale = 0.7;
		Tween.to(imgIcon.node, { scale: 1 }, 380, "backOut", null, 0, true);
	}

	showTier(page: CopyPage, at: number) {
		const { dataList, leftCnt, maxCnt, vipNeed } = page;
		const tier = dataList[at];
		const lacks = lacking(tier, Hero.roleBase);
		this.leveLabel.string = tierName(tier.level);
		this.power.string = NumberText.numberFix(tier.zhandouliNeed);
		this.gridLayout.show(tier.reward);
		this.numberLabel.string = LangManager.getLangArg("今日剩余：{1}次", [maxCnt]);
		this.freeLabel.node.active = leftCnt > 0;
		this.freeLabel.string = LangManager.getLangArg("免费{1}次", [leftCnt]);
		this.closed.active = lacks.length > 0;
		this.tipLabel.string = lacks.join("\n");
		this.challengeBtn.active = lacks.length === 0;
		this.challengeBtn.getOrAddComponent(ButtonFace).isShut = !!refusal(page, at, Hero.roleBase, Hero.vipLv);
		this.benLabel.string = LangManager.getLang(tier.saodang ? "扫荡" : "挑战");
		this.price.price = leftCnt === 0 ? { id: ItemId.diamonds, cnt: vipNeed } : undefined;
		for (const [step, stone] of this.trail.entries()) {
			const shown = dataList.at(step);
			stone.active = !!shown;
			if (!shown) continue;
			stone.get("number", Label).string = shown.level;
			stone.get("cleared").active = shown.saodang > 0;
			stone.get("here").active = step === at;
			stone.get("open").opacity = lacking(shown, Hero.roleBase).length === 0 ? 255 : 110;
		}
	}
}
