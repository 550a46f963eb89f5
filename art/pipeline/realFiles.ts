/*
 * Finds the files in a resources folder that stand beside or replace generated ones, and reads the
 * size of an image. The recipes decide how a name is read: a page keeps its extension in its path,
 * other files lose it, and a JSON file counts as a skeleton if a recipe says so. Each file's bytes
 * are read at once, and the key is their digest, so it changes with the content.
 */
import { readFileSync } from "node:fs";
import { extname, join } from "node:path";
import type { FileKind } from "../../engine/assets/ResourceIndex";
import { digest, filesIn } from "../project";
import type { Recipe } from "../Recipe";

const kinds: Record<string, FileKind | "picture" | undefined> = {
	".png": "picture",
	".jpg": "picture",
	".webp": "picture",
	".mp3": "audio",
	".ogg": "audio",
	".wav": "audio",
	".woff2": "font",
	".ttf": "font",
	".txt": "text",
	".json": "json",
};

export interface RealFile {
	kind: Recipe["kind"];
	path: string;
	extension: string;
	key: string;
	bytes: Buffer;
}

/**
 * Returns the files in the resources folder that the client loads. Prefabs are left out, because the build puts them
 * into the client's code.
 */
export function realFiles(folder: string, recipes: Recipe[]): RealFile[] {
	const stands = (kind: Recipe["kind"], path: string) => recipes.some((at) => at.path === path && at.kind === kind);
	return filesIn(folder).flatMap((name) => {
		const extension = extname(name);
		// "image/a.png" becomes "image/a", the form in which recipes name pictures. A name without
		// an extension becomes an empty path and is skipped below, unless it is a page.
		const path = stands("page", name) ? name : name.slice(0, -extension.length);
		const isSkeleton = extension === ".json" && stands("skeleton", path);
		// The page check comes first, so a ".gif", which `kinds` lacks, is kept only if it is a
		// page.
		const kind = path === name ? "page" : isSkeleton ? "skeleton" : kinds[extension];
		if (!kind) return [];
		const bytes = readFileSync(join(folder, name));
		return { kind, path, extension, key: digest(bytes), bytes };
	});
}

/** Reads width and height from the header of a PNG, WebP or JPEG. */
export function imageSize({ bytes, path }: Pick<RealFile, "bytes" | "path">): [number, number] {
	const chunk = bytes.toString("latin1", 12, 16);
	if (chunk === "IHDR") return [bytes.readUInt32BE(16), bytes.readUInt32BE(20)];
	// The two extended WebP sizes are stored minus one, in three bytes each.
	if (chunk === "VP8X") return [bytes.readUIntLE(24, 3) + 1, bytes.readUIntLE(27, 3) + 1];
	// The upper two bits are a scaling hint, not part of the size.
	if (chunk === "VP8 ") return [bytes.readUInt16LE(26) & 0x3fff, bytes.readUInt16LE(28) & 0x3fff];
	// Both sizes are packed as 14 bits, minus one: 30 × 40 is stored as 29 | 39 << 14.
	if (chunk === "VP8L") return [(bytes.readUInt32LE(21) & 0x3fff) + 1, ((bytes.readUInt32LE(21) >> 14) & 0x3fff) + 1];
	// Walks the JPEG segments after the two-byte start marker. A segment's length counts its own
	// two bytes but not its marker, hence the 2.
	for (let at = 2; bytes[at] === 0xff; at += 2 + bytes.readUInt16BE(at + 2)) {
		const startsFrame = bytes[at + 1] >= 0xc0 && bytes[at + 1] <= 0xc2;
		if (startsFrame) return [bytes.readUInt16BE(at + 7), bytes.readUInt16BE(at + 5)];
	}
	throw new Error(`"${path}" is no PNG, WebP or JPEG`);
}
