import type { CombatBufferConf, CombatCmdConf, CombatSkillConf } from "../../net/NetData";

export interface Confs {
	skillList: readonly CombatSkillConf[];
	bufferList: readonly CombatBufferConf[];
	cmdList: readonly CombatCmdConf[];
}

/** How the shown battle's skills, buffs and commands look. */
export const confs = {
	skills: new Map<number, CombatSkillConf>(),
	buffs: new Map<number, CombatBufferConf>(),
	cmds: new Map<number, CombatCmdConf>(),

	take({ skillList, bufferList, cmdList }: Confs) {
		confs.skills = new Map(skillList.map((conf) => [conf.skillID, conf]));
		confs.buffs = new Map(bufferList.map((conf) => [conf.bufferID, conf]));
		confs.cmds = new Map(cmdList.map((conf) => [conf.cmd, conf]));
	},
};

/** The numbers of a comma-separated field. */
export const numbersOf = (text: string) => (text ? text.split(",").map((part) => Number(part) || 0) : []);

/** The entries of a field that holds several. */
export const entriesOf = (text: string) => (text ? text.split(";") : []);
