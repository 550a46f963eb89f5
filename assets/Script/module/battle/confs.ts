import type { CombatBufferConf, CombatCmdConf, CombatSkillConf } from "../../net/NetData";

export interface Confs {
	skillList: readonly CombatSkillConf[];
	bufferList: readonly CombatBufferConf[];
	cmdList: readonly CombatCmdConf[];
}

/**
 * The configurations of skills and buffs by their ids, and of hits by their `cmd`. Each battle adds its own, and those
 * of earlier battles are kept.
 */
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

/** Returns the numbers in a comma-separated text. */
export const numbersOf = (text: string) => (text ? text.split(",").map((part) => Number(part) || 0) : []);

/** Returns the entries of a semicolon-separated text. */
export const entriesOf = (text: string) => (text ? text.split(";") : []);
