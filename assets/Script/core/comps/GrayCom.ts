import { Component } from "#engine";
import { NodeLooks } from "../../utils/NodeLooks";

export class GrayCom extends Component {
	setGray(grey: boolean, opacityPercent?: number) {
		if (opacityPercent === undefined) this.node.grey = grey;
		else NodeLooks.setGray(this.node, grey, opacityPercent);
	}
}
