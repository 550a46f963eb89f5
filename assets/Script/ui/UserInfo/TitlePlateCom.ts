import { Label, Node, View } from "#engine";
import { NodeLooks } from "../../utils/NodeLooks";
import { getTitleName } from "./CardRules";

/** Shows the picture and the name of a title. The id 0 means no title. */
export class TitlePlateCom extends View({ blank: Node, img_UserTitle: Node, label_UserTitleName: Label }) {
	show(id: number) {
		this.blank.active = !id;
		NodeLooks.setTitleImgUrl(this.img_UserTitle, id);
		this.label_UserTitleName.string = getTitleName(id);
	}
}
