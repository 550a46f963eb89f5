import { Button, Label, Node, Skeleton, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { HeroSimple, ItemData, RoleBase } from "../../net/NetData";
import { NodeLooks } from "../../utils/NodeLooks";
import { NumberText } from "../../utils/NumberText";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { heroHead } from "../grid/GridData";
import { BraveManTriedControl as trial } from "./BraveManTriedControl";
import { difficultyOf } from "./difficulties";

export interface TrialStage {
	drillId: number;
	/** The player whose team defends the stage. */
	roleBase: RoleBase;
	reward: ItemData[];
	defence: HeroSimple[];
	double: boolean;
}

export class BraveManTriedPassInfoPanelCom extends View({
	titleLabel: Label,
	imgHand: Sprite,
	headFrame: Node,
	namelabel: Label,
	lvlabel: Label,
	zdllabel: Label,
	heroLayout: HeroRowCom,
	itemLayout: ItemRowCom,
	combatBtn: Button,
	double: Node,
	card: Sprite,
	island: Skeleton,
	stand: Node,
}) {
	show({ drillId, roleBase, reward, defence, double }: TrialStage) {
		const look = difficultyOf(trial.diff);
		this.card.path = look.card;
		this.island.path = look.island(1);
		this.island.play("animation", true);
		this.titleLabel.string = LangManager.getLangArg("第{1}关", [drillId]);
		this.imgHand.path = heroHead(roleBase.head);
		NodeLooks.setHeadFrameImgUrl(this.headFrame, roleBase.headFrame);
		this.namelabel.string = roleBase.name;
		this.lvlabel.string = `${roleBase.lv}`;
		this.zdllabel.string = NumberText.numberFix(roleBase.zhandouli);
		this.heroLayout.show(defence, (cell, { hp, hpMax }) => cell.setHpProgressbar(hp, hpMax));
		this.itemLayout.show(reward);
		this.double.active = double;
		this.combatBtn.enabled = defence.some(({ hp }) => hp > 0);
	}
}
