import { commandLine } from "../assets/Script/configs/developerCommand";
import { Msg } from "../assets/Script/net/Msg";
import { ChatType } from "../assets/Script/ui/chat/ChatData";

const TYPED = 0;

/** For the browser's console: `gm("level 30")` runs a developer command of the local server, `gm()` lists them. */
export function gm(...lines: string[]) {
	for (const line of lines.length > 0 ? lines : ["gm"]) Msg.CG_CHAT(ChatType.WORLD, "", "", commandLine(line), TYPED);
}

console.info('gm("level 30") runs a developer command; gm() lists them.');
