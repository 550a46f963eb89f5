import { Assets, assign, Engine, guarded, Label, RichText, realTime, Timer } from "#engine";
import { neededAssets, wantedAssets } from "./configs/commonAssets";
import { readHostSettings } from "./configs/HostSettings";
import { LatestOnly } from "./core/LatestOnly";
import { MassLoader } from "./core/MassLoader";
import { RequestTracker } from "./core/RequestTracker";
import { retryUntilDone, retryUntilLoaded } from "./core/retryDialog";
import { resetStores } from "./core/Store";
import { Ticker } from "./core/ticker/Ticker";
import { Global } from "./Global";
import { LangManager } from "./manager/LangManager";
import { Msg } from "./net/Msg";
import { DisconetCode } from "./net/wire/protocol";
import { Hero } from "./role/Hero";
import { ChannelSdk } from "./sdk/ChannelSdk";
import { host, page } from "./sdk/host";
import { ServerListData } from "./ui/login/ServerListData";
import { PlatformManage } from "./ui/qq/PlatformManage";
import { isRecord } from "./utils/HttpUtils";

export type Step = [order: number, name: string, run: () => unknown];

/**
 * Functions that show the login, the loading screen and connection errors. `Main.ts` passes them in: some of these
 * screens import this file, so it can't import them.
 */
export interface LoginScreens {
	/** Resolves when the loading screen is visible. */
	showLoading(): Promise<void>;
	showProgress(text: string, done: number, total: number): void;
	showConnecting(text: string): void;
	showTip(text: string): void;
	showDebugLogin(): Promise<void>;
	showServerSelection(): Promise<void>;
	showRealName(): void;
	hideRealName(): void;
	showDisconnect(code: number, reason: string): void;
}

export interface GameWorldOptions {
	loginScreens: LoginScreens;
	startSteps: Step[];
	resetSteps: Step[];
}

const BEAT_INTERVAL = 3000;
/**
 * In milliseconds. Slightly longer than `BEAT_INTERVAL`, so that this timer only sends a heartbeat if there are no
 * frames.
 */
const BACKGROUND_BEAT_INTERVAL = 3100;
/** In milliseconds. A longer frame usually means that the page was hidden or the device was asleep. */
const MAX_FRAME = 1000;
const LOGIN_TIME_LIMIT = 30_000;
const UNMEASURED_FPS = 50;
/** The lowest player level of each range in which a screen's frame rate is reported once. */
const FPS_BANDS = [20, 10, 5, 1];
/**
 * Two values of `Global.fcmState`: the host page hasn't answered yet, or the player's real name must be verified first.
 */
const AdultState = { UNKNOWN: -1, UNVERIFIED: 0 };

function runSteps(steps: Step[]) {
	for (const [, , run] of steps.toSorted(([a], [b]) => a - b)) guarded(run);
}

/** Controls start-up, the login, the heartbeat and reconnecting. */
export class GameWorld {
	static readonly instance = new GameWorld();

	/** Whether the main screen has been shown since the last connection began. */
	isGameEnterOver = false;
	private options!: GameWorldOptions;
	/** Whether start-up has finished, so that the login can begin. */
	private isStarted = false;
	/** A new login attempt cancels the one before: its retry dialog closes, and its late answers are ignored. */
	private readonly attempts = new LatestOnly();
	private connection = this.attempts.begin();
	private hasRequestedLogin = false;
	private hearTime = 0;
	private backgroundBeat?: ReturnType<typeof realTime.setTimeout>;
	private readonly sendObj = new Set<string>();
	private lastLogin?: string;
	/** The address of the last connection that succeeded. */
	private lastOpenedUrl?: string;

	/** Starts the game, and then begins the login. */
	async init(above: GameWorldOptions) {
		this.options = above;
		Msg.use({ login: () => this.onConnect(), onDisConnect: (code, reason) => this.onDisConnect(code, reason) });
		await this.takeSettings();
		ChannelSdk.init();
		await this.loadLanguage();
		await retryUntilLoaded(() => this.load());
		host("Global.loadover");
		runSteps(above.startSteps);
		Ticker.timer.frameLoop(1, this, this.heartUpdate);
		this.isStarted = true;
		MassLoader.preloadAny();
		await this.showSeverPanel();
	}

	/**
	 * Reads the settings again and begins a new login. Call it when a native shell has logged in again, because the
	 * player may use another account now.
	 */
	async changeAccount() {
		await this.takeSettings();
		Global.serverData = undefined;
		if (this.isStarted) this.reconnect(DisconetCode.REFUSED);
	}

	private takeSettings() {
		return retryUntilDone(LangManager.getLang("游戏配置有误，请联系客服。"), () => this.initPF());
	}

	initPF() {
		if (isRecord(page.Global)) assign(Global, readHostSettings(page.Global));
	}

	private async loadLanguage() {
		try {
			const { json } = await Assets.load(LangManager.packPath, "json");
			LangManager.install(isRecord(json) ? json : {});
			Label.onLoaded = (label) => (label.string = LangManager.getLang(label.string));
			RichText.translate = LangManager.getLang;
		} catch (error) {
			console.error(`${error}`);
		}
	}

	private async load() {
		const { loginScreens } = this.options;
		await loginScreens.showLoading();
		Engine.draws = true;
		page.canceWebLoadingBg = true;
		ChannelSdk.reportLoadingResBegin();
		const began = Timer.now();
		const loads = [
			...neededAssets().map(([path, kind]) => Assets.load(path, kind)),
			...wantedAssets.map(([path, kind]) => Assets.load(path, kind).catch((error) => Assets.report(path, error))),
		];
		let done = 0;
		const count = () => loginScreens.showProgress(LangManager.getLang("正在加载公共资源:"), ++done, loads.length);
		await Promise.all(loads.map((load) => load.then(count)));
		console.log(`前置加载,耗时：${Math.round(Timer.now() - began)}`);
		ChannelSdk.reportLoadingResEnd();
	}

	async showSeverPanel() {
		const { loginScreens } = this.options;
		const way = this.attempts.begin();
		const isHosted = isRecord(page.Global);
		if (isHosted ? !Global.GLOBAL_PLATEFORM : !Global.SHOW_DEBUG_LOGIN) return this.connect();
		if (Global.SHOW_DEBUG_LOGIN || Global.GAME_PLATFORM === ChannelSdk.LOCAL)
			return retryUntilLoaded(loginScreens.showDebugLogin, way);
		if (!Global.GLOBAL_SHOW_SELECTSEVER && Global.serverData?.isNewAccount) return this.connect();

		const sentence = LangManager.getLang("获取服务器列表失败，请检查网络后重试。");
		// After a reconnect no screen is open, so show the loading screen again.
		await retryUntilLoaded(loginScreens.showLoading, way);
		loginScreens.showProgress(LangManager.getLang("正在获取服务器列表"), 1, 1);
		await retryUntilDone(sentence, () => ServerListData.getLastSever(way), way);
		await retryUntilLoaded(loginScreens.showServerSelection, way);
		await retryUntilDone(sentence, () => ServerListData.chooseDefaultServer(), way);
	}

	connect() {
		const [address, account] = [String(Global.GLOBAL_IP), Global.getAccount()];
		const login = `${address} ${account}`;
		if (this.lastLogin && this.lastLogin !== login) resetStores();
		this.lastLogin = login;
		this.options.loginScreens.showConnecting(LangManager.getLang("正在连接服务器"));
		// Limit the time for opening the connection, too, because the server may never answer.
		if (!Msg.isConnect) this.beginLoginWait();
		if (/^wss?:\/\//i.test(address)) Msg.connect(address, account);
		else Msg.disconnect(DisconetCode.REFUSED, LangManager.getLang("服务器地址无效"));
	}

	/** Called when the connection to the game server has opened. */
	onConnect() {
		this.endLoginWait();
		this.lastOpenedUrl = Global.GLOBAL_IP;
		this.options.loginScreens.showTip(LangManager.getLang("正在登录服务器"));
		if (Global.GAME_PLATFORM === ChannelSdk.PLATFROM_QQGAME) PlatformManage.enterGameHall(Global.GLOBAL_APPID);
		this.connection = this.attempts.begin();
		this.beatWhileHidden();
		this.hasRequestedLogin = false;
		Global.fcmState = AdultState.UNKNOWN;
		this.requestAdultState();
	}

	/**
	 * Asks the host page for `Global.fcmState`. Logs in without waiting for the answer, unless the last known state
	 * says that the player's real name must be verified first.
	 */
	requestAdultState() {
		const { connection } = this;
		let isAsking = true;
		host("getAdultState", (state: number) => {
			if (connection.aborted) return;
			Global.fcmState = state;
			Msg.CG_FMC_STATE(state);
			if (!isAsking) this.logIn();
		});
		isAsking = false;
		return this.logIn();
	}

	/**
	 * Sends the login request, but only once for each connection: a late answer of the host page must not send it
	 * again. Returns false if the player's real name must be verified first.
	 */
	private logIn() {
		if (this.hasRequestedLogin) return true;
		const { loginScreens } = this.options;
		if (Global.fcmState === AdultState.UNVERIFIED) {
			loginScreens.showRealName();
			return false;
		}
		loginScreens.hideRealName();
		this.hasRequestedLogin = true;
		const { GLOBAL_TIMESTAMP: time, GLOBAL_AUTHKEY: key, GLOBAL_LANG: lang, GLOBAL_REGION: region } = Global;
		this.beginLoginWait();
		Msg.CG_ASK_LOGIN(Msg.account, time, String(key), lang, region, Global.GLOBAL_USER_IP, Global.PfJson);
		return true;
	}

	private beginLoginWait() {
		Ticker.timer.once(LOGIN_TIME_LIMIT, this, this.giveUpLogin);
	}

	/** Stops the login timeout. Call it when the server has answered or the connection has ended. */
	endLoginWait() {
		Ticker.timer.clear(this, this.giveUpLogin);
	}

	private giveUpLogin() {
		Msg.disconnect(DisconetCode.REFUSED, LangManager.getLang("服务器没有响应"));
	}

	private onDisConnect(code: number, reason: string) {
		this.endLoginWait();
		this.attempts.begin();
		if (code === DisconetCode.LOGGED_IN_ELSEWHERE) ChannelSdk.somewhereLogin();
		// The address may be wrong if the client hasn't connected to it. With `REFUSED`, the player's retry starts the
		// whole login again, instead of only reconnecting.
		const isUnreached = code === DisconetCode.DISCONNECT_NORMAL && this.lastOpenedUrl !== Global.GLOBAL_IP;
		if (isUnreached)
			this.options.loginScreens.showDisconnect(DisconetCode.REFUSED, LangManager.getLang("无法连接服务器"));
		else this.options.loginScreens.showDisconnect(code, reason);
	}

	reconnect(code: number) {
		this.endLoginWait();
		Msg.close();
		this.isGameEnterOver = false;
		runSteps(this.options.resetSteps);
		if (code === DisconetCode.DISCONNECT_NORMAL) this.connect();
		else this.showSeverPanel();
	}

	/**
	 * Tells the server the current frame rate, once for each screen and each range of player levels (`FPS_BANDS`).
	 * `tag` is the screen: "zhucheng" for the town, "buzhen" for the formation, "zhandou" for the battle, or "guaji"
	 * for the idle stage.
	 */
	sendFps(tag: string) {
		const band = FPS_BANDS.find((lowest) => Hero.roleBase.lv >= lowest);
		if (!band || this.sendObj.has(tag + band)) return;
		this.sendObj.add(tag + band);
		const fps = Number.isNaN(Timer.fps) ? UNMEASURED_FPS : Math.round(Timer.fps);
		Msg.CG_PHONE_FPS(tag, fps, fps);
	}

	private heartUpdate() {
		if (Timer.delta > MAX_FRAME) RequestTracker.markAlive();
		if (Msg.isConnect && RequestTracker.isConnectionLost) Msg.disconnect(DisconetCode.DISCONNECT_NORMAL, "");
		if (Timer.currentTime - this.hearTime > BEAT_INTERVAL) this.sendHeartbeat();
		if (this.isGameEnterOver && RequestTracker.isPingDue) Msg.CG_UNION_WAR_TIME();
	}

	/**
	 * Starts a timer that sends the next heartbeat if no frame has sent it before, for example while the page is
	 * hidden.
	 */
	private beatWhileHidden() {
		realTime.clearTimeout(this.backgroundBeat);
		const beatIfDue = () => Timer.now() - this.hearTime > BEAT_INTERVAL && this.sendHeartbeat();
		this.backgroundBeat = realTime.setTimeout(beatIfDue, BACKGROUND_BEAT_INTERVAL);
	}

	private sendHeartbeat() {
		if (!Msg.isConnect) return;
		this.hearTime = Timer.now();
		this.beatWhileHidden();
		Msg.CG_HEART_BEAT();
		if (Msg.isConnectM) Msg.CG_HEART_BEAT_M();
	}
}
