import { store } from "../../core/Store";
import type { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { GuideStepNet, LevelGuideData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { TownData } from "../mainpanel/TownData";
import { RoleLvUpData } from "./RoleLvUpData";

const FIRST_WEAK_STEP = 3001;

/** The way to the screens asks the guide itself, so start-up hands it down. */
let screens: typeof PanelManager | undefined;
const isOpen = (panel: number) => !!screens?.getPanelOpen(panel);

/** The weak steps that lead to a screen; each of these screens reports its own when it shows. */
export const guideweakManage = {
	bj_stepId: 3101,
	nwsl_stepId: 3201,
	jb_stepId: 3301,
	yzsl_stepId: 3401,
	jwsy_stepId: 3501,
	blcx_stepId: 3601,
};

/** The steps of one hundred are one guide. */
const guideOf = ({ id }: GuideStepNet) => Math.floor(id / 100);
const isWeak = (id: number) => id >= FIRST_WEAK_STEP;

/** `conditions` are joined by ";": "lv|5", "panel|1301", or "unless|1301", with which an open panel saves the step. */
function conditionOf({ conditions }: GuideStepNet, kind: "lv" | "panel" | "unless") {
	const found = conditions.split(";").find((condition) => condition.startsWith(`${kind}|`));
	return Number(found?.split("|")[1] ?? 0);
}

const isSaved = (step: GuideStepNet) => isOpen(conditionOf(step, "unless"));

/** The idle stage shows no level-up beside a weak step. */
const awaitsLevelUp = () => !!RoleLvUpData.pending && !TownData.isInFront;

function mayStart(step: GuideStepNet) {
	const panel = conditionOf(step, "panel");
	if (isWeak(step.id) && (awaitsLevelUp() || screens?.isOpened("BattleRtPanel"))) return false;
	return Hero.roleBase.lv >= conditionOf(step, "lv") && (!panel || isOpen(panel));
}

/** The steps that the server has sent, and the one that runs. The guide's two windows draw it. */
export const guideManage = store(() => ({
	/** The unfinished steps, by ascending id. */
	guideStep: [] as GuideStepNet[],
	step: undefined as GuideStepNet | undefined,
	levelGuides: [] as LevelGuideData[],
	/** Targets that no path can name: a screen enters them under the name that the step uses. */
	compentStep: new Map<string, object>(),
	isfistLogin: true,

	// Steps during which other screens behave differently.
	battleOverId: [] as number[],
	uplvGuide: [] as number[],
	zhaohuanPinbi: [206, 906],
	guideStepId: [104, 803],
	/** Steps that begin with the player's eyes opening. */
	blinkStepId: [101],
	/** A listed step would drop the frames of a battle, which then hangs. */
	paichusteop: [] as number[],

	/** The running step's kind ("click", "clickany", "showTalk"), panel id and node path. */
	get behavior(): string[] {
		return this.step?.behavior.split("|") ?? [];
	},
	get isNovice(): boolean {
		return !!this.step && !isWeak(this.step.id);
	},
	get getBattleGuide(): boolean {
		return !!this.step && this.battleOverId.includes(this.step.id);
	},
	getIdWeakstep: isWeak,
	/** While the guide talks, no battle starts behind it. */
	getczStepId(): boolean {
		return !this.isNovice || this.behavior[0] === "click";
	},
	getzdStepId(): boolean {
		return this.getczStepId();
	},
	getLvweakstep(level: number): LevelGuideData | undefined {
		return this.levelGuides.find(({ noticeLv }) => noticeLv === level);
	},

	init(way: typeof PanelManager) {
		screens = way;
		const next = () => this.next();
		for (const { changed } of [Hero, way]) changed.watch(next);
	},

	GC_GUIDE_STEP(steps: GuideStepNet[]) {
		this.guideStep = steps.toSorted((a, b) => a.id - b.id);
		this.run(undefined);
		this.next();
	},

	GC_LEVEL_GUIDE(guides: LevelGuideData[]) {
		this.levelGuides = guides;
	},

	/** Starts the step whose turn it is, unless one runs. Weak guides wait for the end of the novice guide. */
	next() {
		if (this.step && isSaved(this.step)) this.finish([this.step]);
		if (this.step && isWeak(this.step.id) && awaitsLevelUp()) this.run(undefined);
		if (this.step || this.guideStep.length === 0 || !screens?.isOpened("DaohangPanel")) return;
		if (!Hero.roleBase.name || screens.isOpened("CreateRolePanel")) return;
		const heads = this.guideStep.filter((step, i, all) => i === 0 || guideOf(all[i - 1]) !== guideOf(step));
		const step = (isWeak(heads[0].id) ? heads : heads.slice(0, 1)).find(mayStart);
		if (step && isSaved(step)) this.finish([step]);
		else this.run(step);
	},

	/** With an id only that step: a press and the close that it causes may both report the same one. */
	stepfinish(id?: number) {
		if (this.step && (id ?? this.step.id) === this.step.id) this.finish([this.step]);
	},

	skip() {
		this.finish(this.guideStep.filter(({ id }) => !isWeak(id)));
	},

	/** The player has found the screen that this step leads to. With `endsLevel` its level guide is done as well. */
	sendWeaknextstep(stepId: number, endsLevel = false) {
		const level = this.levelGuides.find(({ guideList, status }) => status === 0 && guideList.includes(stepId));
		if (endsLevel && level) {
			level.status = 1;
			Msg.CG_GUIDE_LV_FINISH(level.id);
		}
		const found = this.guideStep.find(({ id }) => id === stepId);
		if (found) this.finish(this.guideStep.filter((step) => guideOf(step) === guideOf(found) && step.id <= stepId));
	},

	/** Drops the running guide unfinished; the next login brings it back. */
	clearall() {
		const { step } = this;
		this.guideStep = step && isWeak(step.id) ? this.guideStep.filter((other) => guideOf(other) !== guideOf(step)) : [];
		this.run(undefined);
	},

	/** Before a reconnect. */
	reset() {
		this.guideStep = [];
		this.compentStep = new Map();
		this.run(undefined);
	},

	finish(steps: GuideStepNet[]) {
		for (const { id } of steps) Msg.CG_GUIDE_STEP_FINISH(id);
		this.guideStep = this.guideStep.filter((step) => !steps.includes(step));
		if (this.step && steps.includes(this.step)) this.step = undefined;
		this.next();
		if (!this.step) this.run(undefined);
	},

	run(step: GuideStepNet | undefined) {
		this.step = step;
		// At once, not in the next frame: the disconnect dialog lies under the guide's mask.
		if (!this.isNovice) screens?.peek("guidePanel")?.directClose();
		if (!step || this.isNovice) screens?.peek("WeakGuidePanel")?.directClose();
		if (step) screens?.show(this.isNovice ? "guidePanel" : "WeakGuidePanel");
		this.changed.emit();
	},
}));
