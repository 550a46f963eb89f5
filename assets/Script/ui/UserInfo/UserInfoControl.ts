import { CombatType } from "../../configs/CombatType";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { Attr, ChatPlayInfo } from "../../net/NetData";

export const Field = { birthday: 1, sex: 2, signature: 4 } as const;
export const Decoration = { head: 1, frame: 2, figure: 3, title: 4 } as const;

/** A head, frame, figure or title. */
export interface Look {
	id: number;
	name: string;
	/** How it is earned. */
	desc: string;
	attrs: Attr[];
	isActive: number;
}

const start = () => ({
	/** The last answer about another player. */
	userInfoData: undefined as ChatPlayInfo | undefined,
	/** The own main line: its power, and its heroes' bag indexes. */
	team: undefined as { power: number; indexes: number[] } | undefined,
	/** In diamonds; unset while the answer is on its way. */
	namePrice: undefined as number | undefined,
	birthdayPrice: 0,
	/** The `Field` whose change waits for its answer. */
	changeBaseinfoType: 0,
	/** The `Field`s that were changed since the card opened. */
	changedFields: [] as number[],
	/** By `Decoration`. */
	looks: {} as Record<number, Look[] | undefined>,
});

/** What the player's card and its pop-ups show. The own role's record is `Hero`'s. */
export const UserInfoControl = store(() => ({
	...start(),

	set(values: Partial<ReturnType<typeof start>>) {
		Object.assign(this, values);
		this.changed.emit();
	},

	askTeam: () => Msg.CG_ROLE_COMBATHERO_QUERY(CombatType.mainLine),

	change(field: number, text: string) {
		this.changeBaseinfoType = field;
		Msg.CG_ROLE_CHANGE_BASEINFO(field, text);
	},

	/** Gives the field that has waited. */
	confirmChange() {
		const field = this.changeBaseinfoType;
		this.set({ changeBaseinfoType: 0, changedFields: [...this.changedFields, field] });
		return field;
	},

	offer(kind: number, looks: Look[]) {
		this.set({ looks: { ...this.looks, [kind]: looks } });
	},
}));
