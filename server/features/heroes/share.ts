/*
 * Builds the data of one hero for a viewer, and writes the chat line with a link to it. The link
 * carries the owner's uuid and the hero's bag index. When a client sends both back, the hero is
 * looked up afresh, so the viewer sees it as it is then, not as it was when shared.
 */
import { HeroShareData } from "../../../assets/Script/net/NetData";
import { heroLink } from "../../../assets/Script/ui/chat/ChatLinkRules";
import { heroes } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message, toast } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { say } from "../social/chatLines";
import { heroPower } from "./attributes";
import { heroAt, heroesOf, heroSimple, type OwnHero } from "./heroes";
import { heroDynamic, heroStatic } from "./records";
import { wornEquipment, wornRunes } from "./wear";

/**
 * Takes the hero's owner, not the viewer, because role-dependent values must come from the owner's
 * role.
 */
function shareData({ uuid, role }: Player, hero: OwnHero) {
	const records = {
		heroSimple: heroSimple(hero, role),
		heroStatic: heroStatic(hero.id),
		heroDynamic: heroDynamic(hero, role),
	};
	const worn = { equips: wornEquipment(hero), fuWens: wornRunes(hero) };
	return message("GC_HERO_SHARE_DATA", HeroShareData.of({ uuid, heroIndex: hero.index, ...records, ...worn }));
}

function showBestHero(player: Player) {
	const { role } = player;
	// `toSorted` copies, so the bag keeps its order. An empty bag leaves `best` undefined.
	const [best] = heroesOf(role).bag.toSorted((a, b) => heroPower(b, role) - heroPower(a, role));
	demand(best, "英雄不存在");
	player.send(shareData(player, best));
}

export function heroLine({ uuid, role }: Player, { id, index, star }: OwnHero) {
	const { shared } = heroesOf(role);
	// Sharing the same hero again adds no second entry.
	if (!shared.includes(index)) shared.push(index);
	const link = heroLink(uuid, { index, star, name: heroes.get(id).name });
	return `大家看看我这个{1}如何，点击英雄名查看||${link}`;
}

/** Shows heroes to other players, through links in the chat. */
export const heroShareFeature: Feature = {
	commands: { shared: ["", showBestHero] },
	rules: {
		// Ignore the client's text, because it could contain any markup. The server writes the chat message itself.
		CG_CHAT_HERO_SHARE(player, channel, _text, index) {
			// `heroAt` runs before `say`, so a refused index puts nothing in the chat.
			say(player, channel, heroLine(player, heroAt(player.role, index)));
			player.send(toast("分享成功"));
		},
		CG_HERO_SHARE_DATA(player, uuid, index) {
			const owner = player.world.players.get(uuid);
			demand(owner, "玩家不存在");
			player.send(shareData(owner, heroAt(owner.role, index)));
		},
	},
};
