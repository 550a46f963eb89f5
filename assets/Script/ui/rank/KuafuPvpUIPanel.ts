import { Panel } from "../component/Panel";
import { KuafuPvpCom } from "./KuafuPvpCom";

export class KuafuPvpUIPanel extends Panel {
	override preUrl = "Prefab/rank/KuafuPvpPre";
	override view = KuafuPvpCom;
	override hides: Panel["hides"] = ["head", "money", "bar"];
}
