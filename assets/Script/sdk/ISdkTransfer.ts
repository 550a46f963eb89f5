/**
 * Defines what an adapter offers, together with the lists from which `ChannelSdk` builds its
 * members at run time. A name in `channelHooks` becomes a function that forwards its arguments and
 * drops the result; one in `channelValues` becomes a getter. The hook types derive from the same
 * list, so a new name there must also be implemented by the adapters.
 */
export interface Purchase {
	buyID: number;
	name: string;
	cost: number;
	vipExp: number;
}

/**
 * Here the id of the goods is `item.id`, but in a `Purchase` it is `buyID`. `order` accepts both
 * shapes, so an adapter has to tell them apart.
 */
interface Order {
	item: { id: number; cnt: number; cost: number };
	goodsname: string;
}

interface Share {
	shareCallback?: () => void;
	callbackFunc?: () => void;
}

/** Operations that an adapter may implement. By default, they do nothing. Call them through `ChannelSdk`. */
export const channelHooks = [
	"init",
	"login",
	"onLoginSuccess",
	"onLogoutSuccess",
	"loginError",
	"switchAccount",
	"somewhereLogin",
	"logout",
	"exitGame",
	"isShowFocusBtn",
	"getFocusState",
	"clickBtnFocus",
	"showQrCode",
	"isShowShareBtn",
	"setShareCallback",
	"share",
	"isShowBindMobilePhoneBtn",
	"getRealNameStatus",
	"setClipboardData",
	"report",
	"reportEnterCreateRole",
	"reportCreateRole",
	"reportFirstEnterGame",
	"reportCompleteBackgroundIntroduction",
	"reportCompleteLines",
	"reportClickMiJing",
	"reportRoleLogin",
	"reportBreakFloor",
	"reportRoleLevelUp",
	"reportOpenCrystalShop",
	"reportonline_time",
	"reportLoadingResBegin",
	"reportLoadingResEnd",
	"reportStartGameBtnClick",
] as const;

/** Values of the adapter that are also available in `ChannelSdk`. */
export const channelValues = [
	"isShowSwitchAccountBtn",
	"isHidePay",
	"loadingBgUrl",
	"isIos",
	"isIphoneX",
	"isMobile",
] as const satisfies (keyof ISdkTransfer)[];

type AnyHooks = Record<(typeof channelHooks)[number], (value?: unknown, more?: unknown) => void>;

/**
 * The two omitted hooks are declared again with exact parameters, since `AnyHooks` gives every
 * hook two optional unknown ones.
 */
export interface ChannelHooks extends Omit<AnyHooks, "share" | "getRealNameStatus"> {
	share(params?: Share): void;
	getRealNameStatus(callback: (state: number) => void): void;
}

/** An adapter for one or more distribution channels. */
export interface ISdkTransfer extends ChannelHooks {
	readonly isShowBeforeEnterGamePanel: boolean;
	readonly isShowSwitchAccountBtn: boolean;
	readonly isHidePay: boolean;
	readonly loadingBgUrl: string;
	readonly isIos: boolean;
	readonly isIphoneX: boolean;
	readonly isMobile: boolean;
	readonly isNativeIos: boolean;
	readonly isNativeAndroid: boolean;
	checkHasLoadJavaScript(address: string): boolean;
	loadJavaScript(address: string, callback: () => void, thisArg?: unknown): void;
	order(order?: Order | Purchase): void;
	/**
	 * `ChannelSdk.pay` calls this only for platforms without a `pay` setting.
	 */
	pay(item: Purchase, count?: number): void;
}
