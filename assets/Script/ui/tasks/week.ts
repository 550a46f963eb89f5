import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";

const WEEKDAYS = ["周一", "周二", "周三", "周四", "周五", "周六", "周日"];

export const weekdayName = (day: number) => LangManager.getLang(WEEKDAYS[day - 1]);

/** A day's double reward has the weekday as its id. */
export const eventPicture = (id: number) => `image/com/tasks/event${id}`;

/** From Monday on, the system that pays double; of several that share a screen, the last. */
export function doubleDays() {
	const systems = [...RoleSystemDefiine.hongDianList.values()];
	return WEEKDAYS.flatMap((_, i) => systems.findLast(({ doubleDay }) => doubleDay === i + 1) ?? []);
}

/** By the server's calendar, whatever the device's time zone. */
export const weekdayNow = () => doubleDays().find(({ dobule }) => dobule > 0)?.doubleDay;
