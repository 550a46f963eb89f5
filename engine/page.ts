// Its shaders without `eval`, which many a host page forbids.
import "pixi.js/unsafe-eval";
import { Container, type Renderer, WebGLRenderer } from "pixi.js";
import { Assets } from "./assets/Assets";
import { ownTask } from "./assets/ownTask";
import { uploadInBands } from "./assets/upload";
import { Audio } from "./audio/Audio";
import { installLookShader } from "./draw/look";
import { Engine } from "./Engine";
import { Input } from "./input/Input";
import { type Fit, Stage } from "./scene/Stage";
import { paceTexts } from "./text/pace";
import { Pace } from "./time/Pace";

/** Canvas pixels for one design pixel; more is not seen and costs fill rate and text memory. */
const MOST_RESOLUTION = 2;
const WHEEL_LINE = 32;
/** The events inside which a page may begin to sound; a finger counts only when it lifts. */
const GESTURES = ["mousedown", "pointerup", "touchend", "keydown"];

export interface PageOptions {
	/** False leaves the frames to the caller's `Engine.step()`. */
	loop?: boolean;
	/** Canvas pixels for one design pixel, in place of the screen's own. */
	resolution?: number;
}

function placeOnPage(element: HTMLElement, { width, scale, turned }: Fit) {
	Object.assign(element.style, {
		position: "fixed",
		left: "50%",
		top: "50%",
		width: `${width}px`,
		height: `${Stage.height}px`,
		transform: `translate(-50%, -50%) rotate(${turned ? 90 : 0}deg) scale(${scale})`,
	});
}

function feedInput(canvas: HTMLCanvasElement, fit: () => Fit) {
	const onStage = ({ clientX, clientY }: MouseEvent) => {
		const { left, top, width, height } = canvas.getBoundingClientRect();
		const [across, down] = [(clientX - left) / width, (clientY - top) / height];
		return fit().turned
			? { x: down * Stage.width, y: across * Stage.height }
			: { x: across * Stage.width, y: (1 - down) * Stage.height };
	};
	canvas.style.touchAction = "none";
	canvas.addEventListener("pointerdown", (event) => {
		if (!event.isPrimary || event.button !== 0) return;
		canvas.setPointerCapture(event.pointerId);
		Input.down(onStage(event));
	});
	canvas.addEventListener("pointermove", (event) => event.isPrimary && Input.move(onStage(event)));
	canvas.addEventListener("pointerup", (event) => event.isPrimary && Input.up(onStage(event)));
	canvas.addEventListener("pointercancel", (event) => event.isPrimary && Input.cancel());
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
	const fitWindow = () => Stage.fit(innerWidth || Stage.minWidth, innerHeight || Stage.height);
	let fit = fitWindow();
	const resolution = () => options.resolution ?? Math.min(MOST_RESOLUTION, fit.scale * devicePixelRatio);

	// Made in its final size: each resize waits for the graphics card.
	const size = { width: fit.width, height: Stage.height, resolution: resolution() };
	const renderer = new WebGLRenderer();
	await renderer.init({ canvas, ...size, antialias: true, skipExtensionImports: true, background: 0, hello: false });
	installLookShader(renderer);
	paceTexts(renderer);
	Pace.enabled = options.loop !== false;
	Assets.breathe = ownTask;
	Assets.upload = (sheet) => uploadInBands(renderer, sheet);

	const root = new Container({ y: Stage.height });
	root.addChild(Stage.scene.container);
	Engine.draw = () => renderer.render(root);

	const overlay = document.createElement("div");
	overlay.style.pointerEvents = "none";
	canvas.after(overlay);
	Stage.overlay = overlay;

	const resize = () => {
		// A phone's keyboard shrinks the window; the stage must not turn under the player's typing.
		if (overlay.contains(document.activeElement)) return;
		fit = fitWindow();
		Stage.width = fit.width;
		Stage.turned = fit.turned;
		renderer.resize(fit.width, Stage.height, resolution());
		for (const element of [canvas, overlay]) placeOnPage(element, fit);
	};
	resize();
	addEventListener("resize", resize);
	overlay.addEventListener("focusout", () => requestAnimationFrame(resize));
	feedInput(canvas, () => fit);
	for (const gesture of GESTURES) addEventListener(gesture, () => Audio.unlock(), { capture: true });
	document.addEventListener("visibilitychange", () => {
		if (document.hidden) Input.cancel();
		Engine.emit(document.hidden ? "hide" : "show");
	});

	const frame = () => {
		requestAnimationFrame(frame);
		Engine.step();
	};
	if (options.loop !== false) requestAnimationFrame(frame);
	return renderer;
}
