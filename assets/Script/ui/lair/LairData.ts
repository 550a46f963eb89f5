import { store } from "../../core/Store";

/** The ice dragon's lair. */
export const LairData = store(() => ({
	/** The names of the boss's three affixes. */
	cTiao: [] as string[],

	setAffixes(names: string[]) {
		this.cTiao = names;
		this.changed.emit();
	},
}));
