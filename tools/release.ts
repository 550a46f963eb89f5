import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { extname } from "node:path";
import { gzipSync } from "node:zlib";
import { build, loadConfigFromFile, type Plugin } from "vite";
import { contentTypes, fileKinds } from "../art/plugin";
import { openResources } from "../art/resources";

const types: typeof contentTypes = {
	...contentTypes,
	".html": "text/html",
	".js": "text/javascript",
	".css": "text/css",
};

/** Forbids `eval`, as many host pages do. */
const policy = "script-src 'self' 'unsafe-inline'";

/** Builds the code of a release. Leaves out the resources plugin, which would draw all resources. */
async function builtCode() {
	process.env.VITE_CONFIG_NATIVE_IGNORE_WARNING = "true";
	const loaded = await loadConfigFromFile({ command: "build", mode: "production" });
	const before = process.env.NODE_ENV;
	process.env.NODE_ENV = "production";
	const result = await build({
		...loaded?.config,
		configFile: false,
		plugins: loaded?.config.plugins?.filter((plugin) => (plugin as Plugin).name !== "resources"),
		logLevel: "error",
		build: { ...loaded?.config.build, write: false },
	}).finally(() => (process.env.NODE_ENV = before));
	if (!("output" in result)) throw new Error("the build gave no files");
	return result.output;
}

/**
 * Serves the game as a release, with texts compressed, and records what it has sent. Resources are drawn when they are
 * requested.
 */
export async function hostRelease() {
	const [code, resources] = [await builtCode(), openResources()];
	const read = async (path: string) => {
		const file = code.find(({ fileName }) => fileName === path);
		if (file) return file.type === "chunk" ? file.code : file.source;
		return path === "res/index.json" ? JSON.stringify(resources.index) : resources.read(path.replace(/^res\//, ""));
	};

	const sent: { path: string; bytes: number }[] = [];
	const host = createServer(async (request, response) => {
		const path = new URL(request.url ?? "", "http://host").pathname.slice(1) || "index.html";
		const isText = fileKinds.some(([, files, isText]) => isText && files.test(path));
		const content = await read(path).catch(() => undefined);
		const body = content && isText ? gzipSync(content) : content;
		sent.push({ path, bytes: body?.length ?? 0 });
		if (!body) return response.writeHead(404).end();
		const headers = {
			"Content-Type": types[extname(path)],
			"Cache-Control": "max-age=600",
			"Content-Security-Policy": policy,
		};
		response.writeHead(200, { ...headers, ...(isText && { "Content-Encoding": "gzip" }) }).end(body);
	});
	await once(host.listen(0, "127.0.0.1"), "listening");

	return {
		url: `http://127.0.0.1:${(host.address() as AddressInfo).port}/`,
		code,
		sent,
		close: () => host.close().closeAllConnections(),
	};
}
