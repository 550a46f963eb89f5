import { LangManager } from "../manager/LangManager";

const jobs = () => [
	LangManager.getLang("护卫"),
	LangManager.getLang("战士"),
	LangManager.getLang("法师"),
	LangManager.getLang("牧师"),
	LangManager.getLang("星傀"),
];
const camps = () => [
	LangManager.getLang("血裔"),
	LangManager.getLang("学院"),
	LangManager.getLang("精灵"),
	LangManager.getLang("神族"),
	LangManager.getLang("魔族"),
];

/** Returns the names of jobs and camps. Their ids are 1 to 5. Any other id returns an empty text. */
export const HeroText = {
	getJobStr: (job: number) => jobs()[job - 1] ?? "",
	getCampStr: (camp: number) => camps()[camp - 1] ?? "",
};
