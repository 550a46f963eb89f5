// Adds the grey look and the white flash to PixiJS's batch shader, so that neither costs a draw call.
// Each vertex carries a 16-bit "round pixels" value of which PixiJS uses bit 0. Bit 1 is our grey, bits 2 to 5 the flash.
import { type Container, generateTextureBatchBitGl, type Renderer, ViewContainer } from "pixi.js";

interface GpuData {
	roundPixels?: number;
	batchableMesh?: GpuData;
	batches?: GpuData[];
}

/**
 * Makes the shader choose more detailed mipmaps, because pictures could look blurred otherwise. Below -1, moving
 * pictures would shimmer.
 */
const MIPMAP_BIAS = -0.75;

/** Call it after the renderer has started and before its first frame. */
export function installLookShader(renderer: Renderer) {
	const { vertex, fragment } = generateTextureBatchBitGl(renderer.limits.maxBatchableTextures);
	if (!vertex || !fragment) throw new Error("PixiJS's batch shader has changed");
	if (vertex.header?.includes("vLook")) return;
	vertex.header += "out vec2 vLook;";
	vertex.main += "vLook = vec2(mod(floor(aTextureIdAndRound.x / 2.), 2.), floor(aTextureIdAndRound.x / 4.) / 15.);";
	vertex.end = "if (mod(aTextureIdAndRound.x, 2.) == 1.) gl_Position.xy = roundPixels(gl_Position.xy, uResolution);";
	fragment.header += "in vec2 vLook;";
	fragment.main = fragment.main?.replaceAll("vUV)", `vUV, ${MIPMAP_BIAS})`);
	fragment.end = `
		finalColor.rgb = mix(finalColor.rgb, vec3(dot(finalColor.rgb, vec3(.26, .51, .1))), vLook.x);
		finalColor.rgb = mix(finalColor.rgb, vec3(finalColor.a), vLook.y);`;
}

function write(data: GpuData | ViewContainer | null | undefined, bits: number) {
	if (!data) return;
	if (data instanceof ViewContainer) return setLook(data, bits);
	if ("roundPixels" in data) data.roundPixels = bits;
	write(data.batchableMesh, bits);
	for (const batch of data.batches ?? []) write(batch, bits);
}

/**
 * Sets the grey look and the white flash of a PixiJS object and of all below it. The top of this file describes the
 * bits of `look`.
 */
export function setLook(view: Container, look: number) {
	for (const child of view.children) setLook(child, look);
	if (!(view instanceof ViewContainer)) return;
	const bits = (look & ~1) | (view._roundPixels & 1);
	if (bits === view._roundPixels) return;
	view._roundPixels = bits as 0 | 1;
	for (const data of Object.values(view._gpuData)) write(data as GpuData, bits);
	(view as unknown as { onViewUpdate(): void }).onViewUpdate();
}
