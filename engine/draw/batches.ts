import { GlLimitsSystem } from "pixi.js";

/** Software and many a phone read all of a batch's textures for each pixel; a few more batches cost them far less. */
const MAX_TEXTURES = 8;

/** Before the renderer's start; it asks anew after a lost context. */
export function limitBatches() {
	const { contextChange } = GlLimitsSystem.prototype;
	GlLimitsSystem.prototype.contextChange = function () {
		contextChange.call(this);
		this.maxBatchableTextures = Math.min(MAX_TEXTURES, this.maxBatchableTextures);
	};
}
