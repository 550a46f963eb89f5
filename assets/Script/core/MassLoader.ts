import { type AssetKind, Assets, type AssetTypes, Engine, guarded } from "#engine";

export interface LoadEntry<Kind extends AssetKind = AssetKind> {
	dir: string;
	type: Kind;
	bundle: "resources";
}

type Completion<Kind extends AssetKind> = (error: Error | null, asset?: AssetTypes[Kind]) => void;

const background: LoadEntry[] = [];

export const MassLoader = {
	getURL: <Kind extends AssetKind>(dir: string, type: Kind): LoadEntry<Kind> => ({ dir, type, bundle: "resources" }),

	/**
	 * Calls `completion` once, after this call has returned, when every entry has loaded or failed. Passes the first
	 * error, if any, and the asset of the first entry.
	 */
	load<Kind extends AssetKind>(
		entries: LoadEntry<Kind> | LoadEntry<Kind>[],
		completion: Completion<Kind>,
		progress?: (finished: number, total: number) => void,
	) {
		const list = [entries].flat();
		let finished = 0;
		const loads = list.map(({ dir, type }) =>
			Assets.load(dir, type).finally(() => progress && guarded(progress, null, [++finished, list.length])),
		);
		Promise.allSettled(loads).then((results) => {
			for (const [i, result] of results.entries())
				if (result.status === "rejected") Assets.report(list[i].dir, result.reason);
			const failure = results.find((result) => result.status === "rejected");
			const error = failure && (failure.reason instanceof Error ? failure.reason : new Error(String(failure.reason)));
			const first = results.at(0);
			guarded(completion, null, [error ?? null, first?.status === "fulfilled" ? first.value : undefined]);
		});
	},

	/** Returns the asset only if it has loaded already. */
	getcomRes: <Kind extends AssetKind>(path: string, type: Kind) => Assets.get(path, type),

	/** Creates a node from a prefab that must have been loaded. */
	instantiate(path: string) {
		const prefab = Assets.get(path, "prefab");
		if (!prefab) throw new Error(`the prefab "${path}" is not loaded`);
		return prefab.instantiate();
	},

	/** Removes the asset from the cache. Nodes that show it keep it. */
	clearRes: (path: string) => Assets.release(path),

	/** Sets what `preloadAny` loads. */
	init(entries: LoadEntry[] = []) {
		background.splice(0, background.length, ...entries);
	},

	preloadAny() {
		for (const { dir, type } of background)
			Engine.whenIdle(() => Assets.load(dir, type).catch((error) => Assets.report(dir, error)));
	},

	// The next three functions do nothing, because the engine frees memory by itself. They are kept for callers outside
	// the client.
	setToUserd(_shown: object) {},
	initSkCach(_skeleton: object) {},
	startGet() {},
};
