import { LangManager } from "../manager/LangManager";
import { host } from "../sdk/host";

const loadFailure = () => LangManager.getLang("资源加载失败，请检查网络后重试。");

/**
 * A browser remembers an import that failed, so only a reload helps. A release fetches before it imports, and comes
 * here mostly when a newer one has replaced its files. False for other faults.
 */
export function offerReload(error: unknown) {
	const isLostScript = /dynamically imported module|module script failed/.test(`${error}`);
	return isLostScript && host("askRetry", loadFailure(), () => location.reload());
}

/** For what the game can't start without: after each failure the page's own dialog tells `sentence` and offers a retry. */
export async function untilDone<Result>(sentence: string, work: () => Result | Promise<Result>): Promise<Result> {
	for (;;) {
		try {
			return await work();
		} catch (error) {
			console.warn(error);
			await new Promise((retry, giveUp) => offerReload(error) || host("askRetry", sentence, retry) || giveUp(error));
		}
	}
}

export const untilLoaded = <Result>(load: () => Promise<Result>) => untilDone(loadFailure(), load);
