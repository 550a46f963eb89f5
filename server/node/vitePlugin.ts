import { resolve } from "node:path";
import type { Plugin, ViteDevServer } from "vite";
import { LocalServer } from "./LocalServer";

const NAME = "game-server";

/**
 * The game server with its settings, from the environment:
 * - `GAME_PORT`: 8192 or the next free port by default; 0 takes any.
 * - `GAME_DATA`: the folder of the accounts, `.data` by default.
 * - `GAME_COMMANDS=0` switches developer commands and test purchases off.
 * - `GAME_UNLOCK_ALL=1` unlocks the game's systems from level 1 on.
 */
export function localServer(env = process.env) {
	return new LocalServer({
		port: Number(env.GAME_PORT ?? 8192),
		isAnyPort: env.GAME_PORT === undefined,
		data: resolve(env.GAME_DATA ?? ".data"),
		developer: env.GAME_COMMANDS !== "0",
		unlockAll: env.GAME_UNLOCK_ALL === "1",
	});
}

/** Returns the script that makes a page connect to this server. */
export const pageSetting = (server: LocalServer) => `window.LOCAL_SERVER = "127.0.0.1:${server.port}";`;

/** Runs the game server as long as the development server listens. */
export function gameServer(env = process.env): Plugin<LocalServer> {
	const server = localServer(env);
	return {
		name: NAME,
		apply: "serve",
		api: server,
		configureServer(vite) {
			// Start the game server when Vite starts to listen, not now: when Vite restarts, this function runs while
			// the old game server still uses the port.
			const listen = vite.listen;
			vite.listen = async (...args) => {
				await server.start();
				vite.config.logger.info(`  game server: ${server.url}`);
				return listen(...args);
			};
		},
		closeBundle: () => server.stop(),
		transformIndexHtml: () => [{ tag: "script", children: pageSetting(server), injectTo: "head-prepend" }],
	};
}

/** For tools and tests: returns the game server of a development server, to read its port, stop it and start it. */
export function gameServerOf(vite: ViteDevServer): LocalServer {
	const plugin = vite.config.plugins.find(({ name }) => name === NAME);
	if (!plugin) throw new Error("this development server runs no game server");
	return plugin.api;
}
