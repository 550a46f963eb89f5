import type { TextureSource, WebGLRenderer } from "pixi.js";
import { yieldToMain } from "./yieldToMain";

/** About how many pixels are uploaded at once. */
const BAND = 262_144;

/**
 * Uploads a sheet to the graphics card piece by piece. PixiJS would upload it whole in the frame that first draws it,
 * and hold up that frame.
 */
export async function uploadInBands(renderer: WebGLRenderer, source: TextureSource<ImageBitmap>) {
	const { resource: image, uploadMethodId } = source;
	const { width, height } = image;
	await yieldToMain();
	if (width * height <= BAND) return renderer.texture.initSource(source);
	// Clear the upload method for this call, so that PixiJS only allocates the texture. Restore it afterwards, because
	// PixiJS needs it to upload the whole image after a lost context.
	source.uploadMethodId = "";
	renderer.texture.initSource(source);
	source.uploadMethodId = uploadMethodId;

	const { gl } = renderer;
	const rows = Math.ceil(BAND / width);
	for (let top = 0; top < height; top += rows) {
		await yieldToMain();
		const band = await createImageBitmap(image, 0, top, width, Math.min(rows, height - top));
		const { texture } = renderer.texture.getGlSource(source);
		const bound = gl.getParameter(gl.TEXTURE_BINDING_2D);
		gl.bindTexture(gl.TEXTURE_2D, texture);
		gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, top, gl.RGBA, gl.UNSIGNED_BYTE, band);
		if (top + rows >= height && source.mipLevelCount > 1) gl.generateMipmap(gl.TEXTURE_2D);
		gl.bindTexture(gl.TEXTURE_2D, bound);
		band.close();
	}
}
