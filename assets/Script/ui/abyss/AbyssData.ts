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
	/** The floor of the climb that is under way. */
	fightData: undefined as LianyuFightDataNet | undefined,
	/** The player is in the abyss: from its screen, a climb's start or a resume, until the next change of tab. */
	isBattle: false,
	/** The blessings on offer, and the team that waits for one. */
	bufferList: [] as ItemData[],
	next: { floor: 0, formation: "", heroes: [] as HeroSimple[] },
	firstRewards: undefined as LianyuFirstRewardNet[] | undefined,
	dailyRewards: undefined as { rows: LianyuDailyRewardNet[]; paid: number } | undefined,
	/** `own` counts the tiers from 1. */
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

	/** The bar's button leads to a choice that waits. */
	remind() {
		TownData.set({ isJWSYBuffShown: this.bufferList.length > 0 });
	},

	dropChoice() {
		this.bufferList = [];
		this.remind();
	},
}));
