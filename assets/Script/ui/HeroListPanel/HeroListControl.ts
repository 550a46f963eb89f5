import { store } from "../../core/Store";
import type { CombatHeroZdl, CombatPosNet, HeroSimple, JibanPosNet } from "../../net/NetData";

/** The main line, the champion league's defence and the king tournament. */
const BZ_TYPES = [1, 3, 4];
export const NO_CAMP_CHOSEN = -1;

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

	/** True for every copy of a bound hero. */
	getIsJiBan({ id }: { id: number }): boolean {
		return this.jiBanAll.flat().some((slot) => slot.isOpen === 1 && slot.id !== 0 && slot.hero.id === id);
	},
}));
