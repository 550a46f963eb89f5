import { Node, View } from "#engine";
import { Action } from "../../role/Action";
import { Role } from "../../role/Role";

/** Shows a figure, such as that of a player. If its prefab has `"click": "cheer"`, a tap makes the figure cheer. */
export class FigureStandCom extends View({ feet: Node }) {
	#role?: Role;

	show(body: number) {
		if (this.#role?.bodyID === `${body}`) return;
		this.onDisable();
		if (body) this.#role = this.feet.addChild(Role.of(body, { side: -1 }));
	}

	cheer() {
		this.#role?.play(Action.VICTORY, false);
		this.#role?.speak(Action.Sound_Victory);
	}

	override onDisable() {
		this.#role?.destroy();
		this.#role = undefined;
	}
}
