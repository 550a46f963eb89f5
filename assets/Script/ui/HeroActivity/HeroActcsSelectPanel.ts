import { TipsPanel } from "../component/TipsPanel";
import { HeroActcsSelectCom } from "./HeroActcsSelectCom";

export class HeroActcsSelectPanel extends TipsPanel {
	override preUrl = "Prefab/HeroActivity/HeroActcsSelectPre";
	override view = HeroActcsSelectCom;
}
