import { assign } from "../assign";
import { clamp } from "../clamp";
import { Input } from "../input/Input";
import { optional, View } from "../prefab/View";
import type { Point, PointerInput } from "../scene/events";
import { Node } from "../scene/Node";
import { Timer } from "../time/Timer";

/** In pixels. A smaller movement counts as a tap, not as scrolling. */
const DRAG_THRESHOLD = 10;
/** In milliseconds. When the finger lets go, the list goes on at the finger's average speed during this last time. */
const THROW_TIME = 100;
/** In pixels a second. A slower list stops. */
const STOP_SPEED = 12;
/** In pixels a second. If a list moves faster than this after a swipe, a touch stops it and doesn't count as a tap. */
const CATCH_SPEED = 150;
/** In pixels a second. */
const MAX_SPEED = 6000;
/** Per second: how fast a list slows down after a swipe, while it is between its ends. */
const FRICTION = 2.6;
/** Per second: how fast a list slows down after a swipe, while it is beyond an end. */
const BRAKE = 28;
/** Per second: how fast a list moves back from beyond its ends. */
const SPRING = 12;
const STRETCH = 160;
const WHEEL_SECONDS = 0.18;
const [SHORTEST_BAR, BAR_MARGIN] = [32, 8];

interface Glide {
	/** Returns the offset to reach. Called in each frame, because the content may grow on the way. */
	goal: () => number;
	progress: number;
	seconds: number;
}

/**
 * Moves `content` inside its parent, the view. Both must be anchored top left. Emits "scroll-began", "scrolling" and
 * "scroll-ended", and "scroll-to-top" or "scroll-to-bottom" when it reaches the start or the end, also sideways.
 */
export class ScrollView extends View({ content: Node, scrollbar: optional(Node) }) {
	horizontal = false;
	#trail: { at: number; time: number }[] = [];
	#dragging = false;
	#scrolling = false;
	#speed = 0;
	#glide?: Glide;
	#barShows = { offset: 0, room: 0, range: -1 };

	get view() {
		return this.content.parent ?? this.node;
	}

	/** The view's length in the scrolling direction. */
	get room() {
		return this.horizontal ? this.view.width : this.view.height;
	}

	get maxOffset() {
		return Math.max(0, (this.horizontal ? this.content.width : this.content.height) - this.room);
	}

	/** In pixels: how far the content has scrolled from its start. Setting it emits no event. */
	get offset() {
		return this.horizontal ? 0 - this.content.x : this.content.y;
	}
	set offset(offset: number) {
		if (this.horizontal) this.content.x = 0 - offset;
		else this.content.y = offset;
	}

	/**
	 * The offset at which the content rests, or will rest after an animated scroll. Undefined while the player drags
	 * it, and while it still moves after that.
	 */
	get goal() {
		if (this.#glide) return this.#glide.goal();
		return this.#scrolling ? undefined : this.offset;
	}

	get isScrolling() {
		return this.#scrolling;
	}

	stopAutoScroll() {
		this.#speed = 0;
		this.#glide = undefined;
	}

	/** Without `seconds`, the content jumps to the offset. That emits no event. */
	scrollToOffset(offset: number | (() => number), seconds = 0) {
		const goal = () => this.#within(typeof offset === "number" ? offset : offset());
		this.node.updateLayout();
		this.stopAutoScroll();
		if (seconds > 0) this.#glide = { goal, progress: 0, seconds };
		else this.offset = goal();
	}

	scrollToTop(seconds = 0) {
		this.scrollToOffset(0, seconds);
	}

	scrollToBottom(seconds = 0) {
		this.scrollToOffset(Infinity, seconds);
	}

	override onEnable() {
		this.listen(this.node, "touchstart", this.#touch, true);
		this.listen(this.node, "touchmove", this.#drag, true);
		this.listen(this.node, "touchend", this.#letGo, true);
		this.listen(this.node, "touchcancel", this.#letGo, true);
		this.listen(this.node, "wheel", this.wheeled);
	}

	override onDisable() {
		this.offset = this.#glide?.goal() ?? this.#within(this.offset);
		this.stopAutoScroll();
		this.#trail = [];
		this.#dragging = this.#scrolling = false;
	}

	override update(seconds: number) {
		if (!this.#dragging) {
			if (this.#glide) this.#glideOn(this.#glide, seconds);
			else if (this.#scrolling) this.#coast(Math.min(seconds, 0.1));
			else if (this.offset !== this.#within(this.offset)) this.offset = this.#within(this.offset);
		}
		this.#drawBar();
	}

	/**
	 * Called when a drag ends, with the finger's speed in pixels a second. A positive speed goes towards the end of the
	 * content.
	 */
	protected thrown(speed: number) {
		this.#speed = speed;
	}

	protected settled() {
		this.node.emit("scroll-ended", this);
	}

	protected wheeled(event: PointerInput) {
		if (this.maxOffset === 0 || this.#dragging) return;
		event.stopPropagation();
		const turn = (this.horizontal && event.delta.x) || event.delta.y;
		const goal = this.#within((this.#glide?.goal() ?? this.offset) + turn);
		this.#speed = 0;
		this.#glide = { goal: () => this.#within(goal), progress: 0, seconds: WHEEL_SECONDS };
	}

	#within(offset: number) {
		return clamp(offset, 0, this.maxOffset);
	}

	/** Returns how far a point of the stage is along the scrolling direction and across it. */
	#split(location: Point) {
		const { x, y } = this.node.fromStage(location);
		return this.horizontal ? [-x, y] : [y, x];
	}

	#touch(event: PointerInput) {
		this.#trail = [{ at: this.#split(event.location)[0], time: Timer.now() }];
		if (Math.abs(this.#speed) > CATCH_SPEED) this.#grab(event);
		this.#speed = 0;
	}

	#grab(event: PointerInput) {
		this.#dragging = true;
		this.stopAutoScroll();
		Input.takeOver(this.node);
		event.stopPropagation();
	}

	#drag(event: PointerInput) {
		const last = this.#trail.at(-1);
		if (!last) return;
		const [at, across] = this.#split(event.location);
		if (!this.#dragging) {
			const [start, startAcross] = this.#split(event.startLocation);
			const leads = Math.abs(at - start) > Math.max(DRAG_THRESHOLD, Math.abs(across - startAcross));
			if (!leads || event.dragged || this.maxOffset === 0) return;
			this.#grab(event);
		}
		const time = Timer.now();
		this.#trail = [...this.#trail.filter((point) => time - point.time <= THROW_TIME), { at, time }];
		const step = at - last.at;
		const beyond = this.offset + step - this.#within(this.offset + step);
		const give = beyond * step > 0 ? Math.max(0.1, 0.5 - Math.abs(beyond) / (2 * STRETCH)) : 1;
		const resisted = Math.sign(step) * Math.min(Math.abs(step), Math.abs(beyond));
		this.#moveTo(this.offset + step - resisted * (1 - give));
	}

	#letGo() {
		const now = Timer.now();
		const recent = this.#trail.filter((point) => now - point.time <= THROW_TIME);
		this.#trail = [];
		if (!this.#dragging) return;
		this.#dragging = false;
		const [first, last] = [recent[0], recent[recent.length - 1]];
		const speed = first && now > first.time ? (1000 * (last.at - first.at)) / (now - first.time) : 0;
		this.thrown(clamp(speed, -MAX_SPEED, MAX_SPEED));
	}

	#moveTo(offset: number) {
		const before = this.offset;
		if (!this.#scrolling) {
			this.#scrolling = true;
			this.node.emit("scroll-began", this);
		}
		this.offset = offset;
		this.node.emit("scrolling", this);
		if (before > 0 && offset <= 0) this.node.emit("scroll-to-top", this);
		if (before < this.maxOffset && offset >= this.maxOffset) this.node.emit("scroll-to-bottom", this);
	}

	/** Covers a share of the remaining distance in each frame, so that the goal may change on the way. */
	#glideOn(glide: Glide, seconds: number) {
		const before = 1 - glide.progress;
		glide.progress = Math.min(1, glide.progress + seconds / glide.seconds);
		const goal = glide.goal();
		this.#moveTo(goal + (this.offset - goal) * ((1 - glide.progress) / before) ** 3);
		if (glide.progress === 1 && this.#glide === glide) this.#rest();
	}

	#coast(seconds: number) {
		const beyond = this.offset - this.#within(this.offset);
		if (Math.abs(this.#speed) < STOP_SPEED && Math.abs(beyond) < 0.5) {
			this.offset = this.#within(this.offset);
			return this.#rest();
		}
		this.#speed *= Math.exp(-(beyond ? BRAKE : FRICTION) * seconds);
		this.#moveTo(this.offset + this.#speed * seconds - beyond * (1 - Math.exp(-SPRING * seconds)));
	}

	#rest() {
		this.stopAutoScroll();
		this.#scrolling = false;
		this.settled();
	}

	#drawBar() {
		const { scrollbar: bar, offset, room, maxOffset: range } = this;
		const shown = this.#barShows;
		if (!bar || (shown.offset === offset && shown.room === room && shown.range === range)) return;
		this.#barShows = { offset, room, range };
		bar.opacity = range > 1 ? 255 : 0;
		const track = room - 2 * BAR_MARGIN;
		const length = Math.max(SHORTEST_BAR, (track * room) / (room + range || 1));
		const place = (track - length) * (0.5 - this.#within(offset) / (range || 1));
		if (this.horizontal) assign(bar, { width: length, x: -place });
		else assign(bar, { height: length, y: place });
	}
}
