import { Component } from "#engine";
import { notOpenYet } from "../../manager/RoleSystemDefiine";

/** Its one entry is locked. */
export class KuafuPvpCom extends Component {
	enter() {
		notOpenYet();
	}
}
