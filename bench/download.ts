import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { extname } from "node:path";
import { gzipSync } from "node:zlib";
import { build, loadConfigFromFile } from "vite";
import { contentTypes } from "../art/plugin";
import { openResources } from "../art/resources";
import { gameServerOf } from "../server/node/vitePlugin";
import { gone, shown } from "../tests/browser";
import { openTab } from "../tools/devServer";
import type { Result, Workbench } from "./run";

const MOST_BYTES = 3_000_000;
const QUIET_MS = 3000;
const NOT_FOR_PLAYERS = /(?<!node_modules.*)\/(preview|bench|tests|tools|art|server|Script\/lang)\//;

const kinds: [name: string, files: RegExp, isText?: true][] = [
	["code", /\.(html|js|css)$/, true],
	["data", /\.(json|txt)$/, true],
	["pictures", /\.(webp|png|jpg|gif)$/],
	["fonts", /\.woff2$/],
	["sound", /\.(mp3|ogg|wav)$/],
];
const types: typeof contentTypes = {
	...contentTypes,
	".html": "text/html",
	".js": "text/javascript",
	".css": "text/css",
};

/** The real build's code. Its plugins are left out: they would draw every resource. */
async function builtCode() {
	const loaded = await loadConfigFromFile({ command: "build", mode: "production" });
	const before = process.env.NODE_ENV;
	process.env.NODE_ENV = "production";
	const result = await build({
		...loaded?.config,
		configFile: false,
		plugins: [],
		logLevel: "error",
		build: { ...loaded?.config.build, write: false },
	}).finally(() => (process.env.NODE_ENV = before));
	if (!("output" in result)) throw new Error("the build gave no files");
	return result.output;
}

/** All that a new player's browser fetches from a release until the town stands complete, texts under gzip. */
export async function download({ browser, server }: Workbench): Promise<Result[]> {
	const [code, resources] = [await builtCode(), openResources()];
	const read = async (path: string) => {
		const file = code.find(({ fileName }) => fileName === path);
		if (file) return file.type === "chunk" ? file.code : file.source;
		return path === "res/index.json" ? JSON.stringify(resources.index) : resources.read(path.replace(/^res\//, ""));
	};

	const sent: { path: string; bytes: number }[] = [];
	let asked = 0;
	const host = createServer(async (request, response) => {
		const path = new URL(request.url ?? "", "http://host").pathname.slice(1) || "index.html";
		const isText = kinds.some(([, files, isText]) => isText && files.test(path));
		asked++;
		const content = await read(path).catch(() => undefined);
		const body = content && isText ? gzipSync(content) : content;
		sent.push({ path, bytes: body?.length ?? 0 });
		if (!body) return response.writeHead(404).end();
		const headers = { "Content-Type": types[extname(path)], "Cache-Control": "max-age=600" };
		response.writeHead(200, { ...headers, ...(isText && { "Content-Encoding": "gzip" }) }).end(body);
	});
	await once(host.listen(0, "127.0.0.1"), "listening");

	try {
		const { page, complaints } = await openTab(browser, "about:blank");
		await page.addInitScript(`LOCAL_SERVER = "127.0.0.1:${gameServerOf(server.vite).port}"`);
		await page.goto(`http://127.0.0.1:${(host.address() as AddressInfo).port}/?account=newcomer`);
		await shown(page, "MainUIPanel");
		await gone(page, "LoadingPanelNode");
		// Music is fetched only once the player has touched the page.
		await Promise.all([page.waitForResponse(/town\.\w+\.mp3/), page.keyboard.press("a")]);
		for (let before = 0; sent.length < asked || before < asked; await page.waitForTimeout(QUIET_MS)) before = asked;

		const bytesOf = (files: RegExp) => sent.reduce((sum, { path, bytes }) => sum + (files.test(path) ? bytes : 0), 0);
		const size = (files: RegExp) => `${Math.round(bytesOf(files) / 1000)} kB`;
		const strays = code
			.flatMap((file) => (file.type === "chunk" ? file.moduleIds : []))
			.filter((id) => NOT_FOR_PLAYERS.test(id.replace(server.vite.config.root, "")));
		return [
			...kinds.map(([name, files]) => ({ name: `download/${name}`, value: size(files) })),
			{ name: `download/to the town, in ${sent.length} files`, value: size(/./), failed: bytesOf(/./) > MOST_BYTES },
			...[...strays, ...complaints].map((value) => ({ name: "download/fault of the build", value, failed: true })),
		];
	} finally {
		host.close().closeAllConnections();
	}
}
