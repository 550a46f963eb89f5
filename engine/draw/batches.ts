import { GlLimitsSystem } from "pixi.js";

/**
 * Many phones and software renderers read all textures of a batch for each pixel, so more batches with fewer textures
 * are faster.
 */
const MAX_TEXTURES = 8;

/**
 * Call it before the renderer starts. It wraps PixiJS's method, because that reads the limit again after a lost
 * context.
 */
export function limitBatches() {
	const { contextChange } = GlLimitsSystem.prototype;
	GlLimitsSystem.prototype.contextChange = function () {
		contextChange.call(this);
		this.maxBatchableTextures = Math.min(MAX_TEXTURES, this.maxBatchableTextures);
	};
}
