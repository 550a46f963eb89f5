import { ImageSource, TextureSource } from "pixi.js";
import { readSkeleton, type SkeletonData } from "../skeleton/SkeletonData";
import { fontArrived, fontFamily } from "../text/fonts";
import { realTime } from "../time/Timer";
import { Picture, placeholder, Sheet } from "./Picture";
import type { FileKind, PictureEntry, ResourceIndex } from "./ResourceIndex";

/** Where files come from. `webSource` makes the one for the web. */
export interface AssetSource {
	index: ResourceIndex;
	/** `signal` aborts the request, unless its response has begun. */
	bytes(file: string, signal?: AbortSignal): Promise<ArrayBuffer>;
	/** Loads an image file and decodes it. Without this function, pictures have no pixels, as in most tests. */
	image?(file: string, signal?: AbortSignal): Promise<ImageBitmap>;
	/** Fetches a file into the browser's cache. `signal` aborts that at any time. */
	prefetch?(file: string, signal: AbortSignal): Promise<unknown>;
	/** Adds a font file to a family. With `letters`, the file contains only these letters. */
	addFont(family: string, bytes: ArrayBuffer, letters?: string): Promise<void>;
}

export interface Atlas {
	path: string;
	frames: Map<string, Picture>;
	getSpriteFrame(name: string | number): Picture | undefined;
}

/** The type of asset that `load` resolves with, for each kind. Other modules add their own kinds. */
export interface AssetTypes {
	picture: Picture;
	atlas: Atlas;
	skeleton: SkeletonData;
	font: { path: string };
	text: { path: string; text: string };
	json: { path: string; json: unknown };
	material: { path: string };
	effect: { path: string };
	audio: { path: string; bytes: ArrayBuffer };
}
export type AssetKind = keyof AssetTypes;
/**
 * Loads the sheet of a picture that the asset needs. If the sheet is evicted later, the next `load` of the asset brings
 * it back.
 */
export type LoadSheet = (picture: Pick<Picture, "sheet">) => Promise<void>;
type Reader<Kind extends AssetKind> = (path: string, loadSheet: LoadSheet) => Promise<AssetTypes[Kind]>;

interface Loaded {
	promise: Promise<unknown>;
	asset?: unknown;
	ownSheets: Set<Sheet>;
}

/**
 * In design pixels. A picture that is at least this wide and fills the width of its sheet gets no mipmaps, because it
 * is drawn at about its own size.
 */
const STAGE_WIDTH = 1280;

let source: AssetSource | undefined;
let arrivedFiles = 0;
const loaded = new Map<string, Map<AssetKind, Loaded>>();
const sheets = new Map<string, Sheet>();
const pictures = new Map<string, Picture>();
const pending = new Set<Promise<unknown>>();
const reported = new Set<string>();
/** The picture files that have been fetched, so that the browser's cache probably has them. */
const cached = new Set<string>();
/** Aborts the running prefetches. */
let prefetching: AbortController | undefined;

function requireSource() {
	if (!source) throw new Error("the resources have not been opened");
	return source;
}

function track<Result>(work: Promise<Result>) {
	prefetching?.abort();
	prefetching = undefined;
	const done = () => pending.delete(work);
	pending.add(work);
	work.then(done, done);
	return work;
}

/**
 * Rejects if the request takes too long, and aborts its `signal`. If other files have arrived meanwhile, the time limit
 * starts again, because the connection still works.
 */
function withTimeout<Result>(file: string, request: (signal: AbortSignal) => Promise<Result>) {
	const controller = new AbortController();
	return track(
		new Promise<Result>((resolve, reject) => {
			const wait = (before: number): ReturnType<typeof realTime.setTimeout> =>
				realTime.setTimeout(() => {
					if (arrivedFiles > before) {
						limit = wait(arrivedFiles);
						return;
					}
					reject(new Error(`"${file}" took too long to load`));
					controller.abort();
				}, Assets.timeout);
			let limit = wait(arrivedFiles);
			request(controller.signal)
				.then(resolve)
				.then(() => arrivedFiles++, reject)
				.finally(() => realTime.clearTimeout(limit));
		}),
	);
}

async function fetchSheet({ file, frame, size }: PictureEntry) {
	const { image } = requireSource();
	if (!image) return new TextureSource({ width: 2048, height: 2048 });
	const resource = await withTimeout(file, (signal) => image(file, signal));
	cached.add(file);
	const isScenery = size[0] >= STAGE_WIDTH && frame[2] === resource.width;
	const sheet = new ImageSource({ resource, autoGenerateMipmaps: !isScenery, label: file });
	await Assets.upload?.(sheet);
	await Assets.nextFrame?.();
	return sheet;
}

function findPicture(path: string) {
	const known = pictures.get(path);
	if (known || !source || !Object.hasOwn(source.index.pictures, path)) return known;
	const entry = source.index.pictures[path];
	const sheet = sheets.get(entry.file) ?? new Sheet(() => track(fetchSheet(entry)));
	const picture = new Picture(path, entry, sheet);
	sheets.set(entry.file, sheet);
	pictures.set(path, picture);
	return picture;
}

function needPicture(path: string) {
	const picture = findPicture(path);
	if (!picture) throw new Error(`no picture at "${path}"`);
	return picture;
}

function bytesOf(kind: FileKind, path: string) {
	const files = requireSource().index.files[kind];
	if (!Object.hasOwn(files, path)) throw new Error(`no ${kind} at "${path}"`);
	return withTimeout(path, (signal) => requireSource().bytes(files[path], signal));
}

const textOf = async (kind: FileKind, path: string) => new TextDecoder().decode(await bytesOf(kind, path));
const addFont = async (path: string, family: string, letters?: string) =>
	requireSource().addFont(family, await bytesOf("font", path), letters);
/** Loads the file only to check that it exists, because the engine doesn't use its content. */
const readMaterial = (path: string) => bytesOf("json", path).then(() => ({ path }));

const hasAllPictures = ({ ownSheets }: Loaded) => ![...ownSheets].some(({ isEvicted }) => isEvicted);

async function reloadPictures({ promise, ownSheets }: Loaded) {
	await Promise.allSettled([...ownSheets].map((sheet) => sheet.load()));
	return promise;
}

const readers: { [Kind in AssetKind]?: Reader<Kind> } = {
	async picture(path, loadSheet) {
		await loadSheet(needPicture(path));
		return needPicture(path);
	},
	async atlas(path, loadSheet) {
		const folder = path.slice(0, path.lastIndexOf("/"));
		const frames = new Map(Assets.list(folder).map((frame) => [frame.slice(folder.length + 1), needPicture(frame)]));
		if (frames.size === 0) throw new Error(`no atlas at "${path}"`);
		await Promise.all([...frames.values()].map(loadSheet));
		return { path, frames, getSpriteFrame: (name) => frames.get(String(name)) };
	},
	async skeleton(path, loadSheet): Promise<SkeletonData> {
		const text = await textOf("skeleton", path);
		const data = await readSkeleton(path, text, Assets.picture, (shared) => Assets.load(shared, "skeleton"));
		await Promise.all(data.sheets.map((sheet) => loadSheet({ sheet })));
		return data;
	},
	async font(path) {
		await addFont(path, fontFamily(path));
		fontArrived();
		return { path };
	},
	text: async (path) => ({ path, text: await textOf("text", path) }),
	json: async (path) => ({ path, json: JSON.parse(await textOf("json", path)) }),
	material: readMaterial,
	effect: readMaterial,
	audio: async (path) => ({ path, bytes: await bytesOf("audio", path) }),
};

/**
 * Loads assets by path and kind, and caches them until `release`. Pictures that nobody shows may be evicted; the next
 * `load` brings them back. A failed load isn't cached, so the next `load` tries again.
 */
export const Assets = {
	/** In milliseconds. A request fails after this time, unless another file has arrived meanwhile. */
	timeout: 20_000,
	/** In milliseconds. Visible sprites, skeletons and texts request missing files again after this time. */
	retryAfter: 4000,
	/** @internal Uploads a sheet to the graphics card before it counts as loaded. */
	upload: undefined as ((sheet: TextureSource) => Promise<void>) | undefined,
	/** Called by `report`, once for each path that is missing or has failed to load. */
	onMissing: undefined as ((error: unknown) => void) | undefined,
	/** Set by the page. Awaited between the steps of a load, so that frames can run in between. */
	nextFrame: undefined as (() => Promise<void>) | undefined,

	use(next: AssetSource) {
		for (const path of [...loaded.keys()]) Assets.release(path);
		for (const cache of [sheets, pictures, reported, cached]) cache.clear();
		source = next;
	},

	load<Kind extends AssetKind>(path: string, kind: Kind): Promise<AssetTypes[Kind]> {
		const kinds = loaded.get(path) ?? new Map<AssetKind, Loaded>();
		loaded.set(path, kinds);
		const known = kinds.get(kind);
		if (known) {
			for (const sheet of known.ownSheets) sheet.markRequested();
			return (hasAllPictures(known) ? known.promise : track(reloadPictures(known))) as Promise<AssetTypes[Kind]>;
		}

		const ownSheets = new Set<Sheet>();
		const loadSheet: LoadSheet = ({ sheet }) => {
			if (kinds.get(kind) === entry && !ownSheets.has(sheet)) {
				sheet.reserve();
				ownSheets.add(sheet);
			}
			return sheet.load();
		};
		const promise = Promise.resolve()
			.then(() => (readers[kind] as Reader<Kind>)(path, loadSheet))
			.then(
				(asset) => (entry.asset = asset),
				(error) => {
					if (kinds.get(kind) === entry) Assets.release(path, kind);
					throw error;
				},
			);
		const entry: Loaded = { promise, ownSheets };
		kinds.set(kind, entry);
		return track(promise);
	},

	isCached: (path: string) => cached.has(requireSource().index.pictures[path].file),

	/**
	 * Fetches a picture's file into the browser's cache. Any new load aborts this. Returns false if the request has
	 * failed, but true if it was aborted: the caller can then try again.
	 */
	async prefetch(path: string) {
		const { file } = requireSource().index.pictures[path];
		prefetching ??= new AbortController();
		const { signal } = prefetching;
		try {
			await requireSource().prefetch?.(file, signal);
			cached.add(file);
			return true;
		} catch {
			return signal.aborted;
		}
	},

	/** Returns false if pictures of a loaded asset have been evicted. */
	hasAllPictures(path: string, kind: AssetKind) {
		const known = loaded.get(path)?.get(kind);
		return !known || hasAllPictures(known);
	},

	/** Returns the asset if it has loaded, else undefined. Never starts a load. */
	get<Kind extends AssetKind>(path: string, kind: Kind) {
		return loaded.get(path)?.get(kind)?.asset as AssetTypes[Kind] | undefined;
	},

	/** Removes the asset from the cache. Nodes that show it keep it. */
	release(path: string, only?: AssetKind) {
		const kinds = loaded.get(path);
		for (const [kind, { ownSheets }] of kinds ?? []) {
			if (only && kind !== only) continue;
			for (const sheet of ownSheets) sheet.unreserve();
			ownSheets.clear();
			kinds?.delete(kind);
		}
		if (kinds?.size === 0) loaded.delete(path);
	},

	has(path: string, kind: "picture" | FileKind) {
		return !!source && Object.hasOwn(kind === "picture" ? source.index.pictures : source.index.files[kind], path);
	},

	/** Returns the paths directly in a folder, without those of its subfolders. */
	list(folder: string, kind: "picture" | FileKind = "picture") {
		return Assets.paths(kind).filter((path) => path.startsWith(`${folder}/`) && !path.includes("/", folder.length + 1));
	},

	paths(kind: "picture" | FileKind) {
		return Object.keys(kind === "picture" ? requireSource().index.pictures : requireSource().index.files[kind]);
	},

	/**
	 * Returns the picture at once, even if its pixels aren't loaded. For an unknown path, reports the error and returns
	 * the placeholder.
	 */
	picture(path: string) {
		const picture = findPicture(path);
		if (!picture) Assets.report(path, new Error(`no picture at "${path}"`));
		return picture ?? placeholder;
	},

	/** Logs a warning, but only once for each path. */
	report(path: string, error: unknown) {
		if (reported.has(path)) return;
		reported.add(path);
		console.warn(`${path}: ${error instanceof Error ? error.message : error}`);
		Assets.onMissing?.(error);
	},

	get busy() {
		return pending.size > 0;
	},

	/** Makes other work count as a load, such as the fetching of code. */
	track,

	/** Resolves when no load is pending. */
	async idle() {
		while (pending.size > 0) await Promise.allSettled(pending);
	},

	/** @internal */
	textOf,

	/** @internal */
	addFont,

	/** @internal */
	withTimeout,

	/** @internal */
	addReader<Kind extends AssetKind>(kind: Kind, reader: Reader<Kind>) {
		Object.assign(readers, { [kind]: reader });
	},
};
