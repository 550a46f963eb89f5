import { store } from "../../core/Store";
import type { Attr, RoleBase, TheStarsRecordList, ThroneMonster, ThroneMsg } from "../../net/NetData";

export interface ChosenThrone {
	holder?: RoleBase;
	/** Whether the player holds this throne, another one or none: a value of `Holding`. */
	isKing: number;
	/** The throne's bonuses for attack and life, in hundredths of a percent. */
	attrs: Attr[];
	monsterShow: ThroneMonster[];
	nowEvolveCnt: number;
	/**
	 * The player's rank in the champion league, or 0 if he has none. Early in a season, a better rank from the last
	 * season still counts.
	 */
	rank: number;
	needRank: number;
}

interface Answers {
	thrones: ThroneMsg[];
	/** Details of the throne that `ChallengeData.throne` names. `records` are about the same throne. */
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
