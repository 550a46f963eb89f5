/**
 * Describes the distribution channels as a table and finds a channel's row by its code.
 * `ChannelSdk` looks up the row of the current platform to choose the adapter, the way to pay and
 * the flags. It also turns each key of the table into a constant and each flag into a boolean
 * getter, so a new row or flag appears there without further code.
 */
export interface Platform {
	/** The value of `Global.GAME_PLATFORM`. Codes that differ only in case are different editions. */
	code: string;
	/** If undefined, the adapter of the web portals is used. */
	adapter?: "wechat" | "oppo" | "xiaomi" | "huawei" | "q5";
	/**
	 * How players pay: with a token of the game server, on the host's payment page, or through the adapter's `order`.
	 * If undefined, through the adapter's `pay`.
	 */
	pay?: "token" | "page" | "order";
	/** The names of the `ChannelSdk` getters that return true for this edition. */
	flags?: readonly string[];
}

/**
 * `as const` keeps the exact codes and flag names for the types below, while `satisfies` still
 * checks each row against `Platform`. Two keys may share a code, as `CORVA_GAME` and
 * `PF_CORVA_GAME` do. The lookup takes the first such row, so settings in the later one would have
 * no effect.
 */
export const platforms = {
	PELLARY_FREE: { code: "pellaryFree", flags: ["isPellaryFree", "isHideLogo"] },
	FB_TAIWAN_ANDROID: { code: "fb_taiwan_android" },
	CORVA_GAME: { code: "corvagame", flags: ["isCORVA_GAME"] },
	QQ_MINI_GAME: { code: "QQminiGame", flags: ["isQQminiGame"] },
	DUNMERE: { code: "dunmere", flags: ["isDunmere"] },
	FACEBOOK: { code: "facebook", flags: ["isFacebook"] },
	BT: { code: "bt", flags: ["isBT"] },
	DUNMERE_TAP_TAP: { code: "dunmereTapTap", flags: ["isDunmereTapTap", "isDunmereMix"] },
	DUNMERE_YING_YONG_BAO: { code: "dunmereYingYongBao", flags: ["isDunmereYingYongBao", "isShowExitButton"] },
	DUNMERE_IOS: { code: "dunmereIos", flags: ["isDunmereIos", "isHideLogo"] },
	WEI_XIN_OSTREL: { code: "weixin", flags: ["isWeiXinOstrel", "needFixInputBlur"] },
	WEI_XIN_QTM: { code: "Wei_Xin_QTM", flags: ["isWeiXinQTM", "needFixInputBlur"] },
	HALVERN: { code: "Halvern", flags: ["isHalvern", "isHideLogo"] },
	BILIBILI: { code: "bilibili", flags: ["isBiliBili", "isDunmereMix"] },
	SORVIK_OVERSEAS: { code: "SorvikOverseas", flags: ["isSorvikOverseas", "isHideLogo"] },
	PLIMSOR: { code: "plimsor", flags: ["isPlimsor", "isHideLogo", "needFixInputBlur"] },
	_6KW: { code: "6kw", flags: ["is6kw"] },
	PF_DUNMERE: { code: "Dunmere", flags: ["isDunmereMix"] },
	PF_CORVA_GAME: { code: "corvagame" },
	BAI_DU: { code: "baidu", flags: ["isBaiDu"] },
	SAMSUNG: { code: "dunmereSANSUNG", flags: ["isSAMSUNG"] },
	HVR_VIVO_MINI_GAME: { code: "hvrVivoMiniGame", flags: ["isHvrMiniGame"] },
	HVR_OPPO_MINI_GAME: { code: "hvrOppoMiniGame", flags: ["isHvrMiniGame"] },
	HVR_MEI_ZU_MINI_GAME: { code: "hvrMeiZuMiniGame", flags: ["isHvrMiniGame"] },
	HVR_OVERSEA: { code: "hvrOversea", flags: ["isHvrOversea", "isShowExitButton"] },
	ZORVANE: { code: "zorvane", flags: ["isZorvane", "isShowExitButton"] },
	DONG_NAN_YA: { code: "dnyOversea", flags: ["isDongNanYa"] },
	PLATFROM_PUBWX: { code: "pubwx" },
	PLATFROM_QQZONE: { code: "qzone", pay: "token" },
	PLATFROM_QQGAME: { code: "qqgame", pay: "token" },
	PLATFROM_WEBSITE: { code: "website", pay: "token" },
	LOCAL: { code: "local" },
	PLATFROM_LUDASHI: { code: "ludashi", pay: "page" },
	PLATFROM_9377: { code: "9377" },
	TAP_TAP: { code: "taptap" },
	OPPO_QUICK: { code: "oppoQuickGame", adapter: "oppo", pay: "order" },
	XIMI_QUICK: { code: "xiaomiQuickGame", adapter: "xiaomi", pay: "order" },
	HUAWEI_QUICK: { code: "huaweiQuickGame", adapter: "huawei", pay: "order" },
	VIVO_QUICK: { code: "vivoQuickGame", adapter: "wechat", pay: "order" },
	WechatMiniGmae: { code: "WechatMiniGame", adapter: "wechat", pay: "order" },
	QQMiniGame: { code: "QQMiniGame", adapter: "wechat", pay: "order" },
	KuaiShouMiniGame: { code: "KuaiShouMiniGame", adapter: "wechat", pay: "order" },
	UcMiniGame: { code: "UcMiniGame", adapter: "wechat", pay: "order" },
	Q5: { code: "q5", adapter: "q5" },
} as const satisfies Record<string, Platform>;

type Row = (typeof platforms)[keyof typeof platforms];
/**
 * Rows without `flags` are filtered out first, because the property can't be read from a union in
 * which some members lack it.
 */
export type PlatformFlag = Extract<Row, { flags: unknown }>["flags"][number];

/**
 * Widened to `Platform`, so that the optional fields can be read from any row, including those
 * that don't set them.
 */
const rows: readonly Platform[] = Object.values(platforms);

/**
 * The set removes repeated names: `isDunmereMix`, for example, is in three rows but needs only one
 * getter. The cast is needed because the widened rows have plain strings as flags.
 */
export const platformFlags = [...new Set(rows.flatMap((row) => row.flags ?? []))] as PlatformFlag[];

/**
 * The comparison is exact, including case. An unknown or empty code gives a row with only that
 * code, so callers needn't handle a missing row: they get no flags, the adapter of the web
 * portals, and payment through its `pay`.
 */
export const platformOf = (code = ""): Platform => rows.find((row) => row.code === code) ?? { code };
