import { Button, Component } from "#engine";
import { Squashed } from "../kit/Squashed";

/** A place in the guild's camp. It is squashed while the player touches it. */
export class GuildPlaceCom extends Component {
	override onLoad() {
		this.node.getOrAddComponent(Button);
		this.node.getOrAddComponent(Squashed);
	}
}
