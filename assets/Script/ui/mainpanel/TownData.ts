import { store } from "../../core/Store";
import type { BgAndLh } from "../../net/NetData";

/** The kinds of `GC_ROLE_HEAD_SET` that the town shows. */
export const TownLook = { portrait: 5, background: 6 } as const;
export const DEFAULT_BACKGROUND = 1010;
export const TOWN_TAB = 1;

const start = () => ({
	roleLhbody: "105004",
	/** The id of the background, or 0 until the server has sent one. */
	bgbody: 0,
	/** The portraits and backgrounds on the portrait page. */
	looks: [] as BgAndLh[],
	/** By kind: the id of the portrait or background that the player is trying out on the portrait page. */
	tried: {} as Record<number, number | undefined>,
	page: "main" as "main" | "portrait",
	/** The selected tab of the navigation bar, from 1 to 7, or 0 for none. */
	selectBtn: 0,
	/** Whether the town is in front. The bar then shows the buttons that belong to the town. */
	isInFront: false,
	isJWSYBuffShown: false,

	/** Whether the queries after the login have been sent. */
	fristMsg: false,
	/** Whether the times of the arenas and the guild war have been requested on this connection. */
	hasTimes: false,
	isShowWelfareDay: true,
	/** Whether the portrait has yet to greet the player. */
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
