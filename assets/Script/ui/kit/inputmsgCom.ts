import { Assets, Component, EditBox, type Prefab, Stage } from "#engine";
import { Device } from "../../sdk/Device";

const SHEET = "Prefab/Input/editBoxPre";
/** The `zIndex` of the input for touch screens, which is in front of all layers. */
const IN_FRONT = 10_000;

/** On touch screens, opens another input in front of the whole stage, because the keyboard could cover this one. */
export class inputmsgCom extends Component {
	#sheet?: Prefab;

	override onEnable() {
		const box = this.node.getComponent(EditBox);
		if (!box || !Device.hasTouchScreen) return;
		box.editElsewhere = () => this.#open(box);
		// Load the prefab of the other input before the tap, because a browser opens the keyboard only while it handles
		// the touch.
		Assets.load(SHEET, "prefab").then(
			(sheet) => (this.#sheet = sheet),
			(error) => Assets.report(SHEET, error),
		);
	}

	#open(box: EditBox) {
		const sheet = this.#sheet?.instantiate();
		if (!sheet) return false;
		sheet.zIndex = IN_FRONT;
		Stage.scene.addChild(sheet).emit("edit", box);
		return true;
	}
}
