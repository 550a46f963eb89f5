import { Component } from "#engine";
import { notOpenYet } from "../../manager/RoleSystemDefiine";

/** The screen for fights between servers. This mode isn't available yet, so a tap on it only shows a message. */
export class KuafuPvpCom extends Component {
	enter() {
		notOpenYet();
	}
}
