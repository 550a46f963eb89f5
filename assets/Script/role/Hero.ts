import { store } from "../core/Store";
import { type Attr, RoleBase } from "../net/NetData";
import { RoleAttr } from "./RoleAttr";

/** The player's own data, such as level, guild and diamonds. */
export const Hero = store(() => ({
	roleBase: new RoleBase(),
	attrs: new Map<number, number>(),
	/** May still be set after the player has left the guild, so check `hasGuild` first. */
	unionName: "",
	vipLv: 0,
	/** How long the player has been online, in seconds, as the server last reported it. */
	onlineTime: 0,
	lastLv: 0,
	lastexp: 0,
	lastMaxexp: 0,

	get uuid(): string {
		return this.roleBase.uuid;
	},
	get identity(): string {
		return this.roleBase.identity;
	},
	get zhandouli(): number {
		return this.roleBase.zhandouli;
	},
	get bannerID(): number {
		return this.roleBase.bannerID;
	},
	get hasGuild(): boolean {
		return this.roleBase.unionUuid !== "";
	},
	get zuanshi(): number {
		return this.getAttr(RoleAttr.ZUANSHI);
	},
	get friendHeart(): number {
		return this.getAttr(RoleAttr.HEART);
	},
	get gongExp(): number {
		return this.getAttr(RoleAttr.EXP);
	},
	get gongExpMax(): number {
		return this.getAttr(RoleAttr.EXP_MAX);
	},

	getAttr(key: number): number {
		return key === RoleAttr.LEVEL ? this.roleBase.lv : (this.attrs.get(key) ?? 0);
	},

	setRole(roleBase: RoleBase, unionName: string, vipLv: number) {
		Object.assign(this, { roleBase, unionName, vipLv });
		this.changed.emit();
	},

	/** Changes fields of `roleBase`. Only call it with what the server has sent or confirmed. */
	changeRole(changes: Partial<RoleBase>) {
		Object.assign(this.roleBase, changes);
		this.changed.emit();
	},

	/**
	 * Returns a function that applies the changes. Call it when the server has confirmed them. If a new role record has
	 * arrived since the request, it does nothing.
	 */
	changeOnAnswer(changes: Partial<RoleBase>) {
		const { roleBase } = this;
		return () => {
			if (this.roleBase === roleBase) this.changeRole(changes);
		};
	},

	setAttrs(attrs: readonly Attr[]) {
		for (const { key, value } of attrs) {
			if (key === RoleAttr.LEVEL) this.roleBase.lv = value;
			else this.attrs.set(key, value);
		}
		this.changed.emit();
	},

	/**
	 * Stores the level and the experience. Call it before a battle, so that the result panel can animate the experience
	 * bar from the old value.
	 */
	rememberLevel() {
		this.lastLv = this.roleBase.lv;
		this.lastexp = this.gongExp;
		this.lastMaxexp = this.gongExpMax;
	},
}));
