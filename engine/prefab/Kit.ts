import type { Component } from "../scene/Component";
import type { TextLook } from "../text/styles";
import type { Part } from "./keys";

/** What the game passes to `Prefab.use`, so that its prefabs can be built. */
export interface Kit {
	parts: Record<string, Part>;
	/** Further keys that prefabs may use on every node. `make` turns them into the engine's own keys. */
	shorthands: Part[];
	/** Text styles by name. "text" is the default. */
	styles: Record<string, Partial<TextLook>>;
	/** Colours by the names that prefabs may use in `color`. */
	colors: Record<string, string>;
	/** The folders of the pictures for which a prefab's `skin` or `icon` gives only a file name. */
	folders: { skin: string; icon: string };
	/**
	 * Returns the path of the picture that a prefab loads in place of this one. It should be the one that
	 * `Sprite.resolvePath` returns when the prefab is shown.
	 */
	resolvePath?: (path: string, prefab: string) => string;
	/** The texts of prefab files, by resource path. `fetchers` add further ones. */
	sources: Record<string, string>;
	/** By resource path: functions that load the texts of prefab files and add them to `sources`. */
	fetchers?: Record<string, () => Promise<unknown>>;
	/** For each component class, a function that loads its module. */
	components: Record<string, () => Promise<unknown>>;
	/** Whether lists fill themselves with example rows, as in a preview. */
	samples?: boolean;
}

export type ComponentModule = Record<string, (new () => Component) | undefined>;
