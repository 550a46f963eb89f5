// The week's timetable: each day's double reward, whose id is the weekday, and the contests.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { ActGroup, WeekActGroup } from "../../../assets/Script/net/NetData";
import { tasks } from "../../../catalogue";
import { HOUR } from "../../calendar";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import { demand, within } from "../../Refusal";
import { itemData } from "../items/itemData";
import { demandOpen } from "../town/systems";

/**
 * The longest step of the `clock` command, a year in hours. Its shortest is one hour, so the
 * command cannot turn time back.
 */
const MAX_HOURS = 365 * 24;

/**
 * Double rewards and contests share one list, and a request finds its event by id alone, taking
 * the first match. The contests therefore need ids other than the weekdays 1 to 7.
 */
const events = [
	...tasks.week.map((row) => ({ ...row, id: row.day, days: [row.day], time: "全天" })),
	...tasks.contests,
];

/**
 * An event is listed under each weekday in its `days`, so a contest held on two days appears in
 * two groups.
 */
const eventsOf = (week: number) =>
	WeekActGroup.of({
		week,
		acts: events.filter(({ days }) => days.includes(week)).map(({ id, name }) => ActGroup.of({ id, name })),
	});

export const timetableFeature: Feature = {
	rules: {
		CG_ACTTIMETABLE_QUERY(player) {
			demandOpen(player, System.timetable);
			player.send(message("GC_ACTTIMETABLE_QUERY", [1, 2, 3, 4, 5, 6, 7].map(eventsOf)));
		},
		CG_ACTTIMETABLE_ACT(player, id) {
			demandOpen(player, System.timetable);
			const event = events.find((row) => row.id === id);
			// Ids come from the client, so an unknown one is refused before its fields are read.
			demand(event, "活动不存在");
			const goods = event.shows.map((item) => itemData(item, 0));
			player.send(message("GC_ACTTIMETABLE_ACT", id, event.time, event.desc, goods, event.panel));
		},
	},
	commands: { clock: ["HOURS", ({ world }, hours) => world.moveClock(within(hours, 1, MAX_HOURS) * HOUR)] },
};
