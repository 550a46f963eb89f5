import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type {
	HeroSimple,
	HuangJingTowerRecord,
	HuangJingTowerReward,
	HuangJingTowerThreeRank,
	HuanJingTowerData,
	ItemData,
} from "../../net/NetData";
import type { Countdown } from "../../utils/Countdown";

export interface TowerPage {
	/** The next floor to fight. If all are won, this is one above the top. */
	next: number;
	stamina: number;
	mostStamina: number;
	toNextStamina: Countdown;
	hasReward: boolean;
	/** The floors, from the bottom up. */
	floors: HuanJingTowerData[];
	best: HuangJingTowerThreeRank[];
}

export interface FloorInfo {
	floor: number;
	power: number;
	isCleared: boolean;
	sweepsLeft: number;
	defenders: HeroSimple[];
	firstRewards: ItemData[];
	rewards: ItemData[];
}

export const TowerData = store(() => ({
	page: undefined as TowerPage | undefined,
	/** The floor that the player has looked at last. */
	floor: 1,
	/** The last data about a floor that the player has looked at. */
	info: undefined as FloorInfo | undefined,
	/** The rewards that `DemonTowerRewardPanel` lists, keyed by its tab. */
	rewards: new Map<number, HuangJingTowerReward[]>(),
	cleared: 0,
	/** The floor whose records were requested last. */
	recordsOf: 0,
	records: [] as HuangJingTowerRecord[],

	look(floor: number) {
		this.floor = floor;
		Msg.CG_HUANGJINGTOWER_FIGHT_QUERY(floor);
	},

	set(values: { page?: TowerPage; info?: FloorInfo; cleared?: number; records?: HuangJingTowerRecord[] }) {
		Object.assign(this, values).changed.emit();
	},
}));
