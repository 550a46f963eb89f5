import { Label, Node, Skeleton, View } from "#engine";
import { LangManager } from "../../manager/LangManager";

/** The box on the town's square, in which the hero waits for her level. */
export class PresentCom extends View({ present: Skeleton, shadow: Node, plaque: Node, opensAt: Label }) {
	#state: "gone" | "closed" | "shaking" = "gone";

	close(level: number) {
		this.node.active = true;
		this.opensAt.string = LangManager.getLangArg("{1}级解锁", [level]);
		if (this.#state === "closed") return;
		this.#state = "closed";
		this.shadow.active = this.plaque.active = true;
		this.present.setCompleteListener();
		this.present.play("animation", true);
	}

	/** Shakes until what is in it is ready, then bursts. Without a box, that comes out at once. */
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
