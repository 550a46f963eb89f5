import { CmbFormation } from "../../configs/CombatConstant";
import { CombatType } from "../../configs/CombatType";
import { REINFORCEMENT_CELL } from "../../configs/sharedNumbers";
import { byKeys } from "../../core/byKeys";
import { store } from "../../core/Store";
import { Tap } from "../../core/Tap";
import { Msg } from "../../net/Msg";
import {
	type CombatFormationNet,
	type CombatPosAttrNet,
	type CombatPosNet,
	type CombatTypeNet,
	HeroSimple,
} from "../../net/NetData";
import { AbyssData } from "../abyss/AbyssData";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { cabinetOrder } from "../HeroListPanel/HeroOrderRules";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { BraveManTriedControl } from "../trial/BraveManTriedControl";
import { hasFallen, LineUp, type Piece } from "./LineUp";

const TAKEN_OFF = -1;

/** A hired hero. `pos` is his cell, 0 if the server has sent none, or `TAKEN_OFF` if the player has left him out. */
type Hired = Required<Piece> & { pos: number };

interface Saved {
	positions: CombatPosNet[];
	formation: number;
	/** If true, the player gets a message when the server has saved the line-up. */
	isConfirmed: boolean;
}

function hiredFor(combatType: number): Hired[] {
	if (combatType === CombatType.abyss) return AbyssData.hired ? [{ ...AbyssData.hired, pos: 0 }] : [];
	if (combatType !== CombatType.trial) return [];
	return BraveManTriedControl.helpHeroList.map(({ heroSimple, uuid, pos }) => ({
		hero: heroSimple,
		lender: uuid,
		pos,
	}));
}

/** The line-up that is being edited, and what the server has sent for the editor. */
export const CombatControl = store(() => ({
	combatType: CombatType.mainLine,
	startCombatParam: [] as string[],
	/**
	 * Whether the editor is waiting for the server's answer with the line-up. Going back sets it to false, so that a
	 * late answer doesn't open the editor.
	 */
	isAwaited: false,
	lineUp: new LineUp(),
	formation: CmbFormation.FSZ as number,
	formations: [] as CombatFormationNet[],
	auras: [] as CombatPosAttrNet[],
	CombatTypeMenuList: [] as CombatTypeNet[],
	bgMapID: 0,
	isReinforcementOpen: false,
	moshouLock: false,
	/** The number of the selected dragon skill, from 1, or 0 for none. */
	dragonSkillIndex: 0,
	dragonSkillId: "",
	/** The line-up's combat power as the server has sent it. 0 after heroes were added or removed. */
	totlePower: 0,
	/** The bag indexes of the heroes in the saved line-up. The list shows them before the player's other heroes. */
	battleHerosIndex: [] as number[],
	helpHeroList: [] as Hired[],
	/** Compared with `choice` to find out whether the line-up has changed since it was loaded or saved. */
	saved: "",
	/** By mode: the last line-up that was sent to the server. */
	sent: new Map<number, Saved>(),
	lastStart: -Infinity,

	/** `isReturn` is true if the player comes back from the bond screen. The hired heroes then keep their cells. */
	begin(combatType: number, param: string, isReturn: boolean) {
		Object.assign(this, { combatType, startCombatParam: param.split("|"), isAwaited: true });
		if (!isReturn) this.helpHeroList = hiredFor(combatType);
	},

	get displayHP(): boolean {
		return this.combatType === CombatType.trial;
	},

	/**
	 * The heroes that the player can choose from: first the hired ones, then his own. Puppets are left out, because
	 * they can't fight.
	 */
	get heroes(): HeroSimple[] {
		const rests = (hero: HeroSimple) => !this.battleHerosIndex.includes(hero.index);
		const own = HeroListControl.dataArr
			.filter(({ job }) => job !== HeroConstant.heroJob5)
			.sort(cabinetOrder)
			.sort(byKeys(rests));
		return [...this.helpHeroList.map(({ hero }) => hero).reverse(), ...own.map((hero) => this.withTrialHealth(hero))];
	},

	get power(): number {
		if (this.totlePower > 0 && !this.lineUp.hired) return this.totlePower;
		return this.lineUp.heroes.reduce(
			(sum, hero) => sum + (HeroListControl.getHeroByUUid(hero.uuid) ?? hero).zhandouli,
			0,
		);
	},

	/** In the trial, returns the hero with the health that he has left there. In other modes, returns him unchanged. */
	withTrialHealth(hero: HeroSimple): HeroSimple {
		const left = this.displayHP && BraveManTriedControl.heroHpList.find(({ uuid }) => uuid === hero.uuid);
		return left ? HeroSimple.of({ ...hero, hp: left.hp, hpMax: left.hpMax }) : hero;
	},

	pieceOf(hero: HeroSimple): Piece {
		return this.helpHeroList.find((hired) => hired.hero.uuid === hero.uuid) ?? { hero };
	},

	cellsOf(formation: number): number[] {
		const grid =
			this.formations.find(({ id }) => id === formation)?.list.filter((cell) => cell < REINFORCEMENT_CELL) ?? [];
		return this.isReinforcementOpen ? [...grid, REINFORCEMENT_CELL] : grid;
	},

	lineUpOf(formation: number, positions: CombatPosNet[]): LineUp {
		const lineUp = new LineUp(this.cellsOf(formation));
		for (const { pos, bagIndex } of positions) {
			const own = HeroListControl.getHeroByIndex(bagIndex);
			const hero = own && this.withTrialHealth(own);
			if (hero && !hasFallen(hero)) lineUp.put(pos, { hero });
		}
		for (const hired of this.helpHeroList) lineUp.put(hired.pos, hired);
		// The server doesn't send the position of the abyss's hired hero, so he gets a free cell.
		const [gap, guest] = [lineUp.firstFree ?? REINFORCEMENT_CELL, this.helpHeroList.find(({ pos }) => pos === 0)];
		if (this.combatType === CombatType.abyss && guest && gap < REINFORCEMENT_CELL) lineUp.place(guest);
		return lineUp;
	},

	/**
	 * Call it when a hero was added to the line-up or removed from it. Requests the heroes' power, because the values
	 * in the bag may be out of date.
	 */
	edited() {
		this.totlePower = 0;
		const uuids = this.lineUp.heroes.map(({ uuid }) => uuid);
		if (uuids.length > 0) Tap.detached(() => Msg.CG_HERO_UPDATE_ZDL(uuids.join("|")));
		this.changed.emit();
	},

	changeFormation(formation: number) {
		if (formation === this.formation) return;
		this.formation = formation;
		this.lineUp.relayout(this.cellsOf(formation));
		this.changed.emit();
	},

	onSkillSelect(index: number, id: string | number) {
		Object.assign(this, { dragonSkillIndex: index, dragonSkillId: index ? String(id) : "" });
		this.changed.emit();
	},

	/** Everything that a save would store, as a text for comparisons. */
	get choice(): string {
		const { lineUp, formation, dragonSkillIndex } = this;
		return JSON.stringify([lineUp.toSlots(), lineUp.hired, formation, dragonSkillIndex]);
	},

	rememberHired() {
		for (const hired of this.helpHeroList) hired.pos = this.lineUp.cellOf(hired.hero) ?? TAKEN_OFF;
	},

	save(isConfirmed: boolean) {
		const { combatType, formation, lineUp } = this;
		this.saved = this.choice;
		const { hired } = lineUp;
		if (hired && combatType === CombatType.abyss) Msg.CG_LIANYU_SET_HELP_COMBATPOS(hired.cell);
		if (hired && combatType === CombatType.trial) Msg.CG_DRILL_SET_HELP_COMBATPOS(hired.lender, hired.cell);
		this.sent.set(combatType, { positions: lineUp.toPositions(), formation, isConfirmed });
		Msg.CG_COMBAT_POS_UPDATE(combatType, formation, lineUp.toSlots(), String(this.dragonSkillIndex));
	},
}));
