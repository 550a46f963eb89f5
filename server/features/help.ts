/*
 * Answers a help query with the catalogue's text for the asked id, refusing an unknown id, and at
 * login sends two guide messages with empty lists.
 */
import { texts } from "../../catalogue";
import type { Feature } from "../Feature";
import { message } from "../message";
import { demand } from "../Refusal";

export const helpFeature: Feature = {
	// Without steps no guide runs.
	login: (player) => player.send(message("GC_GUIDE_STEP", []), message("GC_LEVEL_GUIDE", [])),
	rules: {
		CG_HELP_MISC_QUERY(player, id) {
			const help = texts.help.find((row) => row.id === id);
			demand(help, "暂无说明");
			player.send(message("GC_HELP_MISC_QUERY", id, help.title, help.kind, help.text));
		},
	},
};
