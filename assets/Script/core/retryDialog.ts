import { LangManager } from "../manager/LangManager";
import { host } from "../sdk/host";

const loadFailure = () => LangManager.getLang("资源加载失败，请检查网络后重试。");
const reload = () => location.reload();
const never = () => new Promise<never>(() => {});

/** A newer release has replaced the file. Some stores of files forbid what they don't have. */
const REPLACED = / answered (403|404|410)$/;

/** What only a reload mends. */
const faults: [kind: RegExp, sentence: () => string][] = [
	[REPLACED, () => LangManager.getLang("游戏已更新，重新载入后继续。")],
	// A browser remembers an import that has failed.
	[/dynamically imported module|module script failed/, loadFailure],
];

const sentenceOf = (error: unknown) => faults.find(([kind]) => kind.test(`${error}`))?.[1]();

/** False when the player can still play and may just try again. Who can play may also finish first. */
export function offerReload(error: unknown, canPlay: boolean) {
	const sentence = sentenceOf(error) ?? (canPlay ? "" : loadFailure());
	const cancel = canPlay ? LangManager.getLang("稍后") : "";
	return !!sentence && host("askRetry", sentence, reload, { button: LangManager.getLang("重新载入"), cancel });
}

let hasOffered = false;

/** Pictures and letters are asked for again unseen, which leads nowhere after an update. Said once: the player may go on. */
export function offerUpdate(error: unknown) {
	if (!hasOffered && REPLACED.test(`${error}`)) hasOffered = offerReload(error, true);
}

/** Asks on the page's own dialog, in the player's language. */
export const askRetry = (sentence: string, retry: () => void, signal?: AbortSignal) =>
	host("askRetry", sentence, retry, { signal, button: LangManager.getLang("重试") });

/**
 * For what the game can't start without: after each failure the page's own dialog tells `sentence` and offers a retry.
 * Once `signal` aborts, the dialog closes and no answer comes any more.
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
