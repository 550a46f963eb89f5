/*
 * Lets the player select heroes and decompose them together. Taps, the quick selection and changes
 * in the bag all end in `#choose`, which stores the selection, asks the server for a preview, and
 * redraws the fire and the list. The preview and the real request go through `send` and differ
 * only in their first value.
 */
import { View } from "#engine";
import { DECOMPOSED_AT_ONCE } from "../../configs/sharedNumbers";
import { Tap } from "../../core/Tap";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { HeroSimple } from "../../net/NetData";
import { isPrecious, partWith } from "../bag/partWith";
import { heroHead } from "../grid/GridData";
import type { HeroGrid } from "../grid/HeroGrid";
import { HeroListCom, heroCells } from "../HeroListPanel/HeroListCom";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { leastFirst } from "../HeroListPanel/HeroOrderRules";
import { toast } from "../Tips/toast";
import { Decompose } from "./HeroPalaceControl";
import { markInUse, unlocksFirst } from "./heroesInUse";
import { HIGHEST_DECOMPOSED_STAR, HIGHEST_PLAIN_STAR, isFree, isSpare } from "./PickRules";
import { SoulFireCom } from "./SoulFireCom";

/**
 * Ids and bag indexes travel as two parallel arrays: entry n of both belongs to the same hero.
 */
const send = (step: number, heroes: readonly HeroSimple[]) =>
	Msg.CG_FENJIE(
		step,
		heroes.map(({ id }) => id),
		heroes.map(({ index }) => index),
	);

export class HeroDecomposeCom extends View({ fire: SoulFireCom, heroes: HeroListCom }) {
	#chosen: readonly HeroSimple[] = [];

	begin() {
		this.#chosen = [];
		this.heroes.open(this, {
			heroes: () => HeroListControl.dataArr.filter(({ star }) => star <= HIGHEST_DECOMPOSED_STAR).sort(leastFirst),
			draw: heroCells({
				mark: (cell, hero) => {
					markInUse(cell, hero);
					cell.setJiBan(HeroListControl.isBound(hero));
					cell.selected(this.#isChosen(hero));
				},
				onTap: (hero, cell) => this.#touch(hero, cell),
			}),
		});
		// Filtering the bag, not the selection, swaps in the current records. Heroes that are
		// gone, or were locked or put into a formation meanwhile, drop out.
		this.watch(HeroListControl.changed, () =>
			this.#choose(HeroListControl.dataArr.filter((hero) => this.#isChosen(hero) && isFree(hero))),
		);
	}

	choosePlain() {
		// Unlike a tap, this skips heroes in bond slots, because `isSpare` excludes them.
		const plain = this.heroes.shown.filter(
			(hero) => hero.star <= HIGHEST_PLAIN_STAR && !isPrecious(hero) && isSpare(hero),
		);
		if (plain.length === 0) return toast("没有可分解的1至2星英雄");
		// Heroes that are already chosen keep their places, and the rest fill up the list. With 3
		// places left and 5 plain heroes, the first 3 in list order are added.
		this.#choose([...this.#chosen, ...plain.filter((hero) => !this.#isChosen(hero))].slice(0, DECOMPOSED_AT_ONCE));
		this.fire.flare();
	}

	decompose() {
		// The confirmed request uses this array even if the selection changes before the player
		// answers.
		const heroes = this.#chosen;
		if (heroes.length === 0) return toast("当前没有选中英雄");
		const decompose = () => {
			send(Decompose.do, heroes);
			// Clear the selection at once: heroes that are picked before the answer arrives are a new selection.
			this.#choose([]);
		};
		const isDear = (hero: HeroSimple) => isPrecious(hero) || HeroListControl.isBound(hero);
		partWith(heroes, "其中有{1}名4星以上、培养过或有羁绊的英雄，确定分解吗？", decompose, isDear);
	}

	#isChosen({ uuid }: HeroSimple) {
		return this.#chosen.some((hero) => hero.uuid === uuid);
	}

	#touch(hero: HeroSimple, cell: HeroGrid) {
		// Deselecting comes before the checks, so it works even when the selection is full.
		if (this.#isChosen(hero)) return this.#choose(this.#chosen.filter(({ uuid }) => uuid !== hero.uuid));
		if (unlocksFirst(cell, hero)) return;
		if (hero.isGongMing) return toast("英雄正在共鸣中");
		if (this.#chosen.length >= DECOMPOSED_AT_ONCE) return toast("选择数量已满");
		this.#choose([...this.#chosen, hero]);
		this.fire.feed(heroHead(hero.icon), cell);
	}

	#choose(heroes: readonly HeroSimple[]) {
		this.#chosen = heroes;
		// An empty selection sends no request, since there is nothing to preview.
		if (heroes.length > 0) Tap.detached(() => send(Decompose.preview, heroes));
		this.fire.show(
			LangManager.getLangArg("已选择 {1}/{2}", [heroes.length, DECOMPOSED_AT_ONCE]),
			heroes.length / DECOMPOSED_AT_ONCE,
		);
		this.heroes.refresh();
	}
}
