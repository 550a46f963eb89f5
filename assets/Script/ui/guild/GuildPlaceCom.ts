import { Button, Component } from "#engine";
import { Squashed } from "../kit/Squashed";

/** Makes the node a button. If it has a child named "icon", the child shrinks while the button is pressed. */
export class GuildPlaceCom extends Component {
	override onLoad() {
		this.node.getOrAddComponent(Button);
		this.node.getOrAddComponent(Squashed);
	}
}
