import { Component, Skeleton } from "#engine";

/** Shows a skeleton that is chosen at run time. Set the other fields before `url`. */
export class Imagespine extends Component {
	isAutoPlay = false;
	action = "animation";
	loop = false;
	/**
	 * Called when the animation has ended, but never for a loop. Without `isAutoPlay`, called as soon as the skeleton
	 * has loaded.
	 */
	onComplete?: (() => void) | null;
	#requests = 0;

	get skeleton() {
		return this.node.getOrAddComponent(Skeleton);
	}

	get url() {
		return this.skeleton.path;
	}
	set url(url: string) {
		const { skeleton, onComplete } = this;
		const request = ++this.#requests;
		const complete = () => request === this.#requests && onComplete?.();
		skeleton.path = url;
		if (!url) return;
		if (this.isAutoPlay) {
			skeleton.setCompleteListener(complete);
			skeleton.play(this.action, this.loop);
		} else if (onComplete) skeleton.whenLoaded(complete);
	}
}
