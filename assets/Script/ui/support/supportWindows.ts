// The windows in which friends lend heroes to each other, for the trial and for the abyss.
import { Label, View, type Watchable } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { HeroSimple } from "../../net/NetData";
import { AbyssData } from "../abyss/AbyssData";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { TipsPanel } from "../component/TipsPanel";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { BraveManTriedControl as trial } from "../trial/BraveManTriedControl";
import { type Support, SupportRowCom } from "./SupportRowCom";
import { HIRES_A_DAY, MAX_LENT, TOO_STRONG } from "./SupportRules";

const [HIRE, OFFER] = [1, 2];
const FREE = 0;

/** Whether the hero can't be chosen and hasn't been chosen already. Such heroes come last in the list. */
const isOutOfReach = ({ isChosen, choose, isShut }: Support) => Number(!isChosen && (!choose || !!isShut));
const bestFirst = (a: Support, b: Support) => isOutOfReach(a) - isOutOfReach(b) || b.hero.zhandouli - a.hero.zhandouli;

abstract class SupportPanel extends TipsPanel {
	override preUrl = "Prefab/MaoxianPanel/FriendsSupportPre";
	override view = View({ tabs: TabStripCom, list: List, hint: Label });
	protected abstract readonly changed: Watchable;

	protected abstract request(): void;
	/** Returns the heroes that friends offer to the player, or undefined until the answer has arrived. */
	protected abstract friendsHeroes(): Support[] | undefined;
	protected abstract rule(): string;
	/**
	 * Returns the bag index of the hero that the player offers to his friends; 0 is none. Undefined until the answer
	 * has arrived.
	 */
	protected abstract offered(): number | undefined;
	protected abstract offer(bagIndex: number): void;

	override onShow() {
		super.onShow();
		const { tabs, list, hint } = this.com;
		this.request();
		tabs.open(this, {
			tabs: () => [{ id: HIRE }, { id: OFFER, dot: this.offered() === 0 }],
			changed: [this.changed, HeroListControl.changed],
			onChosen: () => list.scrollTo(0),
			draw: ({ id }) => {
				const rows = id === HIRE ? this.friendsHeroes() : this.#ownHeroes();
				list.setRows(rows?.sort(bestFirst), SupportRowCom, ({ hero }) => hero.uuid);
				hint.string = id === HIRE ? this.rule() : LangManager.getLang("派出的英雄可供好友使用，不影响自己出战");
			},
		});
	}

	#ownHeroes() {
		const row = (hero: HeroSimple): Support =>
			hero.index === this.offered()
				? { hero, text: "已派遣", isChosen: true }
				: { hero, text: "派遣", isChosen: false, choose: () => this.offer(hero.index) };
		return HeroListControl.dataArr.filter(({ job }) => job !== HeroConstant.heroJob5).map(row);
	}
}

export class FriendsSupportPanel extends SupportPanel {
	changed = trial.changed;
	request = () => Msg.CG_DRILL_FRIEND_HELP_QUERY();
	offered = () => trial.myHelpIndex;
	offer = (bagIndex: number) => Msg.CG_DRILL_FRIEND_CHOSE(OFFER, bagIndex, "");
	rule = () =>
		[
			LangManager.getLangArg("今日已雇佣{1}/{2}", [trial.ownChose.length, HIRES_A_DAY]),
			LangManager.getLang(TOO_STRONG),
		].join("　");

	friendsHeroes() {
		const hired = trial.ownChose.map(
			({ heroSimple: hero, name: lender }): Support => ({ hero, lender, text: "已雇佣", isChosen: true }),
		);
		const isShut = hired.length >= HIRES_A_DAY;
		const others = trial.supportHerolist
			?.filter(({ uuid }) => !trial.ownChose.some((chosen) => chosen.uuid === uuid))
			.map(({ heroSimple: hero, name: lender, uuid, state }): Support => {
				if (state !== FREE) return { hero, lender, text: "战力超出范围", isChosen: false };
				const choose = () => Msg.CG_DRILL_FRIEND_CHOSE(HIRE, hero.index, uuid);
				return { hero, lender, text: "雇佣", isChosen: false, choose, isShut };
			});
		return others && [...hired, ...others];
	}
}

export class JWSYSupportPanel extends SupportPanel {
	changed = AbyssData.changed;
	offered = () => AbyssData.ownOffer && (AbyssData.ownOffer.at(0)?.index ?? 0);
	offer = (bagIndex: number) => Msg.CG_LIANYU_HELP_MY_SELECT(bagIndex);
	rule = () => LangManager.getLang(TOO_STRONG);

	request() {
		Msg.CG_LIANYU_HELP_FRIEND_QUERY();
		Msg.CG_LIANYU_HELP_MY_QUERY();
	}

	friendsHeroes() {
		const most = MAX_LENT * Math.max(...HeroListControl.dataArr.map(({ zhandouli }) => zhandouli));
		return AbyssData.offers?.map(({ heroSimple: hero, name: lender, uuid }): Support => {
			if (uuid === AbyssData.hired?.lender) return { hero, lender, text: "已选择", isChosen: true };
			const isShut = hero.zhandouli > most;
			const choose = () => Msg.CG_LIANYU_HELP_FRIEND_SELECT(uuid);
			return { hero, lender, text: isShut ? "战力超出范围" : "选择", isChosen: false, choose, isShut };
		});
	}
}
