import { store } from "../../core/Store";
import type { BgAndLh } from "../../net/NetData";

/** The values of `kind` in `GC_ROLE_HEAD_SET` that concern the town. */
export const TownLook = { portrait: 5, background: 6 } as const;
export const DEFAULT_BACKGROUND = 1010;
export const TOWN_TAB = 1;

const start = () => ({
	roleLhbody: "105004",
	/** The id of the background, or 0 until the server has sent one. */
	bgbody: 0,
	/** The portraits and backgrounds on the portrait page. */
	looks: [] as BgAndLh[],
	/** The id of the portrait or background that the player is trying out on the portrait page, keyed by `TownLook`. */
	tried: {} as Record<number, number | undefined>,
	page: "main" as "main" | "portrait",
	/** The selected tab of the navigation bar, from 1 to 7, or 0 for none. */
	selectBtn: 0,
	/** Whether the town's main page is in front. Some buttons of the navigation bar are only visible then. */
	isInFront: false,
	isJWSYBuffShown: false,

	/** Whether the town has already sent the requests that are only needed once. */
	fristMsg: false,
	/** Whether the times of the arenas and the guild war have been requested on this connection. */
	hasTimes: false,
	isShowWelfareDay: true,
	/** True until the portrait has greeted the player. */
	isFrist: true,
});

/** The state of the main screen and the navigation bar. Other features may change it before these screens exist. */
export const TownData = store(() => ({
	...start(),

	set(values: Partial<ReturnType<typeof start>>) {
		Object.assign(this, values);
		this.changed.emit();
	},

	showMainPage() {
		this.set({ page: "main", tried: {} });
	},

	GC_ROLE_HEAD_SET(value: number, kind: number) {
		if (kind === TownLook.portrait) this.roleLhbody = String(value);
		if (kind === TownLook.background) this.bgbody = value;
		this.changed.emit();
	},
}));
