// For tuning shows from the browser's console. After `startDebug()` the frame on the stage repeats, until `startDebug(false)`.

import { DebugUtils } from "../../core/debug/DebugUtils";
import type { CombatSkillConf } from "../../net/NetData";
import { toast } from "../../ui/Tips/toast";

export const skillDebug = {
	isOn: false,
	/** That of the skill played last. */
	conf: undefined as CombatSkillConf | undefined,
	/** The end of an animation is its way back to rest, which the show does not wait for. */
	attackDurationLoss: 800,

	/** `others` are those of the player of battles. */
	offer(others: Record<string, object>) {
		skillDebug.startDebug(false);
		const { startDebug, setSkill, debugCam, setAttackLoss } = skillDebug;
		const commands = { startDebug, setSkill, debugCam, setAttackLoss, ...others };
		for (const [name, command] of Object.entries(commands)) DebugUtils.addToWindow(command, name);
	},

	setAttackLoss(milliseconds: number) {
		skillDebug.attackDurationLoss = milliseconds;
	},

	startDebug(on = true) {
		skillDebug.isOn = on;
	},

	setSkill<Key extends keyof CombatSkillConf>(key: Key, value: CombatSkillConf[Key]) {
		if (!skillDebug.conf) return;
		skillDebug.conf[key] = value;
		skillDebug.startDebug();
		toast("技能设置成功");
	},

	debugCam(script: string) {
		skillDebug.setSkill("screenCam", script);
	},
};
