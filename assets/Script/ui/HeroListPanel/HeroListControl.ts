import { CombatType } from "../../configs/CombatType";
import { NO_CAMP_CHOSEN, REINFORCEMENT_CELL } from "../../configs/sharedNumbers";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import {
	type CombatHeroZdl,
	type CombatPosNet,
	type HeroBagDotNet,
	type HeroBookMsg,
	HeroSimple,
	type JibanPosNet,
} from "../../net/NetData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { toast } from "../Tips/toast";
import { ALL_CAMPS, battleOrder, cabinetOrder } from "./HeroOrderRules";

const BZ_TYPES = [CombatType.mainLine, CombatType.leagueDefence, CombatType.king];

/**
 * The player's heroes and their formations. Formations refer to heroes by bag index, so they remain valid when a hero's
 * record is replaced.
 */
export const HeroListControl = store(() => ({
	/** The heroes in the bag, in the order of their arrival. */
	dataArr: [] as HeroSimple[],
	/**
	 * The camp that the hero book shows, and whose heroes the player can swipe through on the hero screen. Can also be
	 * `ALL_CAMPS` or `NO_CAMP_CHOSEN`.
	 */
	campType: NO_CAMP_CHOSEN,
	capNum: 0,
	/** The price in diamonds for enlarging the hero bag; 0 if it can't be enlarged any more. */
	buyZuanshi: 0,
	/** The bag indexes of the heroes with a red dot. */
	dotted: new Set<number>(),
	/** The book's heroes by camp. A camp is missing until it has been loaded. */
	dataBookMap: new Map<number, HeroBookMsg[]>(),
	/** For each camp, beginning with camp 1: 1 if the player can claim the reward for a biography. */
	dot: [] as number[],
	/**
	 * `battleAll` (the heroes' positions), `battleAllFormation` (the formation's id) and `jiBanAll` (the bond slots)
	 * are indexed by combat type. Not every type has an entry.
	 */
	battleAll: [] as CombatPosNet[][],
	battleAllFormation: [] as number[],
	jiBanAll: [] as JibanPosNet[][],

	GC_HERO_BAG_LIST(heroes: HeroSimple[]) {
		this.dataArr = heroes;
		this.changed.emit();
	},

	/** Replaces the heroes with the same bag indexes. New ones are added at the end. */
	addDataArr(heroes: HeroSimple[]) {
		for (const hero of heroes) {
			const at = this.dataArr.findIndex((own) => own.index === hero.index);
			this.dataArr[at < 0 ? this.dataArr.length : at] = hero;
		}
		this.changed.emit();
	},

	updateHeroData(hero: HeroSimple) {
		this.addDataArr([hero]);
	},

	/**
	 * Updates fields of a hero in the bag. Replaces the record instead of changing it, because screens compare the
	 * record that they keep with the new one.
	 */
	updateFields(id: number, index: number, fields: Partial<HeroSimple>) {
		const hero = this.getHeroByIndex(index);
		if (hero?.id === id) this.updateHeroData(HeroSimple.of({ ...hero, ...fields, index }));
	},

	// Also removes the hero from all formations. The index can be reused for another hero, who must not inherit the
	// place.
	GC_HERO_BAG_DELETE(index: number) {
		this.dataArr = this.dataArr.filter((hero) => hero.index !== index);
		this.deleteBattleHero({ index });
	},

	GC_HERO_CAP_QUERY(capacity: number, price: number) {
		this.capNum = capacity;
		this.buyZuanshi = price;
		this.changed.emit();
	},

	/** Returns whether the bag lacks space for that many more heroes. If so, it also shows a message. */
	checkBagFull(more = 1): boolean {
		const isFull = this.dataArr.length + more > this.capNum;
		if (isFull) toast("英雄背包空间不足");
		return isFull;
	},

	GC_HERO_BAG_DOTS(dots: HeroBagDotNet[]) {
		this.dotted = new Set(dots.filter(({ isDot }) => isDot).map(({ bagIndex }) => bagIndex));
		this.changed.emit();
	},

	CG_HERO_BOOK_QUERY() {
		if (this.campType !== ALL_CAMPS) Msg.CG_HERO_BOOK_QUERY_CS(this.campType);
	},

	// Selects the answer's camp only if none is selected, because the player may have selected another one in the
	// meantime.
	GC_HERO_BOOK_QUERY_CS(camp: number, entries: HeroBookMsg[], dots: number[]) {
		this.dataBookMap.set(camp, entries);
		this.dot = dots;
		if (this.campType === NO_CAMP_CHOSEN) this.campType = camp;
		this.changed.emit();
	},

	GC_HERO_BAG_LOCK(state: number, id: number, index: number) {
		const hero = this.getHeroByIndex(index);
		if (hero?.id === id) hero.isLock = state;
		this.changed.emit();
	},

	updatePowerWithUuidList(powers: CombatHeroZdl[]) {
		for (const { uuid, zdl } of powers) this.updatePowerWithUuid(uuid, zdl);
	},

	updatePowerWithUuid(uuid: string, power: number) {
		const hero = this.getHeroByUUid(uuid);
		if (hero) hero.zhandouli = power;
		this.changed.emit();
	},

	getHeroByIndex(index: number): HeroSimple | undefined {
		return this.dataArr.find((hero) => hero.index === index);
	},

	getHeroByUUid(uuid: string): HeroSimple | undefined {
		return this.dataArr.find((hero) => hero.uuid === uuid);
	},

	getCountById(id: number): number {
		return this.dataArr.filter((hero) => hero.id === id).length;
	},

	getCombatHeroList(): HeroSimple[] {
		return this.dataArr.filter((hero) => hero.camp > 0);
	},

	onHeroSortArr: (heroes: HeroSimple[]) => heroes.sort(cabinetOrder),
	/** Returns the SSR heroes for the wish list of the divination, and marks those whose ids are in `chosen`. */
	xinyiHeroSortArr: (heroes: HeroSimple[], chosen: readonly number[]) =>
		heroes
			.toSorted(cabinetOrder)
			.filter(({ grade }) => grade >= 4)
			.map((hero) => ({ ...hero, xinyi_select: chosen.includes(hero.id) })),
	sortHeroArrOnBattle: (heroes: HeroSimple[]) => heroes.sort(battleOrder),

	/** Returns the bag's heroes as a new list that begins with those in this combat type's formation. */
	onHeroSortByHeroDataArr(type = CombatType.mainLine, withPuppets = true): HeroSimple[] {
		const fighters = this.getFighters(type);
		const rests = (hero: HeroSimple) => Number(!fighters.has(hero.index));
		return this.dataArr
			.filter((hero) => withPuppets || hero.job !== HeroConstant.heroJob5)
			.sort((a, b) => rests(a) - rests(b) || cabinetOrder(a, b));
	},

	/** Returns the bag indexes of the heroes in this combat type's formation. */
	getFighters(type = CombatType.mainLine): Set<number> {
		return new Set(this.battleAll[type]?.map(({ bagIndex }) => bagIndex));
	},

	/** Returns the total combat power of the heroes in this combat type's formation. */
	getTeamPower(type: number): number {
		return [...this.getFighters(type)].reduce((sum, index) => sum + (this.getHeroByIndex(index)?.zhandouli ?? 0), 0);
	},

	getYuanHero(type = CombatType.mainLine): HeroSimple | undefined {
		const place = this.battleAll[type]?.find(({ pos }) => pos === REINFORCEMENT_CELL);
		return place && this.getHeroByIndex(place.bagIndex);
	},

	/**
	 * The reinforcement in the formation for `CombatType.mainLine`: the reserve hero who takes the place of a fallen
	 * one.
	 */
	get yuanHero(): HeroSimple | undefined {
		return this.getYuanHero();
	},

	get yuanHeroAll(): Set<HeroSimple> {
		return new Set(this.battleAll.flatMap((_, type) => this.getYuanHero(type) ?? []));
	},

	initBattleHero(positions: CombatPosNet[], formation: number, type: number) {
		this.battleAll[type] = positions;
		this.battleAllFormation[type] = formation;
		this.changed.emit();
	},

	deleteBattleHero({ index }: { index: number }) {
		this.battleAll = this.battleAll.map((positions) => positions.filter(({ bagIndex }) => bagIndex !== index));
		this.changed.emit();
	},

	/** Returns the combat types in whose formations the hero is. */
	getBattleTypes(hero?: { index: number } | null): number[] {
		return this.battleAll.flatMap((positions, type) =>
			positions.some(({ bagIndex }) => bagIndex === hero?.index) ? [type] : [],
		);
	},

	getIsBattle(hero?: { index: number } | null): boolean {
		return this.getBattleTypes(hero).length > 0;
	},

	getIsBZBattle(hero?: { index: number } | null): boolean {
		return this.getBattleTypes(hero).some((type) => BZ_TYPES.includes(type));
	},

	initJiBanHero(slots: JibanPosNet[], type: number) {
		this.jiBanAll[type] = slots;
		this.changed.emit();
	},

	/** Whether this very hero is in a bond slot. */
	isBound({ uuid }: HeroSimple): boolean {
		return this.jiBanAll.flat().some(({ hero }) => hero?.uuid === uuid);
	},

	/** Whether a hero of the same kind is in an unlocked bond slot. */
	getIsJiBan({ id }: { id: number }): boolean {
		return this.jiBanAll.flat().some((slot) => slot.isOpen === 1 && slot.id !== 0 && slot.hero.id === id);
	},
}));
