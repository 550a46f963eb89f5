import { Container } from "pixi.js";
import { setLook } from "../pixi/look";
import { GREY, withFlash } from "../scene/Visual";
import type { Pose } from "./Pose";
import type { SkeletonData } from "./SkeletonData";
import { BentSlot, RigidSlot } from "./slots";

/** The PixiJS objects of a skeleton: one for each slot, from back to front. */
export class SkeletonView extends Container {
	readonly #slots: (RigidSlot | BentSlot)[];
	readonly #looks: Uint8Array;

	constructor(
		private readonly data: SkeletonData,
		pose: Pose,
	) {
		super();
		const bone = (name: string) => pose.bones[data.rig.bone(name)];
		this.#slots = data.file.slots.map((slot) => {
			const pulls = Object.entries(slot.bend ?? {}).map(([name, shares]) => ({ bone: bone(name), shares }));
			const view = pulls.length > 0 ? new BentSlot(slot, bone(slot.bone), pulls) : new RigidSlot(slot, bone(slot.bone));
			if (slot.tint) view.tint = slot.tint;
			if (slot.additive) view.blendMode = "add";
			return this.addChild(view);
		});
		this.#looks = new Uint8Array(this.#slots.length);
	}

	setSkin(skin: string) {
		for (const [index, slot] of this.#slots.entries()) {
			const picture = this.data.pictureOf(index, skin);
			slot.visible = !!picture;
			if (picture) slot.setPicture(picture);
		}
	}

	/**
	 * Moves the slots to the current pose. `nodeLook` has the node's grey and white flash, which are combined with
	 * those of the bones.
	 */
	applyPose(nodeLook: number) {
		for (let i = 0; i < this.#slots.length; i++) {
			const slot = this.#slots[i];
			slot.applyPose();
			const look = withFlash(nodeLook | (slot.bone.grey >= 0.5 ? GREY : 0), slot.bone.white);
			if (look !== this.#looks[i]) setLook(slot, look);
			this.#looks[i] = look;
		}
	}
}
