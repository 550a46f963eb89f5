import { type AnimationFile, CHANNELS, type SkeletonEvent, type SkeletonFile, type Track } from "./SkeletonFile";

/** The index of the first channel that multiplies a bone's rest pose. The channels before it add to the rest pose. */
const FIRST_FACTOR = CHANNELS.indexOf("scale");

export interface Animation {
	readonly length: number;
	/** In order of time. */
	readonly events: readonly SkeletonEvent[];
	readonly anyStart: boolean;
	/**
	 * `place` is the index of the track's value in a pose. `factor` is true if that value multiplies the one of the
	 * rest pose, and false if it is added.
	 */
	readonly tracks: readonly { place: number; factor: boolean; track: Track }[];
}

/** The bones and animations of a skeleton, with numbers in place of the bones' names. Several nodes can share it. */
export class Rig {
	/** For each bone, the index of its parent, or -1 if it has none. */
	readonly parents: readonly number[];
	/** The rest pose: all channels of the first bone, then of the second, and so on. */
	readonly rest: Float32Array;
	readonly animations = new Map<string, Animation>();
	private readonly bones = new Map<string, number>();

	constructor(file: SkeletonFile, shared?: SkeletonFile) {
		this.parents = file.bones.map((bone, index) => {
			const parent = bone.parent === undefined ? -1 : this.bone(bone.parent);
			this.bones.set(bone.name, index);
			return parent;
		});
		// Look up the bones of all slots now, so that a wrong name makes the load fail, not the drawing.
		for (const slot of file.slots) for (const name of [slot.bone, ...Object.keys(slot.bend ?? {})]) this.bone(name);
		this.rest = Float32Array.from(
			file.bones.flatMap((bone) => CHANNELS.map((channel, index) => bone[channel] ?? (index < FIRST_FACTOR ? 0 : 1))),
		);
		const all = { ...shared?.animations, ...file.animations };
		for (const [name, entry] of Object.entries(all)) {
			const animation = typeof entry === "string" ? all[entry] : entry;
			if (typeof animation !== "object") throw new Error(`animation "${name}" stands for "${entry}", which is none`);
			this.animations.set(name, this.bind(animation));
		}
	}

	bone(name: string): number {
		const index = this.bones.get(name);
		if (index === undefined) throw new Error(`no bone "${name}"`);
		return index;
	}

	private bind({ length, events = [], anyStart = false, bones }: AnimationFile): Animation {
		const tracks = Object.entries(bones).flatMap(([name, channels]) => {
			const bone = this.bones.get(name);
			if (bone === undefined) return [];
			return CHANNELS.flatMap((channel, index) => {
				const track = channels[channel];
				return track ? [{ place: bone * CHANNELS.length + index, factor: index >= FIRST_FACTOR, track }] : [];
			});
		});
		return { length, events: events.toSorted((a, b) => a.time - b.time), anyStart, tracks };
	}
}
