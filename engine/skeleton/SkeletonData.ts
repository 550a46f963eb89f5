import { type Picture, placeholder, type Sheet } from "../assets/Picture";
import { Rig } from "./Rig";
import type { SkeletonEvent, SkeletonFile } from "./SkeletonFile";

/** A loaded skeleton, shared by all that show it. Its pictures' pixels stay only while one of them is shown. */
export class SkeletonData {
	readonly rig: Rig;
	readonly sheets: readonly Sheet[];
	readonly #pictures: Map<string, Picture>;

	constructor(
		readonly path: string,
		readonly file: SkeletonFile,
		find: (path: string) => Picture,
		shared?: SkeletonData,
	) {
		this.rig = new Rig(file, shared?.file);
		const skinned = Object.values(file.skins ?? {}).flatMap((skin) => Object.values(skin));
		const paths = [...file.slots.map((slot) => slot.picture), ...skinned];
		this.#pictures = new Map(paths.map((picture) => [picture, find(picture)]));
		this.sheets = [...new Set([...this.#pictures.values()].map((picture) => picture.sheet))];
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

	/** Seconds; 0 for an unknown animation. */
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
		return this.#pictures.get(this.file.skins?.[skin]?.[name] ?? picture) ?? placeholder;
	}

	/** @internal */
	async loadPictures() {
		await Promise.all(this.sheets.map((sheet) => sheet.load()));
	}
}

const MISSING: SkeletonFile = {
	size: [64, 64],
	bones: [{ name: "root" }],
	slots: [{ bone: "root", picture: "", size: [64, 64] }],
};

/** Stands in for a skeleton that failed to load. */
export const missingSkeleton = (path: string) => new SkeletonData(path, MISSING, () => placeholder);

export async function readSkeleton(
	path: string,
	text: string,
	find: (path: string) => Picture,
	load: (path: string) => Promise<SkeletonData>,
): Promise<SkeletonData> {
	const file: SkeletonFile = JSON.parse(text);
	const data = new SkeletonData(path, file, find, file.animationsFrom ? await load(file.animationsFrom) : undefined);
	await data.loadPictures();
	return data;
}
