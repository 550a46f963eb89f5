import { fetchFile } from "#engine/fetchFile";

const TIME_LIMIT = 60_000;

const fetched = new Map<string, Promise<void>>();

async function fetchWhole(url: string) {
	const request = new AbortController();
	const limit = setTimeout(() => request.abort(), TIME_LIMIT);
	try {
		await (await fetchFile(url, { signal: request.signal })).arrayBuffer();
	} catch (error) {
		fetched.delete(url);
		throw error;
	} finally {
		clearTimeout(limit);
	}
}

/**
 * Fetches files into the browser's cache. The built client calls it before dynamic imports (tools/featuresPlugin.ts
 * adds the call), because a failed fetch can be retried, but some browsers remember a failed import.
 */
export function fetchCode(base: string, files: string[]) {
	const urls = files.map((file) => new URL(file, base).href);
	for (const url of urls) if (!fetched.has(url)) fetched.set(url, fetchWhole(url));
	return Promise.all(urls.map((url) => fetched.get(url)));
}
