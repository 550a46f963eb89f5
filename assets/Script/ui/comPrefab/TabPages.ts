/*
 * Builds tab pages from prefabs under a holder node and switches between them. `load` builds in
 * the background, then `onLoaded` lets the caller fetch the page with `nodeOf` and pass it to
 * `show`. Until then, `wait` keeps the pages hidden.
 */
import { Assets, assign, Faults, type Node, Owner, PrefabError } from "#engine";
import { loadingFailed } from "../component/PanelLogic";

/** In milliseconds. If a page takes longer, a text says that it is loading. */
const LOADING_TEXT_DELAY = 300;

/** The pages of a tab strip: each prefab is built once, and at most one page shows. */
export class TabPages {
	readonly #built = new Map<string, Node>();
	readonly #loading = new Set<string>();
	#shown?: Node;
	#waiting?: Owner;

	constructor(
		private readonly holder: Node | undefined,
		private readonly onLoaded: () => void,
	) {}

	get shown() {
		return this.#shown;
	}

	nodeOf(page?: string | Node) {
		return typeof page === "string" ? this.#built.get(page) : page;
	}

	load(path: string) {
		// A path leaves `#loading` even when its build fails, so a later call can try again.
		if (this.#built.has(path) || this.#loading.has(path)) return;
		this.#loading.add(path);
		this.#build(path).catch(Faults.report);
	}

	show(page?: Node) {
		// This must come before the comparison: after `wait`, `#shown` is undefined, so `show()`
		// would return early and leave the loading text.
		this.#waiting?.end();
		this.#waiting = undefined;
		if (page === this.#shown) return;
		if (this.#shown && !this.#shown.destroyed) this.#shown.active = false;
		this.#shown = page;
		if (!page) return;
		page.active = true;
		page.updateLayout();
	}

	wait() {
		const word = this.holder?.getChildByName("waiting");
		if (this.#waiting) return;
		// Must run before the new owner is set, because `show` ends the current one.
		this.show();
		if (!word) return;
		this.#waiting = new Owner();
		this.#waiting.after(LOADING_TEXT_DELAY, () => (word.active = true));
		this.#waiting.own(() => (word.active = false));
	}

	async #build(path: string) {
		const { holder } = this;
		if (!holder) throw new Error(`no node "pages" for "${path}"`);
		try {
			const prefab = await Assets.load(path, "prefab");
			if (holder.destroyed) return;
			this.#built.set(path, holder.addChild(assign(prefab.instantiate(), { active: false })));
		} catch (error) {
			if (error instanceof PrefabError) throw error;
			return loadingFailed(error);
		} finally {
			this.#loading.delete(path);
		}
		this.onLoaded();
	}
}
