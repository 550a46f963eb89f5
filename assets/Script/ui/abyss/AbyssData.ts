import { store } from "../../core/Store";
import type { LianyuFightDataNet } from "../../net/NetData";

export const AbyssData = store(() => ({
	/** The floor of the climb that is under way. */
	fightData: undefined as LianyuFightDataNet | undefined,
	/** The player is in the abyss: from its screen, a climb's start or a resume, until the next change of tab. */
	isBattle: false,

	set(values: { fightData?: LianyuFightDataNet; isBattle?: boolean }) {
		Object.assign(this, values);
		this.changed.emit();
	},
}));
