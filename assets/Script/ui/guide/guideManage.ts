import { Timer } from "#engine/time";
import { store } from "../../core/Store";
import { Tap } from "../../core/Tap";
import { Ticker } from "../../core/ticker/Ticker";
import type { PanelManager } from "../../manager/PanelManager";
import type { ScreenName } from "../../manager/Screens";
import { Msg } from "../../net/Msg";
import type { GuideStepNet, LevelGuideData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { BattleData } from "../battle/BattleData";
import { GuajiContro } from "../guajiPanel/GuajiContro";
import { TownData } from "../mainpanel/TownData";
import { RoleLvUpData } from "./RoleLvUpData";

export const FIRST_WEAK_STEP = 3001;
const DONE = 1;
/** What the player has just done is seen for so long, without the dark. */
const JOY = 1200;
/** A press that has led nowhere is asked for again after so long. */
const AGAIN = 3000;
/** A window of the guide that is not there by then may have failed to load. */
const RETRY = 4000;
/** The window that a lesson ends with does not come any more. */
const LAPSE = 10_000;

/** The way to the screens asks the guide itself, so start-up hands it down. */
let screens: typeof PanelManager | undefined;
/** By its id, or by the name of a screen that has none. */
function isOpen(panel: string | undefined) {
	if (!panel || !screens) return false;
	return Number(panel) ? screens.getPanelOpen(Number(panel)) : screens.isInSight(panel as ScreenName);
}
const isInSight = (panel: string) =>
	isOpen(panel) && !!screens?.isInSight(screens.getPanel(Number(panel))?.name as ScreenName);

/** A fight and its result are the player's own. */
const isFighting = () => !!screens?.isOpened("BattleMap") || !!screens?.isOpened("BattleEndPanel");

/** The weak steps that lead to a screen; each of these screens reports its own when it shows. */
export const guideweakManage = {
	bj_stepId: 3101,
	nwsl_stepId: 3201,
	jb_stepId: 3301,
	yzsl_stepId: 3401,
	jwsy_stepId: 3501,
	blcx_stepId: 3601,
};

/** The steps of one hundred are one lesson. */
const lessonOf = ({ id }: GuideStepNet) => Math.floor(id / 100);
const isWeak = (id: number) => id >= FIRST_WEAK_STEP;

const panelOf = ({ behavior }: GuideStepNet) => behavior.split("|")[1] ?? "";
const isPress = ({ behavior }: GuideStepNet) => /^click\|\d+\|./.test(behavior);
/** It waits until the player has closed its panel. */
const sitsOut = ({ behavior }: GuideStepNet) => /^click\|\d+\|?$/.test(behavior);
/** "cards|ForgePanel": on the first visit, that screen is explained. */
const showsCards = ({ behavior }: GuideStepNet) => behavior.startsWith("cards|");

/**
 * `conditions` are joined by ";": "lv|5", "panel|1301", "prize|1" while that goal of the main line can be claimed, or
 * "unless|1301", which a look at that panel fulfils.
 */
function conditionOf({ conditions }: GuideStepNet, kind: "lv" | "panel" | "prize" | "unless") {
	const found = conditions.split(";").find((condition) => condition.startsWith(`${kind}|`));
	return found?.split("|")[1];
}
const hasLevel = (step: GuideStepNet) => Hero.roleBase.lv >= Number(conditionOf(step, "lv") ?? 0);

/** The idle stage shows no level-up beside a weak step. */
const awaitsLevelUp = () => !!RoleLvUpData.pending && !TownData.isInFront;

function mayStart(step: GuideStepNet) {
	const [panel, prize] = [conditionOf(step, "panel"), conditionOf(step, "prize")];
	const isDue = (!panel || isOpen(panel)) && (!prize || GuajiContro.claimableGoal?.index === Number(prize));
	return isDue && !awaitsLevelUp() && !isFighting() && hasLevel(step);
}

/** Of the weak steps: the player has come there by himself. */
const isFound = (step: GuideStepNet) => isWeak(step.id) && hasLevel(step) && isOpen(conditionOf(step, "unless"));

/** What a novice lesson does next depends on where the player stands, and not on how he has come there. */
function turnOf(lesson: GuideStepNet[], pressed: ReadonlySet<number>) {
	const window = lesson.find((step) => sitsOut(step) && isOpen(panelOf(step)));
	const presses = lesson.filter(isPress);
	if (window || presses.length === 0) return window ?? lesson.find((step) => !sitsOut(step));
	const deepest = presses.findLast((step) => isInSight(panelOf(step)));
	const place = deepest ? panelOf(deepest) : "0";
	return presses.find((step) => panelOf(step) === place && !pressed.has(step.id));
}

const guideWindow = (): ScreenName => (guideManage.isNovice ? "guidePanel" : "WeakGuidePanel");

/** Without a word of a further failure: the player has pressed nothing that he could press again. */
async function insist() {
	const name = guideWindow();
	const isMissing = () => !!guideManage.step && name === guideWindow() && !!screens?.isGone(name);
	if (!guideManage.step || screens?.isOpened(name)) return;
	Ticker.timer.once(RETRY, guideManage, insist);
	if (isMissing() && (await screens?.fetch(name)) && isMissing()) screens?.show(name);
}

/** The steps that the server has sent, and the one that runs. The guide's two windows draw it. */
export const guideManage = store(() => ({
	/** The unfinished steps, by ascending id. */
	guideStep: [] as GuideStepNet[],
	/** Unfinished as well, but the player wants their hand no more. */
	sentAway: [] as GuideStepNet[],
	step: undefined as GuideStepNet | undefined,
	levelGuides: [] as LevelGuideData[],
	/** Targets that no path can name: a screen enters them, or how to find them, under the name that the step uses. */
	compentStep: new Map<string, object>(),
	isfistLogin: true,
	/** The steps of the running lesson whose control the player has pressed. */
	pressed: new Set<number>(),
	/** When a step last ended, and when the player has last done what a lesson teaches. */
	endedAt: -Infinity,
	doneAt: -Infinity,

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
	/** The stage belongs to what the player has just done, to his fight, or to his new level. */
	get isAtRest(): boolean {
		const hasPressed = !!this.step && this.pressed.has(this.step.id);
		const hasNewLevel = screens?.isGone("RoleLvUpPanel") === false;
		return hasPressed || isFighting() || hasNewLevel || Timer.currentTime - this.doneAt < JOY;
	},
	/** The steps of the first lesson that is left. */
	get lesson(): GuideStepNet[] {
		return this.guideStep.filter((step) => lessonOf(step) === lessonOf(this.guideStep[0]));
	},
	get unfinished(): GuideStepNet[] {
		return [...this.guideStep, ...this.sentAway];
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
		for (const { changed } of [Hero, TownData, way]) changed.watch(next);
	},

	GC_GUIDE_STEP(steps: GuideStepNet[]) {
		this.guideStep = steps.toSorted((a, b) => a.id - b.id);
		this.sentAway = [];
		this.pressed.clear();
		this.run(undefined);
		this.next();
	},

	/** A guide with the status "done" lists steps that the player has made needless, in whatever way. */
	GC_LEVEL_GUIDE(guides: LevelGuideData[]) {
		this.levelGuides = guides;
		const done = guides.flatMap(({ status, guideList }) => (status === DONE ? guideList : []));
		if (this.step && done.includes(this.step.id)) this.doneAt = Timer.currentTime;
		this.drop(this.unfinished.filter(({ id }) => done.includes(id)));
	},

	/** Starts the step whose turn it is. Weak guides wait for the end of the novice guide. */
	next() {
		const found = this.unfinished.filter(isFound);
		if (found.length > 0) return this.finish(found);
		this.explain();
		if (this.step && isWeak(this.step.id) && (awaitsLevelUp() || isFighting())) this.run(undefined);
		if (this.guideStep.length === 0 || !screens?.isOpened("DaohangPanel") || !Hero.roleBase.name) return;
		if (isWeak(this.guideStep[0].id)) this.showHand();
		else this.teach();
	},

	/** Explains the system in sight, at its first visit. */
	explain() {
		const cards = this.guideStep.find((step) => showsCards(step) && hasLevel(step) && isOpen(panelOf(step)));
		if (!cards || BattleData.shown || !screens?.isGone("SystemGuidePanel")) return;
		// A link may have led past the panel to which the hand points.
		const isWayThere = (step: GuideStepNet) => lessonOf(step) === lessonOf(cards) && !!conditionOf(step, "unless");
		const read = () => this.finish([...this.unfinished.filter(isWayThere), cards]);
		screens.show("SystemGuidePanel", { about: panelOf(cards), read });
	},

	/** Of the weak steps, what belongs to the screen in front goes first, and so does a prize that waits. */
	showHand() {
		const steps = this.guideStep.filter((step) => !showsCards(step));
		const heads = steps.filter((step, i) => i === 0 || lessonOf(steps[i - 1]) !== lessonOf(step));
		const isBound = (step: GuideStepNet) => !!(conditionOf(step, "panel") ?? conditionOf(step, "prize"));
		const stays = this.step && (!isBound(this.step) || mayStart(this.step));
		const step = heads.find((one) => isBound(one) && mayStart(one)) ?? (stays ? this.step : heads.find(mayStart));
		// A fight or the town may have closed the hand.
		if (step !== this.step || (step && screens?.isGone("WeakGuidePanel"))) this.run(step);
	},

	/** Goes on with the novice lesson, or ends one that has nothing more to show. */
	teach() {
		const { lesson } = this;
		const step = turnOf(lesson, this.pressed);
		const isLate = Timer.currentTime - this.endedAt >= LAPSE;
		if (!step && isLate && lesson.every(sitsOut)) this.finish(lesson);
		else if (step && step !== this.step) this.run(step);
	},

	/** With an id only that step: a press and the close that it causes may both report the same one. */
	stepfinish(id?: number) {
		const { step } = this;
		if (!step || (id ?? step.id) !== step.id) return;
		if (isWeak(step.id) || !isPress(step)) return this.finish([step]);
		// Only the server knows whether that has done it.
		this.pressed.add(step.id);
		Ticker.timer.once(AGAIN, this, this.tryAgain);
		this.next();
	},

	tryAgain() {
		// While there is something left to press, the last press has led on.
		const hasLedOn = this.isNovice && !!turnOf(this.lesson, this.pressed);
		if (hasLedOn || isFighting() || Tap.isAnyPending) return void Ticker.timer.once(AGAIN, this, this.tryAgain);
		this.pressed.clear();
		this.next();
	},

	skip() {
		this.finish(this.guideStep.filter(({ id }) => !isWeak(id)));
	},

	/** The player has found the screen that this step leads to. With `endsLevel` its level guide is done as well. */
	sendWeaknextstep(stepId: number, endsLevel = false) {
		const level = this.levelGuides.find(({ guideList, status }) => status === 0 && guideList.includes(stepId));
		if (endsLevel && level) {
			level.status = DONE;
			Msg.CG_GUIDE_LV_FINISH(level.id);
		}
		const found = this.unfinished.find(({ id }) => id === stepId);
		if (found) this.finish(this.unfinished.filter((step) => lessonOf(step) === lessonOf(found) && step.id <= stepId));
	},

	/**
	 * Drops the running guide unfinished; the next login brings it back, unless the player has found the screen himself by
	 * then. Who needs no hand still gets the cards.
	 */
	clearall() {
		const { step } = this;
		const stays = (other: GuideStepNet) =>
			!!step && isWeak(step.id) && (lessonOf(other) !== lessonOf(step) || showsCards(other));
		this.sentAway.push(...this.guideStep.filter((other) => !stays(other)));
		this.guideStep = this.guideStep.filter(stays);
		this.run(undefined);
	},

	/** Before a reconnect. */
	reset() {
		Object.assign(this, { guideStep: [], sentAway: [] });
		this.compentStep = new Map();
		this.run(undefined);
	},

	finish(steps: GuideStepNet[]) {
		for (const { id } of steps) Msg.CG_GUIDE_STEP_FINISH(id);
		if (this.step && sitsOut(this.step) && steps.includes(this.step)) this.doneAt = Timer.currentTime;
		this.drop(steps);
	},

	drop(steps: GuideStepNet[]) {
		if (steps.length === 0) return;
		this.endedAt = Timer.currentTime;
		Ticker.timer.once(LAPSE, this, this.next);
		const isLeft = (step: GuideStepNet) => !steps.includes(step);
		this.guideStep = this.guideStep.filter(isLeft);
		this.sentAway = this.sentAway.filter(isLeft);
		if (this.step && steps.includes(this.step)) this.step = undefined;
		this.next();
		if (!this.step) this.run(undefined);
	},

	run(step: GuideStepNet | undefined) {
		this.step = step;
		// At once, not in the next frame: the disconnect dialog lies under the guide's mask.
		if (!this.isNovice) screens?.peek("guidePanel")?.directClose();
		if (!step || this.isNovice) screens?.peek("WeakGuidePanel")?.directClose();
		if (step) {
			screens?.show(guideWindow());
			Ticker.timer.once(RETRY, guideManage, insist);
		}
		this.changed.emit();
	},
}));
