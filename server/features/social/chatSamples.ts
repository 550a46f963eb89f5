// A developer command that lets computer-controlled players write in the chat.
import { PAOMA_ITEM } from "../../../assets/Script/net/NetData";
import {
	itemLink,
	mentionOf,
	rallyText,
	recruitingLink,
	redPacketLink,
} from "../../../assets/Script/ui/chat/ChatLinkRules";
import { social, texts } from "../../../catalogue";
import { message } from "../../message";
import type { Player } from "../../Player";
import { within } from "../../Refusal";
import { computedPlayers } from "../computed/computedPlayers";
import { allGuilds } from "../guild/state";
import { heroesOf } from "../heroes/heroes";
import { heroLine } from "../heroes/share";
import { Item, itemData } from "../items/itemData";
import { Channel, say, worded } from "./chatLines";
import { duelLine, reportLine } from "./chatShares";
import { sampleDuel } from "./reports";

const MARQUEE_KINDS = 5;
const WHISPERERS = 3;
const chatter = ["公会战缺两人，来！", "把护卫放前排，法师放后排 ##76", "##50##50", "今天的十连又是满满的惊喜 ##22"];

/**
 * A sample returns the text and, for shared fights, also the replay id that goes to `say` with it.
 */
type Sample = (speaker: Player, listener: Player) => [msg: string, replay?: string];

const fought =
	(line: typeof duelLine): Sample =>
	(speaker) => {
		// The speaker is taken out of the candidates, so that nobody duels himself. The same
		// replay id goes into the text and beside it, so both refer to one fight.
		const replay = sampleDuel(speaker, speaker.pick(computedPlayers(speaker.world).filter((one) => one !== speaker)));
		return [line(speaker, replay), replay];
	};

const samples: Sample[] = [
	(speaker, { readonlyRole }) => [mentionOf(readonlyRole.name) + speaker.pick(chatter)],
	(speaker) => [heroLine(speaker, heroesOf(speaker.role).bag[0])],
	({ uuid }) => [worded((translate) => itemLink(uuid, itemData(Item.diamonds, 88), translate))],
	fought(duelLine),
	fought(reportLine),
	({ world }) => {
		// Uses the first guild of the world, so at least one must exist when this sample runs.
		const [{ id, needLv }] = allGuilds(world);
		return [worded((translate) => translate("公会战缺两人，来！") + recruitingLink(id, needLv, translate))];
	},
	() => [worded((translate) => rallyText(1, translate))],
	() => [worded((translate) => translate("红包来啦！") + redPacketLink(translate))],
];

/**
 * Writes chat lines as computer-controlled players: a mention, links, and then small talk. In the system channel, it
 * sends announcements instead.
 */
export function sampleLines(player: Player, channel: number, count = samples.length + chatter.length) {
	// Private lines come from only the last three players of the list, so that they gather in a
	// few conversations. In other channels, `slice(0)` keeps them all.
	const speakers = computedPlayers(player.world).slice(channel === Channel.private ? -WHISPERERS : 0);
	for (let at = 0; at < within(count, 1, 2 * social.chat.history); at++) {
		if (channel === Channel.system) {
			// The type runs from 1 to 5 and starts again: the eighth announcement, with `at` 7,
			// has type 3.
			const item = PAOMA_ITEM.of({ msgType: (at % MARQUEE_KINDS) + 1, msg: player.pick(texts.tips) });
			player.send(message("GC_CHAT_PAOMA", item));
			continue;
		}
		const speaker = player.pick(speakers);
		// Each sample runs once, in order, and then the small talk repeats. With eight samples and
		// four chatter lines, the default count is 12, and `at` 8 to 11 give chatter 0 to 3.
		const [msg, replay] = samples[at]?.(speaker, player) ?? [chatter[at % chatter.length]];
		say(speaker, channel, msg, { to: player.uuid, replay });
	}
}
