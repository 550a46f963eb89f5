import { CombatType } from "../../configs/CombatType";
import { NO_CAMP_CHOSEN, REINFORCEMENT_CELL } from "../../configs/sharedNumbers";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type {
	CombatHeroZdl,
	CombatPosNet,
	HeroBagDotNet,
	HeroBookMsg,
	HeroSimple,
	JibanPosNet,
} from "../../net/NetData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { toast } from "../Tips/toast";
import { ALL_CAMPS, battleOrder, cabinetOrder } from "./HeroOrderRules";

/** The main line, the champion league's defence and the king tournament. */
const BZ_TYPES = [CombatType.mainLine, CombatType.leagueDefence, CombatType.king];

/**
 * The player's heroes, and where they stand. Formations name heroes by their bag index and are read afresh at each
 * question, so a hero whose record was replaced is still found.
 */
export const HeroListControl = store(() => ({
	/** In the order of their arrival. */
	dataArr: [] as HeroSimple[],
	/** The camp filter of the hero screens; 0 is all camps. */
	campType: NO_CAMP_CHOSEN,
	capNum: 0,
	/** The price of the next enlargement. */
	buyZuanshi: 0,
	/** The bag indexes of the heroes for whom something can be done. */
	dotted: new Set<number>(),
	/** By camp, as far as fetched. */
	dataBookMap: new Map<number, HeroBookMsg[]>(),
	/** For each camp: a biography's reward waits there. */
	dot: [] as number[],
	/** These three are indexed by combat type, with holes. */
	battleAll: [] as CombatPosNet[][],
	battleAllFormation: [] as number[],
	jiBanAll: [] as JibanPosNet[][],

	GC_HERO_BAG_LIST(heroes: HeroSimple[]) {
		this.dataArr = heroes;
		this.changed.emit();
	},

	/** Each takes the place of the hero with its bag index, or joins at the end. */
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

	// The index will be given to another hero, who must not inherit a place in a formation.
	GC_HERO_BAG_DELETE(index: number) {
		this.dataArr = this.dataArr.filter((hero) => hero.index !== index);
		this.deleteBattleHero({ index });
	},

	GC_HERO_CAP_QUERY(capacity: number, price: number) {
		this.capNum = capacity;
		this.buyZuanshi = price;
		this.changed.emit();
	},

	/** True, and says so, if that many more heroes would not fit. */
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

	// A late answer must not take back a camp that was chosen meanwhile.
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
	/** Those that divination's wish list offers. */
	xinyiHeroSortArr: (heroes: HeroSimple[], chosen: readonly number[]) =>
		heroes
			.toSorted(cabinetOrder)
			.filter(({ grade }) => grade >= 4)
			.map((hero) => ({ ...hero, xinyi_select: chosen.includes(hero.id) })),
	sortHeroArrOnBattle: (heroes: HeroSimple[]) => heroes.sort(battleOrder),

	/** The bag as a new list, with those who fight in that combat type first. */
	onHeroSortByHeroDataArr(type = CombatType.mainLine, withPuppets = true): HeroSimple[] {
		const fighters = this.getFighters(type);
		const rests = (hero: HeroSimple) => Number(!fighters.has(hero.index));
		return this.dataArr
			.filter((hero) => withPuppets || hero.job !== HeroConstant.heroJob5)
			.sort((a, b) => rests(a) - rests(b) || cabinetOrder(a, b));
	},

	/** The bag indexes of that combat type's formation. */
	getFighters(type = CombatType.mainLine): Set<number> {
		return new Set(this.battleAll[type]?.map(({ bagIndex }) => bagIndex));
	},

	/** Of that combat type's own formation. */
	getTeamPower(type: number): number {
		return [...this.getFighters(type)].reduce((sum, index) => sum + (this.getHeroByIndex(index)?.zhandouli ?? 0), 0);
	},

	getYuanHero(type = CombatType.mainLine): HeroSimple | undefined {
		const place = this.battleAll[type]?.find(({ pos }) => pos === REINFORCEMENT_CELL);
		return place && this.getHeroByIndex(place.bagIndex);
	},

	/** The main line's reinforcement. */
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

	/** The combat types in whose formations the hero stands. */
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

	/** It stands in a bond slot itself. */
	isBound({ uuid }: HeroSimple): boolean {
		return this.jiBanAll.flat().some(({ hero }) => hero?.uuid === uuid);
	},

	/** True for every copy of a bound hero. */
	getIsJiBan({ id }: { id: number }): boolean {
		return this.jiBanAll.flat().some((slot) => slot.isOpen === 1 && slot.id !== 0 && slot.hero.id === id);
	},
}));
