import { Label, type Node } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { ButtonFace } from "../kit/ButtonFace";

/**
 * Sets the text of a button that opens a screen. If the screen is locked, the button becomes grey, and its text names
 * the level or the day that unlocks the screen.
 */
export function linkButton(button: Node, panel: number, words = "前往") {
	const lock = RoleSystemDefiine.lockOn(panel);
	button.get("label", Label).string = lock ?? LangManager.getLang(words);
	button.getOrAddComponent(ButtonFace).isShut = !!lock;
}
