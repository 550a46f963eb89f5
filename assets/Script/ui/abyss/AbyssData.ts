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
	/** The state of the current climb. */
	fightData: undefined as LianyuFightDataNet | undefined,
	/**
	 * Whether the player is in the abyss: from the moment when he opens its screen, or starts or resumes a climb, until
	 * he chooses a tab of the navigation bar.
	 */
	isBattle: false,
	/** The blessings to choose from. */
	bufferList: [] as ItemData[],
	/** The next floor, with the formation and the heroes that will fight there. */
	next: { floor: 0, formation: "", heroes: [] as HeroSimple[] },
	firstRewards: undefined as LianyuFirstRewardNet[] | undefined,
	dailyRewards: undefined as { rows: LianyuDailyRewardNet[]; paid: number } | undefined,
	/** The rewards for ranges of ranks. `own` is the number of the player's range, from 1. */
	rankRewards: undefined as { rows: LianyuBoardRewardNet[]; own: number } | undefined,
	offers: undefined as LianyuHelpNet[] | undefined,
	ownOffer: undefined as HeroSimple[] | undefined,
});

export const AbyssData = store(() => ({
	...start(),

	/** The hero that the formation editor offers, and the player who lends it. */
	get hired(): { hero: HeroSimple; lender: string } | undefined {
		const hero = this.data?.helpHero.at(0);
		return hero && { hero, lender: this.data?.helpByUuid ?? "" };
	},

	set(values: Partial<ReturnType<typeof start>>) {
		Object.assign(this, values);
		this.changed.emit();
	},

	/** Shows a button in the navigation bar while the player still has to choose a blessing. */
	remind() {
		TownData.set({ isJWSYBuffShown: this.bufferList.length > 0 });
	},

	dropChoice() {
		this.bufferList = [];
		this.remind();
	},
}));
