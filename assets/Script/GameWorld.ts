import { Assets, Engine, guarded, Label, RichText, realTime, Timer } from "#engine";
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

/** The screens on the way into the game. They call the controller, so it may not import them. */
export interface LoginScreens {
	/** Resolves when the loading screen shows. */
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
/** Frames come first, if there are any. */
const BACKGROUND_BEAT_INTERVAL = 3100;
/** A longer frame is a page that was hidden, or a device that slept. */
const MAX_FRAME = 1000;
const LOGIN_TIME_LIMIT = 30_000;
const UNMEASURED_FPS = 50;
/** The lowest level of each band in which a screen's frame rate is reported once. */
const FPS_BANDS = [20, 10, 5, 1];
/** What the host page tells of the player's age. */
const AdultState = { UNKNOWN: -1, UNVERIFIED: 0 };

function runSteps(steps: Step[]) {
	for (const [, , run] of steps.toSorted(([a], [b]) => a - b)) guarded(run);
}

/** Takes the page from its start to the login, and back there after a lost connection. */
export class GameWorld {
	static readonly instance = new GameWorld();

	/** True while the main screen has been reached. */
	isGameEnterOver = false;
	private options!: GameWorldOptions;
	/** Start-up has come as far as the login. */
	private isStarted = false;
	/** Each try to get into the game ends the one before, with its dialog and its late answers. */
	private readonly attempts = new LatestOnly();
	private connection = this.attempts.begin();
	private hasRequestedLogin = false;
	private hearTime = 0;
	private backgroundBeat?: ReturnType<typeof realTime.setTimeout>;
	private readonly sendObj = new Set<string>();
	private lastLogin?: string;
	/** The last address at which a socket has opened. */
	private lastOpenedUrl?: string;

	/** Resolves when the way to the login has been chosen. */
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

	/** The settings name another player now: a native shell has logged in again. */
	async changeAccount() {
		await this.takeSettings();
		Global.serverData = undefined;
		if (this.isStarted) this.reconnect(DisconetCode.REFUSED);
	}

	private takeSettings() {
		return retryUntilDone(LangManager.getLang("游戏配置有误，请联系客服。"), () => this.initPF());
	}

	initPF() {
		if (isRecord(page.Global)) Object.assign(Global, readHostSettings(page.Global));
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
		// After a reconnect nothing else is on the stage.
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
		// The connection may be accepted while its handshake never ends.
		if (!Msg.isConnect) this.beginLoginWait();
		if (/^wss?:\/\//i.test(address)) Msg.connect(address, account);
		else Msg.disconnect(DisconetCode.REFUSED, LangManager.getLang("服务器地址无效"));
	}

	/** The login step. */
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

	/** Logs in, unless the host page says at once that the player must first prove their name. */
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

	/** Once for each connection: whoever is in already is not sent back by a page that answers late. */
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

	/** The server has answered the login, or never will. */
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
		// An address that never answered may be wrong: the way on leads to where it can be changed.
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

	/** Tells the server the frame rate of a screen: "zhucheng", "buzhen", "zhandou" or "guaji". */
	sendFps(tag: string) {
		const band = FPS_BANDS.find((lowest) => Hero.roleBase.lv >= lowest);
		if (!band || this.sendObj.has(tag + band)) return;
		this.sendObj.add(tag + band);
		const fps = Number.isNaN(Timer.fps) ? UNMEASURED_FPS : Math.round(Timer.fps);
		Msg.CG_PHONE_FPS(tag, fps, fps);
	}

	private heartUpdate() {
		// The page was suspended, so messages may have arrived that have not been read yet.
		if (Timer.delta > MAX_FRAME) RequestTracker.messageReceived();
		if (RequestTracker.isConnectionLost) Msg.disconnect(DisconetCode.DISCONNECT_NORMAL, "");
		RequestTracker.checkPings();
		if (Timer.currentTime - this.hearTime > BEAT_INTERVAL) this.sendHeartbeat();
		if (RequestTracker.isPingDue) Msg.CG_UNION_WAR_TIME();
	}

	/** A page has no frames while it is hidden or scrolled out of sight, and a server drops whom it does not hear. */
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
