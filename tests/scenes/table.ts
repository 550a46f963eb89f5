import type { Scene, Scenes, Step } from "./Scene";

const files = import.meta.glob<Scenes>("/assets/Script/**/*.scenes.ts", { eager: true, import: "scenes" });

const rows = new Map<string, Scene>();
for (const [file, scenes] of Object.entries(files))
	for (const [name, scene] of Object.entries(scenes)) {
		const fullName = `${file.replace(/^.*\/|\.scenes\.ts$/g, "")}/${name}`;
		if (rows.has(fullName)) throw new Error(`two scenes are called "${fullName}"`);
		rows.set(fullName, scene);
	}

/** The names of all scenes, such as "town/portrait" for the row `portrait` in `town.scenes.ts`. */
export const sceneNames = [...rows.keys()];

/** Returns the names of the scenes that match a scene's name, a feature's name, or a pattern with "*". */
export function scenesLike(pattern: string) {
	const literals = pattern.split("*").map((part) => part.replace(/\W/g, "\\$&"));
	const like = new RegExp(`^${literals.join(".*")}(/|$)`);
	return sceneNames.filter((name) => like.test(name));
}

function beginningOf(name: string) {
	const from = rows.get(name)?.from;
	return from?.includes("/") ? from : from && `${name.split("/")[0]}/${from}`;
}

/** Leaves out scenes that another one continues, because they are played on the way to it. */
export function withoutIntermediate(names: string[]) {
	const passed = new Set(names.map(beginningOf));
	return names.filter((name) => !passed.has(name));
}

/**
 * Returns a scene together with the settings, commands and steps of the scenes that it continues. `pause` returns a
 * step to insert at the end of each of those scenes.
 */
export function sceneNamed(name: string, pause?: (station: string) => Step): Scene {
	const scene = rows.get(name);
	if (!scene) throw new Error(`no scene "${name}"`);
	const earlier = beginningOf(name);
	if (!earlier) return scene;
	const { address, settings, server, gm = [], way = [], shows } = sceneNamed(earlier, pause);
	const arrival = [shows].flat().map((until) => ({ until }));
	return {
		address,
		settings,
		server,
		...scene,
		gm: [...gm, ...(scene.gm ?? [])],
		way: [...way, ...arrival, ...(pause ? [pause(earlier)] : []), ...(scene.way ?? [])],
	};
}
