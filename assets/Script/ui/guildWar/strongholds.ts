// Functions for the strongholds on the guild war's main screen, in the list of targets and in the attack window.
import { type Node, Sprite } from "#engine";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";

const KEEPS = 6;

export const strongholdPicture = ({ index, star }: { index: number; star: number }) =>
	star > 0 ? `image/com/Guild/war/war_${(index % KEEPS) + 1}` : "image/guildWar/ruin";

export function drawStars(stars: Node, held: number) {
	for (const [at, star] of stars.children.entries())
		star.getOrAddComponent(Sprite).path = `image/com/Guild/war/ghz_icon_xingxing${at < held ? 1 : 2}`;
}

/** Opens the attack window. Also requests the data of the guild war's main screen, which has the stronghold's stars. */
export const requestStronghold = (uuid: string, unionUuid: string) =>
	PanelManager.showOnAnswer("GuildWarFight", () => {
		Msg.CG_UNION_WAR_QUERY();
		Msg.CG_UNION_WAR_INFO(uuid, unionUuid);
	});
