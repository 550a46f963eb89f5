import { Label, Toggle, View } from "#engine";

export class UserInfoJuBaoPanelCom extends View({ nick: Label, reasons: [Toggle] }) {
	/** The numbers of the checked reasons for reporting a player, from 1. */
	get ticked() {
		return this.reasons.flatMap((reason, at) => (reason.isChecked ? at + 1 : []));
	}

	begin() {
		for (const reason of this.reasons) reason.isChecked = false;
	}
}
