// For tuning a skill's show from the browser's console: the frame on the stage repeats until `startDebug(false)`.

import { DebugUtils } from "../../core/debug/DebugUtils";
import type { CombatSkillConf } from "../../net/NetData";
import { toast } from "../../ui/Tips/toast";

export const rehearsal = {
	isOn: false,
	/** That of the skill played last. */
	conf: undefined as CombatSkillConf | undefined,

	offer() {
		rehearsal.startDebug(false);
		for (const name of ["startDebug", "setSkill", "debugCam"] as const) DebugUtils.addToWindow(rehearsal[name], name);
	},

	startDebug(on = true) {
		rehearsal.isOn = on;
	},

	setSkill<Key extends keyof CombatSkillConf>(key: Key, value: CombatSkillConf[Key]) {
		if (!rehearsal.conf) return;
		rehearsal.conf[key] = value;
		rehearsal.startDebug();
		toast("技能设置成功");
	},

	debugCam(script: string) {
		rehearsal.setSkill("screenCam", script);
	},
};
