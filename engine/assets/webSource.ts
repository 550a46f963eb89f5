import { type AssetSource, Assets } from "./Assets";
import { fetchFile } from "./fetchFile";
import { yieldToMain } from "./yieldToMain";

async function fetched(url: string, options?: RequestInit) {
	// A screen requests dozens of files in one frame, and starting each request takes time. So each gets its own task.
	await yieldToMain();
	return fetchFile(url, options);
}

/**
 * `signal` aborts the request, unless its response has begun: that goes on, so that a later request finds the file in the
 * browser's cache.
 */
async function responseOf(url: string, signal?: AbortSignal) {
	const request = new AbortController();
	const abort = () => request.abort();
	signal?.addEventListener("abort", abort);
	const response = await fetched(url, { signal: request.signal });
	signal?.removeEventListener("abort", abort);
	return response;
}

/** The resources below a web address that holds an "index.json". */
export async function webSource(base: string): Promise<AssetSource> {
	const index = await fetched(`${base}index.json`, {
		cache: "no-cache",
		signal: AbortSignal.timeout(Assets.timeout),
	});
	return {
		index: await index.json(),
		bytes: async (file, signal) => (await responseOf(base + file, signal)).arrayBuffer(),
		image: async (file, signal) => createImageBitmap(await (await responseOf(base + file, signal)).blob()),
		prefetch: async (file, signal) => (await fetched(base + file, { signal })).arrayBuffer(),
		async addFont(family, bytes, letters) {
			const range = letters && Array.from(letters, (letter) => `U+${letter.codePointAt(0)?.toString(16)}`).join();
			// All texts are drawn in bold. So declare the game's fonts as bold, too, or the browser would thicken their
			// letters.
			const face = new FontFace(family, bytes, { weight: "bold", ...(range && { unicodeRange: range }) });
			document.fonts.add(await face.load());
		},
	};
}
