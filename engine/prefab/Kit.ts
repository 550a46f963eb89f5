import type { Component } from "../scene/Component";
import type { TextLook } from "../text/styles";
import type { Part } from "./keys";

/** What the game passes to `Prefab.use`, so that its prefabs can be built. */
export interface Kit {
	parts: Record<string, Part>;
	/** Keys of the game that are allowed on every node. What `make` returns for them is merged into that node. */
	shorthands: Part[];
	/** Text styles by name. "text" is the default. */
	styles: Record<string, Partial<TextLook>>;
	/** Colours by the names that prefabs may use in `color`. */
	colors: Record<string, string>;
	/** The folders of `skin` and `icon` pictures that are named without a folder. */
	folders: { skin: string; icon: string };
	/**
	 * Returns the picture to load in place of this one with a prefab: the one that `Sprite.resolvePath` will choose
	 * there.
	 */
	resolvePath?: (path: string, prefab: string) => string;
	/** The text of each prefab file, by resource path. */
	sources: Record<string, string>;
	/** For prefabs whose text is fetched when it is needed. Each function adds the text to `sources`. */
	fetchers?: Record<string, () => Promise<unknown>>;
	/** For each component class, a function that loads its module. */
	components: Record<string, () => Promise<unknown>>;
	/** Whether the `sample` keys are filled in, as in a preview. */
	samples?: boolean;
}

export type ComponentModule = Record<string, (new () => Component) | undefined>;
