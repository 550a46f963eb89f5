import type { Node } from "#engine";

/**
 * Shows a gallery, usually in `stage`, a node as large as the stage. `argument` is what follows the colon in
 * "figures:attack".
 */
export type Gallery = (stage: Node, argument: string) => void | Promise<void>;

/**
 * Each file of galleries/ exports a gallery under its own name, and optionally `pages`: the arguments that it offers.
 */
const files = import.meta.glob<Record<string, Gallery> & { pages?: string[] | (() => string[]) }>("./galleries/*.ts");

export const galleries = Object.fromEntries(
	Object.entries(files).map(([file, load]) => [file.replace(/^.*\/|\.ts$/g, ""), load]),
);
