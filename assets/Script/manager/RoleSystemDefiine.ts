import { System, SystemDefine } from "../configs/SystemDefine";
import { store } from "../core/Store";
import { Msg } from "../net/Msg";
import type { RoleSystemNet } from "../net/NetData";
import { CenterBroadcast } from "../ui/Tips/CenterBroadcast";
import { toast } from "../ui/Tips/toast";
import { LangManager } from "./LangManager";

const HIDDEN_WHILE_LOCKED = 1;

/** The systems that are unlocked unless the server sends a record that says otherwise. */
const OPEN_WITHOUT_RECORD = [
	System.heroBook,
	System.fragments,
	System.rebirth,
	System.regression,
	System.replacement,
	System.forge,
	System.taskTrials,
	System.timetable,
	System.guildDonation,
	System.guildTasks,
	System.guildDetails,
	System.sweep,
];

/** Panel ids with the same hundreds are a block. */
const blockOf = (panel: number) => Math.floor(panel / 100);
/** In these blocks, a system unlocks only its own panel id. In all others, it also unlocks the ids that follow. */
const SEPARATE_BLOCKS = [10, 12, 16];

const SOME_DAY = "功能尚未开放，敬请期待";
export const notOpenYet = () => toast(SOME_DAY);

function whenOpen(system?: RoleSystemNet): string {
	if (!system) return LangManager.getLang(SOME_DAY);
	const { needDay, lv } = system;
	return needDay > 0 ? LangManager.getLangArg("开服第{1}天解锁", [needDay]) : LangManager.getLangArg("{1}级解锁", [lv]);
}

/** Which systems are unlocked, shown and marked with a red dot. */
export const RoleSystemDefiine = store(() => ({
	...SystemDefine,
	hongDianList: new Map<number, RoleSystemNet>(),
	/** The ids of the panels whose introduction the player has seen. The server saves them. */
	panelfristOpen: [] as number[],
	/** The red dots of these systems don't count for the red dot on the town's tab. */
	notcityDot: [
		System.looks,
		System.heroes,
		System.notices,
		System.idle,
		System.bounties,
		System.dragon,
		System.tower,
		System.lair,
		System.relic,
		System.copies,
		System.abyss,
		System.trial,
		System.seals,
		System.forest,
		System.adventure,
		System.online,
		System.guild,
		System.guildDetails,
		System.guildDonation,
		System.guildBoss,
		System.guildWar,
		System.guildTasks,
		System.bonds,
		System.heroBook,
		System.bag,
	],

	GC_ROLESYSTEM_QUERY(systems: RoleSystemNet[]) {
		for (const system of systems) this.hongDianList.set(system.id, system);
		this.changed.emit();
	},

	GC_ROLESYSTEM_OPEN(ids: number[]) {
		this.panelfristOpen = [...new Set([...this.panelfristOpen, ...ids])];
		this.changed.emit();
	},

	CG_ROLESYSTEM_OPEN(id: number) {
		this.GC_ROLESYSTEM_OPEN([id]);
		Msg.CG_ROLESYSTEM_OPEN(id);
	},

	getRolesystem(id: number): RoleSystemNet | undefined {
		return this.hongDianList.get(id);
	},

	/**
	 * Returns the system that unlocks this panel id. For a tab, this may be the system of its screen, whose id is lower
	 * and in the same block.
	 */
	systemOfPanel(panel: number): RoleSystemNet | undefined {
		const systems = [...this.hongDianList.values()];
		const own = systems.find(({ panelID }) => panelID === panel);
		if (own || SEPARATE_BLOCKS.includes(blockOf(panel))) return own;
		return systems.findLast(({ panelID }) => blockOf(panelID) === blockOf(panel) && panelID < panel);
	},

	/** Returns the text that says when a locked screen will be unlocked, or undefined if the screen isn't locked. */
	lockOn(panel: number): string | undefined {
		const system = this.systemOfPanel(panel);
		return system && system.isOpen !== 1 ? whenOpen(system) : undefined;
	},

	/** Whether the system is unlocked. If it isn't and `tip` is true, the player is told when it will be. */
	isOpen(id: number, tip = true): boolean {
		const system = this.getRolesystem(id);
		const isOpen = system ? system.isOpen === 1 : OPEN_WITHOUT_RECORD.includes(id);
		if (tip && !isOpen) CenterBroadcast.show(whenOpen(system));
		return isOpen;
	},

	isShow(id: number): boolean {
		const system = this.getRolesystem(id);
		return system?.isOpen === 1 || (system?.isOpen === 0 && system.lockType !== HIDDEN_WHILE_LOCKED);
	},

	isRed(id: number): boolean {
		return this.getRolesystem(id)?.dot === 1;
	},

	/** Whether any of these systems has a dot with any value above 0. `isRed` accepts only the value 1. */
	hasDot(...ids: number[]): boolean {
		return ids.some((id) => (this.getRolesystem(id)?.dot ?? 0) > 0);
	},

	get isSystemdot(): boolean {
		return this.hasDot(...[...this.hongDianList.keys()].filter((id) => !this.notcityDot.includes(id)));
	},

	/** Returns the systems with the lowest unlock level that is at least `level`. */
	getNextRolesystem(level: number): RoleSystemNet[] {
		const later = [...this.hongDianList.values()].filter(({ lv }) => lv >= level);
		const next = Math.min(...later.map(({ lv }) => lv));
		return later.filter(({ lv }) => lv === next).sort((a, b) => a.id - b.id);
	},

	/**
	 * Shows the button of a system if the system is unlocked or may be shown while it is locked. `lockIcon` is visible
	 * while it is locked. Returns whether the system is unlocked.
	 */
	drawEntry(id: number, entry: { active: boolean }, lockIcon?: { active: boolean }): boolean {
		const isOpen = this.isOpen(id, false);
		entry.active = isOpen || this.isShow(id);
		if (lockIcon) lockIcon.active = !isOpen;
		return isOpen;
	},
}));
