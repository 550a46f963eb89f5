import { assign, guarded, Handler, Node, plain, Sprite, Tween, timer } from "#engine";
import { Comopen } from "../Comopen";
import { type PendingRequest, RequestTracker } from "../core/RequestTracker";
import { Global } from "../Global";
import { FullBleedComp } from "../ui/kit/FullBleedComp";
import { Screens } from "./Screens";
import { StageManager } from "./StageManager";

const FADE_IN = 150;
const FADE_OUT = 250;
/** In milliseconds. After this time the cover disappears, even if something is still loading. */
const MAX_COVER = 5000;
/** Pass it as `limit` to `showChangeSenceBlackEffect` if `endChangeSenceBlackEffect` will be called. */
export const UNTIL_REMOVED = MAX_COVER;
const UNTIL_RING = 1000;
/** The cover's `zIndex` on `loadingLayer`: in front of the game's screens, but behind dialogs and toasts. */
const Z_INDEX = 500;

let cover: Node | undefined;
/**
 * `black` is the opacity of the cover, from 0 to 255. The guide is in front of the cover, so it fades out while the
 * cover fades in.
 */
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
/** Called when the cover begins to disappear. */
const onUncover: (() => void)[] = [];
/** The last request that the handlers have sent. */
let request: PendingRequest | undefined;

function runHandlers() {
	const before = RequestTracker.latest;
	for (const handler of handlers.splice(0)) guarded(handler);
	request = RequestTracker.latest === before ? undefined : RequestTracker.latest;
}

const isAllHere = () => !Screens.isAnyLoading && !request?.isPending;

function makeCover() {
	const node = assign(new Node("sceneCover"), { box: {}, zIndex: Z_INDEX, opacity: 0 });
	node.addComponent(Sprite, { sizeMode: "stretch", picture: plain, color: "#000000" });
	node.addComponent(FullBleedComp);
	return Global.loadingLayer.addChild(node);
}

/** Shows a black cover while the scene changes. */
export const UIManager = {
	/**
	 * Calls the handler when the cover is black and `isReady` returns true. The cover disappears when no screen is
	 * loading and the handler's last request is done, but not before `limit` milliseconds have passed.
	 * `endChangeSenceBlackEffect` removes it earlier, and is called automatically after `MAX_COVER`.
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
			// Start the timer first, because a handler may begin the next change, which clears it.
			if (limit === undefined) timer.frameOnce(1, UIManager, liftWhenHere);
			runHandlers();
		};
		timer.clearAll(UIManager);
		timer.once(MAX_COVER, UIManager, lift);
		if (limit !== undefined) timer.once(Math.max(limit, FADE_IN), UIManager, liftWhenHere);
		timer.once(UNTIL_RING, UIManager, Comopen.showLoading, [true, UIManager]);
		// Shorten the fade if the cover of the previous change is still partly visible.
		const fadeIn = FADE_IN * (1 - stage.black / 255);
		Tween.to(stage, { black: 255 }, fadeIn, "quadOut", runWhenReady, 0, true);
	},

	/** Removes the cover. Handlers that haven't run yet run now. */
	endChangeSenceBlackEffect() {
		if (!cover) return;
		timer.clearAll(UIManager);
		cover.isBlockInputEvents = false;
		Comopen.showLoading(false, UIManager);
		Tween.to(stage, { black: 0 }, FADE_OUT, "quadIn", UIManager.reset, 0, true);
		runHandlers();
		for (const callback of onUncover.splice(0)) guarded(callback);
	},

	/** Calls `act` when the cover begins to disappear. For a handler that opens a screen in front of the new scene. */
	whenLifted(act: () => void) {
		onUncover.push(act);
	},

	removeHander() {
		handlers.length = 0;
	},

	/** Called when the playback of a battle begins. Enables touches, in case `stageClickDisable` has disabled them. */
	enterBattle() {
		StageManager.stageClickDisable(false);
	},

	/** Removes the cover at once. Handlers that haven't run yet are dropped. */
	reset() {
		Comopen.showLoading(false, UIManager);
		UIManager.removeHander();
		onUncover.length = 0;
		timer.clearAll(UIManager);
		Tween.clearAll(stage);
		stage.black = 0;
		cover?.destroy();
		cover = undefined;
	},
};
