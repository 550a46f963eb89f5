/*
 * Names the parts that `HeroUpgradeStarPanel` fills and animates. It has no logic: the panel hides
 * `words` until the star in `rise` has fallen.
 */
import { Node, View } from "#engine";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { ChangeListCom } from "./ChangeListCom";
import { HeroStarsCom } from "./HeroStarsCom";
import { RaisedSkillsCom } from "./RaisedSkillsCom";
import { StarRiseCom } from "./StarRiseCom";

export class HeroUpgradeStarCom extends View({
	rise: StarRiseCom,
	words: Node,
	starsBefore: HeroStarsCom,
	starsAfter: HeroStarsCom,
	changes: ChangeListCom,
	skills: RaisedSkillsCom,
	returns: Node,
	items: ItemRowCom,
}) {}
