import { Label, type Node } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { ButtonFace } from "../kit/ButtonFace";

/** A kit button that leads to this screen: shut, with the reason while that is locked. */
export function linkButton(button: Node, panel: number, words = "前往") {
	const lock = RoleSystemDefiine.lockOn(panel);
	button.get("label", Label).string = lock ?? LangManager.getLang(words);
	button.getOrAddComponent(ButtonFace).isShut = !!lock;
}
