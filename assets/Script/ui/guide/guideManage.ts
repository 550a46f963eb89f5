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
/** In milliseconds: how long the player can look at what he has just done before the guide covers the stage again. */
const RESULT_TIME = 1200;
/** In milliseconds. If a press has had no effect by then, the guide asks the player to press again. */
const PRESS_TIMEOUT = 3000;
/** In milliseconds. If the guide's window is not open by then, it may have failed to load, and is loaded again. */
const WINDOW_TIMEOUT = 4000;
/** In milliseconds. If the window at the end of a lesson has not opened by then, the lesson ends without it. */
const LESSON_TIMEOUT = 10_000;

/** Set at the start of the game and not imported, because `PanelManager` depends on this file. */
let screens: typeof PanelManager | undefined;
/** `panel` is a panel id or the name of a screen. */
function isOpen(panel: string | undefined) {
	if (!panel || !screens) return false;
	return Number(panel) ? screens.getPanelOpen(Number(panel)) : screens.isInSight(panel as ScreenName);
}
const isInSight = (panel: string) =>
	isOpen(panel) && !!screens?.isInSight(screens.getPanel(Number(panel))?.name as ScreenName);

/** Whether a battle or its result is open. The guide is hidden during that time. */
const isFighting = () => !!screens?.isOpened("BattleMap") || !!screens?.isOpened("BattleEndPanel");

/**
 * The ids of hints that lead to certain screens. When such a screen opens, it reports the hint with `sendWeaknextstep`.
 */
export const guideweakManage = {
	bj_stepId: 3101,
	nwsl_stepId: 3201,
	jb_stepId: 3301,
	yzsl_stepId: 3401,
	jwsy_stepId: 3501,
	blcx_stepId: 3601,
};

/**
 * Returns the number of the lesson to which the step belongs: its id without the last two digits, such as 1 for 104.
 */
const lessonOf = ({ id }: GuideStepNet) => Math.floor(id / 100);
const isWeak = (id: number) => id >= FIRST_WEAK_STEP;

const panelOf = ({ behavior }: GuideStepNet) => behavior.split("|")[1] ?? "";
const isPress = ({ behavior }: GuideStepNet) => /^click\|\d+\|./.test(behavior);
/** Whether the step waits until the player has closed its panel. */
const awaitsClose = ({ behavior }: GuideStepNet) => /^click\|\d+\|?$/.test(behavior);
/** Whether the step explains a screen at the first visit, like "cards|ForgePanel". */
const showsCards = ({ behavior }: GuideStepNet) => behavior.startsWith("cards|");

/**
 * Returns the value of a condition, such as "5" for "lv|5". "lv" is the level that the player needs, "panel" the panel
 * that must be open, and "prize" the stage goal whose reward must be claimable. "unless" is the panel that makes the
 * step unnecessary when it opens.
 */
function conditionOf({ conditions }: GuideStepNet, kind: "lv" | "panel" | "prize" | "unless") {
	const found = conditions.split(";").find((condition) => condition.startsWith(`${kind}|`));
	return found?.split("|")[1];
}
const hasLevel = (step: GuideStepNet) => Hero.roleBase.lv >= Number(conditionOf(step, "lv") ?? 0);

/** Whether optional hints must wait for a level-up. The idle stage shows no level-up during such a hint. */
const awaitsLevelUp = () => !!RoleLvUpData.pending && !TownData.isInFront;

function mayStart(step: GuideStepNet) {
	const [panel, prize] = [conditionOf(step, "panel"), conditionOf(step, "prize")];
	const isDue = (!panel || isOpen(panel)) && (!prize || GuajiContro.claimableGoal?.index === Number(prize));
	return isDue && !awaitsLevelUp() && !isFighting() && hasLevel(step);
}

/** Whether the step is an optional hint, and the screen to which it leads is open already. */
const isFound = (step: GuideStepNet) => isWeak(step.id) && hasLevel(step) && isOpen(conditionOf(step, "unless"));

/**
 * Returns the next step of a novice lesson. It depends on the screen that is open, and not on how the player has got
 * there.
 */
function nextStepOf(lesson: GuideStepNet[], pressed: ReadonlySet<number>) {
	const window = lesson.find((step) => awaitsClose(step) && isOpen(panelOf(step)));
	const presses = lesson.filter(isPress);
	if (window || presses.length === 0) return window ?? lesson.find((step) => !awaitsClose(step));
	const deepest = presses.findLast((step) => isInSight(panelOf(step)));
	const place = deepest ? panelOf(deepest) : "0";
	return presses.find((step) => panelOf(step) === place && !pressed.has(step.id));
}

const guideWindow = (): ScreenName => (guideManage.isNovice ? "guidePanel" : "WeakGuidePanel");

/**
 * Loads the guide's window again if it has failed to open. There are no error messages, because the player has pressed
 * nothing that he could press again.
 */
async function reopenWindow() {
	const name = guideWindow();
	const isMissing = () => !!guideManage.step && name === guideWindow() && !!screens?.isGone(name);
	if (!guideManage.step || screens?.isOpened(name)) return;
	Ticker.timer.once(WINDOW_TIMEOUT, guideManage, reopenWindow);
	if (isMissing() && (await screens?.fetch(name)) && isMissing()) screens?.show(name);
}

/**
 * The steps of the guide, which the server sends, and the current one. Steps with ids below `FIRST_WEAK_STEP` teach new
 * players. The others are optional hints, the "weak" steps.
 */
export const guideManage = store(() => ({
	/** The steps that are still to be shown, by ascending id. */
	guideStep: [] as GuideStepNet[],
	/** Unfinished steps that are not shown again before the next login. */
	dismissed: [] as GuideStepNet[],
	step: undefined as GuideStepNet | undefined,
	levelGuides: [] as LevelGuideData[],
	/**
	 * Controls that the guide refers to by a name instead of a path. A screen adds the node, or a function that finds
	 * it, under that name.
	 */
	compentStep: new Map<string, object>(),
	isfistLogin: true,
	/**
	 * The ids of steps whose control the player has pressed. Cleared if a press had no effect, so that the guide points
	 * at the control again.
	 */
	pressed: new Set<number>(),
	/**
	 * `endedAt` is when a step last ended. `doneAt` is when the player last did what a step was waiting for, such as a
	 * summon.
	 */
	endedAt: -Infinity,
	doneAt: -Infinity,

	/**
	 * The ids of steps during which no result is shown after a battle that the player has watched. Empty at present.
	 */
	battleOverId: [] as number[],
	/** The ids of optional hints during which the idle stage still shows a level-up. Empty at present. */
	uplvGuide: [] as number[],
	/** Steps that end when the player closes the showcase of a summoned hero. */
	zhaohuanPinbi: [206, 906],
	/** Steps that end when the player closes the reward window. */
	guideStepId: [104, 803],
	/** The ids of steps that begin with an animation of eyes that open. */
	blinkStepId: [101],
	/** The ids of steps during which the client ignores `GC_COMBAT_FRAME`, the data of battles. Empty at present. */
	paichusteop: [] as number[],

	/**
	 * The parts of the current step's `behavior`: its kind ("click", "clickany" or "showTalk"), a panel id and the path
	 * of a control. Some optional hints also have a tab of the navigation bar and the id of a screen.
	 */
	get behavior(): string[] {
		return this.step?.behavior.split("|") ?? [];
	},
	get isNovice(): boolean {
		return !!this.step && !isWeak(this.step.id);
	},
	/**
	 * Whether the guide must not cover the stage: the player is looking at what he has just done, at a fight or at his
	 * new level.
	 */
	get isPaused(): boolean {
		const hasPressed = !!this.step && this.pressed.has(this.step.id);
		const hasNewLevel = screens?.isGone("RoleLvUpPanel") === false;
		return hasPressed || isFighting() || hasNewLevel || Timer.currentTime - this.doneAt < RESULT_TIME;
	},
	/** The steps of the first unfinished lesson. */
	get lesson(): GuideStepNet[] {
		return this.guideStep.filter((step) => lessonOf(step) === lessonOf(this.guideStep[0]));
	},
	get unfinished(): GuideStepNet[] {
		return [...this.guideStep, ...this.dismissed];
	},
	get getBattleGuide(): boolean {
		return !!this.step && this.battleOverId.includes(this.step.id);
	},
	getIdWeakstep: isWeak,
	/** Whether a battle may start. Returns false during a speech or an explanation in a lesson for new players. */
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
		this.dismissed = [];
		this.pressed.clear();
		this.run(undefined);
		this.next();
	},

	/** Drops the steps of all guides whose status is "done", because the player no longer needs them. */
	GC_LEVEL_GUIDE(guides: LevelGuideData[]) {
		this.levelGuides = guides;
		const done = guides.flatMap(({ status, guideList }) => (status === DONE ? guideList : []));
		if (this.step && done.includes(this.step.id)) this.doneAt = Timer.currentTime;
		this.drop(this.unfinished.filter(({ id }) => done.includes(id)));
	},

	/**
	 * Starts what is due now: the explanation of a screen, the next step of a lesson for new players, or an optional
	 * hint.
	 */
	next() {
		const found = this.unfinished.filter(isFound);
		if (found.length > 0) return this.finish(found);
		this.explain();
		if (this.step && isWeak(this.step.id) && (awaitsLevelUp() || isFighting())) this.run(undefined);
		if (this.guideStep.length === 0 || !screens?.isOpened("DaohangPanel") || !Hero.roleBase.name) return;
		if (isWeak(this.guideStep[0].id)) this.showHand();
		else this.teach();
	},

	/** Explains the open screen at the first visit. */
	explain() {
		const cards = this.guideStep.find((step) => showsCards(step) && hasLevel(step) && isOpen(panelOf(step)));
		if (!cards || BattleData.shown || !screens?.isGone("SystemGuidePanel")) return;
		// Also finish the steps that lead to this screen, because the player may have come through a link.
		const isWayThere = (step: GuideStepNet) => lessonOf(step) === lessonOf(cards) && !!conditionOf(step, "unless");
		const read = () => this.finish([...this.unfinished.filter(isWayThere), cards]);
		screens.show("SystemGuidePanel", { about: panelOf(cards), read });
	},

	/** Selects an optional hint. Hints for the open screen, or for a reward that can be claimed, come first. */
	showHand() {
		const steps = this.guideStep.filter((step) => !showsCards(step));
		const heads = steps.filter((step, i) => i === 0 || lessonOf(steps[i - 1]) !== lessonOf(step));
		const isBound = (step: GuideStepNet) => !!(conditionOf(step, "panel") ?? conditionOf(step, "prize"));
		const stays = this.step && (!isBound(this.step) || mayStart(this.step));
		const step = heads.find((one) => isBound(one) && mayStart(one)) ?? (stays ? this.step : heads.find(mayStart));
		// Open the window with the hand again if it has been closed in the meantime.
		if (step !== this.step || (step && screens?.isGone("WeakGuidePanel"))) this.run(step);
	},

	/** Continues the novice lesson, or ends it if it has nothing more to show. */
	teach() {
		const { lesson } = this;
		const step = nextStepOf(lesson, this.pressed);
		const isLate = Timer.currentTime - this.endedAt >= LESSON_TIMEOUT;
		if (!step && isLate && lesson.every(awaitsClose)) this.finish(lesson);
		else if (step && step !== this.step) this.run(step);
	},

	/**
	 * Call it when the player has done what the current step asks for. If `id` is that of another step, nothing
	 * happens, because a press and the panel that it closes may both report the same step.
	 */
	stepfinish(id?: number) {
		const { step } = this;
		if (!step || (id ?? step.id) !== step.id) return;
		if (isWeak(step.id) || !isPress(step)) return this.finish([step]);
		// Don't finish the step yet, because only the server knows whether the press was successful.
		this.pressed.add(step.id);
		Ticker.timer.once(PRESS_TIMEOUT, this, this.tryAgain);
		this.next();
	},

	tryAgain() {
		// If there is a next control to press, the last press was successful.
		const hasLedOn = this.isNovice && !!nextStepOf(this.lesson, this.pressed);
		if (hasLedOn || isFighting() || Tap.isAnyPending) return void Ticker.timer.once(PRESS_TIMEOUT, this, this.tryAgain);
		this.pressed.clear();
		this.next();
	},

	skip() {
		this.finish(this.guideStep.filter(({ id }) => !isWeak(id)));
	},

	/**
	 * Call it when the player has opened the screen to which this step leads. With `endsLevel`, it also finishes the
	 * guide in `levelGuides` that contains the step.
	 */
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
	 * Dismisses the current hint until the next login, but not the explanation of its screen. During a lesson for new
	 * players, or without a current step, it dismisses all steps.
	 */
	clearall() {
		const { step } = this;
		const stays = (other: GuideStepNet) =>
			!!step && isWeak(step.id) && (lessonOf(other) !== lessonOf(step) || showsCards(other));
		this.dismissed.push(...this.guideStep.filter((other) => !stays(other)));
		this.guideStep = this.guideStep.filter(stays);
		this.run(undefined);
	},

	/** Drops all steps, for a reconnect. */
	reset() {
		Object.assign(this, { guideStep: [], dismissed: [] });
		this.compentStep = new Map();
		this.run(undefined);
	},

	finish(steps: GuideStepNet[]) {
		for (const { id } of steps) Msg.CG_GUIDE_STEP_FINISH(id);
		if (this.step && awaitsClose(this.step) && steps.includes(this.step)) this.doneAt = Timer.currentTime;
		this.drop(steps);
	},

	drop(steps: GuideStepNet[]) {
		if (steps.length === 0) return;
		this.endedAt = Timer.currentTime;
		Ticker.timer.once(LESSON_TIMEOUT, this, this.next);
		const isLeft = (step: GuideStepNet) => !steps.includes(step);
		this.guideStep = this.guideStep.filter(isLeft);
		this.dismissed = this.dismissed.filter(isLeft);
		if (this.step && steps.includes(this.step)) this.step = undefined;
		this.next();
		if (!this.step) this.run(undefined);
	},

	run(step: GuideStepNet | undefined) {
		this.step = step;
		// Close the guide's window at once and not in the next frame, because the guide's mask covers the disconnect
		// dialog.
		if (!this.isNovice) screens?.peek("guidePanel")?.directClose();
		if (!step || this.isNovice) screens?.peek("WeakGuidePanel")?.directClose();
		if (step) {
			screens?.show(guideWindow());
			Ticker.timer.once(WINDOW_TIMEOUT, guideManage, reopenWindow);
		}
		this.changed.emit();
	},
}));
