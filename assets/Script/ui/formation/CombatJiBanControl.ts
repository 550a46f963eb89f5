import { store } from "../../core/Store";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { HeroSimple, type JibanInfoNet, type JibanPosNet } from "../../net/NetData";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { bondQuality } from "./BondRules";
import { hasId, type LineUp } from "./LineUp";

export const heroIn = ({ isOpen, hero }: JibanPosNet) => (isOpen && hero.id ? hero : undefined);

/**
 * The bonds, which are bonuses for having certain heroes together, and the slots for further heroes that count for
 * them.
 */
export const CombatJiBanControl = store(() => ({
	combatType: 0,
	bonds: [] as JibanInfoNet[],
	posList: [] as JibanPosNet[],
	/** Whether the server's answers with a line-up are for the bond screen, and not for the line-up editor. */
	isEditing: false,
	/** The line-up on the server, for the preview on the bond screen. */
	lineUp: undefined as LineUp | undefined,
	/** The number of pending queries. Changes are shown at once, so only the last answer may set the slots. */
	unanswered: 0,

	begin(combatType: number) {
		if (combatType !== this.combatType) this.posList = [];
		Object.assign(this, { combatType, isEditing: false });
	},

	request() {
		this.unanswered++;
		Msg.CG_JIBAN_QUERY(this.combatType, 0);
	},

	GC_JIBAN_PREVIEW(bonds: JibanInfoNet[]) {
		this.bonds = bonds;
		this.changed.emit();
	},

	GC_JIBAN_QUERY(bonds: JibanInfoNet[], slots: JibanPosNet[]) {
		this.unanswered = Math.max(0, this.unanswered - 1);
		if (this.unanswered === 0) this.posList = slots.sort((a, b) => a.sort - b.sort);
		this.GC_JIBAN_PREVIEW(bonds);
	},

	preview(lineUp: LineUp | undefined) {
		this.lineUp = lineUp;
		this.changed.emit();
	},

	get heroes(): HeroSimple[] {
		return this.posList.flatMap((slot) => heroIn(slot) ?? []);
	},

	get freeSlot(): JibanPosNet | undefined {
		return this.posList.find((slot) => slot.isOpen && !heroIn(slot));
	},

	/** Returns the bonds whose heroes are all among these fighters and the heroes in the bond slots. */
	activeWith(fighters: readonly HeroSimple[]): JibanInfoNet[] {
		const heroes = [...fighters, ...this.heroes];
		return this.bonds.filter(({ heroList }) => heroList.every((hero) => hasId(heroes, hero)));
	},

	/** Shows a toast for each bond that this hero has just completed, and returns those bonds. */
	announce(fighters: readonly HeroSimple[], hero: HeroSimple): JibanInfoNet[] {
		const newly = this.activeWith(fighters).filter(({ heroList }) => hasId(heroList, hero));
		for (const [i, bond] of newly.entries()) {
			const values = [bondQuality([bond]).toast, bond.name, bond.desc];
			CenterBroadcast.show([LangManager.getLangArg("<color={1}>激活羁绊：{2} {3}</c>", values), i + 1]);
		}
		return newly;
	},

	/**
	 * Puts the hero into the slot. Without a hero, it empties the slot. If the server refuses the change, the answer to
	 * the following query undoes it.
	 */
	fill(slotId: number, hero = HeroSimple.of({})) {
		const slots = [...this.posList].sort((a, b) => a.id - b.id);
		for (const slot of slots) if (slot.id === slotId) slot.hero = hero;
		Msg.CG_JIBAN_UPDATE(this.combatType, slots.map((slot) => heroIn(slot)?.uuid ?? "").join(","));
		this.request();
		this.changed.emit();
	},

	release({ id }: HeroSimple) {
		const slot = this.posList.find((one) => heroIn(one)?.id === id);
		if (slot) this.fill(slot.id);
	},
}));
