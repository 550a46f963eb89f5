import { Node, type Picture, Sprite } from "#engine";

/** A node that shows a picture. The picture is on its child `spNode`, which can be moved separately. */
export class Image extends Node {
	readonly spNode = this.addChild(new Node("picture"));
	readonly #sprite = this.spNode.addComponent(Sprite);
	#scaleToSize = false;
	#hasOwnSize = false;

	/** The picture's path. The picture loads when the node is shown. */
	get skin() {
		return this.#sprite.path;
	}
	set skin(path: string) {
		this.#sprite.path = path;
		this.#fit();
	}

	get spriteFrameImag() {
		return this.#sprite.picture;
	}
	set spriteFrameImag(picture: Picture | undefined) {
		this.#sprite.picture = picture;
		this.#fit();
	}

	/**
	 * Whether the picture is stretched to the node's size. A node without a size of its own takes the picture's size.
	 */
	get scaleToSize() {
		return this.#scaleToSize;
	}
	set scaleToSize(on: boolean) {
		this.#scaleToSize = on;
		this.#fit();
	}

	protected override sizeStated(axis: "width" | "height", size: number) {
		this.#hasOwnSize = true;
		super.sizeStated(axis, size);
	}

	protected override resized() {
		super.resized();
		this.#fit();
	}

	#fit() {
		const { spNode } = this;
		const sized = this.#hasOwnSize || !!this.box;
		this.#sprite.sizeMode = this.#scaleToSize && sized ? "stretch" : "own";
		spNode.setAnchor(this.anchorX, this.anchorY);
		if (!sized) this.resize(spNode.width, spNode.height);
		else if (this.#scaleToSize) spNode.resize(this.width, this.height);
	}
}
