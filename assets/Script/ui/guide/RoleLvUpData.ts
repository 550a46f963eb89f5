import { store } from "../../core/Store";
import { LevelUpData } from "../../net/NetData";

export const RoleLvUpData = store(() => ({
	/** The level-up that the player has not been shown yet. */
	pending: undefined as LevelUpData | undefined,

	/** Several that come before the window become one. */
	GC_LEVEL_UP(levelUp: LevelUpData) {
		const { oldLv = levelUp.oldLv, items = [] } = this.pending ?? {};
		this.pending = LevelUpData.of({ ...levelUp, oldLv, items: [...items, ...levelUp.items] });
		this.changed.emit();
	},

	take(): LevelUpData | undefined {
		const { pending } = this;
		this.pending = undefined;
		return pending;
	},
}));
