import { GlLimitsSystem } from "pixi.js";

/**
 * Many phones and software renderers read all textures of a batch for each pixel, so more batches with fewer textures
 * are faster.
 */
const MAX_TEXTURES = 8;

/**
 * Limits the textures of each batch to `MAX_TEXTURES`, also after a lost context. Call it before the renderer starts.
 */
export function limitBatches() {
	const { contextChange } = GlLimitsSystem.prototype;
	GlLimitsSystem.prototype.contextChange = function () {
		contextChange.call(this);
		this.maxBatchableTextures = Math.min(MAX_TEXTURES, this.maxBatchableTextures);
	};
}
