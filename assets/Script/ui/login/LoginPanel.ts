import { EntrancePanel } from "./EntrancePanel";
import { LoginCom } from "./LoginCom";

/** The login screen for developers and testers, who can enter any account. */
export class LoginPanel extends EntrancePanel {
	override preUrl = "Prefab/login/LoginPre";
	override view = LoginCom;
}
