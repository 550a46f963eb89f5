import type Sharp from "sharp";
import { digest, requirePackage } from "../project";
import { type PageRecipe, type PictureRecipe, pixelSize, type Svg } from "../Recipe";
import { cached } from "./cache";
import type { Placed, Sheet } from "./sheets";
import { WorkerDied, work } from "./workers";

const sharp = (...args: Parameters<typeof Sharp>): ReturnType<typeof Sharp> => requirePackage("sharp")(...args);
const rgba = (width: number, height: number) => ({ raw: { width, height, channels: 4 } }) as const;

/**
 * The largest number of pixels (width times height) for which a picture with a density below 2 is drawn twice as large
 * and then scaled down. This smooths the jagged edges that the drawings' filters leave.
 */
const SMOOTHED_UP_TO = 640 * 640;

/**
 * Options for sheets with several pictures. They store fewer steps of transparency than `WIDE_AREAS`, because soft
 * shadows need many bytes.
 */
const SMALL_THINGS = { quality: 78, alphaQuality: 75, effort: 5 };
/** Stores only sixteen steps of transparency, which would show as rings in a glow. */
const NARROW_SHADOWS = { ...SMALL_THINGS, alphaQuality: 70 };
const WIDE_AREAS = { quality: 82, alphaQuality: 90, effort: 5 };
/**
 * Options for the web page's own JPEG pictures. Their files must be small, because the page shows them before the game
 * has loaded.
 */
const JPEG = { quality: 70, mozjpeg: true };
const GIF = { loop: 0, colours: 96, dither: 0, interFrameMaxError: 8 };

/** A picture's pixels, and a key that changes with them. */
interface Painting {
	key: string;
	pixels(): Promise<Uint8Array>;
}

/** Draws an SVG with resvg. If resvg crashes, as it does with some filters, the slower renderer in sharp draws it. */
async function render(document: string): Promise<Uint8Array> {
	try {
		return await work("render", document);
	} catch (error) {
		if (!(error instanceof WorkerDied)) throw error;
		return sharp(Buffer.from(document), { unlimited: true }).png().toBuffer();
	}
}

function svgPainting(svg: Svg, viewBox: number[], width: number, height: number): Painting {
	const zoom = width < 2 * viewBox[2] && width * height <= SMOOTHED_UP_TO ? 2 : 1;
	const box = `width="${width * zoom}" height="${height * zoom}" viewBox="${viewBox.join(" ")}"`;
	const document = `<svg xmlns="http://www.w3.org/2000/svg" ${box} preserveAspectRatio="none">${svg}</svg>`;
	const key = digest(document);
	const png = () => cached(`${key}.png`, () => render(document));
	return {
		key,
		pixels: async () =>
			sharp(await png())
				.resize(width, height)
				.ensureAlpha()
				.raw()
				.toBuffer(),
	};
}

function painting(recipe: PictureRecipe): Painting {
	const { draw, size, bleed = 0 } = recipe;
	const [width, height] = pixelSize(recipe);
	if (typeof draw !== "function") return { key: digest(recipe.path, draw.key), pixels: async () => draw.make() };
	return svgPainting(draw(), [-bleed, -bleed, size[0] + 2 * bleed, size[1] + 2 * bleed], width, height);
}

async function named<T>(path: string, step: () => T | Promise<T>): Promise<T> {
	try {
		return await step();
	} catch (cause) {
		throw new Error(`cannot draw "${path}": ${cause instanceof Error ? cause.message : cause}`, { cause });
	}
}

function paste(page: Uint8Array, { width: pageWidth, rim }: Sheet, { frame }: Placed, pixels: Uint8Array) {
	const [x, y, width, height] = frame;
	if (pixels.length !== width * height * 4) throw new Error(`its pixels are not ${width} × ${height}`);
	for (let row = -rim; row < height + rim; row++) {
		const from = Math.max(0, Math.min(height - 1, row)) * width * 4;
		const start = ((y + row) * pageWidth + x) * 4;
		const last = start + (width - 1) * 4;
		page.set(pixels.subarray(from, from + width * 4), start);
		for (let step = 4; step <= rim * 4; step += 4) {
			page.copyWithin(start - step, start, start + 4);
			page.copyWithin(last + step, last, last + 4);
		}
	}
}

export async function paintSheet(sheet: Sheet): Promise<Uint8Array> {
	const { width, height, pictures } = sheet;
	const paintings = await Promise.all(pictures.map(({ recipe }) => named(recipe.path, () => painting(recipe))));
	const lossless = pictures.some(({ recipe }) => recipe.lossless);
	const sheetOptions = pictures.some(({ recipe }) => recipe.narrowShadows) ? NARROW_SHADOWS : SMALL_THINGS;
	const format = lossless
		? { lossless }
		: { ...(pictures.length > 1 ? sheetOptions : WIDE_AREAS), smartSubsample: true };
	const content = [width, height, format, pictures.map(({ frame }, i) => [frame, paintings[i].key])];
	return cached(`${digest(JSON.stringify(content))}.webp`, async () => {
		const page = new Uint8Array(width * height * 4);
		const pasteOne = (placed: Placed, i: number) =>
			named(placed.recipe.path, async () => paste(page, sheet, placed, await paintings[i].pixels()));
		await Promise.all(pictures.map(pasteOne));
		return sharp(page, rgba(width, height)).webp(format).toBuffer();
	});
}

export function paintPage({ path, size: [width, height], frames, frameMs = 80 }: PageRecipe): Promise<Uint8Array> {
	return named(path, () => {
		const paintings = frames().map((svg) => svgPainting(svg, [0, 0, width, height], width, height));
		return cached(
			`${digest(JSON.stringify([frameMs, JPEG, GIF]), ...paintings.map(({ key }) => key))}-${path}`,
			async () => {
				const strip = Buffer.concat(await Promise.all(paintings.map(({ pixels }) => pixels())));
				const image = sharp(strip, { raw: { ...rgba(width, height * paintings.length).raw, pageHeight: height } });
				if (path.endsWith(".gif")) return image.gif({ ...GIF, delay: paintings.map(() => frameMs) }).toBuffer();
				return (path.endsWith(".png") ? image.png() : image.jpeg(JPEG)).toBuffer();
			},
		);
	});
}
