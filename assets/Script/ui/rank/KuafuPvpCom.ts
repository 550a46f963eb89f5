import { Component } from "#engine";
import { notOpenYet } from "../../manager/RoleSystemDefiine";

/** The screen for fights between servers. Its only button leads to a mode that isn't available yet. */
export class KuafuPvpCom extends Component {
	enter() {
		notOpenYet();
	}
}
