import { assign } from "./assign";
// Lets PixiJS work on pages whose security policy forbids `eval`.
import "pixi.js/unsafe-eval";
import { Container, type Renderer, WebGLRenderer } from "pixi.js";
import { Assets } from "./assets/Assets";
import { upload } from "./assets/images";
import { yieldToMain } from "./assets/yieldToMain";
import { Audio } from "./audio/Audio";
import { clamp } from "./clamp";
import { DynamicResolution } from "./draw/DynamicResolution";
import { Engine } from "./Engine";
import { Input } from "./input/Input";
import { limitBatches } from "./pixi/batches";
import { installLookShader } from "./pixi/look";
import { spreadTextDrawing } from "./pixi/spreadTextDrawing";
import { type Fit, Stage } from "./scene/Stage";
import { FrameBudget } from "./time/FrameBudget";
import { Timer } from "./time/Timer";
import { EditBox } from "./widgets/EditBox";

/** In canvas pixels for one design pixel. A higher resolution would take more time and memory. */
const MAX_RESOLUTION = 2;
/**
 * Canvas pixels for one design pixel. On a slow device, the resolution isn't reduced below this, because small texts
 * couldn't be read.
 */
const MIN_RESOLUTION = 0.8;
const NO_BLEED = { top: 0, right: 0, bottom: 0, left: 0 };
const WHEEL_LINE = 32;
/** In milliseconds. If an event seems to be older than this, its time stamp is ignored. */
const MAX_DELAY = 10_000;
/** The events in which browsers let a page start sound. A touch counts only when the finger is lifted. */
const GESTURES = ["mousedown", "pointerup", "touchend", "keydown"];

export interface PageOptions {
	/** False if the caller runs the frames by `Engine.step()`. */
	loop?: boolean;
	/** Canvas pixels for one design pixel. By default, as many as the screen has, up to `MAX_RESOLUTION`. */
	resolution?: number;
}

/**
 * Places an element over the stage and over the margins around it that `bleed` gives. Uses fixed pixel sizes, because a
 * phone's keyboard changes the height of the window.
 */
function placeOnPage(element: HTMLElement, { x, y, width, scale, turned }: Fit, bleed = NO_BLEED) {
	const { top, right, bottom, left } = bleed;
	assign(element.style, {
		position: "fixed",
		left: "0",
		top: "0",
		width: `${left + width + right}px`,
		height: `${top + Stage.height + bottom}px`,
		transform: `translate(${x}px, ${y}px) rotate(${turned ? 90 : 0}deg) scale(${scale}) translate(${-left}px, ${-top}px)`,
		transformOrigin: "0 0",
	});
}

/**
 * Returns how many CSS pixels a notch, round corners or the home bar may cover on each side of the window. Reads them
 * through a style, because scripts can't ask for them directly.
 */
function unsafeSides(element: HTMLElement) {
	const names = ["top", "right", "bottom", "left"] as const;
	element.style.setProperty("--unsafe", names.map((name) => `env(safe-area-inset-${name}, 0px)`).join(" "));
	const sizes = getComputedStyle(element).getPropertyValue("--unsafe").trim().split(/\s+/);
	const [top, right, bottom, left] = names.map((_, i) => Number.parseFloat(sizes[i]) || 0);
	return { top, right, bottom, left };
}

/**
 * Calls `then` when the values of `unsafeSides` change. A phone that is turned upside down sends no resize event,
 * because its window keeps its size.
 */
function whenSidesChange(canvas: HTMLElement, then: () => void) {
	const gauge = document.createElement("div");
	gauge.style.cssText = `position: fixed; visibility: hidden; pointer-events: none;
		width: calc(env(safe-area-inset-left, 0px) + 2 * env(safe-area-inset-right, 0px));
		height: calc(env(safe-area-inset-top, 0px) + 2 * env(safe-area-inset-bottom, 0px))`;
	canvas.after(gauge);
	new ResizeObserver(then).observe(gauge);
}

/**
 * Returns how many milliseconds ago the event happened: a busy page receives events late. Returns 0 if the time stamp
 * can't be right.
 */
function ageOf({ timeStamp }: Event) {
	const age = performance.now() - timeStamp;
	return age > 0 && age < MAX_DELAY ? age : 0;
}

/** Passes touches, mouse and wheel to `Input`. `overlay` lies exactly over the stage. */
function feedInput(canvas: HTMLCanvasElement, overlay: HTMLElement) {
	/**
	 * In design pixels. Added to each position of a touch: if the touch begins outside the stage, this moves it to the
	 * stage's edge.
	 */
	let shift = { x: 0, y: 0 };
	const onStage = ({ clientX, clientY }: MouseEvent) => {
		const { left, top, width, height } = overlay.getBoundingClientRect();
		const [across, down] = [(clientX - left) / width, (clientY - top) / height];
		const [x, y] = Stage.turned ? [down, across] : [across, 1 - down];
		return { x: x * Stage.width + shift.x, y: y * Stage.height + shift.y };
	};
	/** The `pointerId` of the finger or mouse that `Input` follows. Other fingers that are down are ignored. */
	let current: number | undefined;
	canvas.style.touchAction = "none";
	canvas.addEventListener("pointerdown", (event) => {
		// Ignore all mouse buttons except the left one, and a second finger during a drag.
		if (event.button !== 0 || (Input.isDragging && !event.isPrimary)) return;
		current = event.pointerId;
		canvas.setPointerCapture(event.pointerId);
		shift = { x: 0, y: 0 };
		const { x, y } = onStage(event);
		shift = { x: clamp(x, 0, Stage.width) - x, y: clamp(y, 0, Stage.height) - y };
		Input.down(onStage(event), Timer.now() - ageOf(event));
	});
	canvas.addEventListener("pointermove", (event) => {
		if (event.pointerId === current) Input.move(onStage(event));
		else if (event.buttons === 0) Input.hover(onStage(event));
	});
	canvas.addEventListener("pointerup", (event) => event.pointerId === current && Input.up(onStage(event)));
	canvas.addEventListener("pointercancel", (event) => event.pointerId === current && Input.cancel());
	canvas.addEventListener("pointerleave", () => Input.hover(undefined));
	// After a tap, browsers also send a mouse press. Prevent its default action, which would take the focus from a text
	// input that the tap has opened.
	canvas.addEventListener("mousedown", (event) => event.preventDefault());
	canvas.addEventListener("contextmenu", (event) => event.preventDefault());
	const onWheel = (event: WheelEvent) => {
		const unit = event.deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 1 : WHEEL_LINE;
		Input.wheel(onStage(event), { x: event.deltaX * unit, y: event.deltaY * unit });
	};
	canvas.addEventListener("wheel", onWheel, { passive: true });
}

/**
 * Starts the engine on a page: draws the stage on this canvas, fits it to the window and passes on the player's
 * touches. Also runs the frames, unless `loop` is false.
 */
export async function openPage(canvas: HTMLCanvasElement, options: PageOptions = {}): Promise<Renderer> {
	const overlay = document.createElement("div");
	overlay.style.pointerEvents = "none";
	canvas.after(overlay);
	Stage.overlay = overlay;

	const dynamicResolution = new DynamicResolution();
	const fitWindow = () => Stage.fit(innerWidth || Stage.minWidth, innerHeight || Stage.height, unsafeSides(overlay));
	const sizeOf = ({ width, scale, bleed }: Fit) => {
		const resolution = options.resolution ?? Math.min(MAX_RESOLUTION, scale * devicePixelRatio);
		const share = Math.min(1, Math.max(dynamicResolution.scale, MIN_RESOLUTION / resolution));
		const [across, down] = [bleed.left + width + bleed.right, bleed.top + Stage.height + bleed.bottom];
		return { share, width: across * share, height: down * share, resolution };
	};

	limitBatches();
	// Start the renderer with the right size, because a later resize takes time.
	const { share: _, ...size } = sizeOf(fitWindow());
	const renderer = new WebGLRenderer();
	await renderer.init({ canvas, ...size, antialias: true, skipExtensionImports: true, background: 0, hello: false });
	installLookShader(renderer);
	spreadTextDrawing(renderer);
	FrameBudget.enabled = options.loop !== false;
	Assets.nextFrame = yieldToMain;
	Assets.upload = (sheet) => upload(renderer, sheet);

	const root = new Container();
	root.addChild(Stage.scene.container);
	Engine.draw = () => renderer.render(root);

	let fittedWidth = innerWidth;
	const resize = () => {
		// While the player types, don't resize the stage, because a phone's keyboard makes the window lower. But if the
		// window's width has changed, end the typing and resize.
		if (innerWidth !== fittedWidth) EditBox.blurAll();
		if (overlay.contains(document.activeElement)) return;
		fittedWidth = innerWidth;
		const fit = fitWindow();
		const { share, width, height, resolution } = sizeOf(fit);
		Stage.turned = fit.turned;
		Stage.width = fit.width;
		Stage.bleed = fit.bleed;
		renderer.resize(width, height, resolution);
		// On a slow device, scale the scene down to draw fewer pixels. If the renderer's resolution changed instead,
		// PixiJS would draw all texts again.
		root.scale.set(share);
		root.position.set(fit.bleed.left * share, (fit.bleed.top + Stage.height) * share);
		placeOnPage(canvas, fit, fit.bleed);
		placeOnPage(overlay, fit);
	};
	resize();
	addEventListener("resize", resize);
	whenSidesChange(overlay, resize);
	overlay.addEventListener("focusout", () => requestAnimationFrame(resize));
	feedInput(canvas, overlay);
	for (const gesture of GESTURES) addEventListener(gesture, () => Audio.unlock(), { capture: true });
	document.addEventListener("visibilitychange", () => {
		if (document.hidden) Input.cancel();
		Engine.emit(document.hidden ? "hide" : "show");
	});

	const frame = (now: number) => {
		requestAnimationFrame(frame);
		if (dynamicResolution.update(now)) resize();
		Engine.step();
	};
	if (options.loop !== false) requestAnimationFrame(frame);
	return renderer;
}
