import "./olderBrowsers";
import { Editions } from "../assets/Script/configs/Editions";
import { page } from "../assets/Script/sdk/host";
import { isRecord } from "../assets/Script/utils/HttpUtils";
import { askRetry } from "./askRetry";
import { fetchCode } from "./fetchCode";
import { localHost } from "./localHost";
import { installGlue } from "./qqGlue";

const INDEX_TIME_LIMIT = 10_000;

const element = (id: string) => document.getElementById(id) as HTMLElement;

function removeBackgroundOnceCancelled() {
	if (page.canceWebLoadingBg) element("loadingBg").remove();
	else requestAnimationFrame(removeBackgroundOnceCancelled);
}

/** The browser lets the lock go whenever the page is hidden. */
function keepAwake() {
	const lock = () => document.hidden || navigator.wakeLock?.request().catch(console.info);
	lock();
	document.addEventListener("visibilitychange", lock);
}

/** One edition starts on its own login background. */
async function dress(picture: HTMLImageElement) {
	const appid = Editions.brenwickAppIds[1];
	if (!isRecord(page.Global) || page.Global.GLOBAL_APPID !== appid) return;
	picture.removeAttribute("src");
	const { pictures } = await (await fetch("res/index.json", { signal: AbortSignal.timeout(INDEX_TIME_LIMIT) })).json();
	picture.src = `res/${pictures[`image/bigImage/Brenwick/${appid}/bg`].file}`;
}

async function startClient() {
	const picture = element("loadingPicture") as HTMLImageElement;
	// The picture goes first on a slow line; without it the game starts all the same.
	await dress(picture)
		.then(() => picture.decode())
		.catch(() => picture.remove());
	const { launch } = await import("../assets/Script/Main");
	if (import.meta.env.DEV) Object.assign(page, await import("./developer"));
	await launch(element("GameCanvas") as HTMLCanvasElement);
}

if (typeof page.DebugConsole === "function") Reflect.construct(page.DebugConsole, []);
// A platform's page brings its own settings and functions. A page with neither opens the debug login.
if (!("Global" in page) && page.LOCAL_SERVER) Object.assign(page, localHost(new URLSearchParams(location.search)));
if (isRecord(page.Global)) installGlue(page.Global);
Object.assign(page, { askRetry, fetchCode });

addEventListener("click", keepAwake, { once: true });
removeBackgroundOnceCancelled();
startClient().catch((error) => {
	console.error(error);
	askRetry("游戏启动失败，请检查网络，或换一个浏览器再试。", () => location.reload());
});
