import { LangManager } from "../manager/LangManager";
import { host } from "../sdk/host";

const loadFailure = () => LangManager.getLang("资源加载失败，请检查网络后重试。");
const reload = () => location.reload();
const never = () => new Promise<never>(() => {});

/**
 * Matches the error of a missing file, which a newer release has probably replaced. Some file servers answer 403 for
 * missing files.
 */
const REPLACED = / answered (403|404|410)$/;

/** Errors that only a reload can fix, with the text for the player. */
const faults: [kind: RegExp, sentence: () => string][] = [
	[REPLACED, () => LangManager.getLang("游戏已更新，重新载入后继续。")],
	// Some browsers remember a failed `import()`, so a retry would fail again.
	[/dynamically imported module|module script failed/, loadFailure],
];

const sentenceOf = (error: unknown) => faults.find(([kind]) => kind.test(`${error}`))?.[1]();

/**
 * Offers a reload in the page's own dialog. If the player can still play, he may refuse, and errors that a retry can
 * fix show no dialog. Returns whether the dialog was shown.
 */
export function offerReload(error: unknown, canPlay: boolean) {
	const sentence = sentenceOf(error) ?? (canPlay ? "" : loadFailure());
	const cancel = canPlay ? LangManager.getLang("稍后") : "";
	return !!sentence && host("askRetry", sentence, reload, { button: LangManager.getLang("重新载入"), cancel });
}

let hasOffered = false;

/**
 * Call it when an asset fails to load. If the file no longer exists, the game has probably been updated: the player is
 * then offered a reload, but only once.
 */
export function offerUpdate(error: unknown) {
	if (!hasOffered && REPLACED.test(`${error}`)) hasOffered = offerReload(error, true);
}

/** Offers a retry in the page's own dialog. Returns false if the page has none. */
export const askRetry = (sentence: string, retry: () => void, signal?: AbortSignal) =>
	host("askRetry", sentence, retry, { signal, button: LangManager.getLang("重试") });

/**
 * Runs work that the game can't start without, until it succeeds. After each failure, the page's own dialog offers a
 * retry with `sentence` as its text, or a reload if a retry can't help. Rejects if the page has no such dialog. If
 * `signal` aborts, the promise never settles.
 */
export async function retryUntilDone<Result>(
	sentence: string,
	work: () => Result | Promise<Result>,
	signal?: AbortSignal,
): Promise<Result> {
	for (;;) {
		try {
			const result = await work();
			return signal?.aborted ? never() : result;
		} catch (error) {
			if (signal?.aborted) return never();
			console.warn(error);
			const ask = (retry: () => void) =>
				sentenceOf(error) ? offerReload(error, false) : askRetry(sentence, retry, signal);
			await new Promise<void>((retry, giveUp) => ask(retry) || giveUp(error));
		}
	}
}

export const retryUntilLoaded = <Result>(load: () => Promise<Result>, signal?: AbortSignal) =>
	retryUntilDone(loadFailure(), load, signal);
