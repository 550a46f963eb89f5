/**
 * Says when a value of the host page replaces the default in `Global`. `always`: even if the page omits it; the setting
 * is then undefined. `text`: only if it is a simple value such as a text or a number, which is then converted to a
 * text. `truthy`: only if it is truthy. `present`: only if it is neither null nor undefined.
 */
type Rule = "always" | "text" | "truthy" | "present";

const always = <T = unknown>(start?: T) => ({ start, rule: "always" as Rule });
const text = (start: string) => ({ start, rule: "text" as Rule });
const truthy = <T>(start: T) => ({ start, rule: "truthy" as Rule });
const present = <T>(start: T) => ({ start, rule: "present" as Rule });

export const LOCAL_SERVICES = "http://127.0.0.1:8192";

const settings = {
	/** The game server's WebSocket address. */
	GLOBAL_IP: always("127.0.0.1"),
	GLOBAL_ACCOUNT: text(""),
	GLOBAL_SERVER_ID: present<number | string>(0),
	GLOBAL_SID: present(0),
	GLOBAL_USER_IP: text("127.0.0.1"),
	GLOBAL_TIMESTAMP: present(0),
	GLOBAL_AUTHKEY: present(""),

	/** The platform's code, as in `sdk/platforms.ts`. */
	GAME_PLATFORM: always(""),
	/**
	 * If the host page sets it to false, the game connects to `GLOBAL_IP` without letting the player choose a server.
	 */
	GLOBAL_PLATEFORM: always(false),
	GLOBAL_PF: always(""),
	GLOBAL_PFKEY: always(""),
	GLOBAL_APPID: always(""),
	GLOBAL_OPENID: always(""),
	GLOBAL_OPENKEY: always(""),
	GLOBAL_ZONEID: always(0),
	GLOBAL_WORLDID: always(),
	/** The device's system: 1 is Android, 2 is iOS. 0 counts as 1. */
	GLOBAL_MOBILE_PF: always(0),
	GLOBAL_GAME_NAME: always("Tessavane"),
	GLOBAL_VERSION: always(""),
	/** The value of `v` in requests for the list of servers. */
	GLOBAL_V: truthy("1"),
	GLOBAL_QUICK_TOKEN: truthy(""),
	GLOBAL_LOGIN_TYPE: always(0),
	GLOBAL_ISLOGIN: always(false),
	GLOBAL_ACCOUNT_PREFIX: always(),
	GLOBAL_INVITER: always(),
	GLOBAL_FRIENDS: always(0),
	GLOBAL_WORLD_TICKET: always(""),
	GLOBAL_PAY_URL: always(""),
	GLOBAL_SANDBOX: always(),
	/** Whether the host page offers customer service for VIP players. Only the platform "9377" uses this. */
	GLOBAL_SUPER_VIP: always(false),
	isMinGame: always(false),
	GLOBAL_YELLOW_LEVEL: always(0),
	GLOBAL_YELLOW_YEAR: always(0),
	GLOBAL_YELLOW_HIGH: always(0),
	GLOBAL_BLUE_LEVEL: always(0),
	GLOBAL_BLUE_YEAR: always(0),
	GLOBAL_BLUE_HIGH: always(0),

	GLOBAL_LANG: text("cn"),
	GLOBAL_REGION: text("CN"),

	GLOBAL_ENTRY_DOMAIN: always(LOCAL_SERVICES),
	GLOBAL_LOG_LOGIN: always(""),
	GLOBAL_ALL_SERVER_LIST: always(""),
	GLOBAL_LAST_SERVER_LIST: always(""),
	GLOBAL_NOTICE_QUERY: always(`${LOCAL_SERVICES}/api/get_notice.php`),
	GLOBAL_HERO_COMMENT: always(`${LOCAL_SERVICES}/api/`),
	/**
	 * `GLOBAL_FILTER_URL` is the address of the filter for forbidden words in comments. `GLOBAL_FILTER_GAME_ID` and
	 * `GLOBAL_FILTER_SIGN` are the game's id and signature for this filter.
	 */
	GLOBAL_FILTER_URL: text(`${LOCAL_SERVICES}/uiccgi.cgi`),
	GLOBAL_FILTER_GAME_ID: always(0),
	GLOBAL_FILTER_SIGN: always(""),
	GLOBAL_RESOURE_HOST: always<string>(),
	/** The origin of the embedding page, which receives the analytics records. */
	GLOBAL_PARENT_ORIGIN: truthy("*"),

	SHOW_DEBUG_LOGIN: always(true),
	/** The default address and port in the debug login. */
	DEFAULT_LOGIN_IP: text("127.0.0.1:8192"),
	GLOBAL_SHOW_SELECTSEVER: always(true),
	/** In seconds. Pictures that have been unused for this time can be evicted from memory. */
	uiAutogcTime: present(180),
	fightAutogcTime: present(60),
};

export type HostSettings = { [Key in keyof typeof settings]: (typeof settings)[Key]["start"] };

const rows = Object.entries(settings);

export const defaultSettings = () => Object.fromEntries(rows.map(([key, row]) => [key, row.start])) as HostSettings;

const isPlain = (value: unknown) => value === null || (typeof value !== "object" && typeof value !== "function");

const takes: Record<Rule, (value: unknown) => boolean> = {
	always: () => true,
	text: (value) => value != null && isPlain(value),
	truthy: Boolean,
	present: (value) => value != null,
};

/** `readHostSettings` throws if one of these settings has a wrong type, because the login needs them. */
const needed = ["GLOBAL_IP", "GLOBAL_ACCOUNT", "GLOBAL_SERVER_ID", "GLOBAL_TIMESTAMP", "GLOBAL_AUTHKEY"] as const;

/** Returns the values of the page that replace defaults. Throws if the login needs a value that has the wrong type. */
export function readHostSettings(page: Record<string, unknown>): Partial<HostSettings> {
	const odd = needed.find((key) => !isPlain(page[key]));
	if (odd) throw new TypeError(`the setting ${odd} is no text or number`);
	const taken = rows.filter(([key, { rule }]) => takes[rule](page[key]));
	return Object.fromEntries(taken.map(([key, { rule }]) => [key, rule === "text" ? String(page[key]) : page[key]]));
}
