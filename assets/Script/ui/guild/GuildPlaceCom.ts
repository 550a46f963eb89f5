import { Button, Component } from "#engine";
import { Squashed } from "../kit/Squashed";

/** A toy of the guild's camp: it gives way under the finger. */
export class GuildPlaceCom extends Component {
	override onLoad() {
		this.node.getOrAddComponent(Button);
		this.node.getOrAddComponent(Squashed);
	}
}
