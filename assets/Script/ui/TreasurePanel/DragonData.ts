import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type {
	Attr,
	ItemData,
	JingLianLvData,
	MoshouLvUpNet,
	MoshouPreView,
	MoshouReds,
	MoshouSkill,
	MoshouXilianCao,
} from "../../net/NetData";
import { BagData } from "../bag/BagData";
import { GuardDragonTab } from "./TreasureDefine";

interface Answers {
	dragon?: MoshouPreView;
	level?: MoshouLvUpNet;
	reds?: MoshouReds;
	skills?: { list: MoshouSkill[]; reason: string; cost: ItemData[] };
	finery?: { now: JingLianLvData[]; next: JingLianLvData[]; cost: ItemData[]; attrs: Attr[] };
	baptism?: { parts: MoshouXilianCao[]; attrs: Attr[]; current: number };
}

/** Returns the skills. If the server marks none of them as unlocked, all are, so this function marks them. */
export const withUnlocked = (skills: MoshouSkill[]) =>
	skills.some(({ state }) => state) ? skills : skills.map((skill) => Object.assign(skill, { state: 1 }));

const isHeld = (cost?: ItemData[]) => !!cost && !BagData.lacking(cost);

export const DragonData = store(() => ({
	answers: {} as Answers,
	/** The selected tab of the dragon's page: a value of `GuardDragonTab`. */
	tab: GuardDragonTab.UpGrade as number,

	begin(tab: number) {
		Object.assign(this, { tab, answers: {} });
		this.changed.emit();
	},

	set(answers: Answers) {
		Object.assign(this.answers, answers);
		this.changed.emit();
	},

	requestLevel() {
		if (this.answers.dragon) Msg.CG_MOSHOU_QUERY(this.answers.dragon.moshouID);
	},

	/**
	 * The reason why the finery can't be upgraded, apart from missing items, as a text to translate. Empty if there is
	 * none.
	 */
	get fineryBarred() {
		const { next = [], cost = [] } = this.answers.finery ?? {};
		if (next.length === 0) return "已达到最高等级";
		return cost.length === 0 ? "请先提升守护之龙等级" : "";
	},

	/**
	 * For each tab of the dragon's page, whether it has a red dot. For skills and finery, the server decides until
	 * their data has been loaded. Code that shows the dots must also watch `BagData` and `Hero`.
	 */
	get dots(): boolean[] {
		const { level, skills, finery, reds } = this.answers;
		return [
			isHeld(level?.moshouLvUp.at(0)?.needItem),
			skills ? !skills.reason && isHeld(skills.cost) : reds?.skillRed === 1,
			false,
			finery ? !this.fineryBarred && isHeld(finery.cost) : reds?.jinglianRed === 1,
		];
	},
}));
