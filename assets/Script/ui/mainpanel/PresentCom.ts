import { Label, Node, Skeleton, View } from "#engine";
import { LangManager } from "../../manager/LangManager";

/** The box in the town that contains the player's portrait until he reaches a certain level. */
export class PresentCom extends View({ present: Skeleton, shadow: Node, plaque: Node, opensAt: Label }) {
	#state: "gone" | "closed" | "greeting" | "shaking" = "gone";

	/** Shows the box. With `isGuideIn`, it is open and the tutorial's guide looks out. Otherwise, it is closed. */
	wait(level: number, isGuideIn: boolean) {
		this.node.active = true;
		this.opensAt.string = LangManager.getLangArg("{1}级解锁", [level]);
		const state = isGuideIn ? "greeting" : "closed";
		if (this.#state === state) return;
		this.#state = state;
		this.shadow.active = this.plaque.active = true;
		this.present.setCompleteListener();
		if (isGuideIn) this.present.play("rise", false, "greet");
		else this.present.play("animation", true);
	}

	/**
	 * Shakes the box until `isReady` returns true, then opens it and calls `comeOut`. Without a box, it calls `comeOut`
	 * at once.
	 */
	open(isReady: () => boolean, comeOut: () => void) {
		if (this.#state === "gone") return comeOut();
		if (this.#state === "shaking") return;
		this.#state = "shaking";
		this.plaque.active = false;
		this.present.play("shake");
		this.present.setCompleteListener((ended) => {
			if (ended === "burst") this.node.active = false;
			else if (!isReady()) this.present.play("shake");
			else {
				this.#state = "gone";
				this.shadow.active = false;
				this.present.play("burst");
				comeOut();
			}
		});
	}
}
