import { store } from "../../core/Store";
import type { UnionApplyMsg, UnionLogMsg, UnionMember, UnionMsg } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { may, Post } from "./GuildRules";

const order = (a: UnionMember, b: UnionMember) =>
	a.lastLogoutTime - b.lastLogoutTime || a.post - b.post || a.roleBase.lv - b.roleBase.lv;

const noGuild = () => ({
	unionMsg: null as UnionMsg | null,
	unionMember: [] as UnionMember[],
	hasApply: 0,
	logDot: 0,
	needLv: 0,
	needAgree: 0,
	// The fields below are the server's last answers, or undefined if there is none.
	guilds: undefined as UnionMsg[] | undefined,
	applications: undefined as UnionApplyMsg[] | undefined,
	log: undefined as UnionLogMsg[] | undefined,
	logDetail: undefined as { action: number; members: number; participants: UnionMember[] } | undefined,
	namePrice: undefined as number | undefined,
});

/** The player's guild and its members, or a list of guilds if he has none. */
export const GuildManage = store(() => ({
	...noGuild(),
	/** Above 0 if the player has left or dissolved a guild before. Being expelled doesn't count. */
	leaveUnion: 0,
	/** The flag that the player has chosen for a new guild. */
	bannerID: 1,

	/** The player's position in the guild, as a value of `Post`. */
	get post(): number {
		return this.unionMember.find(({ roleBase }) => roleBase.uuid === Hero.uuid)?.post ?? Post.member;
	},

	get isOfficer(): boolean {
		return may("manage", this.post);
	},

	set(values: Partial<ReturnType<typeof noGuild> & { leaveUnion: number; bannerID: number }>) {
		Object.assign(this, values);
		this.changed.emit();
	},

	sortMembers() {
		this.unionMember.sort(order);
	},

	/**
	 * Members who are in the list already keep their order, and new ones come last, so that rows don't change places
	 * while the player taps.
	 */
	setMembers(members: UnionMember[]) {
		const known = this.unionMember.map(({ roleBase }) => roleBase.uuid);
		const placeOf = ({ roleBase }: UnionMember) => known.indexOf(roleBase.uuid) + 1 || known.length + 1;
		this.set({ unionMember: members.sort((a, b) => placeOf(a) - placeOf(b) || order(a, b)) });
	},

	markApplied(uuid: string) {
		for (const guild of this.guilds ?? []) if (guild.unionUuid === uuid) guild.isApply = 1;
		this.changed.emit();
	},

	clear() {
		this.set(noGuild());
	},
}));
