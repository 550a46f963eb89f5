import { type AssetSource, Assets } from "./Assets";
import { fetchFile } from "./fetchFile";
import { decode } from "./images";
import { yieldToMain } from "./yieldToMain";

async function fetched(url: string, options?: RequestInit) {
	// Yield before each request, because a screen can request dozens of files at once.
	await yieldToMain();
	return fetchFile(url, options);
}

/**
 * `signal` aborts the request only until its response begins. After that, the download continues, so that a later
 * request can find the file in the browser's cache.
 */
async function responseOf(url: string, signal?: AbortSignal) {
	const request = new AbortController();
	const abort = () => request.abort();
	signal?.addEventListener("abort", abort);
	const response = await fetched(url, { signal: request.signal });
	signal?.removeEventListener("abort", abort);
	return response;
}

/** Returns the source of the resources in a folder. `base` is its URL with a "/" at the end, such as "res/". */
export async function webSource(base: string): Promise<AssetSource> {
	const index = await fetched(`${base}index.json`, {
		cache: "no-cache",
		signal: AbortSignal.timeout(Assets.timeout),
	});
	return {
		index: await index.json(),
		bytes: async (file, signal) => (await responseOf(base + file, signal)).arrayBuffer(),
		image: async (file, signal) => decode(await (await responseOf(base + file, signal)).blob()),
		prefetch: async (file, signal) => (await fetched(base + file, { signal })).arrayBuffer(),
		async addFont(family, bytes, letters) {
			const range = letters && Array.from(letters, (letter) => `U+${letter.codePointAt(0)?.toString(16)}`).join();
			// Declare the font as bold, because the engine draws its texts in bold. Otherwise, the browser would
			// thicken the letters.
			const face = new FontFace(family, bytes, { weight: "bold", ...(range && { unicodeRange: range }) });
			document.fonts.add(await face.load());
		},
	};
}
