import { type AssetSource, Assets } from "./Assets";
import { fetchFile } from "./fetchFile";
import { ownTask } from "./ownTask";

async function fetched(url: string, options?: RequestInit) {
	// A screen asks for dozens of files in one frame, and starting a request is not free.
	await ownTask();
	return fetchFile(url, options);
}

/** The resources below a web address that holds an "index.json". */
export async function webSource(base: string): Promise<AssetSource> {
	const index = await fetched(`${base}index.json`, {
		cache: "no-cache",
		signal: AbortSignal.timeout(Assets.timeLimit),
	});
	return {
		index: await index.json(),
		bytes: async (file, signal) => (await fetched(base + file, { signal })).arrayBuffer(),
		image: async (file) => createImageBitmap(await (await fetched(base + file)).blob()),
		async addFont(family, bytes, letters) {
			const range = letters && Array.from(letters, (letter) => `U+${letter.codePointAt(0)?.toString(16)}`).join();
			// Texts ask for bold, for the sake of the system's fonts; ours must not be thickened for it.
			const face = new FontFace(family, bytes, { weight: "bold", ...(range && { unicodeRange: range }) });
			document.fonts.add(await face.load());
		},
	};
}
