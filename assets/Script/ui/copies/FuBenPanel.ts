import { onClick } from "../../comCom/rows";
import { CombatType } from "../../configs/CombatType";
import { System } from "../../configs/SystemDefine";
import { HelpManeger } from "../../manager/HelpManeger";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { Panel } from "../component/Panel";
import { guideManage, guideweakManage } from "../guide/guideManage";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { CopyData } from "./CopyData";
import { recommended, refusal } from "./CopyRules";
import { FuBenPanelCom } from "./FuBenPanelCom";

const TYPES = [1, 2, 3, 4, 5];

function tabOf(type: number) {
	const level = CopyData.awaitedLevel(type - 1);
	return {
		id: type,
		dot: CopyData.dots[type - 1] > 0,
		locked: level > 0 && LangManager.getLangArg("{1}级开启", [level]),
		request: () => CopyData.request(type),
		ready: CopyData.pages.has(type),
	};
}

/** The witch's forest: a tab for each kind of dungeon, and a path with the tiers of the chosen kind. */
export class FuBenPanel extends Panel {
	override preUrl = "Prefab/MaoxianPanel/FuBenPre";
	override view = FuBenPanelCom;
	/** The index of the tab to open next time. */
	fuBenType = 0;
	#type = 0;
	/** The index of the tier that the player has chosen. While it is undefined, the recommended one is shown. */
	#kept?: number;

	get #page() {
		return CopyData.pages.get(this.#type);
	}

	get fuBenMode() {
		const { dataList = [] } = this.#page ?? {};
		return this.#kept !== undefined && this.#kept < dataList.length ? this.#kept : recommended(dataList, Hero.roleBase);
	}

	override onfrist() {
		for (const [at, stone] of this.com.trail.entries()) onClick(stone, () => this.#turnTo(at));
	}

	override onShow() {
		super.onShow();
		const { com } = this;
		Msg.CG_ROLE_COMBATHERO_QUERY(CombatType.mainLine);
		com.fubenTypeBtn.open(this, {
			tabs: () => TYPES.map(tabOf),
			changed: [CopyData.changed, Hero.changed],
			first: TYPES[this.fuBenType],
			onChosen: ({ id }) => this.#choose(id),
			draw: () => this.#draw(),
		});
		guideManage.sendWeaknextstep(guideweakManage.nwsl_stepId);
	}

	override onLeave() {
		this.fuBenType = 0;
		CopyData.endRun();
	}

	back() {
		PanelManager.openMaoxianUIPanel();
		this.close();
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_16, this.com.helpBtn.toWorld());
	}

	step(_touch: unknown, by: string) {
		const tiers = this.#page?.dataList.length;
		if (tiers) this.#turnTo((this.fuBenMode + Number(by) + tiers) % tiers);
	}

	challenge() {
		const [page, at] = [this.#page, this.fuBenMode];
		if (!page) return;
		const reason = refusal(page, at, Hero.roleBase, Hero.vipLv);
		if (reason) return CenterBroadcast.show(reason);
		this.#kept = at;
		CopyData.run(page.type, page.dataList[at]);
	}

	#choose(type: number) {
		this.#type = type;
		this.#kept = undefined;
		MySoundManager.playUISound("page");
		this.com.showKind(type);
		// Hide the rewards of the previous tab until the new data has arrived.
		this.com.gridLayout.show([]);
		this.com.challengeBtn.active = false;
	}

	#turnTo(at: number) {
		this.#kept = at;
		this.#draw();
	}

	#draw() {
		this.com.double.active = !!RoleSystemDefiine.getRolesystem(System.copies)?.dobule;
		if (this.#page?.dataList.length) this.com.showTier(this.#page, this.fuBenMode);
	}
}
