import "./olderBrowsers";
import { Editions } from "../assets/Script/configs/Editions";
import { page } from "../assets/Script/sdk/host";
import { isRecord } from "../assets/Script/utils/HttpUtils";
import { askRetry } from "./askRetry";
import { fetchCode } from "./fetchCode";
import { localHost } from "./localHost";
import { installGlue } from "./qqGlue";

const PICTURE_TIME_LIMIT = 10_000;
/** In milliseconds. If the code takes longer to load, the player is offered to reload the page. */
const RELOAD_OFFER_DELAY = 20_000;
/** In milliseconds. If lost graphics aren't restored within this time, the player is offered to reload the page. */
const GRAPHICS_TIMEOUT = 5000;

const element = (id: string) => document.getElementById(id) as HTMLElement;

function removeBackgroundOnceCancelled() {
	if (page.canceWebLoadingBg) element("loadingBg").remove();
	else requestAnimationFrame(removeBackgroundOnceCancelled);
}

/**
 * Keeps the screen on. The browser ends the wake lock whenever the page is hidden, so it is requested again afterwards.
 */
function keepAwake() {
	const lock = () => document.hidden || navigator.wakeLock?.request().catch(console.info);
	lock();
	document.addEventListener("visibilitychange", lock);
}

/** Shows another picture in the one edition that has its own login background. */
async function chooseLoginPicture(picture: HTMLImageElement) {
	const appid = Editions.brenwickAppIds[1];
	if (!isRecord(page.Global) || page.Global.GLOBAL_APPID !== appid) return;
	picture.removeAttribute("src");
	const { pictures } = await (await fetch("res/index.json")).json();
	picture.src = `res/${pictures[`image/bigImage/Brenwick/${appid}/bg`].file}`;
}

/**
 * Waits for the loading picture, so that it comes first on a slow connection. The game starts without it if it fails or
 * takes too long.
 */
async function showPicture() {
	const picture = element("loadingPicture") as HTMLImageElement;
	const isShown = chooseLoginPicture(picture).then(() => picture.decode());
	const isLate = new Promise((late) => setTimeout(late, PICTURE_TIME_LIMIT));
	await Promise.race([isShown, isLate]).catch(() => picture.remove());
}

/** Offers to reload the page after `delay` milliseconds. Returns a function that withdraws the offer. */
function offerReloadAfter(delay: number, text: string) {
	const withdrawn = new AbortController();
	const words = { button: "重新载入", signal: withdrawn.signal };
	const question = setTimeout(() => askRetry(text, () => location.reload(), words), delay);
	return () => {
		clearTimeout(question);
		withdrawn.abort();
	};
}

/** Loads the client, which is nearly all of the code. */
async function fetchClient() {
	const text = "游戏还在载入。网络慢时请再等等，也可以重新载入，或换一个浏览器。";
	const withdrawOffer = offerReloadAfter(RELOAD_OFFER_DELAY, text);
	try {
		return await import("../assets/Script/Main");
	} finally {
		withdrawOffer();
	}
}

/** Some browsers never restore the graphics after their driver has crashed, and the page would stay empty. */
function watchGraphics(canvas: HTMLCanvasElement) {
	canvas.addEventListener("webglcontextlost", () => {
		const withdrawOffer = offerReloadAfter(GRAPHICS_TIMEOUT, "画面显示不了，请重新载入。");
		canvas.addEventListener("webglcontextrestored", withdrawOffer, { once: true });
	});
}

async function startClient() {
	await showPicture();
	const { launch } = await fetchClient();
	if (import.meta.env.DEV) Object.assign(page, await import("./developer"));
	const canvas = element("GameCanvas") as HTMLCanvasElement;
	watchGraphics(canvas);
	await launch(canvas);
}

if (typeof page.DebugConsole === "function") Reflect.construct(page.DebugConsole, []);
// A platform's page has its own settings and functions; `localHost` provides them for the local server. Without either,
// the debug login opens.
if (!("Global" in page) && page.LOCAL_SERVER) Object.assign(page, localHost(new URLSearchParams(location.search)));
if (isRecord(page.Global)) installGlue(page.Global);
Object.assign(page, { askRetry, fetchCode });

addEventListener("click", keepAwake, { once: true });
removeBackgroundOnceCancelled();
startClient().catch((error) => {
	console.error(error);
	askRetry("游戏启动失败，请检查网络，或换一个浏览器再试。", () => location.reload());
});
