import { store } from "../../core/Store";
import type { Attr, RoleBase, TheStarsRecordList, ThroneMonster, ThroneMsg } from "../../net/NetData";

export interface ChosenThrone {
	holder?: RoleBase;
	/** One of `Holding`. */
	isKing: number;
	/** Attack and life, in hundredths of a percent. */
	attrs: Attr[];
	monsterShow: ThroneMonster[];
	nowEvolveCnt: number;
	/** The player's, in the league. */
	rank: number;
	needRank: number;
}

interface Answers {
	thrones: ThroneMsg[];
	/** The one that `ChallengeData.throne` names, as are the records. */
	chosen?: ChosenThrone;
	records?: TheStarsRecordList[];
}

export const ThroneData = store(() => ({
	...({ thrones: [] } as Answers),

	set(answers: Partial<Answers>) {
		Object.assign(this, answers);
		this.changed.emit();
	},
}));
