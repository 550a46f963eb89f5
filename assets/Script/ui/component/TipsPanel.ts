import { ZIndexPanel } from "../../configs/PanelDefine";
import { Script } from "../../core/Script";
import { Panel } from "./Panel";
import { EffectType } from "./PanelEffect";

/** A pop-up in front of a dark mask. By default, a touch on the mask closes it. */
export class TipsPanel extends Panel {
	override zIndexPanel = ZIndexPanel.broadcastLayer;
	override effectType = EffectType.pop;
	override blackMask = true;
	#show?: Script;

	/** Plays an opening animation. While it runs, a touch on the mask skips it instead of closing the pop-up. */
	protected present(show: (script: Script) => Promise<unknown>) {
		this.#show = Script.run(this, async (script) => {
			const hint = this.getMask()?.get("hint");
			if (hint?.active) {
				script.own(() => (hint.active = true));
				hint.active = false;
			}
			await show(script);
		});
	}

	protected override onTouchOutside() {
		if (this.#show?.running) this.#show.finish();
		else super.onTouchOutside();
	}
}
