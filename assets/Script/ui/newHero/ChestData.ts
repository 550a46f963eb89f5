import { store } from "../../core/Store";
import { type Answer, PageData } from "../event/PageData";

/** The progress that the server has sent for single chests since its last list of all chests, keyed by day. */
export const ChestData = store(() => ({
	updates: new Map<number, { cnt: number; state: number }>(),

	GC_ABS_SURPRISE_CHEST_QUERY(page: Answer<"GC_ABS_SURPRISE_CHEST_QUERY">) {
		this.updates.clear();
		PageData.keep("GC_ABS_SURPRISE_CHEST_QUERY", page);
	},

	GC_ABS_SURPRISE_CHEST_UPDATE(day: number, cnt: number, state: number) {
		this.updates.set(day, { cnt, state });
		this.changed.emit();
	},
}));
