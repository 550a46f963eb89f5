import type { CombatBufferConf, CombatCmdConf, CombatSkillConf } from "../../net/NetData";

export interface Confs {
	skillList: readonly CombatSkillConf[];
	bufferList: readonly CombatBufferConf[];
	cmdList: readonly CombatCmdConf[];
}

/** How skills, buffs and commands look. What one battle has told holds for the later ones. */
export const confs = {
	skills: new Map<number, CombatSkillConf>(),
	buffs: new Map<number, CombatBufferConf>(),
	cmds: new Map<number, CombatCmdConf>(),

	take({ skillList, bufferList, cmdList }: Confs) {
		for (const conf of skillList) confs.skills.set(conf.skillID, conf);
		for (const conf of bufferList) confs.buffs.set(conf.bufferID, conf);
		for (const conf of cmdList) confs.cmds.set(conf.cmd, conf);
	},
};

/** The numbers of a comma-separated field. */
export const numbersOf = (text: string) => (text ? text.split(",").map((part) => Number(part) || 0) : []);

/** The entries of a field that holds several. */
export const entriesOf = (text: string) => (text ? text.split(";") : []);
