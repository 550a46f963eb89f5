import { type Picture, placeholder, type Sheet } from "../assets/Picture";
import { Rig } from "./Rig";
import type { SkeletonEvent, SkeletonFile } from "./SkeletonFile";

/** A loaded skeleton, which several nodes can show. Its pictures may be evicted while no node shows it. */
export class SkeletonData {
	readonly rig: Rig;
	/** The image files with the pictures that the skeleton shows without a skin. */
	readonly sheets: readonly Sheet[];
	readonly #pictures: Map<string, Picture>;
	readonly #skinSheets: Map<string, readonly Sheet[]>;

	constructor(
		readonly path: string,
		readonly file: SkeletonFile,
		find: (path: string) => Picture,
		shared?: SkeletonData,
	) {
		this.rig = new Rig(file, shared?.file);
		const skins = Object.entries(file.skins ?? {}).map(([name, skin]) => [name, Object.values(skin)] as const);
		const own = file.slots.flatMap(({ picture }) => picture || []);
		const paths = [...own, ...skins.flatMap(([, pictures]) => pictures)];
		const pictures = new Map(paths.map((path) => [path, find(path)]));
		const foundAt = (paths: string[]) => [...new Set(paths.map((path) => (pictures.get(path) ?? placeholder).sheet))];
		this.#pictures = pictures;
		this.sheets = foundAt(own);
		this.#skinSheets = new Map(skins.map(([name, worn]) => [name, foundAt(worn)]));
	}

	get isMissing() {
		return this.file === MISSING;
	}

	get animations() {
		return [...this.rig.animations.keys()];
	}

	has(animation: string) {
		return this.rig.animations.has(animation);
	}

	/** In seconds; 0 for an unknown animation. */
	duration(animation: string) {
		return this.rig.animations.get(animation)?.length ?? 0;
	}

	/** In order of time. */
	events(animation: string): readonly SkeletonEvent[] {
		return this.rig.animations.get(animation)?.events ?? [];
	}

	/** @internal */
	pictureOf(slot: number, skin: string) {
		const { name = "", picture } = this.file.slots[slot];
		const path = this.file.skins?.[skin]?.[name] ?? picture;
		return path ? (this.#pictures.get(path) ?? placeholder) : undefined;
	}

	/** @internal */
	sheetsOfSkin(skin: string) {
		return this.#skinSheets.get(skin) ?? [];
	}

	/** @internal */
	async loadPictures(sheets = this.sheets) {
		await Promise.all(sheets.map((sheet) => sheet.load()));
	}
}

const MISSING: SkeletonFile = {
	size: [64, 64],
	bones: [{ name: "root" }],
	slots: [{ bone: "root", picture: "missing", size: [64, 64] }],
};

/** Returns a placeholder for a skeleton that failed to load. */
export const missingSkeleton = (path: string) => new SkeletonData(path, MISSING, () => placeholder);

export async function readSkeleton(
	path: string,
	text: string,
	find: (path: string) => Picture,
	load: (path: string) => Promise<SkeletonData>,
): Promise<SkeletonData> {
	const file: SkeletonFile = JSON.parse(text);
	return new SkeletonData(path, file, find, file.animationsFrom ? await load(file.animationsFrom) : undefined);
}
