import { Label, Node, Sprite, View } from "#engine";

export class HeroWarpathGridCom extends View({
	imgSelect: Node,
	ImgWarpath: Sprite,
	imgRare: Node,
	imgOnly: Node,
	nameLabel: Label,
}) {
	setImgRare(value = 0) {
		this.imgRare.active = value === 1;
	}

	setOnly(on = false) {
		this.imgOnly.active = on;
	}

	setName(name: string) {
		this.nameLabel.string = name;
	}

	selected() {
		this.imgSelect.active = true;
	}

	unSelected() {
		this.imgSelect.active = false;
	}
}
