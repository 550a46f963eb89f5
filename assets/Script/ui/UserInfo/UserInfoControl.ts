import { CombatType } from "../../configs/CombatType";
import { type PendingRequest, RequestTracker } from "../../core/RequestTracker";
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
	/** How the player earns the look. */
	desc: string;
	attrs: Attr[];
	isActive: number;
}

const start = () => ({
	/** The profile of another player, as the server last sent it. Undefined until the answer has come. */
	userInfoData: undefined as ChatPlayInfo | undefined,
	/** The player's own team for the idle stages: its power, and the bag indexes of its heroes. */
	team: undefined as { power: number; indexes: number[] } | undefined,
	/** In diamonds. Undefined until the server has answered. */
	namePrice: undefined as number | undefined,
	birthdayPrice: 0,
	/** The `Field`s that the player has changed since he opened his profile. */
	changedFields: [] as number[],
	/** The looks that the player can choose or earn, keyed by `Decoration`. */
	looks: {} as Record<number, Look[] | undefined>,
});

/** The data for the profiles of players and the pop-ups that belong to them. The player's own role is in `Hero`. */
export const UserInfoControl = store(() => ({
	...start(),
	/**
	 * For requests that change the player's name or personal details: functions that apply the change. Each is called
	 * once the server has accepted its request.
	 */
	onAccepted: new WeakMap<PendingRequest, () => void>(),

	set(values: Partial<ReturnType<typeof start>>) {
		Object.assign(this, values);
		this.changed.emit();
	},

	requestTeam: () => Msg.CG_ROLE_COMBATHERO_QUERY(CombatType.mainLine),

	rename(name: string) {
		this.onAccepted.set(Msg.CG_ROLE_CHANGE_NAME(name), Hero.changeOnAnswer({ name }));
	},

	change(field: number, text: string, changes: Partial<RoleBase>) {
		this.onAccepted.set(Msg.CG_ROLE_CHANGE_BASEINFO(field, text), Hero.changeOnAnswer(changes));
	},

	/**
	 * Call it with each answer to a change. Returns the request that was answered, and applies its change if the server
	 * has accepted it.
	 */
	takeChange(name: "CG_ROLE_CHANGE_NAME" | "CG_ROLE_CHANGE_BASEINFO", isAccepted: boolean) {
		const request = RequestTracker.takeAnswered(name);
		if (request && isAccepted) this.onAccepted.get(request)?.();
		return request;
	},

	/** Returns the `Field` that has changed, or 0 if nothing has changed. */
	GC_ROLE_CHANGE_BASEINFO(isAccepted: boolean) {
		const field = Number(this.takeChange("CG_ROLE_CHANGE_BASEINFO", isAccepted)?.values[0] ?? 0);
		if (!field || !isAccepted) return 0;
		this.set({ changedFields: [...this.changedFields, field] });
		return field;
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
