import type { Node } from "#engine";
import { defaultSettings } from "./configs/HostSettings";
import { darkQualityColors, qualityColors } from "./configs/QualityColors";

export interface ServerData {
	serverIP: string;
	sid: number | string;
	id: number;
	serverName: string;
	isNewAccount?: string;
}

/** The layers of the scene, from back to front. */
export const layerNames = [
	"mapLayer",
	"unitLayer",
	"uiLayer",
	"topuiLayer",
	"dialogLayer",
	"broadcastLayer",
	"loadingLayer",
	"guideLayer",
	"soundLayer",
] as const;

export type LayerName = (typeof layerNames)[number];

/** The runtime settings and the values of the current login. Start-up copies the host page's settings in. */
export const Global = {
	...defaultSettings(),

	// `buildLaunchScene` sets the layers before anything is shown.
	...({} as Record<LayerName, Node>),
	/** An optional layer. The client itself never creates it. */
	unitTopLayer: undefined as Node | undefined,

	STAGE_WIGTH: 1280,
	STAGE_HEIGHT: 720,
	STAGE_MAX_WIGTH: 1577,
	STAGE_MAX_HEIGHT: 720,

	GLOBAL_PASS: "",
	GLOBAL_SERVER_INDEX: 0,
	GLOBAL_SERVER_NAME: "",
	GLOBAL_SHOW_IP: true,
	serverData: undefined as ServerData | undefined,
	CHANNEL_ID: "",
	/**
	 * The host page's answer about the player's age: 0 means that his real name must be verified first. -1 until the
	 * page answers.
	 */
	fcmState: -1,

	token: undefined as string | undefined,
	q5guid: undefined as string | undefined,
	q5username: undefined as string | undefined,
	userAddr: undefined as string | undefined,
	is_real_user: undefined as unknown,
	is_eighteen: undefined as unknown,

	GLOBAL_CHANNELID: "tarn001",
	GLOBAL_BLUE_YEAR_VALID_TIME: 0,
	ownerOpenID: undefined as string | undefined,
	num2pf: { 1: "android", 2: "ios" } as Record<number, string | undefined>,

	font: "Microsoft YaHei",
	color: qualityColors,
	color1: darkQualityColors,
	/**
	 * Whether a platform is reviewing the game. Some pictures and texts are different then, and some things are hidden.
	 */
	isTishen: false,
	/** The battle's speed factor. */
	playSpeed: 1,

	getAccount() {
		return this.GLOBAL_SERVER_ID ? `${this.GLOBAL_SERVER_ID}-${this.GLOBAL_ACCOUNT}` : this.GLOBAL_ACCOUNT;
	},

	getPfNumber() {
		return this.GLOBAL_MOBILE_PF || 1;
	},

	getPfString() {
		return this.num2pf[this.getPfNumber()];
	},

	/** The platform's values as JSON, for the last field of the login request. */
	get PfJson(): string {
		return JSON.stringify({
			appid: this.GLOBAL_APPID,
			pf: this.GLOBAL_PF,
			pfkey: this.GLOBAL_PFKEY,
			zoneid: this.GLOBAL_ZONEID,
			serverid: this.GLOBAL_SERVER_ID,
			openid: this.GLOBAL_OPENID,
			openkey: this.GLOBAL_OPENKEY,
			lvYellow: this.GLOBAL_YELLOW_LEVEL,
			yearYellow: this.GLOBAL_YELLOW_YEAR,
			superYellow: this.GLOBAL_YELLOW_HIGH,
			lvBlue: this.GLOBAL_BLUE_LEVEL,
			yearBlue: this.GLOBAL_BLUE_YEAR,
			version: this.GLOBAL_VERSION,
			superBlue: this.GLOBAL_BLUE_HIGH,
			vipSevenk: this.GLOBAL_BLUE_YEAR_VALID_TIME,
			phpChanelID: this.GLOBAL_CHANNELID,
			phoneSystem: this.getPfString(),
			fromOpenID: this.ownerOpenID,
			gameName: this.GLOBAL_GAME_NAME,
		});
	},

	setServerData(server: ServerData) {
		this.serverData = server;
		this.GLOBAL_IP = server.serverIP;
		this.GLOBAL_SERVER_ID = server.sid;
		this.GLOBAL_SERVER_INDEX = server.id;
		this.GLOBAL_SERVER_NAME = server.serverName;
	},

	setDefaultFont(font: string) {
		this.font = font;
	},

	/**
	 * Empties the layers in `layerNames`, except those of the guide and the sound. The removed screens aren't
	 * destroyed, so that they can open again.
	 */
	resetlayer() {
		const emptied = layerNames.filter((name) => name !== "guideLayer" && name !== "soundLayer");
		for (const layer of [this.unitTopLayer, ...emptied.map((name) => this[name])]) layer?.removeAllChildren();
	},

	getShareQuery() {
		return `openid=${this.GLOBAL_ACCOUNT}&sid=${this.GLOBAL_SERVER_ID}`;
	},
};
