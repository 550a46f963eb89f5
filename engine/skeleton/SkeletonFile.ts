import type { EaseName } from "../time/Ease";

/**
 * What can be animated on a bone. Pixels with y up, degrees counter-clockwise, the others from 0 to 1.
 * `x`, `y`, `angle`, `white` and `grey` add to the bone's rest; the others multiply it. Children inherit all.
 */
export const CHANNELS = ["x", "y", "angle", "white", "grey", "scale", "scaleX", "scaleY", "alpha"] as const;
export type Channel = (typeof CHANNELS)[number];

/** Seconds, value, and the way into this key: "sineInOut" unless named. Two keys at one time make a jump. */
export type Key = readonly [time: number, value: number, ease?: EaseName];

/** Keys in order of time, or values spread evenly over the animation. The ends hold before and after. */
export type Track = readonly Key[] | { readonly baked: readonly number[] };

export interface SkeletonEvent {
	name: string;
	/** Seconds from the start of the animation. */
	time: number;
}

export interface AnimationFile {
	/** Seconds. */
	length: number;
	events?: readonly SkeletonEvent[];
	/** Tracks of bones that a skeleton lacks are skipped, so that unlike skeletons can share an animation. */
	bones: Record<string, Partial<Record<Channel, Track>>>;
	/** A loop starts anywhere, so that a crowd does not move in step. */
	anyStart?: boolean;
}

export interface BoneFile extends Partial<Record<Channel, number>> {
	name: string;
	/** Stands earlier in the list. */
	parent?: string;
}

export interface SlotFile {
	/** Only needed where a skin changes the picture. */
	name?: string;
	bone: string;
	/** Resource path; "" shows nothing until a skin puts something there. */
	picture: string;
	/** Width and height that the picture is stretched to. */
	size: readonly [number, number];
	/** Where the picture's middle lies on the bone. */
	at?: readonly [number, number];
	/** "#rrggbb" */
	tint?: string;
	/** Lights up what lies behind. Each change between additive and plain slots costs a draw call. */
	additive?: boolean;
	/** Makes the picture bendable: rows of points from its foot to its top, and the share of each bone in each row. */
	bend?: Record<string, readonly number[]>;
}

/** A skeleton as it is stored: JSON. */
export interface SkeletonFile {
	/** Width and height at rest. */
	size?: readonly [number, number];
	bones: readonly BoneFile[];
	/** Back to front. */
	slots: readonly SlotFile[];
	/** Skin → slot name → the picture shown instead. Its sheet comes when the skin is worn. */
	skins?: Record<string, Record<string, string>>;
	/** Path of a skeleton whose animations this one has too. */
	animationsFrom?: string;
	/** A text is a second name for another animation. */
	animations?: Record<string, AnimationFile | string>;
}
