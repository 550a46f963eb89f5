import { spawnSync } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { get, Server } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import Database from "libsql";
import { createServer } from "vite";
import { expect, onTestFinished, test, vi } from "vitest";
import { WebSocket } from "ws";
import type { Socket } from "../../assets/Script/net/SocketClient";
import { HeadlessPlayer } from "../testing/HeadlessPlayer";
import { LocalServer } from "./LocalServer";
import { DATABASE } from "./sqliteStorage";
import { gameServer, gameServerOf } from "./vitePlugin";

/**
 * Removes a folder. On Linux, also checks that this process has no open file in it, because Windows can't remove such a
 * folder.
 */
function remove(path: string) {
	if (process.platform === "linux")
		expect(spawnSync("ls", ["-l", `/proc/${process.pid}/fd`], { encoding: "utf8" }).stdout).not.toContain(path);
	rmSync(path, { recursive: true });
}

function folder() {
	const path = mkdtempSync(join(tmpdir(), "accounts-"));
	onTestFinished(() => remove(path));
	return path;
}

async function start(data = folder(), developer = true) {
	const server = await new LocalServer({ port: 0, data, developer }).start();
	onTestFinished(() => server.stop());
	return server;
}

const connect = (server: LocalServer) => new HeadlessPlayer(new WebSocket(server.url) as Socket);
const call = (server: LocalServer, path: string, body?: string) =>
	fetch(`http://127.0.0.1:${server.port}/api/${path}`, { method: body ? "POST" : "GET", body });

test("accounts survive a restart, whatever their names", async () => {
	const data = folder();
	const server = await start(data);
	const before = connect(server);
	await before.login("../ann");
	await before.command("level 12");
	await server.stop();
	expect((await before.received()).names).toEqual([]);
	expect(before.isClosed).toBe(true);
	expect(readdirSync(data)).toEqual([DATABASE]);

	await server.start();
	expect((await connect(server).login("../ann")).last("GC_ZZ_HUMAN_INFO")[0].lv).toBe(12);
});

test("a second server on the folder and a damaged database are refused, and nothing is overwritten", async () => {
	const data = folder();
	const first = await start(data);
	await expect(start(data)).rejects.toThrow("another game server is using");
	await first.stop();
	const file = join(data, DATABASE);
	for (const damaged of [readFileSync(file).fill(7, 8192, 20_000), Buffer.from("no database")]) {
		writeFileSync(file, damaged);
		await expect(start(data)).rejects.toThrow(`${DATABASE} cannot be used`);
		expect(readFileSync(file).equals(damaged)).toBe(true);
	}
});

test("a full disk is reported as such, at the start and when the world is saved", async () => {
	const failOnce = () =>
		vi.spyOn(Database.prototype, "exec").mockImplementationOnce(() => {
			throw Object.assign(new Error("disk I/O error"), { code: "SQLITE_IOERR_SHMSIZE" });
		});
	failOnce();
	await expect(start()).rejects.toThrow("make room on its disk");

	const { game } = await start();
	const log = vi.spyOn(game, "log").mockReturnValue();
	failOnce();
	game.change("trade", () => game.moveClock(1));
	expect(log.mock.lastCall?.[0]).toMatch(/^trade failed: .* make room on its disk$/);
});

test("an invalid, taken or reserved port is reported, and `isAnyPort` uses the next free one", async () => {
	for (const port of [99_999, Number("abc")])
		await expect(new LocalServer({ port, data: folder() }).start()).rejects.toThrow("GAME_PORT must be a number");
	const { port } = await start();
	const second = new LocalServer({ port, data: folder() });
	await expect(second.start()).rejects.toThrow(`port ${port} is taken`);
	const third = new LocalServer({ port, isAnyPort: true, data: folder() });
	onTestFinished(() => third.stop());
	expect((await third.start()).port).toBeGreaterThan(port);
	vi.spyOn(Server.prototype, "listen").mockImplementationOnce(() => {
		throw Object.assign(new Error("permission denied"), { code: "EACCES" });
	});
	await expect(second.start()).rejects.toThrow(`port ${port} is kept by the system`);
});

test.each([
	["is no valid UTF-8", "7b2261223a22ff227d"],
	["is no JSON", "7b"],
])("a document that %s stops the start, and the error names it", async (_, bytes) => {
	const data = folder();
	await (await start(data)).stop();
	const database = new Database(join(data, DATABASE));
	database.exec(`UPDATE documents SET json = CAST(x'${bytes}' AS TEXT) WHERE key = 'world/clock'`);
	database.close();
	await expect(start(data)).rejects.toThrow("world/clock in world.sqlite is damaged");
});

test("a folder that can't be written stops the start", async () => {
	const data = folder();
	await (await start(data)).stop();
	await expect(start(join(data, DATABASE, "below"))).rejects.toThrow("the world cannot be kept in");
});

test.each([
	[{ origin: "http://localhost:5173" }, true],
	[{ origin: "https://elsewhere.example" }, false],
	[{ origin: "http://localhost.elsewhere.example" }, false],
	[{ origin: "null" }, false],
	[{ host: "elsewhere.example:8192" }, false],
])("only pages of this machine reach the socket and the services: %o", async (headers, isLetIn) => {
	const server = await start();
	const visitor = new HeadlessPlayer(new WebSocket(server.url, { headers }) as Socket);
	await visitor.login("ann").catch((error) => expect(error.message).toContain("did not open"));
	const [answer] = await once(get(`http://127.0.0.1:${server.port}/api/get_notice.php`, { headers }), "response");
	expect([server.game.accounts.has("ann"), answer.statusCode]).toEqual([isLetIn, isLetIn ? 200 : 403]);
});

test("the server list distinguishes new accounts from known ones", async () => {
	const server = await start();
	const list = async (query: string) => (await call(server, `server_list.php?ac=ann&${query}`)).json();
	expect(await list("lst=last")).toEqual([{ isNewAccount: "1", minSid: 1, maxSid: 1 }]);
	expect(await list("lst=all&min=1&max=50")).toMatchObject([{ sid: 1, server: server.url }]);
	await connect(server).login("1-ann");
	expect(await list("lst=last")).toMatchObject([{ name: "晨露", isNewAccount: "0" }]);
	expect((await call(server, "get_notice.php")).headers.get("access-control-allow-origin")).toBe("*");
});

test.each([
	[true, 200, 1],
	[false, 403, 0],
])(
	"with test purchases %s, a token that is posted twice returns status %i, and pays once at most",
	async (developer, status, popUps) => {
		const server = await start(folder(), developer);
		const ann = connect(server);
		await ann.login("a^n||n");
		const [, token] = (await ann.request("CG_BUY_TOKEN", 12)).last("GC_BUY_TOKEN");
		for (let tries = 2; tries > 0; tries--) expect((await call(server, "pay.php", token)).status).toBe(status);
		expect((await ann.received()).all("GC_ITEM_GET_LIST")).toHaveLength(popUps);
		expect((await call(server, "pay.php", "account=nobody&topupid=12")).ok).toBe(false);
	},
);

test("runs as long as the development server, which passes its port to the page", async () => {
	const root = folder();
	const plugins = [gameServer({ GAME_PORT: "0", GAME_DATA: folder() })];
	const vite = await createServer({ root, plugins, configFile: false, logLevel: "silent", server: { port: 0 } });
	await vite.listen();
	await vite.restart();
	const server = gameServerOf(vite);
	expect(await vite.transformIndexHtml("/", "<head></head>")).toContain(`127.0.0.1:${server.port}`);
	expect((await connect(server).login("ann")).names).toContain("GC_ENTER_CITY");
	await vite.close();
	await expect(connect(server).received()).rejects.toThrow("did not open");
});
