const TIME_LIMIT = 60_000;

const fetched = new Map<string, Promise<void>>();

async function fetchFile(url: string) {
	const request = new AbortController();
	const limit = setTimeout(() => request.abort(), TIME_LIMIT);
	try {
		const response = await fetch(url, { signal: request.signal });
		// Many a server gives its front page in place of a file that is gone.
		const isPage = response.headers.get("Content-Type")?.startsWith("text/html");
		if (!response.ok || isPage) throw new Error(`"${url}" answered ${isPage ? 404 : response.status}`);
		await response.arrayBuffer();
	} catch (error) {
		fetched.delete(url);
		throw error;
	} finally {
		clearTimeout(limit);
	}
}

/**
 * A browser remembers an import that has failed for the life of the page, and a failed fetch not at all. So a build
 * fetches the files of an import into the browser's cache first (tools/featuresPlugin.ts).
 */
export function fetchCode(base: string, files: string[]) {
	const urls = files.map((file) => new URL(file, base).href);
	for (const url of urls) if (!fetched.has(url)) fetched.set(url, fetchFile(url));
	return Promise.all(urls.map((url) => fetched.get(url)));
}
