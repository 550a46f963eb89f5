import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type {
	FuwenMsg,
	HeroDynamic,
	HeroJueXingNet,
	HeroSimple,
	HeroStatic,
	HeroUpgadeData,
	ItemData,
	SkillNet,
} from "../../net/NetData";
import { HeroListControl } from "../HeroListPanel/HeroListControl";

export interface ResetOffer {
	diamonds: number;
	lv: number;
	quality: number;
	items: ItemData[];
}

/**
 * Returns the fields about the shown hero as they are before the server has answered. `choose` resets them for each
 * hero.
 */
const noAnswers = () => ({
	dynamicData: undefined as HeroDynamic | undefined,
	dots: { levelUp: false, upgrade: false, equipment: false, upStar: false },
	equipList: [] as ItemData[],
	fuwens: [] as FuwenMsg[],
	/** For each rune slot, 0 while it is locked. Undefined until the server has sent the slots. */
	lockFuwen: undefined as number[] | undefined,
	equipDot: [] as number[],
	fuwenDot: [] as number[],
	currUpStarData: undefined as HeroJueXingNet | undefined,
	/** The icons of the heroes that the last request for a new star uses up. */
	given: [] as number[],
	heroUpgadeData: undefined as HeroUpgadeData | undefined,
	/** The hero's data before the upgrade that `heroUpgadeData` describes. */
	beforeUpgrade: undefined as HeroDynamic | undefined,
	resetOffer: undefined as ResetOffer | undefined,
});
export type HeroAnswers = ReturnType<typeof noAnswers>;

/**
 * Returns a function that calls `send` with the id and the bag index of the shown hero, followed by its own arguments.
 */
const about =
	<Rest extends unknown[]>(send: (id: number, index: number, ...rest: Rest) => void) =>
	(...rest: Rest): void => {
		const hero = HeroListControl.getHeroByIndex(HeroControl.index);
		if (hero) send(hero.id, hero.index, ...rest);
	};

/**
 * The hero that the hero screen shows. `dataHero` is read from `HeroListControl`, so code that shows it must watch both
 * stores.
 */
export const HeroControl = store(() => ({
	/** The hero's bag index, or 0 if none is shown. */
	index: 0,
	/** By hero id: the data of all kinds of heroes that have been requested. */
	statics: new Map<number, HeroStatic>(),
	/** The number of the equipment slot that was touched last, from 1; 0 if none was. */
	curEquipType: 0,
	/** The bag index of the hero that is being locked or unlocked on the hero screen, or 0. */
	locking: 0,
	...noAnswers(),

	get dataHero(): HeroSimple | undefined {
		return HeroListControl.getHeroByIndex(this.index);
	},
	get heroStatic(): HeroStatic | undefined {
		return this.statics.get(this.dataHero?.id ?? 0);
	},
	get skillList(): SkillNet[] {
		return this.dynamicData?.skillList.length ? this.dynamicData.skillList : (this.heroStatic?.skillList ?? []);
	},
	get beSkill(): SkillNet[] {
		return this.dynamicData?.beSkill.length ? this.dynamicData.beSkill : (this.heroStatic?.beSkill ?? []);
	},
	get curEquipData(): ItemData | undefined {
		return this.equipList.find(({ subType }) => subType === this.curEquipType);
	},

	choose({ index }: { index: number }): void {
		this.index = index;
		this.take(noAnswers());
	},

	isShown(id: number, index: number): boolean {
		return index === this.index && id === this.dataHero?.id;
	},

	take(answers: Partial<HeroAnswers>): void {
		Object.assign(this, answers);
		this.changed.emit();
	},

	GC_HERO_BAG_STATIC(record: HeroStatic): void {
		this.statics.set(record.id, record);
		this.changed.emit();
	},
}));

/** The requests of the hero screen and its windows. Nothing is sent if no hero is shown. */
export const HeroRequests = {
	CG_HERO_BAG_STATIC: about((id) => Msg.CG_HERO_BAG_STATIC(id, 0)),
	CG_HERO_BAG_DYNAMIC: about(Msg.CG_HERO_BAG_DYNAMIC),
	toggleLock: about((id, index) => {
		HeroControl.locking = index;
		Msg.CG_HERO_BAG_LOCK(HeroControl.dataHero?.isLock ? 0 : 1, id, index);
	}),
	CG_HERO_LEVEL_UP: about(Msg.CG_HERO_LEVEL_UP),
	CG_HERO_UPGRADE_QUERY: about(Msg.CG_HERO_UPGRADE_QUERY),
	CG_HERO_UPGRADE_DO: about(Msg.CG_HERO_UPGRADE_DO),
	CG_HERO_RESET_QUERY: about(Msg.CG_HERO_RESET_QUERY),
	CG_HERO_RESET: about(Msg.CG_HERO_RESET),
	CG_HERO_EQUIP_QUERY: about(Msg.CG_HERO_EQUIP_QUERY),
	CG_HERO_EQUIP_PUTON: about(Msg.CG_HERO_EQUIP_PUTON),
	CG_HERO_EQUIP_PUTOFF: about(Msg.CG_HERO_EQUIP_PUTOFF),
	CG_HERO_EQUIP_PUTON_QUICK: about(Msg.CG_HERO_EQUIP_PUTON_QUICK),
	CG_HERO_EQUIP_PUTOFF_QUICK: about(Msg.CG_HERO_EQUIP_PUTOFF_QUICK),
	CG_FUWEN_PUTON: about(Msg.CG_FUWEN_PUTON),
	CG_HERO_JUEXING_QUERY: about(Msg.CG_HERO_JUEXING_QUERY),
	CG_HERO_JUEXING_DO: about((id, index, ids: number[], indexes: number[]) => {
		HeroControl.given = indexes.flatMap((at) => HeroListControl.getHeroByIndex(at)?.icon ?? []);
		Msg.CG_HERO_JUEXING_DO(id, index, ids, indexes);
	}),
};
