import { store } from "../../core/Store";
import { ItemData, LevelUpData } from "../../net/NetData";

function addedUp(items: ItemData[]) {
	const sums = new Map<number, ItemData>();
	for (const item of items) sums.set(item.id, ItemData.of({ ...item, cnt: item.cnt + (sums.get(item.id)?.cnt ?? 0) }));
	return [...sums.values()];
}

export const RoleLvUpData = store(() => ({
	/** The level-up that the player has not been shown yet. */
	pending: undefined as LevelUpData | undefined,

	/** Several that come before the window become one. */
	GC_LEVEL_UP(levelUp: LevelUpData) {
		const { oldLv = levelUp.oldLv, items = [] } = this.pending ?? {};
		this.pending = LevelUpData.of({ ...levelUp, oldLv, items: addedUp([...items, ...levelUp.items]) });
		this.changed.emit();
	},

	take(): LevelUpData | undefined {
		const { pending } = this;
		this.pending = undefined;
		return pending;
	},
}));
