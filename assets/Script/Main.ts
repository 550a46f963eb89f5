import { Assets, assign, Engine, openPage, Prefab, webSource } from "#engine";
import { Editions } from "./configs/Editions";
import { redraw } from "./core/Changed";
import { installFrameTimeouts } from "./core/frameTimeouts";
import { LatestOnly } from "./core/LatestOnly";
import { askRetry, offerUpdate, retryUntilLoaded } from "./core/retryDialog";
import { GameWorld } from "./GameWorld";
import { buildLaunchScene } from "./launchScene";
import { loginScreens } from "./loginScreens";
import { GameEvent, GameEventManager } from "./manager/GameEventManager";
import { LangManager } from "./manager/LangManager";
import { MySoundManager } from "./manager/MySoundManager";
import { PanelManager } from "./manager/PanelManager";
import { handlers } from "./net/handler/handlers";
import { Msg } from "./net/Msg";
import { MsgHandler } from "./net/MsgHandler";
import { ChannelSdk } from "./sdk/ChannelSdk";
import { Device } from "./sdk/Device";
import { page } from "./sdk/host";
import { checkToken, startShellLogin, takeShellLogin } from "./sdk/nativeEntry";
import { resetSteps, startSteps } from "./steps";
import { kit } from "./ui/kit/kit";
import { Utils } from "./utils/Utils";

let started: Promise<void> | undefined;

/** Starts the game only once, even if a native shell calls it again. */
function startGame() {
	started ??= GameWorld.instance.init({ loginScreens, startSteps, resetSteps });
	return started;
}

const logins = new LatestOnly();

async function requestLogindata(token: string, login = logins.begin()) {
	await checkToken(token, login);
	await (started ? GameWorld.instance.changeAccount() : startGame());
}

function enterGame(text: string) {
	const signal = logins.begin();
	try {
		requestLogindata(takeShellLogin(text), signal);
	} catch {
		// Don't log the error, because its message may quote the token.
		console.warn("the shell's login is no JSON record");
		askRetry(LangManager.getLang("登录验证失败，请检查网络后重试。"), startShellLogin, signal);
	}
}

/** Global names for the host page and the native shells. */
const offered = {
	first: startGame,
	startGame,
	enterGame,
	requestLogindata: (token: string) => requestLogindata(token),
	checkIsAutoLogin: (isShowloginBtn: unknown) =>
		GameEventManager.dispatchEvent(GameEvent.checkIsAutoLogin, { isShowloginBtn }),
	Utils,
	MsgHandler,
	PanelManager,
	ChannelSdk,
};

function listenToPage() {
	addEventListener("message", ({ data }) => {
		if (data?.identify === Editions.frameTag && data.msg === "openSound") MySoundManager.stopMusic(false);
	});
	Engine.on("hide", () => {
		MySoundManager.stopMusic(true);
		console.log("切换到后台");
	});
	Engine.on("show", () => {
		MySoundManager.stopMusic(false);
		Engine.resume();
		console.log("切换到前台");
	});
}

/**
 * Starts the game. Call it when the engine is ready. In a native shell, the shell starts the game later, for example
 * with `enterGame`.
 */
export async function start() {
	buildLaunchScene();
	Msg.route(handlers);
	listenToPage();
	assign(page, offered);
	if (Device.isNative) Device.callShell("initedGameEngine");
	else await startGame();
}

/** Called by the web page: opens the engine on the canvas and starts the game. */
export async function launch(canvas: HTMLCanvasElement) {
	// The development server may have to draw a picture before it can answer, which takes long on a slow machine.
	if (import.meta.env.DEV) Assets.timeout = 600_000;
	const resources = retryUntilLoaded(() => webSource("res/"));
	// Don't draw anything yet: the page shows its own picture until the loading screen is ready.
	Engine.draws = false;
	await openPage(canvas);
	Assets.use(await resources);
	Assets.onMissing = offerUpdate;
	Prefab.use(kit);
	Engine.on("update", redraw);
	installFrameTimeouts();
	await start();
}
