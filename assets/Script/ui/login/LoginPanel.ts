import { EntrancePanel } from "./EntrancePanel";
import { LoginCom } from "./LoginCom";

/** For developers and testers: any server, any account. */
export class LoginPanel extends EntrancePanel {
	override preUrl = "Prefab/login/LoginPre";
	override view = LoginCom;
}
