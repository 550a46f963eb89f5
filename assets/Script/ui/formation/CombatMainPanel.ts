import { CombatType } from "../../configs/CombatType";
import { REINFORCEMENT_CELL } from "../../configs/sharedNumbers";
import { Script } from "../../core/Script";
import { GameWorld } from "../../GameWorld";
import { HelpManeger } from "../../manager/HelpManeger";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { HeroSimple } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { Role } from "../../role/Role";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import type { HeroGrid } from "../grid/HeroGrid";
import { GuajiContro } from "../guajiPanel/GuajiContro";
import { guideManage } from "../guide/guideManage";
import { heroCells } from "../HeroListPanel/HeroListCom";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { CombatCom } from "./CombatCom";
import { CombatControl } from "./CombatControl";
import { CombatJiBanControl } from "./CombatJiBanControl";
import { callerOf } from "./callers";
import { hasId } from "./LineUp";
import { drop, quickFormation, toggle } from "./moves";
import { sortie } from "./sortie";

const [ENTRANCE, BETWEEN_FOES] = [800, 50];

function mark(cell: HeroGrid, hero: HeroSimple) {
	const place = CombatControl.lineUp.cellOf(hero);
	cell.selected(!!place);
	cell.gridCom.lock(false);
	cell.isYuan = place === REINFORCEMENT_CELL;
	cell.isHelp = CombatControl.pieceOf(hero).lender !== undefined;
	cell.setJiBan(!place && hasId(CombatJiBanControl.heroes, hero));
	if (!CombatControl.displayHP) return;
	cell.isShowDeath = true;
	cell.setHpProgressbar(hero.hp, hero.hpMax);
}

/** The line-up editor. `openBuzhen` sends the query, and the answer with the positions opens the editor. */
export class CombatMainPanel extends Panel {
	override preUrl = "Prefab/CombatPrefab/combatPanel";
	override view = CombatCom;
	override hides: Fixture[] = ["head", "bar"];
	override delaysPopups = true;
	override noRefetch = true;

	override onShow() {
		super.onShow();
		const { com } = this;
		const { hasMenu = false, hasQuickFormation = false } = callerOf(this.lastPanel);
		const changed = [CombatControl.changed, CombatJiBanControl.changed];
		com.btnYJBZ.active = hasQuickFormation;
		com.tabView.active = hasMenu;
		this.#drawMenu();
		this.updateLayout();
		for (const source of [...changed, HeroListControl.changed, Hero.changed]) this.watch(source, () => com.draw());
		com.gridContainer.allowDrags(this, this.ui, drop);
		com.nodeHerList.open(this, {
			heroes: () => CombatControl.heroes,
			draw: heroCells({ mark, onTap: toggle }),
			changed,
		});
		com.nodeHerList.list.scrollTo(0);
		guideManage.compentStep.set("newcomer", () => this.#newcomer);
		Msg.CG_COMBAT_POS_ATTR_QUERY();
		this.after(ENTRANCE, () => GameWorld.instance.sendFps("buzhen"));
		if (!hasMenu) Script.run(this, (script) => this.#preAddBattleHero(script));
	}

	override onLeave() {
		this.lastPanel = null;
		guideManage.compentStep.delete("newcomer");
	}

	onBtnBack() {
		const { lastPanel } = this;
		CombatControl.isAwaited = false;
		if (lastPanel && !lastPanel.isOpened) (callerOf(lastPanel).back ?? (() => lastPanel.open()))();
		this.close();
	}

	onBtnBattle() {
		sortie(callerOf(this.lastPanel));
	}

	onJiBanBtnClick() {
		sortie(callerOf(this.lastPanel), true);
		CombatControl.rememberHired();
		PanelManager.show("CombatJiBanPanel", { buzhenlastPanel: this.lastPanel });
	}

	onBtnYSBZ() {
		quickFormation();
	}

	chooseFormation() {
		PanelManager.show("CombatFormPanel");
	}

	openRingView() {
		PanelManager.show("CombatRingPanel");
	}

	chooseDragonSkill() {
		PanelManager.showOnAnswer("DragonSkillSelectPanel", () =>
			Msg.CG_MOSHOU_COMBAT_SKILL_QUERY(CombatControl.combatType),
		);
	}

	onBtnHelp() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_29, this.com.reinforcement.toWorld());
	}

	openHelpHeroTask() {
		PanelManager.openTreasurePanel(0, true);
	}

	/** The row of the first hero in the list who can be placed on the grid. The guide points at it. */
	get #newcomer() {
		const { list, shown } = this.com.nodeHerList;
		const { lineUp } = CombatControl;
		const hasRoom = lineUp.firstFree !== REINFORCEMENT_CELL;
		return hasRoom ? list.rowAt(shown.findIndex((hero) => !lineUp.refusal(CombatControl.pieceOf(hero)))) : undefined;
	}

	/** Loads the code of the battle's screens in advance, and in the mode `mainLine` also the figures of the foes. */
	async #preAddBattleHero(script: Script) {
		await script.wait(ENTRANCE);
		PanelManager.prefetch(["BattleMap", "BattleRtPanel", "BattleEndPanel"]);
		if (CombatControl.combatType !== CombatType.mainLine) return;
		for (const { body } of GuajiContro.enemyAllBody) {
			const unseen = Role.of(body);
			this.own(() => unseen.destroy());
			await script.wait(BETWEEN_FOES);
		}
	}

	#drawMenu() {
		this.com.drawMenu((type) => {
			if (type !== CombatControl.combatType) {
				sortie(callerOf(this.lastPanel), true);
				PanelManager.openBuzhen(this.lastPanel ?? null, type, "");
			}
			this.#drawMenu();
		});
	}
}
