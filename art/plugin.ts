import { extname } from "node:path";
import type { Plugin, Rolldown, ViteDevServer } from "vite";
import { digest } from "./project";
import { openResources, type Resources } from "./resources";

const FOLDER = "res/";
const INDEX = `${FOLDER}index.json`;
/** What the loading screen and the town wait for is drawn, in this order, while the browser still opens. */
const START_UP = [
	/^(loginBg_R18\.jpg|loading\.gif)$/,
	/^(image\/(bigImage\/loginBg_R18|com\/login\/|kit\/white)|font\/Source\w+$)/,
	/^(image\/comHeroGrid\/|uispine\/town\/1010\/)/,
];
const BUILT_AT_ONCE = 8;

export const contentTypes: Record<string, string | undefined> = {
	".webp": "image/webp",
	".png": "image/png",
	".jpg": "image/jpeg",
	".gif": "image/gif",
	".json": "application/json",
	".txt": "text/plain; charset=utf-8",
	".woff2": "font/woff2",
	".mp3": "audio/mpeg",
	".ogg": "audio/ogg",
	".wav": "audio/wav",
};

export const fileKinds: [name: string, files: RegExp, isText?: true][] = [
	["code", /\.(html|js|css)$/, true],
	["data", /\.(json|txt)$/, true],
	["pictures", /\.(webp|png|jpg|gif)$/],
	["fonts", /\.woff2$/],
	["sound", /\.(mp3|ogg|wav)$/],
];

async function warmUp({ index, pages, read }: Resources) {
	const files = [
		...pages.map((page) => [page, page]),
		...Object.entries(index.files.font),
		...Object.entries(index.pictures).map(([path, { file }]) => [path, file]),
	];
	for (const paths of START_UP) {
		const wanted = new Set(files.filter(([path]) => paths.test(path)).map(([, file]) => file));
		await Promise.all([...wanted].map(read));
	}
}

function serve(server: ViteDevServer) {
	// A page that is still open goes on asking for the files of the index that it started with.
	const readers = new Map<string, () => Promise<Uint8Array>>();
	const made = new Map<string, Promise<Uint8Array>>();
	const once = (resources: Resources, file: string) => {
		const bytes = made.get(file) ?? resources.read(file);
		made.set(file, bytes);
		bytes.catch(() => made.delete(file));
		return bytes;
	};
	const open = () => {
		const resources = openResources();
		for (const file of resources.files) readers.set(FOLDER + file, () => once(resources, file));
		for (const page of resources.pages) readers.set(page, () => resources.read(page));
		return resources;
	};
	const first = open();
	warmUp({ ...first, read: (file) => once(first, file) }).catch((error) => server.config.logger.error(`${error}`));
	readers.set(INDEX, async () => Buffer.from(JSON.stringify(open().index)));

	server.middlewares.use((request, response, next) => {
		const path = (request.url ?? "").split("?")[0].slice(1);
		const read = readers.get(path);
		if (!read) return path.startsWith(FOLDER) ? response.writeHead(404).end() : next();
		const lasts = path.startsWith(FOLDER) && path !== INDEX;
		const headers = {
			"Content-Type": contentTypes[extname(path)] ?? "application/octet-stream",
			"Cache-Control": lasts ? "max-age=31536000, immutable" : "no-cache",
		};
		read().then((bytes) => response.writeHead(200, headers).end(bytes), next);
	});
}

/** A terminal gets one line that counts up, a log a line for each tenth. */
function counter(total: number) {
	const { stdout } = process;
	const step = stdout.isTTY ? 1 : Math.ceil(total / 10);
	let done = 0;
	return () => {
		const isLast = ++done === total;
		if (isLast || done % step === 0)
			stdout.write(`drawing: ${done} of ${total} files${stdout.isTTY && !isLast ? "\r" : "\n"}`);
	};
}

function summary(bundle: Rolldown.OutputBundle) {
	const files = Object.values(bundle).map((file) => ({
		name: file.fileName,
		bytes: Buffer.byteLength(file.type === "chunk" ? file.code : file.source),
	}));
	return [...fileKinds, ["in all", /./] as const].map(([kind, names]) => {
		const some = files.filter(({ name }) => names.test(name));
		const megabytes = (some.reduce((sum, { bytes }) => sum + bytes, 0) / 1e6).toFixed(1);
		return `${kind.padEnd(10)}${String(some.length).padStart(5)} files${megabytes.padStart(7)} MB`;
	});
}

/** Every file by its place in the build. Here all is drawn, so names follow the bytes and outlive a release. */
async function built(): Promise<Map<string, Uint8Array | string>> {
	const { index, files, pages, read } = openResources();
	const output = new Map<string, Uint8Array | string>();
	const names = new Map<unknown, string>();
	const queue = files.values();
	const progress = counter(files.length);
	const drain = async () => {
		for (const file of queue) {
			const bytes = await read(file);
			const name = file.replace(/\.\w+\./, `.${digest(bytes).slice(0, 7)}.`);
			names.set(file, name);
			output.set(FOLDER + name, bytes);
			progress();
		}
	};
	await Promise.all(Array.from({ length: BUILT_AT_ONCE }, drain));
	for (const page of pages) output.set(page, await read(page));
	return output.set(
		INDEX,
		JSON.stringify(index, (_, value) => names.get(value) ?? value),
	);
}

/** Serves `res/` in development and writes it into the build. */
export function resourcesPlugin(): Plugin {
	return {
		name: "resources",
		configureServer: serve,
		async generateBundle() {
			for (const [fileName, source] of await built()) this.emitFile({ type: "asset", fileName, source });
		},
		writeBundle({ dir }, bundle) {
			console.log(`\n${summary(bundle).join("\n")}\n\nThe game is in ${dir}; \`npm run serve\` plays it.`);
		},
	};
}
