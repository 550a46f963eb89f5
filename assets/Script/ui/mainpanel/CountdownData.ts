import { ActivityGroup } from "../../configs/ActivityType";
import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { store } from "../../core/Store";
import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import type { YunYingIconNet } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";
import { ServerClock } from "../../utils/ServerClock";
import { TimeText } from "../../utils/TimeText";
import { weekdayNow } from "../tasks/week";
import { kingRuns, ladderRuns, ladderStep, warRuns } from "./CountdownRules";
import { YunyingData } from "./YunyingData";

interface Row {
	/** The ids of the panels whose icons set the countdown: the server sends the remaining time with them. */
	panels?: number[];
	/** The icon is only shown while this system is unlocked. */
	system?: number;
	runs(left: number): boolean;
}

/**
 * In seconds. A new remaining time of the guild war is ignored if it differs by at most this, because messages can be
 * delayed.
 */
const MAX_DELAY = 15;

const untilOver = (left: number) => left > 0;

const plainRows = {
	ghz: {
		system: System.guildWar,
		runs: (left) => warRuns(left, weekdayNow() ?? new Date(ServerClock.now * 1000).getDay()),
	},
	wangzhe: { system: System.king, runs: kingRuns },
	kfcz: { panels: [PanelId.crossRecharge], runs: untilOver },
	kfzh: { panels: [PanelId.crossSummon], runs: untilOver },
	xianshi: { panels: [PanelId.cycle, PanelId.secondCycle], runs: untilOver },
} satisfies Record<string, Row>;

export type CountdownIcon = keyof typeof plainRows | "tianti";
const rows = Object.entries(plainRows) as [CountdownIcon, Row][];
export const countdownIcons: CountdownIcon[] = [...rows.map(([icon]) => icon), "tianti"];

const each = <Value>(value: () => Value) =>
	Object.fromEntries(countdownIcons.map((icon) => [icon, value()])) as Record<CountdownIcon, Value>;

export const CountdownData = store(() => ({
	clocks: each(() => new Countdown()),
	/** The text of each icon. It is undefined for hidden icons. */
	texts: each((): string | undefined => undefined),
	tiantiStatu: 0,
	/** The icon of `ActivityGroup.opening`. It shows no countdown, but it is removed when its time is over. */
	opening: undefined as { id: number; clock: Countdown } | undefined,

	/** Called whenever the server sends the remaining time of the guild war, for example in each answer to a ping. */
	setGhzTime(seconds: number) {
		if (Math.abs(this.clocks.ghz.left - seconds) > MAX_DELAY) this.setTime("ghz", seconds);
	},

	setWangZheTime(seconds: number) {
		this.setTime("wangzhe", seconds);
	},

	setTiantiTime(seconds: number, state: number) {
		this.tiantiStatu = state;
		this.clocks.tianti.set(seconds, ladderRuns(state, seconds));
	},

	/** Pass only icons that have just arrived, because the `leftTime` of the others is stale. */
	takeIcons(icons: YunYingIconNet[]) {
		for (const { id, panelID, leftTime } of icons) {
			if (panelID === ActivityGroup.opening && leftTime > 0) this.opening = { id, clock: Countdown.in(leftTime) };
			const [icon] = rows.find(([, row]) => row.panels?.includes(panelID)) ?? [];
			if (icon) this.setTime(icon, leftTime);
			if (panelID === PanelId.ladder) this.texts.tianti ??= "";
		}
	},

	setTime(icon: CountdownIcon, seconds: number) {
		const runs = rows.some(([name, row]) => name === icon && row.runs(seconds));
		this.clocks[icon].set(seconds, runs);
	},

	/** Updates the texts of all icons, and removes the icon in `opening` when its time is over. */
	updataTime() {
		const isOpen = (system?: number) => system === undefined || RoleSystemDefiine.isOpen(system, false);
		for (const [icon, { system, runs }] of rows) {
			const clock = this.clocks[icon];
			const isShown = clock.runIf(runs(clock.left)) && isOpen(system);
			this.texts[icon] = isShown ? TimeText.toDateTwo(clock.left) : undefined;
		}
		if (this.opening && this.opening.clock.left <= 0) {
			YunyingData.remove(this.opening.id);
			this.opening = undefined;
		}
		const ladder = this.stepLadder();
		this.texts.tianti = isOpen(System.ladder) ? ladder : undefined;
		this.changed.emit();
	},

	stepLadder() {
		const { state, left, display } = ladderStep(this.tiantiStatu, this.clocks.tianti.left);
		if (state !== this.tiantiStatu) this.setTiantiTime(left, state);
		const time = TimeText.toDateTwo(left);
		const texts = {
			time,
			remaining: LangManager.getLang("剩余") + time,
			over: LangManager.getLang("已结束"),
			hidden: undefined,
			untouched: this.texts.tianti,
		};
		return texts[display];
	},
}));
