import { Changed } from "../../core/Changed";
import { Global } from "../../Global";
import { Device } from "../../sdk/Device";
import { HttpUtils, isRecord, type Query } from "../../utils/HttpUtils";

export const ServerStatus = { NEW: 1, HOT: 2, MAINTENANCE: 3 } as const;

/** A server in the answers of the list service, which may send the numbers as strings. */
export interface ServerRecord {
	/**
	 * The server's name. If the player has never logged in, his list of recent servers is a single record without a
	 * name.
	 */
	name?: string;
	status?: number | string;
	sid: number | string;
	id: number;
	/** The WebSocket address. */
	server?: string;
	channel?: string;
	minSid?: number | string;
	maxSid?: number | string;
	isNewAccount?: number | string;
}

const SERVERS_PER_TAB = 50;
const ANY_SERVER = { min: 1, max: 99_999_999 };

const isList = (answer: unknown): answer is ServerRecord[] => Array.isArray(answer) && answer.every(isRecord);
const isFilledList = (answer: unknown): answer is ServerRecord[] => isList(answer) && answer.length > 0;

/**
 * Returns the content of the first notice: a text, or several to be joined. If there is no notice, servers send nothing
 * at all or an empty list.
 */
const contentOf = (answer: unknown) => (Array.isArray(answer) ? (answer[0]?.content ?? answer[0]) : answer) ?? "";
const isNotice = (answer: unknown): answer is unknown =>
	typeof contentOf(answer) === "string" || Array.isArray(contentOf(answer));

const listQuery = (lst: "last" | "all", range: Query = {}) => ({
	lst,
	ac: Global.GLOBAL_ACCOUNT,
	plt: Device.isIos ? "ios" : "android",
	v: Global.GLOBAL_V,
	platform: Global.GAME_PLATFORM,
	...range,
	key: Global.GAME_PLATFORM === "wanyiwan" ? Global.GLOBAL_OPENKEY : "",
	appid: Global.GLOBAL_APPID,
});

/**
 * The servers to choose from. This is no `store()`, because stores are reset when the player logs in to another server.
 */
export class ServerListData {
	static readonly changed = new Changed();
	static curData?: ServerRecord;
	static isNewAccount = false;
	static isReportLogin = false;
	/**
	 * The servers of each tab that was requested, or undefined while its answer is pending. Tab 0 contains the recent
	 * ones.
	 */
	static tabs = new Map<number, ServerRecord[] | undefined>();
	static strGongGao = "";
	private static ids = { min: 1, max: 0 };

	static get tabCount() {
		const { min, max } = this.ids;
		return 1 + Math.max(0, Math.ceil((max - min + 1) / SERVERS_PER_TAB) || 0);
	}

	static idsOfTab(tab: number) {
		const min = this.ids.min + (tab - 1) * SERVERS_PER_TAB;
		return { min, max: Math.min(min + SERVERS_PER_TAB - 1, this.ids.max) };
	}

	static checkNoLoginServer() {
		return !this.curData?.name || !this.curData.server;
	}

	static setGlobalData(chosen: ServerRecord) {
		this.curData = chosen;
		Global.GLOBAL_SERVER_ID = chosen.sid ?? 0;
		Global.GLOBAL_SERVER_INDEX = chosen.id;
		Global.GLOBAL_SERVER_NAME = chosen.name ?? "";
		Global.GLOBAL_IP = chosen.server;
		Global.isTishen = Math.trunc(Number(chosen.sid)) % 2000 === 1999;
		this.changed.emit();
	}

	/**
	 * Loads the player's recent servers and selects the one that he has used last. Ignores the answer if `signal` has
	 * been aborted by then.
	 */
	static async getLastSever(signal?: AbortSignal) {
		const recent = await HttpUtils.getJson(Global.GLOBAL_LAST_SERVER_LIST ?? "", listQuery("last"), isFilledList);
		if (signal?.aborted) return;
		const [last] = recent;
		if (last.channel) Global.CHANNEL_ID = last.channel;
		this.tabs = new Map([[0, recent.filter((server) => server.name)]]);
		this.ids = { min: Math.trunc(Number(last.minSid)), max: Math.trunc(Number(last.maxSid)) };
		this.isNewAccount = String(last.isNewAccount) === "1";
		this.setGlobalData(last);
	}

	/**
	 * Selects the server at the end of the list, unless the player has already played on a server or selects one in the
	 * meantime.
	 */
	static async chooseDefaultServer() {
		const { tabs } = this;
		const isWanted = () => tabs === this.tabs && this.checkNoLoginServer();
		if (!isWanted()) return;
		try {
			const all = await this.getAllSever(ANY_SERVER, isFilledList);
			if (isWanted()) this.setGlobalData(all[all.length - 1]);
		} catch (error) {
			if (isWanted()) throw error;
		}
	}

	static async readTab(tab: number) {
		const { tabs } = this;
		if (tabs.has(tab)) return;
		tabs.set(tab, undefined);
		try {
			tabs.set(tab, await this.getAllSever(this.idsOfTab(tab), isList));
		} catch (error) {
			tabs.delete(tab);
			throw error;
		} finally {
			this.changed.emit();
		}
	}

	/** Checks whether the maintenance of the selected server has ended. */
	static async followMaintenance() {
		const { curData } = this;
		if (Number(curData?.status) !== ServerStatus.MAINTENANCE) return;
		const sid = String(curData?.sid);
		const isIt = (server?: ServerRecord) => String(server?.sid) === sid;
		const server = (await this.getAllSever({ min: sid, max: sid }, isList)).find(isIt);
		if (!server) return;
		const known = [...this.tabs.values()].flatMap((servers) => servers ?? []);
		for (const record of [...known, this.curData]) if (record && isIt(record)) record.status = server.status;
		this.changed.emit();
	}

	static async getGGFromServer() {
		if (this.strGongGao) return;
		const query = { gamePlatform: Global.GAME_PLATFORM, appid: Global.GLOBAL_APPID };
		const answer = await HttpUtils.getJson(Global.GLOBAL_NOTICE_QUERY ?? "", query, isNotice);
		this.strGongGao = [contentOf(answer)].flat().join("").replaceAll("\r\n", "<br>");
	}

	static reportLogin() {
		const sid = this.curData?.sid;
		if (this.isReportLogin || !Global.GLOBAL_PLATEFORM || !Global.GLOBAL_LOG_LOGIN || !sid) return;
		this.isReportLogin = true;
		// Show no message about a failure, because the player can do nothing about it.
		HttpUtils.ajaxGet(Global.GLOBAL_LOG_LOGIN, { ac: Global.GLOBAL_ACCOUNT, sid }).catch(console.warn);
	}

	private static getAllSever(range: Query, isAnswer: typeof isList) {
		return HttpUtils.getJson(Global.GLOBAL_ALL_SERVER_LIST ?? "", listQuery("all", range), isAnswer);
	}
}
