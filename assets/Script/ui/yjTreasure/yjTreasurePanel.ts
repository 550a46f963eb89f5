/*
 * Collects a team in `#team` and sends it as the formation for the relics. Taps on the hero list
 * and on the places both go through `#toggle`, while `fillUp` replaces the whole team. Both end in
 * `#draw`, which derives the places, the total power and the marks in the list from `#team`.
 * `setOut` translates the team into the slots of the formation message.
 */
import { Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { CombatType } from "../../configs/CombatType";
import { RELIC_FORMATION } from "../../configs/RelicDefine";
import { byKeys } from "../../core/byKeys";
import { HelpManeger } from "../../manager/HelpManeger";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { HeroSimple } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { HeroListCom, heroCells } from "../HeroListPanel/HeroListCom";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { AlertManege } from "../Tips/AlertManege";
import { toast } from "../Tips/toast";
import { RelicData } from "./RelicData";
import { StandCom } from "./StandCom";
import { yjtTreasureManage } from "./yjtTreasureManage";

/**
 * Numbers of the formation's cells, counted from 1. An index in this list is also an index in
 * `#team`.
 */
const { cells: CELLS } = RELIC_FORMATION;
const ALL_CELLS = 10;

/**
 * The power is negated to put the strongest hero first. `strongestFive` relies on this order.
 */
const candidates = () =>
	HeroListControl.onHeroSortByHeroDataArr(CombatType.relic, false).sort(byKeys((hero) => -hero.zhandouli));

/**
 * Keeps the first hero for each `id`, which is the strongest copy. Powers 900 and 800 with the
 * same `id` and 700 with another give 900 and 700. The result is shorter than `CELLS` if there are
 * too few different heroes.
 */
function strongestFive() {
	const all = candidates();
	return all.filter((hero) => all.find(({ id }) => id === hero.id) === hero).slice(0, CELLS.length);
}

/** Lets the player choose the team that will explore the relics. */
export class yjTreasurePanel extends Panel {
	override preUrl = "Prefab/yjTreasure/yjTreasurePre";
	override hides: Fixture[] = ["bar", "head"];
	override musicScreen = "drill" as const;
	override view = View({ places: Node, heroes: HeroListCom, power: Label, floor: Label });

	/** The heroes in their places, from front to back. */
	#team: (HeroSimple | undefined)[] = [];

	override onShow() {
		super.onShow();
		// Fill the places with real `undefined` values: `indexOf(undefined)` in `#toggle` would
		// skip the holes of a sparse array.
		this.#team = CELLS.map(() => undefined);
		this.com.floor.string = LangManager.getLangArg("从第{1}层出发", [RelicData.floor]);
		this.com.heroes.open(this, {
			heroes: candidates,
			draw: heroCells({
				mark: (cell, hero) => cell.selected(this.#placeOf(hero) >= 0),
				onTap: (hero) => this.#toggle(hero),
			}),
		});
		this.#draw();
		const { haul } = RelicData;
		// Cleared before the window opens, so the same haul isn't shown again on the next visit.
		RelicData.haul = undefined;
		if (haul) PanelManager.show("yjRewardallPanel", { haul });
	}

	back() {
		yjtTreasureManage.leave();
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_23);
	}

	fillUp() {
		// Sorted by job for the places from front to back. With fewer heroes than places, the
		// places at the back stay empty.
		const best = strongestFive().sort(byKeys(({ job }) => job));
		this.#team = CELLS.map((_, place) => best.at(place));
		MySoundManager.playUISound("heroIn");
		this.#draw();
	}

	setOut() {
		const count = this.#team.filter(Boolean).length;
		if (count === 0) return toast("至少选择1个英雄出战");
		// One slot for each of the ten cells, with "0" where nobody stands. If `CELLS` began with
		// 2, the first hero would land in the second slot.
		const slots = Array.from({ length: ALL_CELLS }, (_, at) => this.#team[CELLS.indexOf(at + 1)]?.uuid ?? "0");
		const save = () => Msg.CG_COMBAT_POS_UPDATE(CombatType.relic, RELIC_FORMATION.id, slots.join(","), "0");
		// Compares with the heroes that could be placed, not with the number of places. A player
		// with only three different heroes isn't asked once all three are in.
		if (count >= strongestFive().length) return save();
		AlertManege.confirm("队伍还有空位，出发后不能再更换英雄，确定出战吗？", [], save);
	}

	/**
	 * Compares `uuid`, which tells copies of a hero apart, whereas `#toggle` compares `id` to keep
	 * a second copy out.
	 */
	#placeOf({ uuid }: HeroSimple) {
		return this.#team.findIndex((hero) => hero?.uuid === uuid);
	}

	#toggle(hero: HeroSimple) {
		const [place, free] = [this.#placeOf(hero), this.#team.indexOf(undefined)];
		// Removal comes first, so a hero can be taken out of a full team. The refusals below
		// return without drawing, because nothing has changed.
		if (place >= 0) this.#team[place] = undefined;
		else if (this.#team.some((other) => other?.id === hero.id)) return toast("不能上阵相同的英雄");
		else if (free < 0) return toast("上阵英雄已满");
		else {
			this.#team[free] = hero;
			MySoundManager.playUISound("heroIn");
		}
		this.#draw();
	}

	#draw() {
		for (const [at, place] of this.com.places.children.entries()) {
			const hero = this.#team[at];
			place.get("stand", StandCom).show(hero?.body);
			place.get("vacant").active = !hero;
			onClick(place, () => hero && this.#toggle(hero));
		}
		this.com.power.string = NumberText.numberFix(this.#team.reduce((sum, hero) => sum + (hero?.zhandouli ?? 0), 0));
		this.com.heroes.refresh();
	}
}
