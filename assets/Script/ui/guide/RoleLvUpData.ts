import { store } from "../../core/Store";
import { ItemData, LevelUpData } from "../../net/NetData";
import { announcementOrder } from "./LevelUpRules";

function addedUp(items: readonly ItemData[]) {
	const sums = new Map<number, ItemData>();
	for (const item of items) sums.set(item.id, ItemData.of({ ...item, cnt: item.cnt + (sums.get(item.id)?.cnt ?? 0) }));
	return [...sums.values()];
}

/** Returns only the fields about the system that the level-up window announces. */
function newsOf({ dialog, dialogName, content, noticeLv, panelId }: LevelUpData) {
	return { dialog, dialogName, content, noticeLv, panelId };
}

export const RoleLvUpData = store(() => ({
	/** The level-up that has not been shown yet. */
	pending: undefined as LevelUpData | undefined,

	/** Several level-ups become one if they arrive before the window opens. */
	GC_LEVEL_UP(levelUp: LevelUpData) {
		const earlier = this.pending ?? levelUp;
		const opened = [levelUp, earlier].filter(({ noticeLv }) => noticeLv <= levelUp.newLv);
		const [news = levelUp] = opened.sort((a, b) => announcementOrder(a.dialog) - announcementOrder(b.dialog));
		const items = addedUp([...(this.pending?.items ?? []), ...levelUp.items]);
		this.pending = LevelUpData.of({ ...levelUp, ...newsOf(news), oldLv: earlier.oldLv, items });
		this.changed.emit();
	},

	take(): LevelUpData | undefined {
		const { pending } = this;
		this.pending = undefined;
		return pending;
	},
}));
