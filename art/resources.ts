import { join } from "node:path";
import type { ResourceIndex } from "../engine/assets/ResourceIndex";
import { cached } from "./pipeline/cache";
import { paintPage, paintSheet } from "./pipeline/paint";
import { imageSize, realFiles } from "./pipeline/realFiles";
import { layOut } from "./pipeline/sheets";
import { digest, projectRoot, sourceKey } from "./project";
import type { FileRecipe, Recipe } from "./Recipe";
import { recipes } from "./recipes";

export interface Resources {
	index: ResourceIndex;
	/** Every file that the index names. */
	files: string[];
	/** Files of the web page itself, by their path relative to index.html. */
	pages: string[];
	/**
	 * Returns the content of one of `files` or `pages`. A generated file is made by this call, unless it is in the
	 * cache.
	 */
	read(file: string): Promise<Uint8Array>;
}

type Maker = () => Promise<Uint8Array>;

/**
 * Changes with the code in `art/`, the tables in `catalogue/` and the packages. It is part of the hash in many file
 * names, because the content of a generated file isn't known before it is made.
 */
const edition = sourceKey("art", "catalogue", "assets/paths.json", "package-lock.json");

function fileMaker(recipe: FileRecipe): [extension: string, Maker] {
	const encode = (text: string) => new TextEncoder().encode(text);
	if (recipe.kind === "audio" || recipe.kind === "font") {
		const extension = recipe.kind === "font" ? ".woff2" : `.${recipe.format}`;
		return [extension, () => cached(digest(recipe.path, recipe.key) + extension, () => recipe.make())];
	}
	if (recipe.kind === "text") return [".txt", async () => encode(recipe.make())];
	if (recipe.kind === "prefab") return [".json", async () => encode(recipe.make())];
	return [".json", async () => encode(JSON.stringify(recipe.make()))];
}

/**
 * Lists the files that the client can load: the real ones in `folder`, and generated ones where there is no real file.
 * Real prefabs are left out, because they are part of the client's code.
 */
export function openResources(all: Recipe[] = recipes(), folder = join(projectRoot, "assets/resources")): Resources {
	const index: ResourceIndex = {
		pictures: {},
		files: { skeleton: {}, prefab: {}, font: {}, text: {}, json: {}, audio: {} },
	};
	const files = new Map<string, Maker>();
	const pages = new Map<string, Maker>();
	const enter = (name: string, extension: string, key: string, make: Maker) => {
		const file = `${name.slice(name.lastIndexOf("/") + 1).replace(/[^\w-]/g, "")}.${digest(name, key).slice(0, 8)}${extension}`;
		files.set(file, make);
		return file;
	};

	const wanted = new Map<string, Recipe>();
	for (const recipe of all) {
		const id = `${recipe.kind} "${recipe.path}"`;
		if (wanted.has(id)) throw new Error(`two recipes for the ${id}`);
		wanted.set(id, recipe);
	}

	for (const real of realFiles(folder, all)) {
		const id = `${real.kind} "${real.path}"`;
		const standIn = wanted.get(id);
		wanted.delete(id);
		// A real font replaces the whole generated one, which is split into several files.
		if (real.kind === "font")
			for (const other of wanted.keys()) if (other.startsWith(`font "${real.path}/`)) wanted.delete(other);
		if (real.kind === "page") {
			pages.set(real.path, async () => real.bytes);
			continue;
		}
		const file = enter(real.path, real.extension, real.key, async () => real.bytes);
		if (real.kind !== "picture") index.files[real.kind][real.path] = file;
		else {
			// Screens are laid out for the generated picture, so the real one is shown at the same size, however many
			// pixels it has.
			const pixels = imageSize(real);
			const { size, slice } = standIn?.kind === "picture" ? standIn : { size: pixels, slice: undefined };
			index.pictures[real.path] = { file, frame: [0, 0, ...pixels], size, slice };
		}
	}

	const drawn = [...wanted.values()];
	for (const sheet of layOut(drawn.filter((recipe) => recipe.kind === "picture"))) {
		const members = sheet.pictures.map(({ recipe: { path, draw } }) => path + ("key" in draw ? draw.key : ""));
		const file = enter(sheet.name, ".webp", edition + members.join(), () => paintSheet(sheet));
		for (const { recipe, frame } of sheet.pictures) {
			index.pictures[recipe.path] = { file, frame, size: recipe.size, bleed: recipe.bleed, slice: recipe.slice };
		}
	}
	for (const recipe of drawn) {
		if (recipe.kind === "page")
			pages.set(recipe.path, async () => ("make" in recipe ? recipe.make() : paintPage(recipe)));
		else if (recipe.kind !== "picture") {
			const [extension, make] = fileMaker(recipe);
			const key = ("key" in recipe && recipe.key) || edition + recipe.kind;
			index.files[recipe.kind][recipe.path] = enter(recipe.path, extension, key, make);
		}
	}

	return {
		index,
		files: [...files.keys()],
		pages: [...pages.keys()],
		async read(file) {
			const make = files.get(file) ?? pages.get(file);
			if (!make) throw new Error(`no resource file "${file}"`);
			return make();
		},
	};
}
