/*
 * Answers a help request with the catalogue's text for its id, and refuses unknown ids. The `gm`
 * command reuses that message, with id 0, to list command usages.
 */
import { texts } from "../../../catalogue";
import { usages } from "../../commands";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import { demand } from "../../Refusal";

export const helpFeature: Feature = {
	rules: {
		CG_HELP_MISC_QUERY(player, id) {
			const help = texts.help.find((row) => row.id === id);
			demand(help, "暂无说明");
			player.send(message("GC_HELP_MISC_QUERY", id, help.title, help.kind, help.text));
		},
	},
	commands: {
		gm: ["", (player) => player.send(message("GC_HELP_MISC_QUERY", 0, "GM", 2, usages(player).join("<br/>")))],
	},
};
