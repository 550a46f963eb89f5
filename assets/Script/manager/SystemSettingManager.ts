import { store } from "../core/Store";
import { Msg } from "../net/Msg";
import { MySoundManager, type Volumes } from "./MySoundManager";

export const Setting = { hidesVip: 1, blocksPrivateChat: 2 } as const;

/** The player's settings. The server keeps them, and sends them at the login. */
export const SystemSettingManager = store(() => ({
	/** The sum of the `Setting`s that are on. */
	settings: 0,
	volumes: [1, 1, 1] as Volumes,
	unanswered: 0,

	has(setting: number) {
		return (this.settings & setting) !== 0;
	},

	/** It holds at once, so that a second switch before the answer does not undo it. */
	turn(setting: number, isOn: boolean) {
		this.settings = isOn ? this.settings | setting : this.settings & ~setting;
		this.unanswered++;
		this.changed.emit();
		Msg.CG_SETTING_SYSTEM(this.settings);
	},

	GC_SETTING_SYSTEM(settings: number) {
		this.unanswered = Math.max(0, this.unanswered - 1);
		if (this.unanswered > 0) return;
		this.settings = settings;
		this.changed.emit();
	},

	/** Heard at once; `saveVolumes` keeps them. */
	setVolumes(volumes: Volumes) {
		this.volumes = volumes;
		MySoundManager.setVolumes(volumes);
		this.changed.emit();
	},

	saveVolumes() {
		Msg.CG_SETTING_SOUND(...this.volumes);
	},
}));
