// For adjusting skill animations in the browser's console. After `startDebug()`, the battle repeats its current
// `CombatFrameNet` until `startDebug(false)`.

import { DebugUtils } from "../../core/debug/DebugUtils";
import type { CombatSkillConf } from "../../net/NetData";
import { toast } from "../../ui/Tips/toast";

export const skillDebug = {
	isOn: false,
	/** The configuration of the last skill that was played. */
	conf: undefined as CombatSkillConf | undefined,
	/**
	 * In milliseconds. `Attack.length` subtracts it from the duration of the animation, so that the attacker returns
	 * before the animation has ended.
	 */
	attackDurationLoss: 800,

	/** Makes the debug commands and `others` available in the browser's console. */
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
