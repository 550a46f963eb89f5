import { LangManager } from "../manager/LangManager";
import { host } from "../sdk/host";

const loadFailure = () => LangManager.getLang("资源加载失败，请检查网络后重试。");
const reload = () => location.reload();
const never = () => new Promise<never>(() => {});

const faults: [kind: RegExp, sentence: () => string][] = [
	// A newer release has replaced the file.
	[/ answered 404$/, () => LangManager.getLang("游戏已更新，重新载入后继续。")],
	// A browser remembers an import that has failed.
	[/dynamically imported module|module script failed/, loadFailure],
];

/** For faults that only a reload mends; false for others. Unless told otherwise, the player may finish first. */
export function offerReload(error: unknown, cancel = LangManager.getLang("稍后")) {
	const fault = faults.find(([kind]) => kind.test(`${error}`));
	return !!fault && host("askRetry", fault[1](), reload, { button: LangManager.getLang("重新载入"), cancel });
}

/**
 * For what the game can't start without: after each failure the page's own dialog tells `sentence` and offers a retry.
 * Once `signal` aborts, the dialog closes and no answer comes any more.
 */
export async function untilDone<Result>(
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
			await new Promise(
				(retry, giveUp) => offerReload(error, "") || host("askRetry", sentence, retry, { signal }) || giveUp(error),
			);
		}
	}
}

export const untilLoaded = <Result>(load: () => Promise<Result>, signal?: AbortSignal) =>
	untilDone(loadFailure(), load, signal);
