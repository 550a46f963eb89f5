import type { Node } from "#engine";
import type { System } from "../../configs/SystemDefine";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { entries } from "./entries";
import { tabs } from "./tabs";

const FADED = 120;

const systems = [...entries, ...tabs].flatMap(({ system }) => system ?? []);

/** Of all that is locked in the town and on the bar, what a player reaches first. */
function nextToOpen() {
	const locked = systems.flatMap((id) => {
		const system = RoleSystemDefiine.getRolesystem(id);
		return system?.isOpen === 0 && RoleSystemDefiine.isShow(id) ? system : [];
	});
	const soonest = (a: (typeof locked)[0], b: (typeof locked)[0]) => a.needDay - b.needDay || a.lv - b.lv;
	return locked.toSorted(soonest).at(0)?.id;
}

/** What is locked fades, and only what opens next has a padlock. */
export function drawLock(entry: Node, system: System | undefined) {
	const isLocked = !!system && !RoleSystemDefiine.isOpen(system, false);
	const lock = entry.get("lock");
	for (const part of entry.children) part.opacity = isLocked && part !== lock ? FADED : 255;
	lock.active = isLocked && system === nextToOpen();
}
