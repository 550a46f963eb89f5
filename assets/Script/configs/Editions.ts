import { LOCAL_SERVICES } from "./HostSettings";

/**
 * Settings that are fixed when an edition is built. The addresses belong to the local server. A publisher replaces them
 * with his own.
 */
export const Editions = {
	gameTitle: "Quelmaris",
	/** Marks the messages to and from the frame that embeds the game. */
	frameTag: "tarnwick",
	q5: {
		services: LOCAL_SERVICES,
		serverList: `${LOCAL_SERVICES}/game/getServerList.php`,
		notice: `${LOCAL_SERVICES}/api/get_notice.php`,
		androidBridgeClass: "tarnwick/GameBridge",
		iosBridgeClass: "GameBridge",
	},
	/** The game hall's customer-service page and the number of the official group. */
	qq: { service: `${LOCAL_SERVICES}/api/get_notice.php`, group: "10000" },
	brenwickAppIds: ["brenwick1", "brenwick2"],
};
