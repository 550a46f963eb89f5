import type { EaseName } from "../time/Ease";

/**
 * What can be animated on a bone. `x` and `y` are in pixels with y up, `angle` is in degrees counter-clockwise, and the
 * scales are factors. `white`, `grey` and `alpha` go from 0 to 1. The channels before `scale` add to the bone's rest
 * pose; the others multiply it. Children inherit all.
 */
export const CHANNELS = ["x", "y", "angle", "white", "grey", "scale", "scaleX", "scaleY", "alpha"] as const;
export type Channel = (typeof CHANNELS)[number];

/**
 * The time in seconds, the value, and the easing towards this key, by default "sineInOut". Two keys at one time make a
 * jump.
 */
export type Key = readonly [time: number, value: number, ease?: EaseName];

/**
 * Keys in order of time, or values spread evenly over the animation. The first and last values hold before and after.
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
	/** Starts a loop at a random place, so that a crowd doesn't move in step. */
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
	/** Where the picture's middle lies on the bone. */
	at?: readonly [number, number];
	/** "#rrggbb" */
	tint?: string;
	/** Adds its light to what is behind it. Each change between additive and plain slots costs a draw call. */
	additive?: boolean;
	/**
	 * Bends the picture by several bones: for each bone, its share in each row of points, from the bottom to the top.
	 */
	bend?: Record<string, readonly number[]>;
}

/** A skeleton as it is stored: JSON. */
export interface SkeletonFile {
	/** Width and height at rest. */
	size?: readonly [number, number];
	bones: readonly BoneFile[];
	/** Back to front. */
	slots: readonly SlotFile[];
	/** For each skin, the pictures that it shows in the named slots. Their sheets load when the skin is shown. */
	skins?: Record<string, Record<string, string>>;
	/** The path of a skeleton whose animations this one has, too. */
	animationsFrom?: string;
	/** A string is the name of another animation that plays instead. */
	animations?: Record<string, AnimationFile | string>;
}
