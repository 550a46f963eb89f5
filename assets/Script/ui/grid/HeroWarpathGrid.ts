import { ObjectPool } from "#engine";
import { MassLoader } from "../../core/MassLoader";
import { PanelManager } from "../../manager/PanelManager";
import type { FuwenSkillInfo } from "../../net/NetData";
import { Cell } from "./Cell";
import { skillIcon } from "./GridData";
import { HeroWarpathGridCom } from "./HeroWarpathGridCom";

/** The cell of a skill that a rune can have. A tap opens the skill's description. */
export class HeroWarpathGrid extends Cell {
	/** This prefab isn't loaded at the start of the game, so a screen must load it before it creates these cells. */
	static readonly prefab = { url: "Prefab/comPrefab/HeroWarpathGridPre", type: "prefab" } as const;
	static readonly pool = new ObjectPool(() => new HeroWarpathGrid());

	readonly gridCom = this.ui.getOrAddComponent(HeroWarpathGridCom);
	#skill: FuwenSkillInfo | null = null;

	constructor() {
		super("HeroGrid", MassLoader.instantiate(HeroWarpathGrid.prefab.url));
	}

	getData() {
		return this.#skill;
	}

	setData(skill: FuwenSkillInfo) {
		this.#skill = skill;
		this.gridCom.ImgWarpath.path = skillIcon(skill.skillIcon);
		this.gridCom.setName(skill.skillName);
		this.gridCom.setImgRare(skill.isRare);
		this.gridCom.setOnly(skill.isOnlyBinshu === 1);
		return this;
	}

	protected onTap() {
		if (this.#skill) PanelManager.openFuwenSkillTip(this.#skill);
	}
}
