import { Component, Sprite } from "#engine";

/** Shows a picture whose path is set at run time. */
export class Imageskin extends Component {
	/** Called when a newly set picture is shown, or the placeholder if it has failed to load. */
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
