import { Assets, assign, Component, Node, Skeleton, Sprite } from "#engine";

const SMALL = 0.7;
const EFFECT = "magic";

/**
 * Shows the frame around a player's picture, or his title, with its animated effect if there is one. Set `small` and
 * `loadMagic` before `headFrameId` or `titleID`. The id 0 shows nothing.
 */
export class ImageCom extends Component {
	/** Makes the head frame smaller, unless the layout sets the node's size. */
	small = false;
	loadMagic = true;

	set headFrameId(id: number) {
		this.#show("headFrame", id, this.small ? SMALL : 1);
	}

	set titleID(id: number) {
		this.#show("title", id, 1);
	}

	override onResize() {
		const { node } = this;
		const [effect, picture] = [this.#effect, this.getComponent(Sprite)?.picture];
		if (!effect || !picture) return;
		effect.position = node.middle;
		effect.scale = Math.min(node.width / picture.width, node.height / picture.height);
	}

	get #effect() {
		return this.node.children.find(({ name }) => name === EFFECT);
	}

	#show(folder: string, id: number, scale: number) {
		const { node } = this;
		const sprite = node.getOrAddComponent(Sprite);
		sprite.path = id ? `image/${folder}/${id}` : "";
		if (sprite.picture && !node.box) node.setContentSize(sprite.picture.width * scale, sprite.picture.height * scale);

		const path = `uispine/${folder}/${id}`;
		if (!this.loadMagic || !Assets.has(path, "skeleton")) return this.#effect?.destroy();
		// Draw the effect behind the other children, such as a title's label.
		const effect = this.#effect ?? node.addChild(assign(new Node(EFFECT), { zIndex: -1 }));
		const skeleton = effect.getOrAddComponent(Skeleton);
		skeleton.path = path;
		if (!skeleton.playing) skeleton.play("animation", true);
		this.onResize();
	}
}
