// Lets PixiJS work without `eval`, which many host pages forbid.
import "pixi.js/unsafe-eval";
import { Container, type Renderer, WebGLRenderer } from "pixi.js";
import { Assets } from "./assets/Assets";
import { uploadInBands } from "./assets/upload";
import { yieldToMain } from "./assets/yieldToMain";
import { Audio } from "./audio/Audio";
import { clamp } from "./clamp";
import { limitBatches } from "./draw/batches";
import { DynamicResolution } from "./draw/DynamicResolution";
import { installLookShader } from "./draw/look";
import { Engine } from "./Engine";
import { Input } from "./input/Input";
import { type Fit, Stage } from "./scene/Stage";
import { spreadTextDrawing } from "./text/spreadTextDrawing";
import { FrameBudget } from "./time/FrameBudget";
import { Timer } from "./time/Timer";
import { EditBox } from "./widgets/EditBox";

/** Canvas pixels for one design pixel. More would make no visible difference, and cost fill rate and text memory. */
const MAX_RESOLUTION = 2;
/**
 * Canvas pixels for one design pixel. On a slow device, the resolution isn't reduced below this, because small texts
 * couldn't be read.
 */
const MIN_RESOLUTION = 0.8;
const NO_BLEED = { top: 0, right: 0, bottom: 0, left: 0 };
const WHEEL_LINE = 32;
/** In milliseconds. An event that seems to be older has an unusable time stamp. */
const MAX_DELAY = 2000;
/** The events in which browsers let a page start sound. For a finger, only the lifting counts. */
const GESTURES = ["mousedown", "pointerup", "touchend", "keydown"];

export interface PageOptions {
	/** False if the caller runs the frames by `Engine.step()`. */
	loop?: boolean;
	/** Canvas pixels for one design pixel, in place of the screen's own. */
	resolution?: number;
}

/**
 * Places an element over the stage and the `bleed` around it. Its size is in pixels, so that a keyboard that shrinks
 * the window doesn't move it.
 */
function placeOnPage(element: HTMLElement, { x, y, width, scale, turned }: Fit, bleed = NO_BLEED) {
	const { top, right, bottom, left } = bleed;
	Object.assign(element.style, {
		position: "fixed",
		left: 0,
		top: 0,
		width: `${left + width + right}px`,
		height: `${top + Stage.height + bottom}px`,
		transform: `translate(${x}px, ${y}px) rotate(${turned ? 90 : 0}deg) scale(${scale}) translate(${-left}px, ${-top}px)`,
		transformOrigin: "0 0",
	});
}

/**
 * Returns how much of each side notches, round corners and the home bar may cover. Browsers tell this only to style
 * sheets.
 */
function unsafeSides(element: HTMLElement) {
	const names = ["top", "right", "bottom", "left"] as const;
	element.style.setProperty("--unsafe", names.map((name) => `env(safe-area-inset-${name}, 0px)`).join(" "));
	const sizes = getComputedStyle(element).getPropertyValue("--unsafe").trim().split(/\s+/);
	const [top, right, bottom, left] = names.map((_, i) => Number.parseFloat(sizes[i]) || 0);
	return { top, right, bottom, left };
}

/**
 * Calls `then` when the covered sides change. There is no resize event when a phone is turned upside down: the window
 * keeps its size, but the notch is on the other side.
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
 * Returns how many milliseconds ago the event happened, since a busy page receives events late. 0 if the browser uses
 * another clock for its time stamps.
 */
function ageOf({ timeStamp }: Event) {
	const age = performance.now() - timeStamp;
	return age > 0 && age < MAX_DELAY ? age : 0;
}

/** Passes touches, mouse and wheel to `Input`. `overlay` lies exactly over the stage. */
function feedInput(canvas: HTMLCanvasElement, overlay: HTMLElement) {
	/** Added to each point of a touch. A touch that begins beside the stage is moved to its edge. */
	let shift = { x: 0, y: 0 };
	const onStage = ({ clientX, clientY }: MouseEvent) => {
		const { left, top, width, height } = overlay.getBoundingClientRect();
		const [across, down] = [(clientX - left) / width, (clientY - top) / height];
		const [x, y] = Stage.turned ? [down, across] : [across, 1 - down];
		return { x: x * Stage.width + shift.x, y: y * Stage.height + shift.y };
	};
	/** The finger or mouse that came down last. The others that are still down are ignored. */
	let current: number | undefined;
	canvas.style.touchAction = "none";
	canvas.addEventListener("pointerdown", (event) => {
		// A primary pointer is the only finger on the screen, so no other one can be dragging.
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
	// A finger's tap is followed by a mouse press, which would take the focus from the text input that it opened.
	canvas.addEventListener("mousedown", (event) => event.preventDefault());
	canvas.addEventListener("contextmenu", (event) => event.preventDefault());
	const onWheel = (event: WheelEvent) => {
		const unit = event.deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 1 : WHEEL_LINE;
		Input.wheel(onStage(event), { x: event.deltaX * unit, y: event.deltaY * unit });
	};
	canvas.addEventListener("wheel", onWheel, { passive: true });
}

/** Draws the stage on this canvas, keeps it fitted to the window, and feeds it touches and frames. */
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
	// Create the canvas in its final size, because each resize waits for the graphics card.
	const { share: _, ...size } = sizeOf(fitWindow());
	const renderer = new WebGLRenderer();
	await renderer.init({ canvas, ...size, antialias: true, skipExtensionImports: true, background: 0, hello: false });
	installLookShader(renderer);
	spreadTextDrawing(renderer);
	FrameBudget.enabled = options.loop !== false;
	Assets.nextFrame = yieldToMain;
	Assets.upload = (sheet) => uploadInBands(renderer, sheet);

	const root = new Container();
	root.addChild(Stage.scene.container);
	Engine.draw = () => renderer.render(root);

	let fittedWidth = innerWidth;
	const resize = () => {
		// Don't resize while the player types: a phone's keyboard shrinks the window, and the stage would turn. Another
		// width means that the phone itself was turned, which ends the typing.
		if (innerWidth !== fittedWidth) EditBox.blurAll();
		if (overlay.contains(document.activeElement)) return;
		fittedWidth = innerWidth;
		const fit = fitWindow();
		const { share, width, height, resolution } = sizeOf(fit);
		Stage.turned = fit.turned;
		Stage.width = fit.width;
		Stage.bleed = fit.bleed;
		renderer.resize(width, height, resolution);
		// Save pixels by scaling the scene. With a lower renderer resolution, PixiJS would draw all texts again.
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
