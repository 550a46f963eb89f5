import { Label, Node, View } from "#engine";
import { NodeLooks } from "../../utils/NodeLooks";
import { getTitleName } from "./CardRules";

/** A title's picture with its name. The id 0 shows an empty plate. */
export class TitlePlateCom extends View({ blank: Node, img_UserTitle: Node, label_UserTitleName: Label }) {
	show(id: number) {
		this.blank.active = !id;
		NodeLooks.setTitleImgUrl(this.img_UserTitle, id);
		this.label_UserTitleName.string = getTitleName(id);
	}
}
