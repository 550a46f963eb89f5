import { Mesh, MeshGeometry, Sprite } from "pixi.js";
import type { Picture } from "../assets/Picture";
import type { PlacedBone } from "./Pose";
import type { SlotFile } from "./SkeletonFile";

/**
 * Returns the area that a slot's picture covers, measured from its bone, with y down. Includes the `bleed`, such as a
 * shadow around the picture.
 */
function areaOf({ size, at = [0, 0] }: SlotFile, picture: Picture) {
	const width = size[0] * (1 + (2 * picture.bleed) / picture.width);
	const height = size[1] * (1 + (2 * picture.bleed) / picture.height);
	return { left: at[0] - width / 2, top: -at[1] - height / 2, width, height };
}

/** A picture that follows one bone. It uses the bone's matrix directly, so PixiJS needs no container for each bone. */
export class RigidSlot extends Sprite {
	#area = { left: 0, top: 0, width: 0, height: 0 };

	constructor(
		private readonly slot: SlotFile,
		readonly bone: PlacedBone,
	) {
		super();
	}

	setPicture(picture: Picture) {
		if (picture.texture) this.texture = picture.texture;
		this.#area = areaOf(this.slot, picture);
	}

	applyPose() {
		const { a, b, c, d, tx, ty, alpha } = this.bone;
		if (alpha === 0 && this.alpha === 0 && this.localTransform.a === 0) return;
		const { left, top, width, height } = this.#area;
		// Shrink an invisible picture to a point, because hiding it would rebuild the draw list.
		const wide = alpha > 0 ? width / this.texture.width : 0;
		const high = alpha > 0 ? height / this.texture.height : 0;
		this.localTransform.set(a * wide, b * wide, c * high, d * high, a * left + c * top + tx, b * left + d * top + ty);
		this.alpha = alpha;
		this._onUpdate();
	}

	override updateLocalTransform() {}
}

const COLUMNS = 5;

function grid(rows: number) {
	const uvs = new Float32Array(rows * COLUMNS * 2);
	const indices: number[] = [];
	for (let row = 0, point = 0; row < rows; row++)
		for (let column = 0; column < COLUMNS; column++, point++) {
			uvs.set([column / (COLUMNS - 1), 1 - row / (rows - 1)], point * 2);
			const below = point - COLUMNS;
			if (row > 0 && column > 0) indices.push(below - 1, below, point, below - 1, point, point - 1);
		}
	const positions = new Float32Array(uvs.length);
	const geometry = new MeshGeometry({ positions, uvs, indices: Uint32Array.from(indices) });
	geometry.batchMode = "batch";
	return geometry;
}

/**
 * A picture that several bones bend: each bone moves the rows of points by its share in `bend`. PixiJS can draw it
 * together with sprites in one batch.
 */
export class BentSlot extends Mesh {
	#area = { left: 0, top: 0, width: 0, height: 0 };

	constructor(
		private readonly slot: SlotFile,
		readonly bone: PlacedBone,
		private readonly pulls: readonly { bone: PlacedBone; shares: readonly number[] }[],
	) {
		super({ geometry: grid(pulls[0].shares.length) });
	}

	setPicture(picture: Picture) {
		if (picture.texture) this.texture = picture.texture;
		this.#area = areaOf(this.slot, picture);
	}

	applyPose() {
		const { left, top, width, height } = this.#area;
		const { positions } = this.geometry;
		const rows = this.pulls[0].shares.length;
		for (let row = 0, at = 0; row < rows; row++) {
			const y = top + height * (1 - row / (rows - 1));
			let startX = 0;
			let startY = 0;
			let stepX = 0;
			let stepY = 0;
			for (let i = 0; i < this.pulls.length; i++) {
				const { bone, shares } = this.pulls[i];
				startX += shares[row] * (bone.a * left + bone.c * y + bone.tx);
				startY += shares[row] * (bone.b * left + bone.d * y + bone.ty);
				stepX += (shares[row] * bone.a * width) / (COLUMNS - 1);
				stepY += (shares[row] * bone.b * width) / (COLUMNS - 1);
			}
			for (let column = 0; column < COLUMNS; column++) {
				positions[at++] = startX + stepX * column;
				positions[at++] = startY + stepY * column;
			}
		}
		this.alpha = this.bone.alpha;
		this.geometry.getBuffer("aPosition").update();
	}

	override destroy(options?: Parameters<Mesh["destroy"]>[0]) {
		const { geometry } = this;
		super.destroy(options);
		geometry?.destroy(true);
	}
}
