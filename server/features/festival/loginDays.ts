// Seven rewards for the week's login days. Three events have such a page.
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { NdSevenDayNet } from "../../../assets/Script/net/NetData";
import { operations, type Pairs } from "../../../catalogue";
import { boxView } from "../../common/eventViews";
import { goals } from "../../common/goals";
import { thisWeek } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { isOnShow } from "../town/operations";

/**
 * The rewards of all login events in the cycle are joined into one list, whose order decides which
 * day each reward belongs to.
 */
const cycleDays = operations.cycle.filter(({ counter }) => counter === "login").flatMap(({ rewards }) => rewards);

/** The rewards of the login days, by the panel of the page that shows them. */
const rewards: Record<number, Pairs[]> = {
	[PanelId.festivalDays]: operations.festival.days,
	[PanelId.mergerDays]: cycleDays,
	[PanelId.cycleDays]: cycleDays,
};

/**
 * The lists are built once on loading. Object keys are strings, so the panel is turned back into a
 * number for `isOnShow`.
 */
const lists = Object.fromEntries(
	Object.entries(rewards).map(([panel, days]) => {
		// The id of a reward equals the login days it needs: the third has id 3 and need 3.
		const rows = days.map((reward, i) => ({ id: i + 1, need: i + 1, reward }));
		const isOpen = (player: Player) => isOnShow(player, Number(panel));
		// The panel is part of the name to keep the claims of the pages apart, even for the two
		// that share `cycleDays`.
		return [panel, goals(`login days ${panel}`, rows, { period: thisWeek, progress: "login", isOpen })];
	}),
);

export const loginDaysFeature: Feature = {
	feeds: {
		// The panel of the entry selects the list, so one feed serves all these pages.
		loginDays: (player, { panel }) =>
			message(
				"GC_ABS_ND_SEVEN_DAY_QUERY",
				lists[panel].list(player).map((day) => NdSevenDayNet.of({ ...boxView(day), day: day.id })),
			),
	},
	dayClaims: { loginDays: (player, day, { panel }) => lists[panel].claim(player, day) },
	panelDots: Object.fromEntries(Object.entries(lists).map(([panel, list]) => [panel, list.canClaim])),
};
