import { Assets, Label, Node, Sprite, Timer, Toggle, Tween, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { formations } from "../../configs/CombatConstant";
import { System } from "../../configs/SystemDefine";
import { REINFORCEMENT_LEVEL } from "../../configs/sharedNumbers";
import { NumberTextTweenCom } from "../../core/comps/NumberTextTweenCom";
import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Hero } from "../../role/Hero";
import { skillIcon } from "../grid/GridData";
import { HeroListCom } from "../HeroListPanel/HeroListCom";
import { mapPrefab } from "../map/mapPrefab";
import { BoardCom } from "./BoardCom";
import { bondQuality } from "./BondRules";
import { CombatControl } from "./CombatControl";
import { CombatJiBanControl } from "./CombatJiBanControl";
import { CombatRingCom } from "./CombatRingCom";

const NO_DRAGON_SKILL = "image/icon/doll-910001";
/** In degrees per millisecond: how fast the icon of the bonds turns. */
const SPIN = 0.03;
const MODES_IN_SIGHT = 3;

export class CombatCom extends View({
	// The background, the board and the list of heroes:
	ground: Node,
	gridContainer: BoardCom,
	nodeHerList: HeroListCom,

	// The cell of the reinforcement, a reserve hero outside the grid:
	reinforcement: Node,
	arrowRein: Node,
	lockRein: Node,
	btn_Help: Node,

	// The combat power, the formation and the camps:
	txtPower: NumberTextTweenCom,
	img_fm_on: Sprite,
	formationName: Label,
	combatRing: CombatRingCom,

	// The button that opens the bonds:
	jibanBtn: Node,
	jibanIcon: Sprite,
	jibanRed: Node,

	// The button that opens the dragon's skills:
	btnSkillSelect: Node,
	imgSkill: Sprite,
	skillRed: Node,

	// The button for a quick line-up, and the tabs of the battle modes:
	btnYJBZ: Node,
	tabView: Node,
	tabContent: List,
	moreModes: Node,
}) {
	#power = 0;
	#mapID = 0;

	draw() {
		const { lineUp, formation, moshouLock, dragonSkillIndex, dragonSkillId, power } = CombatControl;
		this.gridContainer.show(lineUp);
		this.combatRing.show(lineUp.fighters);
		this.#drawReinforcement();
		this.#drawGround().catch((error) => Assets.report("the editor's ground", error));
		if (power !== this.#power) this.txtPower.run(this.#power, power);
		this.#power = power;
		this.img_fm_on.path = formations[formation]?.icon ?? "";
		this.formationName.string = LangManager.getLang(formations[formation]?.name ?? "");
		this.jibanBtn.active = RoleSystemDefiine.isOpen(System.bonds, false);
		this.jibanIcon.path = bondQuality(CombatJiBanControl.activeWith(lineUp.fighters)).icon;
		this.jibanRed.active = !!CombatJiBanControl.freeSlot;
		this.btnSkillSelect.active = !moshouLock;
		this.imgSkill.path = dragonSkillId ? skillIcon(dragonSkillId) : NO_DRAGON_SKILL;
		this.skillRed.active = !dragonSkillIndex;
		this.node.get("tools").active = this.jibanBtn.active || !moshouLock;
	}

	drawMenu(onChosen: (type: number) => void) {
		const modes = CombatControl.CombatTypeMenuList;
		this.moreModes.active = modes.length > MODES_IN_SIGHT;
		this.tabContent.setRows(modes, (tab, { type, name }) => {
			tab.get("label", Label).string = name;
			tab.getOrAddComponent(Toggle).isChecked = type === CombatControl.combatType;
			onClick(tab, () => onChosen(type));
		});
	}

	override update() {
		this.jibanIcon.node.angle = -SPIN * Timer.currentTime;
	}

	override onDisable() {
		this.#mapID = 0;
		this.ground.destroyAllChildren();
	}

	#drawReinforcement() {
		const { isReinforcementOpen, lineUp } = CombatControl;
		this.reinforcement.active = isReinforcementOpen || Hero.roleBase.lv >= REINFORCEMENT_LEVEL;
		this.arrowRein.active = isReinforcementOpen && !lineUp.reinforcement;
		this.lockRein.active = this.btn_Help.active = !isReinforcementOpen;
	}

	/** Loads and shows the background. The editor opens without waiting for it, and also works without it. */
	async #drawGround() {
		const mapID = CombatControl.bgMapID;
		if (mapID === this.#mapID) return;
		this.#mapID = mapID;
		const requestedAt = Timer.currentTime;
		const prefab = await Assets.load(mapPrefab(mapID), "prefab");
		if (mapID !== this.#mapID) return;
		// Fade the map in only if the player has seen the empty ground before. Otherwise, the ground would flash.
		const wasBare = this.ground.children.length === 0 && Timer.currentTime > requestedAt;
		this.ground.destroyAllChildren();
		const map = this.ground.addChild(prefab.instantiate());
		if (!wasBare) return;
		map.opacity = 0;
		Tween.to(map, { opacity: 255 }, 200);
	}
}
