import type { Node } from "#engine";
import type { System } from "../../configs/SystemDefine";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { entries } from "./entries";
import { tabs } from "./tabs";

const FADED = 120;

const systems = [...entries, ...tabs].flatMap(({ system }) => system ?? []);

/** Returns the locked system that opens next, among those in the town and on the navigation bar. */
function nextToOpen() {
	const locked = systems.flatMap((id) => {
		const system = RoleSystemDefiine.getRolesystem(id);
		return system?.isOpen === 0 && RoleSystemDefiine.isShow(id) ? system : [];
	});
	const soonest = (a: (typeof locked)[0], b: (typeof locked)[0]) => a.needDay - b.needDay || a.lv - b.lv;
	return locked.toSorted(soonest).at(0)?.id;
}

/** Fades an entry while its system is locked. Only the entry that opens next has a padlock. */
export function drawLock(entry: Node, system: System | undefined) {
	const isLocked = !!system && !RoleSystemDefiine.isOpen(system, false);
	const lock = entry.get("lock");
	for (const part of entry.children) part.opacity = isLocked && part !== lock ? FADED : 255;
	lock.active = isLocked && system === nextToOpen();
}
