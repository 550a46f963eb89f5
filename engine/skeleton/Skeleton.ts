import { Assets } from "../assets/Assets";
import type { Sheet } from "../assets/Picture";
import { Visual } from "../scene/Visual";
import { guarded } from "../time/faults";
import { Pose } from "./Pose";
import type { Animation } from "./Rig";
import { missingSkeleton, type SkeletonData } from "./SkeletonData";
import type { SkeletonEvent } from "./SkeletonFile";
import { SkeletonView } from "./SkeletonView";

/** In seconds: how long one animation blends into the next. */
const MIX = 0.06;

/**
 * Shows a skeleton and plays its animations. The skeleton loads once the component is enabled, or earlier if
 * `whenLoaded` is called. An animation that is set before the skeleton has loaded starts afterwards. The skeleton's
 * origin is in the middle of the node's width, at the height of the node's anchor.
 */
export class Skeleton extends Visual<SkeletonView> {
	timeScale = 1;
	paused = false;
	/** Whether the current animation repeats. */
	loop = true;

	#path = "";
	#data?: SkeletonData;
	#pose?: Pose;
	#retained: readonly Sheet[] = [];
	#skin = "";
	#waiting: (() => void)[] = [];
	#sizesNode = false;

	#name = "";
	#next = "";
	#animation?: Animation;
	#playing = false;
	#time = 0;
	#nextEvent = 0;
	#mixLeft = 0;
	#onComplete?: ((animation: string) => void) | null;
	#onEvent?: ((event: SkeletonEvent) => void) | null;

	/** The skeleton's resource path. "" shows nothing and releases the pictures. */
	get path() {
		return this.#path;
	}
	set path(path: string) {
		if (path === this.#path) return;
		this.#path = path;
		this.#setData(Assets.get(path, "skeleton"));
		if (this.running || this.#waiting.length > 0) this.#load();
	}

	/**
	 * The skeleton itself, or undefined until it has loaded or failed. Set it to another node's `data` to show the same
	 * skeleton.
	 */
	get data() {
		return this.#data;
	}
	set data(data: SkeletonData | undefined) {
		this.#path = data?.path ?? "";
		this.#setData(data);
	}

	override get loading() {
		return this.#path !== "" && (!this.#data || (this.running && !this.view));
	}

	override async fetch() {
		return this.#path && Assets.load(this.#path, "skeleton");
	}

	/**
	 * Whether the skeleton has failed to load and a placeholder is shown. If its file exists, the component tries to
	 * load it again while it is enabled.
	 */
	get hasFailed() {
		return !!this.#data?.isMissing;
	}

	/** Calls `then` when the skeleton has loaded or failed, or at once if it already has. */
	whenLoaded(then: () => void) {
		if (this.#data) return then();
		this.#waiting.push(then);
		this.#load();
	}

	/**
	 * The name of the skin to show. Shows the skeleton's own pictures if it has no such skin, or until the skin has
	 * loaded.
	 */
	get skin() {
		return this.#skin;
	}
	set skin(skin: string) {
		this.#skin = skin;
		this.#updateView();
	}

	/**
	 * The name of the animation that was played last, even after its end. "" after `clearTracks`. Setting a name plays
	 * that animation.
	 */
	get animation() {
		return this.#name;
	}
	set animation(name: string) {
		this.play(name, this.loop);
	}

	get playing() {
		return this.#playing;
	}

	/**
	 * The position in the current animation, in seconds. Setting it jumps there, without blending and without events.
	 */
	get time() {
		return this.#time;
	}
	set time(time: number) {
		this.#mixLeft = 0;
		this.#seek(time);
	}

	/**
	 * Plays an animation, once or as a loop. If `next` is given, that animation follows the single play and repeats. If
	 * the skeleton has no animation `name`, it keeps its pose, and a single play ends with the next `update`.
	 */
	play(name: string, loop = false, next = "") {
		const mixes = this.#animation !== undefined && name !== this.#name;
		this.#name = name;
		this.loop = loop;
		this.#next = next;
		this.#playing = name !== "";
		this.#mixLeft = mixes ? MIX : 0;
		this.#pose?.hold();
		this.#start();
	}

	setAnimation(_track: 0, name: string, loop: boolean) {
		this.play(name, loop);
	}

	/** Stops in the current pose, without calling the complete listener. */
	clearTracks() {
		this.play("", this.loop);
	}

	/** The listener is called at the end of each single play, but never for a loop. */
	setCompleteListener(listener?: ((animation: string) => void) | null) {
		this.#onComplete = listener;
	}

	setEventListener(listener?: ((event: SkeletonEvent) => void) | null) {
		this.#onEvent = listener;
	}

	override update(seconds: number) {
		if (!this.#playing || this.paused || !this.#data) return;
		const length = this.#animation?.length ?? 0;
		this.#time += seconds * this.timeScale;
		this.#mixLeft -= seconds * this.timeScale;
		if (!this.#raiseEvents()) return;
		if (this.#time >= length) {
			if (!this.loop) return this.#complete(length);
			if (length === 0) return;
			this.#time %= length;
			this.#nextEvent = 0;
		}
		if (this.node.drawnInHierarchy) this.#draw();
	}

	override onEnable() {
		this.#load();
		this.#retry();
		this.#updateView();
	}

	override onDisable() {
		this.#updateView();
	}

	override onResize() {
		if (this.view) this.view.x = this.node.middle.x;
	}

	override applyLook() {
		this.view?.applyPose(this.node.look);
	}

	#load() {
		const path = this.#path;
		if (!path || this.#data) return;
		const arrive = (data: SkeletonData) => {
			if (path === this.#path && !this.#data && !this.destroyed) this.#setData(data);
		};
		Assets.load(path, "skeleton").then(arrive, (error) => {
			Assets.report(path, error);
			arrive(missingSkeleton(path));
		});
	}

	#retry() {
		const failed = this.#data;
		if (!failed?.isMissing || !Assets.has(failed.path, "skeleton")) return;
		const recover = async (data: SkeletonData) => {
			await data.loadPictures();
			if (this.#data !== failed || this.destroyed) return;
			const hasEnded = !this.#playing;
			this.#setData(data);
			if (!hasEnded) return;
			// The placeholder has already reported the end of the animation, so only show the last pose.
			this.#playing = false;
			this.time = this.#animation?.length ?? 0;
		};
		Assets.load(failed.path, "skeleton")
			.then(recover)
			.catch(() => this.#retryLater());
	}

	#retryLater() {
		if (this.running && this.hasFailed) this.after(Assets.retryAfter, this.#retry);
	}

	#setData(data: SkeletonData | undefined) {
		this.show(undefined);
		this.#data = data;
		this.#pose = data && new Pose(data.rig);
		this.#pose?.set(data?.rig.animations.values().next().value, 0, 0);
		this.#mixLeft = 0;
		this.#playing = this.#name !== "";
		this.#start();
		this.#updateView();
		if (!data) return;
		this.#retryLater();
		this.#sizesNode ||= !this.node.box && this.node.width === 0 && this.node.height === 0;
		if (this.#sizesNode && data.file.size) this.node.resize(...data.file.size);
		for (const then of this.#waiting.splice(0)) guarded(then);
	}

	/** Retains the pictures while the skeleton is shown, and loads them again if they have been evicted. */
	#updateView() {
		const data = this.running ? this.#data : undefined;
		const skinSheets = data?.sheetsOfSkin(this.#skin) ?? [];
		const sheets = [...(data?.sheets ?? []), ...skinSheets];
		for (const sheet of sheets) sheet.retain();
		for (const sheet of this.#retained) sheet.release();
		this.#retained = sheets;
		if (!data || !this.#pose) return;

		if (data.sheets.some((sheet) => !sheet.source)) {
			this.show(undefined);
			data.loadPictures().then(
				() => this.#updateView(),
				(error) => {
					Assets.report(data.path, error);
					if (this.#data === data && !this.destroyed) this.#setData(missingSkeleton(data.path));
				},
			);
			return;
		}
		if (!this.view) this.show(new SkeletonView(data, this.#pose));
		const isDressed = skinSheets.every((sheet) => sheet.source);
		this.view?.setSkin(isDressed ? this.#skin : "");
		this.onResize();
		this.applyLook();
		if (isDressed) return;
		data.loadPictures(skinSheets).then(
			() => this.#updateView(),
			(error) => Assets.report(data.path, error),
		);
	}

	#start() {
		this.#animation = this.#data?.rig.animations.get(this.#name);
		this.#seek(this.loop && this.#animation?.anyStart ? Math.random() * this.#animation.length : 0);
	}

	#seek(time: number) {
		const { length = 0, events = [] } = this.#animation ?? {};
		this.#time = this.loop && length > 0 ? time % length : Math.min(time, length);
		this.#nextEvent = events.filter((event) => event.time < this.#time).length;
		this.#draw();
	}

	/**
	 * Reports the events that are due. Returns false if the listener has changed `time`, for example by playing another
	 * animation.
	 */
	#raiseEvents() {
		const events = this.#animation?.events;
		const time = this.#time;
		while (events && this.#nextEvent < events.length && events[this.#nextEvent].time <= time) {
			const event = events[this.#nextEvent++];
			this.#onEvent?.(event);
			if (this.#time !== time) return false;
		}
		return true;
	}

	#complete(length: number) {
		const ended = this.#name;
		this.#time = length;
		this.#mixLeft = 0;
		this.#playing = false;
		this.#draw();
		if (this.#next) this.play(this.#next, true);
		this.#onComplete?.(ended);
	}

	#draw() {
		if (!this.#animation) return;
		this.#pose?.set(this.#animation, this.#time, this.#mixLeft / MIX);
		this.applyLook();
	}
}
