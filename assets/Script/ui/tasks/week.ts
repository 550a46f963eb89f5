import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";

const WEEKDAYS = ["周一", "周二", "周三", "周四", "周五", "周六", "周日"];

export const weekdayName = (day: number) => LangManager.getLang(WEEKDAYS[day - 1]);

/**
 * Returns the path of an event's picture. For a day's double reward, the id is the number of the weekday, from 1 for
 * Monday.
 */
export const eventPicture = (id: number) => `image/com/tasks/event${id}`;

/**
 * Returns the system that pays double on each day, from Monday on. If there are several on a day, the last one counts.
 */
export function doubleDays() {
	const systems = [...RoleSystemDefiine.hongDianList.values()];
	return WEEKDAYS.flatMap((_, i) => systems.findLast(({ doubleDay }) => doubleDay === i + 1) ?? []);
}

/** Returns today's weekday in the server's time zone, from 1 for Monday. Undefined if nothing pays double today. */
export const weekdayNow = () => doubleDays().find(({ dobule }) => dobule > 0)?.doubleDay;
