import type { Scene, Scenes } from "./Scene";

const files = import.meta.glob<Scenes>("/assets/Script/**/*.scenes.ts", { eager: true, import: "scenes" });

const rows = new Map<string, Scene>();
for (const [file, scenes] of Object.entries(files))
	for (const [name, scene] of Object.entries(scenes)) {
		const fullName = `${file.replace(/^.*\/|\.scenes\.ts$/g, "")}/${name}`;
		if (rows.has(fullName)) throw new Error(`two scenes are called "${fullName}"`);
		rows.set(fullName, scene);
	}

/** "town/portrait": the name of its file, and of its row. */
export const sceneNames = [...rows.keys()];

/** A scene's name, a feature's, or a pattern with "*". */
export function scenesLike(pattern: string) {
	const literals = pattern.split("*").map((part) => part.replace(/\W/g, "\\$&"));
	const like = new RegExp(`^${literals.join(".*")}(/|$)`);
	return sceneNames.filter((name) => like.test(name));
}

/** With the start, the commands and the way of the scenes that it continues. */
export function sceneNamed(name: string): Scene {
	const scene = rows.get(name);
	if (!scene) throw new Error(`no scene "${name}"`);
	if (!scene.from) return scene;
	const earlier = scene.from.includes("/") ? scene.from : `${name.split("/")[0]}/${scene.from}`;
	const { address, settings, server, gm = [], way = [], shows } = sceneNamed(earlier);
	const arrival = [shows].flat().map((until) => ({ until }));
	return {
		...{ address, settings, server, ...scene },
		gm: [...gm, ...(scene.gm ?? [])],
		way: [...way, ...arrival, ...(scene.way ?? [])],
	};
}
