import { store } from "../../core/Store";
import type { BgAndLh } from "../../net/NetData";

/** The kinds of `GC_ROLE_HEAD_SET` that the town shows. */
export const TownLook = { portrait: 5, background: 6 } as const;
export const DEFAULT_BACKGROUND = 1010;
export const TOWN_TAB = 1;

const start = () => ({
	roleLhbody: "105004",
	/** 0 until the server has named one. */
	bgbody: 0,
	/** What the portrait page offers. */
	looks: [] as BgAndLh[],
	/** What is on trial on that page, by kind. */
	tried: {} as Record<number, number | undefined>,
	page: "main" as "main" | "portrait",
	/** The tab of the navigation bar, 1 to 7; 0 is none. */
	selectBtn: 0,
	/** The town is in front, so the bar shows the buttons that belong to it. */
	isInFront: false,
	isJWSYBuffShown: false,

	/** The login queries have gone out. */
	fristMsg: false,
	/** The arenas' and the guild war's times have been asked on this connection. */
	hasTimes: false,
	isShowWelfareDay: true,
	/** The portrait has not greeted the player yet. */
	isFrist: true,
});

/** What the main screen and the navigation bar show. Other features write here; neither screen need exist. */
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
