import { Label, Node, Sprite } from "#engine";
import { MassLoader } from "../../core/MassLoader";
import { LangManager } from "../../manager/LangManager";
import type { UnionEctypeState } from "../../net/NetData";
import { heroHead } from "../grid/GridData";
import { ChapterState } from "./BossRules";

export const HEAD_PREFAB = "Prefab/Guild/GuildBoss/GuildBossHeadPre";

export class GuildBossheaditemNode extends Node {
	readonly #ui = this.addChild(MassLoader.instantiate(HEAD_PREFAB));

	constructor(name: string) {
		super(name);
		this.setContentSize(this.#ui.width, this.#ui.height);
	}

	setData({ level, statu, bossID }: UnionEctypeState) {
		const face = this.#ui.get("face", Sprite);
		face.path = heroHead(bossID);
		face.node.grey = statu !== ChapterState.open;
		this.#ui.get("chapter", Label).string = LangManager.getLangArg("第{1}章", [level]);
		this.#ui.get("lock").active = statu === ChapterState.locked;
		this.#ui.get("killed").active = statu === ChapterState.killed;
	}

	changeSelectd(isSelected: boolean) {
		this.#ui.get("glow").active = isSelected;
		this.#ui.scale = isSelected ? 1.08 : 0.86;
	}
}
