import { Fence, type Question } from "../core/Fence";
import { store } from "../core/Store";
import { Msg } from "../net/Msg";
import { MySoundManager, type Volumes } from "./MySoundManager";

export const Setting = { hidesVip: 1, blocksPrivateChat: 2 } as const;

/** A quick second change would be undone by the answer to the first. */
const mayBeOlder = (word?: Question) => !!word && Fence.mayBeAnswered(word);

/** The player's settings. The server keeps them, and sends them at the login. */
export const SystemSettingManager = store(() => ({
	/** The sum of the `Setting`s that are on. */
	settings: 0,
	/** The player's last word on each. */
	settingsSet: undefined as Question | undefined,
	volumesSet: undefined as Question | undefined,

	has(setting: number) {
		return (this.settings & setting) !== 0;
	},

	/** It holds at once, so that a second switch before the answer does not undo it. */
	turn(setting: number, isOn: boolean) {
		this.settings = isOn ? this.settings | setting : this.settings & ~setting;
		this.settingsSet = Fence.ask();
		this.changed.emit();
		Msg.CG_SETTING_SYSTEM(this.settings);
	},

	GC_SETTING_SYSTEM(settings: number) {
		if (mayBeOlder(this.settingsSet)) return;
		this.settings = settings;
		this.changed.emit();
	},

	/** What is heard. */
	get volumes(): Volumes {
		return MySoundManager.volumes;
	},

	/** Heard at once; `saveVolumes` keeps them. */
	setVolumes(volumes: Volumes) {
		MySoundManager.volumes = volumes;
		this.changed.emit();
	},

	saveVolumes() {
		MySoundManager.keepVolumes();
		this.volumesSet = Fence.ask();
		Msg.CG_SETTING_SOUND(...this.volumes);
	},

	GC_SETTING_SOUND(volumes: Volumes) {
		if (mayBeOlder(this.volumesSet)) return;
		this.setVolumes(volumes);
		MySoundManager.keepVolumes();
	},
}));
