import { Assets, Component, EditBox, type Prefab, Stage } from "#engine";
import { Device } from "../../sdk/Device";

const SHEET = "Prefab/Input/editBoxPre";
/** Above all layers. */
const IN_FRONT = 10_000;

/** On a touch screen the keyboard would cover the input, so its text is edited on a sheet over the whole stage. */
export class inputmsgCom extends Component {
	#sheet?: Prefab;

	override onEnable() {
		const box = this.node.getComponent(EditBox);
		if (!box || !Device.hasTouchScreen) return;
		box.editElsewhere = () => this.#open(box);
		// Ahead of the tap: a keyboard comes up only from within the touch itself.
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
