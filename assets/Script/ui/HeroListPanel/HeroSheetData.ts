import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { HeroDynamic, ItemData } from "../../net/NetData";

export interface Biography {
	text: string;
	reward: ItemData;
	isReached: boolean;
	isClaimed: boolean;
}

type Kind = { id: number; star: number };
const keyOf = ({ id, star }: Kind) => `${id}:${star}`;

/** Data about kinds of heroes, whether the player owns such a hero or not. */
export const HeroSheetData = store(() => ({
	best: new Map<string, HeroDynamic>(),
	/** The biographies, by hero id. */
	biographies: new Map<number, Biography>(),

	/** Returns the hero's values at the highest level that its stars allow. */
	bestOf(hero: Kind): HeroDynamic | undefined {
		return this.best.get(keyOf(hero));
	},

	request(hero: Kind) {
		if (this.bestOf(hero)) return;
		Msg.CG_HERO_BAG_STATIC(hero.id, 0);
		Msg.CG_HERO_BAG_DYNAMIC_BY_ID(hero.id, hero.star);
	},

	GC_HERO_BAG_DYNAMIC_BY_ID(record: HeroDynamic) {
		this.best.set(keyOf(record), record);
		this.changed.emit();
	},

	GC_HERO_BOOK_LIEZHUAN_QUERY(id: number, text: string, reward: ItemData, owned: number, claimed: number) {
		this.biographies.set(id, { text, reward, isReached: !!owned, isClaimed: !!claimed });
		this.changed.emit();
	},
}));
