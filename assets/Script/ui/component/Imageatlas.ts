import { Component, Sprite } from "#engine";

/** A frame of an atlas. Frames have paths like all other pictures: the atlas's folder, then their name. */
export class Imageatlas extends Component {
	defultatlasUrl = "image/comHeroGrid/comHeroGrid";

	get url() {
		return this.getComponent(Sprite)?.path ?? "";
	}
	/** A frame's path, or its bare name in `defultatlasUrl`. */
	set url(frame: string) {
		const isPath = !frame || frame.includes("/");
		this.node.getOrAddComponent(Sprite).path = isPath ? frame : this.defultatlasUrl.replace(/[^/]*$/, () => frame);
	}
}
