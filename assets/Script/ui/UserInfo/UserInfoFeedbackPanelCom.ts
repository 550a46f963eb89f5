import { EditBox, ToggleGroup, View } from "#engine";

export class UserInfoFeedbackPanelCom extends View({ kinds: ToggleGroup, subject: EditBox, text: EditBox }) {
	begin() {
		this.kinds.index = 0;
		this.subject.string = this.text.string = "";
	}
}
