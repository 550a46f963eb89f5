import { Component, Sprite } from "#engine";

/** A picture chosen at run time. The sprite loads it only while it shows, and lets it go `uiAutogcTime` later. */
export class Imageskin extends Component {
	/** Runs when the picture shows, or the placeholder of one that failed. */
	onComplete?: (skin: Imageskin, none: []) => void;

	get sprite() {
		return this.node.getOrAddComponent(Sprite);
	}

	get url() {
		return this.sprite.path;
	}
	set url(url: string) {
		this.sprite.onComplete = () => this.onComplete?.(this, []);
		this.sprite.path = url;
	}

	clear() {
		this.url = "";
	}
}
