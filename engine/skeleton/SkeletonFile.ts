import type { EaseName } from "../time/Ease";

/**
 * The values of a bone that an animation can change. `x` and `y` are in pixels with y up, `angle` is in degrees
 * counter-clockwise, and the scales are factors. `white` and `alpha` go from 0 to 1. A `grey` of 0.5 or more draws the
 * pictures in grey. Up to `grey`, an animation adds to the value of the rest pose; from `scale` on, it multiplies that.
 * Child bones inherit the changes.
 */
export const CHANNELS = ["x", "y", "angle", "white", "grey", "scale", "scaleX", "scaleY", "alpha"] as const;
export type Channel = (typeof CHANNELS)[number];

/**
 * The time in seconds, the value, and the easing towards this key, by default "sineInOut". Between two keys with the
 * same time, the value jumps.
 */
export type Key = readonly [time: number, value: number, ease?: EaseName];

/**
 * Keys in order of time, or values at equal intervals over the animation. Before the first key and after the last one,
 * the value doesn't change.
 */
export type Track = readonly Key[] | { readonly baked: readonly number[] };

export interface SkeletonEvent {
	name: string;
	/** Seconds from the start of the animation. */
	time: number;
}

export interface AnimationFile {
	/** In seconds. */
	length: number;
	events?: readonly SkeletonEvent[];
	/** Tracks of bones that a skeleton lacks are skipped, so that different skeletons can share an animation. */
	bones: Record<string, Partial<Record<Channel, Track>>>;
	/** Starts a loop at a random point of the animation, so that several skeletons with it don't move in sync. */
	anyStart?: boolean;
}

export interface BoneFile extends Partial<Record<Channel, number>> {
	name: string;
	/** The name of the parent bone, which must come earlier in the list. */
	parent?: string;
}

export interface SlotFile {
	/** The slot's name. Only needed if a skin changes the slot's picture. */
	name?: string;
	bone: string;
	/** A resource path. "" shows nothing until a skin adds a picture. */
	picture: string;
	/** Width and height that the picture is stretched to. */
	size: readonly [number, number];
	/** The position of the picture's middle, measured from the bone, with y up. [0, 0] by default. */
	at?: readonly [number, number];
	/** "#rrggbb" */
	tint?: string;
	/**
	 * Adds the picture's colours to what is behind it, like light. Each change between additive and other slots costs a
	 * draw call.
	 */
	additive?: boolean;
	/**
	 * Bends the picture with several bones. The picture is divided into rows of points. For each bone, this lists how
	 * much each row follows it, from the bottom row to the top one.
	 */
	bend?: Record<string, readonly number[]>;
}

/** The content of a skeleton's JSON file. */
export interface SkeletonFile {
	/** Width and height at rest. */
	size?: readonly [number, number];
	bones: readonly BoneFile[];
	/** Back to front. */
	slots: readonly SlotFile[];
	/** For each skin, the paths of its pictures by slot name. They load when the skin is shown. */
	skins?: Record<string, Record<string, string>>;
	/** The path of a skeleton whose animations this one has, too. */
	animationsFrom?: string;
	/** A string is the name of another animation that plays instead. */
	animations?: Record<string, AnimationFile | string>;
}
