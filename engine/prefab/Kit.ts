import type { Component } from "../scene/Component";
import type { TextLook } from "../text/styles";
import type { Part } from "./keys";

/** What the game hands down so that its prefabs can be built. */
export interface Kit {
	parts: Record<string, Part>;
	/** Keys of the game's own, allowed on every node: what each makes is merged into that node. */
	shorthands: Part[];
	/** "text" is the style of a text that names none. */
	styles: Record<string, Partial<TextLook>>;
	/** Names for `color`. */
	colors: Record<string, string>;
	/** The folders of a `skin` and an `icon` that are given by a bare name. */
	folders: { skin: string; icon: string };
	/** The picture that is loaded for this one with a prefab: what `Sprite.adaptPath` chooses where that prefab shows. */
	adaptPath?: (path: string, prefab: string) => string;
	/** The text of each prefab file, by resource path. */
	sources: Record<string, string>;
	/** For the prefabs whose text comes when it is needed: puts it into `sources`. */
	fetchers?: Record<string, () => Promise<unknown>>;
	/** By class name: loads the module that exports it. */
	components: Record<string, () => Promise<unknown>>;
	/** Whether `sample` keys are filled, as in a preview. */
	samples?: boolean;
}

export type ComponentModule = Record<string, (new () => Component) | undefined>;
