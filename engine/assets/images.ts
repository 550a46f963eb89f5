import type { TextureSource, WebGLRenderer } from "pixi.js";
import { yieldToMain } from "./yieldToMain";

/** About how many pixels are uploaded at once. */
const BAND = 262_144;

/**
 * Chromium decodes files in the background, and is quick to cut images into parts. In the background, Firefox and Safari
 * can decode only image elements. Firefox converts the whole image for each part, and Safari darkens translucent parts.
 */
const isChromium = () => navigator.userAgent.includes("Chrome/");

/** Decodes an image file without holding up the frames. */
export async function decode(file: Blob) {
	if (isChromium()) return createImageBitmap(file);
	const element = new Image();
	const url = URL.createObjectURL(file);
	element.src = url;
	try {
		await element.decode();
		return await createImageBitmap(element);
	} catch {
		// The page's security policy may forbid such an element, and Safari refuses it when memory is short.
		return createImageBitmap(file);
	} finally {
		URL.revokeObjectURL(url);
		// Otherwise, Firefox would keep the element's pixels in memory for a while.
		element.src = "";
	}
}

/**
 * Scales an image down if the browser doesn't allow such large textures, and would show it as black. Firefox can limit
 * their sides to 2048 pixels, as a protection from fingerprinting.
 */
async function shrinkToLimit({ gl }: WebGLRenderer, source: TextureSource<ImageBitmap>) {
	const { resource: image } = source;
	const { width, height } = image;
	// `getParameter` returns null while the context is lost.
	const scale = (gl.getParameter(gl.MAX_TEXTURE_SIZE) ?? Infinity) / Math.max(width, height);
	if (scale >= 1) return;
	const [resizeWidth, resizeHeight] = [width, height].map((side) => Math.round(side * scale));
	source.resource = await createImageBitmap(image, { resizeWidth, resizeHeight, resizeQuality: "high" });
	source.resize(width, height, scale);
	image.close();
}

/**
 * Uploads a sheet to the graphics card, in Chromium piece by piece. PixiJS would upload it whole in the frame that first
 * draws it, and hold up that frame.
 */
export async function upload(renderer: WebGLRenderer, source: TextureSource<ImageBitmap>) {
	await yieldToMain();
	await shrinkToLimit(renderer, source);
	const { resource: image, uploadMethodId } = source;
	const { width, height } = image;
	if (width * height <= BAND || !isChromium()) return renderer.texture.initSource(source);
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
