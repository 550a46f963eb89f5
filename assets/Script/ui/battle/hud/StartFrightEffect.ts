import { assign, Node, Skeleton, Tween, View } from "#engine";
import { Script } from "../../../core/Script";
import { CenterBroadcast } from "../../Tips/CenterBroadcast";

/** The animation at the start of a battle: two blades meet, and a word appears in front of them. */
export class StartFrightEffect extends View({ clash: Skeleton, word: Node }) {
	override onEnable() {
		// Show toasts lower, so that they don't cover the word.
		CenterBroadcast.isLow = true;
		const { word } = this;
		this.clash.play("animation", false);
		assign(word, { scale: 2.6, opacity: 0 });
		Script.run(this, async (script) => {
			await script.tween(Tween.to(word, { scale: 0.9, opacity: 255 }, 160, "quadIn", null, 40));
			await script.tween(Tween.to(word, { scale: 1.1 }, 560, "quartOut"));
			await script.tween(Tween.to(word, { scale: 1.5, opacity: 0 }, 160, "quadIn"));
		});
	}

	override onDisable() {
		CenterBroadcast.isLow = false;
	}
}
