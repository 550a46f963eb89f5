import { store } from "../../core/Store";
import type { CombatBufferConf } from "../../net/NetData";

export type BuffStack = CombatBufferConf & { buffCnt: number };

interface Shown {
	round: number;
	/** The second of the start banner. */
	isStarting: boolean;
	isPlaying: boolean;
	bossHurt: number;
	bossBuffs: readonly BuffStack[];
}

const nothingShown = (): Shown => ({ round: 1, isStarting: false, isPlaying: false, bossHurt: 0, bossBuffs: [] });

/** What the battle on the screen tells its HUD, and the speed that the player has chosen. */
export const PlaybackData = store(() => ({
	...nothingShown(),
	/** 1 or 2, as the server keeps it. */
	fightSpeed: 1,

	setFightSpeed(speed: number) {
		this.fightSpeed = speed || 1;
		this.changed.emit();
	},

	update(news: Partial<Shown> = nothingShown()) {
		Object.assign(this, news);
		this.changed.emit();
	},
}));
