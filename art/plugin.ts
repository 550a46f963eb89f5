import { extname } from "node:path";
import type { HttpServer, Plugin, Rolldown, ViteDevServer } from "vite";
import { cachedText, isCached } from "./pipeline/cache";
import { type DrawingJob, drawing, jobs } from "./pipeline/workers";
import { digest } from "./project";
import { openResources, type Resources } from "./resources";

const FOLDER = "res/";
const INDEX = `${FOLDER}index.json`;
/**
 * The development server prefetches the files that match these patterns first, in this order, because a new player
 * needs them first. The patterns match names of pages, pictures, fonts, sounds and sheets.
 */
const FIRST_HOUR = [
	// the page, and what the loading screen shows and waits for
	/^(loginBg_R18\.jpg|loading\.gif)$/,
	/^(image\/(bigImage\/loginBg_R18|com\/login|kit)\b|font\/Source\w+$|sound\/(ui\/(click|page)|bgm\/loading)$)/,
	/^(image\/(common|com\/mainpanel|headFrame\/6000|title\/7004|head\/105004|cn\/words\/reward)\b|icons-(loading|mainpanel))/,
	// the login, and further parts of its font
	/^(uispine\/denglu\/|icons-(userinfo|comprefab|login|friends)|font\/SourceHanSans\w+\/\d\d?$)/,
	// the first fight of the story
	/^image\/(figure\/battle\/((10|20|30|40)500|304002|204003|103001|60)|pieces\/(battle|sparks)\/)/,
	/^(map\/scene\/1101|image\/(buffers|cn\/embattlepanel|figure\/portrait\/(304002|205004))|icons-battle|sound\/bgm\/)/,
	/^font\/SourceHanSerif\w+\/\d\d?$/,
	// the town, the first summon, the idle stage and the heroes
	/^(image\/(comHeroGrid|cn\/banner|equipment)\/|uispine\/town\/1010\/|sound\/ui\/)/,
	/^(image\/(com\/DrawCard|pieces\/summon)\/|icons-(drawcard|heropanel))/,
	/^(image\/(com\/(board|HeroListPanel)|imageNumber|result|pieces\/results|cn\/HeroPanel|system)\/|icons-guajipanel)/,
	// all heroes and their opponents
	/^(image\/(figure|head|skill)|spineLihuiR18)\//,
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

const PREFETCHED_AT_ONCE = 3;

/** Returns the files to prefetch: first those that match `FIRST_HOUR`, then all others that the index names. */
function prefetchOrder({ index, files, pages }: Resources): Set<string> {
	const names = [
		...pages.map((page) => [page, page]),
		...Object.entries({ ...index.files.font, ...index.files.audio }),
		...Object.entries(index.pictures).flatMap(([path, { file }]) => [
			[path, file],
			[file, file],
		]),
	];
	const first = FIRST_HOUR.flatMap((pattern) => names.filter(([name]) => pattern.test(name)).map(([, file]) => file));
	return new Set([...first, ...files]);
}

/**
 * Generates the files in advance, because drawing takes long. Does nothing if an earlier run has finished this. Stops
 * when the server closes or restarts.
 */
async function prefetch(server: HttpServer, resources: Resources, read: (file: string) => Promise<unknown>) {
	const files = prefetchOrder(resources);
	const marker = `prefetched-${digest(...files)}`;
	if (isCached(marker)) return;
	const progress = counter(files.size);
	const queue = files.values();
	server.once("close", () => files.clear());
	const drain = async () => {
		for (const file of queue) {
			await read(file);
			progress();
		}
	};
	await Promise.all(Array.from({ length: PREFETCHED_AT_ONCE }, drain));
	if (files.size > 0) cachedText(marker, () => "");
}

function serve(server: ViteDevServer) {
	// Keep the files of an older index, because a page that is open in a browser still requests them.
	const readers = new Map<string, () => Promise<Uint8Array>>();
	const made = new Map<string, { job: DrawingJob; bytes: Promise<Uint8Array> }>();
	const once = ({ read }: Resources, file: string, isPrefetch = false) => {
		const job = { isPrefetch };
		const one = made.get(file) ?? { job, bytes: jobs.run(job, read, file) };
		made.set(file, one);
		one.job.isPrefetch &&= isPrefetch;
		one.bytes.catch(() => made.delete(file));
		return one.bytes;
	};
	const open = () => {
		const resources = openResources();
		for (const file of resources.files) readers.set(FOLDER + file, () => once(resources, file));
		for (const page of resources.pages) readers.set(page, () => resources.read(page));
		return resources;
	};
	const first = open();
	const { httpServer, config } = server;
	// Don't generate files in advance for tests and tools, which run the server without watching files.
	if (httpServer && config.server.watch !== null) {
		drawing.lowPriority = true;
		const start = () =>
			prefetch(httpServer, first, (file) => once(first, file, true)).catch((error) => config.logger.error(`${error}`));
		// Starts after the server listens, so that the progress appears below the page's address.
		httpServer.once("listening", start);
	}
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

/**
 * Returns a function to call after each file. It prints the progress: in a terminal on a single line, in a log on a new
 * line for each tenth of the files.
 */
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

/**
 * Returns the resource files by their path in the build. Most names in `res/` contain a hash of the content, so that
 * browsers keep unchanged files in their cache after a release.
 */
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

/** In development, serves the files of `openResources`. In a release build, adds them to the output. */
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
