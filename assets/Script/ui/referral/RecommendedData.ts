import { store } from "../../core/Store";
import type { RelationRole, RelationWard } from "../../net/NetData";

export const RecommendedData = store(() => ({
	/** The player's own referral code; empty until the first answer. */
	relationId: "",
	codelists: [] as RelationWard[],
	friendlists: [] as RelationRole[],

	GC_RELATION_GIFT_QUERY(relationId: string, codelists: RelationWard[], friendlists: RelationRole[]) {
		Object.assign(this, { relationId, codelists, friendlists });
		this.changed.emit();
	},
}));
