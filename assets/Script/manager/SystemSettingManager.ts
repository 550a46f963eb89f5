import type { PendingRequest } from "../core/RequestTracker";
import { store } from "../core/Store";
import { Msg } from "../net/Msg";
import { MySoundManager, type Volumes } from "./MySoundManager";

export const Setting = { hidesVip: 1, blocksPrivateChat: 2 } as const;

/** The player's settings. The server keeps them, and sends them at the login. */
export const SystemSettingManager = store(() => ({
	/** The sum of the `Setting`s that are on. */
	settings: 0,
	/**
	 * `settingsRequest` and `volumesRequest` are the last requests that have changed the settings and the volumes.
	 * While they are pending, the server's values are ignored, because they may be older.
	 */
	settingsRequest: undefined as PendingRequest | undefined,
	volumesRequest: undefined as PendingRequest | undefined,

	has(setting: number) {
		return (this.settings & setting) !== 0;
	},

	/**
	 * Turns a setting on or off, and sends all settings to the server. The store changes at once, so that another
	 * change before the answer doesn't undo this one.
	 */
	turn(setting: number, isOn: boolean) {
		this.settings = isOn ? this.settings | setting : this.settings & ~setting;
		this.changed.emit();
		this.settingsRequest = Msg.CG_SETTING_SYSTEM(this.settings);
	},

	GC_SETTING_SYSTEM(settings: number) {
		if (this.settingsRequest?.isPending) return;
		this.settings = settings;
		this.changed.emit();
	},

	get volumes(): Volumes {
		return MySoundManager.volumes;
	},

	/** Changes the volumes at once. Call `saveVolumes` to keep them. */
	setVolumes(volumes: Volumes) {
		MySoundManager.volumes = volumes;
		this.changed.emit();
	},

	saveVolumes() {
		MySoundManager.keepVolumes();
		this.volumesRequest = Msg.CG_SETTING_SOUND(...this.volumes);
	},

	GC_SETTING_SOUND(volumes: Volumes) {
		if (this.volumesRequest?.isPending) return;
		this.setVolumes(volumes);
		MySoundManager.keepVolumes();
	},
}));
