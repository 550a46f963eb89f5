import { Node, Skeleton, View } from "#engine";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { ChangeListCom } from "./ChangeListCom";
import { HeroStarsCom } from "./HeroStarsCom";
import { RaisedSkillsCom } from "./RaisedSkillsCom";

export class HeroUpgradeStarCom extends View({
	light: Skeleton,
	stand: Node,
	starsBefore: HeroStarsCom,
	starsAfter: HeroStarsCom,
	changes: ChangeListCom,
	skills: RaisedSkillsCom,
	returns: Node,
	items: ItemRowCom,
}) {}
