import { type AssetSource, Assets } from "./Assets";

async function fetched(url: string, options?: RequestInit) {
	const response = await fetch(url, options);
	if (!response.ok) throw new Error(`"${url}" answered ${response.status}`);
	return response;
}

/** The resources below a web address that holds an "index.json". */
export async function webSource(base: string): Promise<AssetSource> {
	const index = await fetched(`${base}index.json`, {
		cache: "no-cache",
		signal: AbortSignal.timeout(Assets.timeLimit),
	});
	return {
		index: await index.json(),
		bytes: async (file) => (await fetched(base + file)).arrayBuffer(),
		image: async (file) => createImageBitmap(await (await fetched(base + file)).blob()),
		async addFont(family, bytes) {
			document.fonts.add(await new FontFace(family, bytes).load());
		},
	};
}
