import { CombatType, UNATTENDED_MODES } from "../../configs/CombatType";
import { type PendingRequest, RequestTracker } from "../../core/RequestTracker";
import { store } from "../../core/Store";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { BattleData } from "../battle/BattleData";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { AlertManege } from "../Tips/AlertManege";
import { toast } from "../Tips/toast";
import type { DataHero } from "./GridData";

const battleNames = (): Record<number, string | undefined> => ({
	[CombatType.mainLine]: LangManager.getLang("战役"),
	[CombatType.leagueDefence]: LangManager.getLang("冠军联赛（防守）"),
	[CombatType.king]: LangManager.getLang("王者争霸"),
	[CombatType.tower]: LangManager.getLang("恶魔之塔"),
	[CombatType.abyss]: LangManager.getLang("绝望深渊"),
	[CombatType.trial]: LangManager.getLang("勇者试炼"),
	[CombatType.relic]: LangManager.getLang("遗迹探险"),
	[CombatType.guildBoss]: LangManager.getLang("公会Boss"),
	[CombatType.gloryValley]: LangManager.getLang("荣耀峡谷"),
	[CombatType.lair]: LangManager.getLang("冰龙巢穴"),
});

/** Returns the name of the battle mode. A mode that isn't listed above has the name that the server has sent. */
const nameOf = (type: number) =>
	battleNames()[type] ?? LangManager.getLang(BattleData.getCombatTypeMenuListone(type)?.name ?? "");

/**
 * Returns the names of the modes whose formations have this hero, for the question to the player. After the first one,
 * it only names modes that fight without opening the formation editor, because there the player wouldn't notice that a
 * hero is missing.
 */
function formationsOf(hero: DataHero) {
	const [first, ...others] = HeroListControl.getBattleTypes(hero);
	return [first, ...others.filter((type) => UNATTENDED_MODES.includes(type))].map(nameOf).join("、");
}

/** The parts of a hero cell that `HeroUnlock` uses. */
interface PickedCell {
	dataHero?: DataHero;
	gridCom: { lock(isLocked: boolean): void };
}

/** Asks the player whether to unlock a hero, or to remove it from its formations, so that the hero can be selected. */
export const HeroUnlock = store(() => ({
	/**
	 * The hero about whom the player was asked, and its cell. The hero is stored too, because a list may show another
	 * one in the cell before the answer arrives.
	 */
	flow: undefined as { cell: PickedCell; hero: DataHero } | undefined,

	/** The hero that each request removes from its formations. The player may have selected another one since. */
	leaving: new WeakMap<PendingRequest, DataHero>(),

	get selectGrid(): PickedCell | null {
		return this.flow?.cell ?? null;
	},
	get selectStatus(): boolean {
		return !!this.flow;
	},

	getBattleNameByType: (type = CombatType.mainLine) => battleNames()[type],

	/**
	 * Asks the player about the selected hero. `locked` is 1 if the hero is locked, and 0 if it is only in a formation.
	 */
	onHeroGridClick(cell: PickedCell, locked = 1) {
		const hero = cell.dataHero;
		if (!hero) return;
		this.flow = { cell, hero };
		const question = locked
			? LangManager.getLang("该英雄已被锁定，继续选择此英雄将会解锁，是否继续？")
			: LangManager.getLangArg(
					"该英雄已在<color=#E51010>{1}</color>中上阵，继续选择此英雄将会下阵相关布阵，是否继续？",
					[formationsOf(hero)],
				);
		AlertManege.showAlert(question, (answer) => {
			if (answer !== AlertManege.COMFIRM) this.flow = undefined;
			else if (locked) Msg.CG_HERO_BAG_LOCK(hero.isLock ? 0 : 1, hero.id, hero.index);
			else this.leaveFormations(hero);
		});
	},

	leaveFormations(hero: DataHero) {
		const standsAlone = (type: number) =>
			HeroListControl.battleAll[type].every(({ bagIndex }) => !bagIndex || bagIndex === hero.index);
		const emptied = HeroListControl.getBattleTypes(hero).find(standsAlone);
		if (emptied === undefined) {
			this.leaving.set(Msg.CG_HERO_UPDATE_ALL_POS(hero.source.uuid), hero);
			return;
		}
		toast("{1}至少需要1个英雄出战", [nameOf(emptied)]);
		this.flow = undefined;
	},

	heroGridUnlock(state: number, id: number, index: number) {
		const hero = this.flow?.hero;
		if (hero?.id === id && hero.index === index) {
			hero.isLock = hero.source.isLock = state;
			this.showLock();
		}
		this.flow = undefined;
	},

	GC_HERO_UPDATE_ALL_POS() {
		const request = RequestTracker.takeAnswered("CG_HERO_UPDATE_ALL_POS");
		const hero = request && this.leaving.get(request);
		if (!hero) return;
		HeroListControl.deleteBattleHero(hero);
		toast("英雄下阵成功");
		Msg.CG_ROLE_COMBATHERO_QUERY(CombatType.mainLine);
		if (this.flow?.hero !== hero) return;
		this.showLock();
		this.flow = undefined;
	},

	/** Updates the lock on the cell, which stays while the hero is locked or in a formation. */
	showLock() {
		const { cell, hero } = this.flow ?? {};
		if (hero && cell?.dataHero?.index === hero.index)
			cell.gridCom.lock(!!hero.isLock || HeroListControl.getIsBattle(hero));
	},
}));
