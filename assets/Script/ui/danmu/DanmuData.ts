import { store } from "../../core/Store";
import type { GodWarDanMu, ItemData } from "../../net/NetData";

const MAX_COMMENTS = 30;

/**
 * Comments that players write on the main screen of the king tournament or in its battles. They move across the screen.
 */
export const DanmuData = store(() => ({
	/** The price of one comment. Undefined until the comments have been loaded. */
	price: undefined as ItemData | undefined,
	comments: [] as GodWarDanMu[],
	/** Comments that have just been sent. They are shown before the older ones. */
	fresh: [] as GodWarDanMu[],

	GC_JJCGODWAR_DANMU_QUERY(price: ItemData, comments: GodWarDanMu[]) {
		Object.assign(this, { price, comments });
		this.changed.emit();
	},

	GC_JJCGODWAR_DANMU_SPEAK(uuid: string, desc: string) {
		this.comments = [...this.comments, { uuid, desc }].slice(-MAX_COMMENTS);
		this.fresh = [...this.fresh, { uuid, desc }].slice(-MAX_COMMENTS);
	},
}));
