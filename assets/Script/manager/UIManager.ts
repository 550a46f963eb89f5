import { guarded, Handler, Node, plain, Sprite, Tween, timer } from "#engine";
import { Comopen } from "../Comopen";
import { type PendingRequest, RequestTracker } from "../core/RequestTracker";
import { Global } from "../Global";
import { FullBleedComp } from "../ui/kit/FullBleedComp";
import { Screens } from "./Screens";
import { StageManager } from "./StageManager";

const FADE_IN = 150;
const FADE_OUT = 250;
/** Then it lifts, whatever is still missing. */
const MAX_COVER = 5000;
/** As the `limit`, for a cover that will be told to lift. */
export const UNTIL_TOLD = MAX_COVER;
const UNTIL_RING = 1000;
/** Over the game's screens, under the pop-ups and dialogs of the loading layer. */
const Z_INDEX = 500;

let cover: Node | undefined;
/** The guide lies above the cover, so it is as transparent as that is black. */
const stage = {
	get black() {
		return cover?.opacity ?? 0;
	},
	set black(black) {
		if (cover) cover.opacity = black;
		Global.guideLayer.opacity = 255 - black;
	},
};
const handlers: (() => void)[] = [];
/** They run as it lifts. */
const sequels: (() => void)[] = [];
/** The last request that the handlers have sent. */
let request: PendingRequest | undefined;

function runHandlers() {
	const before = RequestTracker.latest;
	for (const handler of handlers.splice(0)) guarded(handler);
	request = RequestTracker.latest === before ? undefined : RequestTracker.latest;
}

const isAllHere = () => !Screens.isAnyLoading && !request?.isPending;

function makeCover() {
	const node = Object.assign(new Node("sceneCover"), { box: {}, zIndex: Z_INDEX, opacity: 0 });
	node.addComponent(Sprite, { sizeMode: "stretch", picture: plain, color: "#000000" });
	node.addComponent(FullBleedComp);
	return Global.loadingLayer.addChild(node);
}

/** The black cover under which the scene changes. */
export const UIManager = {
	/**
	 * Runs the handler once all is black and `isReady`. The cover lifts as soon as all is here that was asked for beneath
	 * it; with a `limit` it first waits so long to be told.
	 */
	showChangeSenceBlackEffect(
		handler?: Handler | (() => void) | null,
		_unused?: null,
		limit?: number,
		isReady?: () => unknown,
	) {
		if (handler) handlers.push(handler instanceof Handler ? handler.run : handler);
		cover ??= makeCover();
		cover.isBlockInputEvents = true;
		const { endChangeSenceBlackEffect: lift } = UIManager;
		const liftWhenHere = () => (isAllHere() ? lift() : timer.frameOnce(1, UIManager, liftWhenHere));
		const runWhenReady = () => {
			if (isReady && !isReady()) return timer.frameOnce(1, UIManager, runWhenReady);
			// First, since a handler may begin the next change.
			if (limit === undefined) timer.frameOnce(1, UIManager, liftWhenHere);
			runHandlers();
		};
		timer.clearAll(UIManager);
		timer.once(MAX_COVER, UIManager, lift);
		if (limit !== undefined) timer.once(Math.max(limit, FADE_IN), UIManager, liftWhenHere);
		timer.once(UNTIL_RING, UIManager, Comopen.showLoading, [true, UIManager]);
		// One change may lead to the next.
		const fadeIn = FADE_IN * (1 - stage.black / 255);
		Tween.to(stage, { black: 255 }, fadeIn, "quadOut", runWhenReady, 0, true);
	},

	/** A handler that has not run yet runs now. */
	endChangeSenceBlackEffect() {
		if (!cover) return;
		timer.clearAll(UIManager);
		cover.isBlockInputEvents = false;
		Comopen.showLoading(false, UIManager);
		Tween.to(stage, { black: 0 }, FADE_OUT, "quadIn", UIManager.reset, 0, true);
		runHandlers();
		for (const sequel of sequels.splice(0)) guarded(sequel);
	},

	/** For a handler: this opens over all that the change leads to, and any change after it. */
	whenLifted(act: () => void) {
		sequels.push(act);
	},

	removeHander() {
		handlers.length = 0;
	},

	/** A battle begins with a stage that takes touches, however the last one was left. */
	enterBattle() {
		StageManager.stageClickDisable(false);
	},

	/** Drops the cover and its handler at once. */
	reset() {
		Comopen.showLoading(false, UIManager);
		UIManager.removeHander();
		sequels.length = 0;
		timer.clearAll(UIManager);
		Tween.clearAll(stage);
		stage.black = 0;
		cover?.destroy();
		cover = undefined;
	},
};
