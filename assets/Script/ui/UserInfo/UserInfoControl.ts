import { CombatType } from "../../configs/CombatType";
import { Questions } from "../../core/Questions";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { Attr, ChatPlayInfo, RoleBase } from "../../net/NetData";
import { Hero } from "../../role/Hero";

export const Field = { birthday: 1, sex: 2, signature: 4 } as const;
export const Decoration = { head: 1, frame: 2, figure: 3, title: 4 } as const;

const wornIn: Record<number, "head" | "headFrame" | "body" | "chenghaoID" | undefined> = {
	[Decoration.head]: "head",
	[Decoration.frame]: "headFrame",
	[Decoration.figure]: "body",
	[Decoration.title]: "chenghaoID",
};

export function wornId(kind: number) {
	const field = wornIn[kind];
	return field && Hero.roleBase[field];
}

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
	/** The `Field`s that were changed since the card opened. */
	changedFields: [] as number[],
	/** By `Decoration`. */
	looks: {} as Record<number, Look[] | undefined>,
});

/** What the player's card and its pop-ups show. The own role's record is `Hero`'s. */
export const UserInfoControl = store(() => ({
	...start(),
	/** What writes down each new name that waits for its answer. */
	names: new Questions<() => void>(),
	/** The same for each `Field`. */
	changes: new Questions<{ field: number; write(): void }>(),
	/** The ids of decorations that the player wants to wear. */
	choices: new Questions<number>(),

	set(values: Partial<ReturnType<typeof start>>) {
		Object.assign(this, values);
		this.changed.emit();
	},

	requestTeam: () => Msg.CG_ROLE_COMBATHERO_QUERY(CombatType.mainLine),

	rename(name: string) {
		this.names.ask(Hero.changeOnAnswer({ name }));
		Msg.CG_ROLE_CHANGE_NAME(name);
	},

	change(field: number, text: string, changes: Partial<RoleBase>) {
		this.changes.ask({ field, write: Hero.changeOnAnswer(changes) });
		Msg.CG_ROLE_CHANGE_BASEINFO(field, text);
	},

	wear(id: number, kind: number) {
		this.choices.ask(id);
		Msg.CG_ROLE_HEAD_SET(id, kind);
	},

	GC_ROLE_CHANGE_NAME(isDone: boolean) {
		const write = this.names.answered();
		if (isDone) write?.();
	},

	/** Gives the `Field` that has changed, or 0. */
	GC_ROLE_CHANGE_BASEINFO(isDone: boolean) {
		const change = this.changes.answered();
		if (!change || !isDone) return 0;
		change.write();
		this.set({ changedFields: [...this.changedFields, change.field] });
		return change.field;
	},

	GC_ROLE_HEAD_SET(id: number, kind: number) {
		const field = wornIn[kind];
		if (!field || Hero.roleBase[field] === id) return;
		const chenghaoName = this.looks[kind]?.find((look) => look.id === id)?.name ?? "";
		Hero.changeRole({ [field]: id, ...(kind === Decoration.title && { chenghaoName }) });
	},

	offer(kind: number, looks: Look[]) {
		this.set({ looks: { ...this.looks, [kind]: looks } });
	},
}));
