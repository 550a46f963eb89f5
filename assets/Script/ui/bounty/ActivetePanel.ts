/*
 * Lets the player put together a team for the bounty `taskID` and shows which conditions it meets.
 * Opening the window requests the conditions, which arrive through `BountyData`; until then no
 * hero can be added. Taps and the automatic choice both end in `#choose`, which replaces the team
 * and redraws the list and the window. `onStart` sends the team, and the window closes once the
 * data shows that the bounty has started.
 */
import { Label, Node, Sprite, View } from "#engine";
import { byKeys } from "../../core/byKeys";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import type { HeroSimple } from "../../net/NetData";
import { HeroText } from "../../utils/HeroText";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { cellFrame } from "../grid/GridData";
import { HeroListCom, heroCells } from "../HeroListPanel/HeroListCom";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { toast } from "../Tips/toast";
import { BountyData } from "./BountyData";
import { BountyNoteCom } from "./BountyNoteCom";
import { type Conditions, hasCamp, hasStar, meets, modestTeam, namedCamps } from "./BountyRules";

/**
 * Leaves out heroes who are named in any bounty and puts those with the most stars first. `filter`
 * makes a new array, so the sorting doesn't disturb the shared `dataArr`.
 */
function freeHeroes() {
	const away = BountyData.bounties?.flatMap(({ heroIndex }) => heroIndex) ?? [];
	return HeroListControl.dataArr.filter(({ index }) => !away.includes(index)).sort(byKeys(({ star }) => -star));
}

/**
 * The length of `camps` is also the size of the team: with three camps and two heroes chosen, the
 * first line reads 2/3 and isn't met. One line is added for each camp from `namedCamps`, so the
 * number of lines varies.
 */
function checklist(team: readonly HeroSimple[], conditions: Conditions) {
	const { star, camps } = conditions;
	return [
		{
			icon: "image/icon/military-helmet",
			text: LangManager.getLangArg("英雄 {1}/{2}", [team.length, camps.length]),
			isMet: team.length === camps.length,
		},
		{ icon: "image/icon/star", text: LangManager.getLangArg("有{1}星英雄", [star]), isMet: hasStar(team, star) },
		...namedCamps(conditions).map((camp) => ({
			icon: cellFrame(HeroConstant.heroCampSmallArr[camp]),
			text: LangManager.getLangArg("有{1}英雄", [HeroText.getCampStr(camp)]),
			isMet: hasCamp(team, camp),
		})),
	];
}

/** Lets the player choose a team for a bounty and send it off. */
export class ActivetePanel extends TipsPanel {
	override preUrl = "Prefab/bounty/ActivetePre";
	override view = View({ note: BountyNoteCom, needs: Node, places: Node, team: HeroRowCom, heroes: HeroListCom });
	override isshowblackText = false;
	override noRefetch = true;
	taskID = 0;
	/**
	 * Replaced as a whole and never changed in place, so `#choose` can compare the old size with
	 * the new one.
	 */
	#team: HeroSimple[] = [];

	override onShow() {
		super.onShow();
		// Drops the team of the last visit, which may belong to another bounty or include heroes
		// who are away by now.
		this.#team = [];
		BountyData.requestConditions(this.taskID);
		this.com.heroes.open(this, {
			heroes: freeHeroes,
			draw: heroCells({
				mark: (cell, hero) => cell.selected(this.#isChosen(hero)),
				onTap: (hero) => this.#toggle(hero),
			}),
		});
		this.watch(BountyData.changed, () => this.#draw());
	}

	onAuto() {
		const { conditions } = BountyData;
		if (!conditions) return;
		// The team is taken over even if it falls short, so the player can see in the checklist
		// what is missing.
		this.#choose(modestTeam(freeHeroes(), conditions));
		if (!meets(this.#team, conditions)) toast("空闲的英雄不满足条件");
	}

	onStart() {
		const indexes = this.#team.map(({ index }) => index);
		Msg.CG_BARTASK_GET_DO(this.taskID, indexes, []);
	}

	/**
	 * Compares by `index` and not by object, so a hero still counts as chosen if the list holds a
	 * new object for them.
	 */
	#isChosen(hero: HeroSimple) {
		return this.#team.some(({ index }) => index === hero.index);
	}

	/**
	 * A chosen hero can be removed at any time, even from a full team. Adding needs the
	 * conditions, because they set the size of the team; without them, a tap on another hero does
	 * nothing.
	 */
	#toggle(hero: HeroSimple) {
		if (this.#isChosen(hero)) this.#choose(this.#team.filter(({ index }) => index !== hero.index));
		else if (this.#team.length === BountyData.conditions?.camps.length) toast("队伍已满");
		else if (BountyData.conditions) this.#choose([...this.#team, hero]);
	}

	#choose(team: HeroSimple[]) {
		// The sound plays only if the team grows, not when a hero leaves or a team of the same
		// size takes its place.
		if (team.length > this.#team.length) MySoundManager.playUISound("heroIn");
		this.#team = team;
		this.com.heroes.refresh();
		this.#draw();
	}

	#draw() {
		const { bounties, conditions } = BountyData;
		const { note, needs, places, team } = this.com;
		const bounty = bounties?.find(({ taskID }) => taskID === this.taskID);
		// Close the window if the bounty has started or no longer exists, for example because a new day has begun.
		if (!bounty || bounty.ends) return this.close();
		note.show(bounty);
		team.show(this.#team, (cell, hero) => {
			// This runs at each redraw. Without `off`, a cell that is used again would collect
			// handlers, and a second one would undo the toggle of the first.
			cell.off(HeroConstant.EVT_ICON_TOUCHED);
			cell.on(HeroConstant.EVT_ICON_TOUCHED, () => this.#toggle(hero));
		});
		for (const [i, place] of places.children.entries()) place.active = i < (conditions?.camps.length ?? 0);
		const lines = conditions ? checklist(this.#team, conditions) : [];
		for (const [i, node] of needs.children.entries()) {
			node.active = i < lines.length;
			// Nodes beyond the last line are only hidden, as `lines[i]` doesn't exist for them.
			if (!node.active) continue;
			node.get("icon", Sprite).path = lines[i].icon;
			node.get("text", Label).string = lines[i].text;
			node.get("met").active = lines[i].isMet;
		}
	}
}
