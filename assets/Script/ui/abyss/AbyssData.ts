import { store } from "../../core/Store";
import type { HeroSimple, LianyuFightDataNet } from "../../net/NetData";

export const AbyssData = store(() => ({
	/** The floor of the climb that is under way. */
	fightData: undefined as LianyuFightDataNet | undefined,
	/** The player is in the abyss: from its screen, a climb's start or a resume, until the next change of tab. */
	isBattle: false,
	/** The hero that the formation editor offers, and the player who lends it. */
	hired: undefined as { hero: HeroSimple; lender: string } | undefined,
	/** The blessings on offer. */
	bufferList: [] as unknown[],

	set(values: { fightData?: LianyuFightDataNet; isBattle?: boolean }) {
		Object.assign(this, values);
		this.changed.emit();
	},
}));
