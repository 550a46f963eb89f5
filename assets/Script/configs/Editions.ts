import { LOCAL_SERVICES } from "./HostSettings";

/**
 * Settings that are fixed when an edition is built. The addresses belong to the local server. A publisher replaces them
 * with his own.
 */
export const Editions = {
	gameTitle: "Quelmaris",
	/** The value of `identify` in messages between the game and the page that embeds it. */
	frameTag: "tarnwick",
	q5: {
		services: LOCAL_SERVICES,
		serverList: `${LOCAL_SERVICES}/game/getServerList.php`,
		notice: `${LOCAL_SERVICES}/api/get_notice.php`,
		androidBridgeClass: "tarnwick/GameBridge",
		iosBridgeClass: "GameBridge",
	},
	/** For the edition in the QQ game hall: the customer-service page and the number of the official chat group. */
	qq: { service: `${LOCAL_SERVICES}/api/get_notice.php`, group: "10000" },
	brenwickAppIds: ["brenwick1", "brenwick2"],
};
