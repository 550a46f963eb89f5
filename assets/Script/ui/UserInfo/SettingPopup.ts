import { Component } from "#engine";
import { TipsPanel } from "../component/TipsPanel";
import { toast } from "../Tips/toast";

/**
 * Base class of pop-ups such as those in `popups.ts`. `confirm` calls `request`, unless `flaw` returns a message.
 * Usually, the server's answer closes the pop-up.
 */
export class SettingPopup extends TipsPanel {
	/** The class of the view. The view's `begin` is called each time the window opens. */
	override view: new () => Component & { begin?(): void } = Component;
	/** Returns a message if something is missing or wrong. Then the message is shown, and no request is sent. */
	flaw?: () => string | false;
	request?: () => void;

	override onShow() {
		super.onShow();
		this.getonCompent(this.view).begin?.();
	}

	confirm() {
		const flaw = this.flaw?.();
		if (flaw) toast(flaw);
		else this.request?.();
	}
}
