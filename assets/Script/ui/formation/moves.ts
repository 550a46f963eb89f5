// Changes the line-up when the player taps or drags a hero, or taps the button for a quick line-up.
import { VoiceKind } from "../../configs/SoundDefine";
import { REINFORCEMENT_CELL } from "../../configs/sharedNumbers";
import { MySoundManager } from "../../manager/MySoundManager";
import type { HeroSimple } from "../../net/NetData";
import { guideManage } from "../guide/guideManage";
import { AlertManege } from "../Tips/AlertManege";
import { toast } from "../Tips/toast";
import { CombatControl } from "./CombatControl";
import { CombatJiBanControl } from "./CombatJiBanControl";
import { hasId, type Piece } from "./LineUp";

/**
 * While the guide's current step has one of these ids, a second tap on a hero in the list doesn't remove him from the
 * line-up.
 */
const PLACING_STEPS = [308, 707, 1204, 1904];

function greet({ body }: HeroSimple) {
	MySoundManager.stopVoices();
	MySoundManager.playHeroSound(body, VoiceKind.Sound_Add);
}

function place(piece: Piece) {
	const { lineUp } = CombatControl;
	const refusal = lineUp.place(piece);
	if (refusal) return toast(refusal);
	greet(piece.hero);
	if (lineUp.cellOf(piece.hero) !== REINFORCEMENT_CELL) CombatJiBanControl.announce(lineUp.fighters, piece.hero);
	CombatControl.edited();
}

function remove(hero: HeroSimple) {
	CombatControl.lineUp.remove(hero);
	CombatControl.edited();
}

export function toggle(hero: HeroSimple) {
	const { lineUp } = CombatControl;
	if (lineUp.cellOf(hero)) return PLACING_STEPS.includes(guideManage.step?.id ?? 0) ? undefined : remove(hero);
	const piece = CombatControl.pieceOf(hero);
	const bound = CombatJiBanControl.heroes;
	const isSpareCopy = lineUp.firstFree === REINFORCEMENT_CELL && bound.every(({ uuid }) => uuid !== hero.uuid);
	if (lineUp.refusal(piece) || !hasId(bound, hero) || isSpareCopy) return place(piece);
	AlertManege.confirm("该英雄为羁绊英雄，请手动取消羁绊后再次上阵!", [], () => {
		CombatJiBanControl.release(hero);
		place(piece);
	});
}

/** Moves the hero to the cell. Without a cell, the hero is removed from the line-up. */
export function drop(hero: HeroSimple, cell?: number) {
	if (!cell) return remove(hero);
	const refusal = CombatControl.lineUp.swap(hero, cell, CombatJiBanControl.heroes);
	if (refusal) return toast(refusal);
	greet(hero);
	CombatControl.changed.emit();
}

export function quickFormation() {
	const own = CombatControl.heroes.filter((hero) => CombatControl.pieceOf(hero).lender === undefined);
	CombatControl.lineUp.auto(own, CombatJiBanControl.heroes);
	CombatControl.edited();
}
