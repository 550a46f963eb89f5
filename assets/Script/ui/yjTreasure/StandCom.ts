import { Component } from "#engine";
import { Role } from "../../role/Role";

/** A place for one figure, which stands on the node's origin. */
export class StandCom extends Component {
	size = 1;
	side = 1;
	#figure?: Role;
	#body?: number;

	show(body?: number) {
		if (body === this.#body) return;
		this.#body = body;
		this.#figure?.destroy();
		this.#figure = body ? this.node.addChild(Role.of(body, { side: this.side, scale: this.size })) : undefined;
	}
}
