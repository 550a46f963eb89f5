import { Label, type Node } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { ButtonFace } from "../kit/ButtonFace";

/**
 * Labels a kit button that opens this screen. While the screen is locked, the button is grey, and its text says when
 * the screen will open.
 */
export function linkButton(button: Node, panel: number, words = "前往") {
	const lock = RoleSystemDefiine.lockOn(panel);
	button.get("label", Label).string = lock ?? LangManager.getLang(words);
	button.getOrAddComponent(ButtonFace).isShut = !!lock;
}
