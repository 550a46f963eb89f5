/*
 * Forwards a grey state and optional opacity for its node to `NodeLooks`.
 */
import { Component } from "#engine";
import { NodeLooks } from "../../utils/NodeLooks";

export class GrayCom extends Component {
	setGray(grey: boolean, opacityPercent?: number) {
		NodeLooks.setGray(this.node, grey, opacityPercent);
	}
}
