import { TipsPanel } from "../component/TipsPanel";

export class GuajiZhangjiePanel extends TipsPanel {
	override preUrl = "Prefab/guajiPanel/GuajiZhangjiePre";
}
