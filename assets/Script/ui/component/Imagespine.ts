import { Component, Skeleton } from "#engine";

/** A skeleton chosen at run time. Set `url` last: it takes the other fields as they are then. */
export class Imagespine extends Component {
	isAutoPlay = false;
	action = "animation";
	loop = false;
	/** With `isAutoPlay` it runs when a single play ends; without, once the skeleton is there. */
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
