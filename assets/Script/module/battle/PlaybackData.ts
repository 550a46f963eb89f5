import { store } from "../../core/Store";
import type { CombatBufferConf } from "../../net/NetData";

export type BuffStack = CombatBufferConf & { buffCnt: number };

interface Shown {
	round: number;
	/** Whether the start banner is visible. */
	isStarting: boolean;
	isPlaying: boolean;
	bossHurt: number;
	bossBuffs: readonly BuffStack[];
}

const nothingShown = (): Shown => ({ round: 1, isStarting: false, isPlaying: false, bossHurt: 0, bossBuffs: [] });

/** The state of the visible battle for its HUD, and the speed that the player has chosen. */
export const PlaybackData = store(() => ({
	...nothingShown(),
	/** 1 or 2. The server saves it. */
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
