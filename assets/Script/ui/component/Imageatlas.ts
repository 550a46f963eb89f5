import { Component, Sprite } from "#engine";

/** Shows a frame of an atlas. A frame's path is the atlas's folder, followed by the frame's name. */
export class Imageatlas extends Component {
	defultatlasUrl = "image/comHeroGrid/comHeroGrid";

	get url() {
		return this.getComponent(Sprite)?.path ?? "";
	}
	/** The path of a frame, or only its name if it is in the folder of `defultatlasUrl`. */
	set url(frame: string) {
		const isPath = !frame || frame.includes("/");
		this.node.getOrAddComponent(Sprite).path = isPath ? frame : this.defultatlasUrl.replace(/[^/]*$/, () => frame);
	}
}
