import { store } from "../../core/Store";
import type {
	HeroSimple,
	ItemData,
	LianyuBoardRewardNet,
	LianyuDailyRewardNet,
	LianyuDataNet,
	LianyuFightDataNet,
	LianyuFirstRewardNet,
	LianyuHelpNet,
} from "../../net/NetData";
import { TownData } from "../mainpanel/TownData";

const start = () => ({
	data: undefined as LianyuDataNet | undefined,
	/** The state of the current climb, in which the player fights floor after floor until he loses or leaves. */
	fightData: undefined as LianyuFightDataNet | undefined,
	/**
	 * True after the player has opened the abyss's screen or a fight there. Selecting a tab of the navigation bar sets
	 * it to false.
	 */
	isBattle: false,
	/** The blessings from which the player must choose one before the next floor. Empty if he needn't choose. */
	bufferList: [] as ItemData[],
	/** The next floor, the name of the team's formation, and the team's heroes. */
	next: { floor: 0, formation: "", heroes: [] as HeroSimple[] },
	firstRewards: undefined as LianyuFirstRewardNet[] | undefined,
	dailyRewards: undefined as { rows: LianyuDailyRewardNet[]; paid: number } | undefined,
	/** The rewards for ranges of ranks. `own` is the number of the player's range, from 1, or 0 if he is in none. */
	rankRewards: undefined as { rows: LianyuBoardRewardNet[]; own: number } | undefined,
	offers: undefined as LianyuHelpNet[] | undefined,
	ownOffer: undefined as HeroSimple[] | undefined,
});

export const AbyssData = store(() => ({
	...start(),

	/** The hero that the player has borrowed from a friend for the abyss, and the friend's uuid. */
	get hired(): { hero: HeroSimple; lender: string } | undefined {
		const hero = this.data?.helpHero.at(0);
		return hero && { hero, lender: this.data?.helpByUuid ?? "" };
	},

	set(values: Partial<ReturnType<typeof start>>) {
		Object.assign(this, values);
		this.changed.emit();
	},

	/**
	 * Shows the button for choosing a blessing in the navigation bar if the player must choose one. Hides it otherwise.
	 */
	remind() {
		TownData.set({ isJWSYBuffShown: this.bufferList.length > 0 });
	},

	dropChoice() {
		this.bufferList = [];
		this.remind();
	},
}));
