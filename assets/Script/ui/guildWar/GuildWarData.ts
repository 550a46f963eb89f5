import { store } from "../../core/Store";
import type * as Net from "../../net/NetData";
import type { Countdown } from "../../utils/Countdown";
import { WarState } from "./GuildWarRules";

export interface Stronghold {
	uuid: string;
	unionUuid: string;
	feixuCnt: number;
	defendCnt: number;
	zhandouli: number;
	list: Net.HeroSimple[];
	diffList: Net.UnionWarDiff[];
}

/** The server's last answers. Each is undefined until it has arrived. */
interface Answers {
	/**
	 * `attacker` is the player's guild. The player has used `cnt` of his `maxCnt` attacks. `maxCnt` is 0 if he can only
	 * watch.
	 */
	hall?: {
		attacker: Net.UnionWarTeamNet;
		defender: Net.UnionWarTeamNet;
		best: Net.UnionWarThreeRankNet[];
		/** The time until the war ends. Between two wars, the time until the next one begins. */
		time: Countdown;
		cnt: number;
		maxCnt: number;
	};
	state?: { actState: number; isWon: boolean };
	buff?: { buffLv: number; maxBuff: number; nowAttr: Net.Attr[]; nextAttr: Net.Attr[] };
	dots?: number[];
	stronghold?: Stronghold;
	defence?: { zhandouli: number; heroList: Net.HeroSimple[]; logList: Net.UnionWarDefLogNet[] };
	log?: { kind: number; lines: Net.UnionWarAtkLogNet[] };
	pairings?: Net.UnionWarMatchNet[];
	chests?: { isWin: boolean; time: Countdown; list: Net.UnionWarBoxNet[] };
	goals?: { kind: number; list: Net.UnionWarChengjiuNet[] };
	ranking?: Net.UnionWarRankNet[];
	tiers?: Net.UnionWarRankRewardNet[];
	shop?: { restock: Countdown; level: number; wares: Net.UnionWarShopNet[] };
}

export const GuildWarData = store(() => ({
	answers: {} as Answers,

	/** Returns the entry of `answers.stronghold` in the lists of the hall. */
	get site(): Net.UnionWarMemberNet | undefined {
		const { hall, stronghold } = this.answers;
		return [hall?.attacker, hall?.defender]
			.flatMap((side) => side?.list ?? [])
			.find(({ uuid }) => uuid === stronghold?.uuid);
	},

	/** Whether the player's guild has an enemy, also if the war is over. */
	get hasWar(): boolean {
		return (this.answers.hall?.defender.list.length ?? 0) > 0;
	},

	/** Whether the war's battles run. If the server never sends the state of the war, they run while there is an enemy. */
	get isRunning(): boolean {
		const { state } = this.answers;
		return state ? state.actState === WarState.running : this.hasWar;
	},

	get isOver(): boolean {
		return this.answers.state?.actState === WarState.ended;
	},

	get attacksLeft(): number {
		const { hall } = this.answers;
		return hall && !this.isOver ? hall.maxCnt - hall.cnt : 0;
	},

	isOwn(unionUuid: string): boolean {
		return unionUuid === this.answers.hall?.attacker.unionUuid;
	},

	set(answers: Answers) {
		Object.assign(this.answers, answers);
		this.changed.emit();
	},

	/**
	 * Clears the stored answer and sends the request, so that no outdated data is shown while the request is pending.
	 */
	refetch(name: keyof Answers, request: () => void) {
		this.set({ [name]: undefined });
		request();
	},

	clear() {
		this.answers = {};
		this.changed.emit();
	},
}));
