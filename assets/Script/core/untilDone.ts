import { LangManager } from "../manager/LangManager";
import { host } from "../sdk/host";

/** For what the game can't start without: after each failure the page's own dialog tells `sentence` and offers a retry. */
export async function untilDone<Result>(sentence: string, work: () => Result | Promise<Result>): Promise<Result> {
	for (;;) {
		try {
			return await work();
		} catch (error) {
			console.warn(error);
			await new Promise((retry, giveUp) => host("askRetry", sentence, retry) || giveUp(error));
			// A browser remembers a script that failed, for the life of the page.
			if (`${error}`.includes("dynamically imported module")) location.reload();
		}
	}
}

export const untilLoaded = <Result>(load: () => Promise<Result>) =>
	untilDone(LangManager.getLang("资源加载失败，请检查网络后重试。"), load);
