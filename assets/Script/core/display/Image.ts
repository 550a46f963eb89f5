import { Node, type Picture, Sprite } from "#engine";

/** A picture as a node. `spNode` shows it, and can be lifted off the node's place. */
export class Image extends Node {
	readonly spNode = this.addChild(new Node("picture"));
	readonly #sprite = this.spNode.addComponent(Sprite);
	#scaleToSize = false;
	#hasOwnSize = false;

	/** Its path; the picture loads while it is shown. */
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

	/** The picture takes the size that the node was given. A node that was given none takes the picture's. */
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
