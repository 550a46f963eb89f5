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

	/** Completes exactly once, never inside this call, when every entry has loaded or failed; gives the first asset. */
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

	/** What is loaded already; it loads nothing. */
	getcomRes: <Kind extends AssetKind>(path: string, type: Kind) => Assets.get(path, type),

	/** A new copy of a prefab that must have been loaded. */
	instantiate(path: string) {
		const prefab = Assets.get(path, "prefab");
		if (!prefab) throw new Error(`the prefab "${path}" is not loaded`);
		return prefab.instantiate();
	},

	/** Drops the loader's own reference; whoever still shows the asset keeps it. */
	clearRes: (path: string) => Assets.release(path),

	/** Start-up names here what `preloadAny` loads: prefabs that screens take without loading them. */
	init(entries: LoadEntry[] = []) {
		background.splice(0, background.length, ...entries);
	},

	preloadAny() {
		for (const { dir, type } of background)
			Engine.whenIdle(() => Assets.load(dir, type).catch((error) => Assets.report(dir, error)));
	},

	// Nothing is released unasked and skeletons keep no caches, so these three have nothing to do.
	setToUserd(_shown: object) {},
	initSkCach(_skeleton: object) {},
	startGet() {},
};
