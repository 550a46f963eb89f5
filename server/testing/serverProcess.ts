import { fork } from "node:child_process";
import { once } from "node:events";
import { WebSocket } from "ws";
import type { Socket } from "../../assets/Script/net/SocketClient";
import { HeadlessPlayer } from "./HeadlessPlayer";

/**
 * Starts the real server on this data folder, in its own process, so that it can be killed. The server includes
 * `ledgerFeature`.
 */
export async function serverProcess(data: string) {
	const child = fork(new URL("serverMain.ts", import.meta.url), [data], { execArgv: ["--import", "tsx"] });
	const ended = once(child, "exit");
	const [url] = await Promise.race([once(child, "message"), ended]);
	if (typeof url !== "string") throw new Error("the server did not start");
	return {
		connect: () => new HeadlessPlayer(new WebSocket(url) as Socket),
		async kill() {
			child.kill("SIGKILL");
			await ended;
		},
	};
}
