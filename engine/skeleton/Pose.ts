import { clamp } from "../clamp";
import type { Animation, Rig } from "./Rig";
import { CHANNELS } from "./SkeletonFile";
import { sample } from "./track";

const [X, Y, ANGLE, WHITE, GREY, SCALE, SCALE_X, SCALE_Y, ALPHA] = CHANNELS.keys();

/**
 * The transform and colours of a bone, with those of all its parent bones applied. In the matrix, `a` to `ty`, y points
 * down.
 */
export class PlacedBone {
	a = 1;
	b = 0;
	c = 0;
	d = 1;
	tx = 0;
	ty = 0;
	alpha = 1;
	white = 0;
	grey = 0;
}

const ORIGIN = new PlacedBone();

/** The current pose of one skeleton. Allocates no memory after its construction. */
export class Pose {
	readonly bones: readonly PlacedBone[];
	private readonly values: Float32Array;
	private readonly held: Float32Array;

	constructor(private readonly rig: Rig) {
		this.bones = rig.parents.map(() => new PlacedBone());
		this.values = rig.rest.slice();
		this.held = rig.rest.slice();
	}

	/** Saves the current pose, so that the next animation can start from it. */
	hold(): void {
		this.held.set(this.values);
	}

	/**
	 * Changes to the pose that an animation has at this time, in seconds. Without an animation, that is the rest pose.
	 * `held` is the share of the saved pose that is mixed in, from 0 to 1.
	 */
	set(animation: Animation | undefined, time: number, held: number): void {
		const { values } = this;
		values.set(this.rig.rest);
		if (animation) {
			for (let i = 0; i < animation.tracks.length; i++) {
				const { place, factor, track } = animation.tracks[i];
				const value = sample(track, time, animation.length);
				values[place] = factor ? values[place] * value : values[place] + value;
			}
		}
		if (held > 0) this.mix(held);
		this.place();
	}

	private mix(share: number): void {
		const { values, held } = this;
		for (let i = 0; i < values.length; i++) {
			const channel = i % CHANNELS.length;
			// White isn't mixed, because a flash must show at once.
			if (channel === WHITE) continue;
			let way = held[i] - values[i];
			if (channel === ANGLE) way -= 360 * Math.round(way / 360);
			values[i] += way * share;
		}
	}

	private place(): void {
		const { values, bones } = this;
		for (let i = 0, at = 0; i < bones.length; i++, at += CHANNELS.length) {
			const bone = bones[i];
			const parent = this.rig.parents[i] < 0 ? ORIGIN : bones[this.rig.parents[i]];
			const turn = (-values[at + ANGLE] * Math.PI) / 180;
			const cos = Math.cos(turn) * values[at + SCALE];
			const sin = Math.sin(turn) * values[at + SCALE];
			const a = cos * values[at + SCALE_X];
			const b = sin * values[at + SCALE_X];
			const c = -sin * values[at + SCALE_Y];
			const d = cos * values[at + SCALE_Y];
			bone.a = parent.a * a + parent.c * b;
			bone.b = parent.b * a + parent.d * b;
			bone.c = parent.a * c + parent.c * d;
			bone.d = parent.b * c + parent.d * d;
			bone.tx = parent.a * values[at + X] - parent.c * values[at + Y] + parent.tx;
			bone.ty = parent.b * values[at + X] - parent.d * values[at + Y] + parent.ty;
			bone.alpha = parent.alpha * clamp(values[at + ALPHA], 0, 1);
			bone.white = Math.max(parent.white, values[at + WHITE]);
			bone.grey = Math.max(parent.grey, values[at + GREY]);
		}
	}
}
