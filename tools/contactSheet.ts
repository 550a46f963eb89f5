import sharp from "sharp";
import { openResources } from "../art/resources";

const WIDTH = 1600;
const GAP = 8;
const CAPTION = 14;

const [pattern, output, side] = process.argv.slice(2);
if (!output) throw new Error("usage: tsx tools/contactSheet.ts PATH-PATTERN OUTPUT.png [LONGEST-SIDE]");

const { index, read } = openResources();
const chosen = Object.entries(index.pictures)
	.filter(([path]) => new RegExp(pattern).test(path))
	.sort(([a], [b]) => a.localeCompare(b, "en", { numeric: true }));
const decoded = async (file: string) =>
	sharp(await read(file))
		.ensureAlpha()
		.raw()
		.toBuffer({ resolveWithObject: true });
const files = [...new Set(chosen.map(([, { file }]) => file))];
const sheets = await Promise.all(files.map(decoded));

const layers = [];
let captions = "";
let [left, top, rowHeight] = [GAP, GAP, 0];
for (const [path, { file, frame, size, bleed = 0 }] of chosen) {
	const scale = Math.min(side ? Number(side) / Math.max(...size) : 1, (WIDTH - 2 * GAP) / (size[0] + 2 * bleed));
	const [width, height] = size.map((length) => Math.ceil((length + 2 * bleed) * scale));
	if (left + width + GAP > WIDTH) [left, top, rowHeight] = [GAP, top + rowHeight + CAPTION + GAP, 0];
	const { data, info } = sheets[files.indexOf(file)];
	const cut = sharp(data, { raw: info }).extract({ left: frame[0], top: frame[1], width: frame[2], height: frame[3] });
	layers.push({ input: await cut.resize(width, height).png().toBuffer(), left, top });
	const room = Math.max(width, 50);
	captions += `<text x="${left}" y="${top + height + 10}">${path
		.split("/")
		.at(-1)
		?.slice(-room / 6)}</text>`;
	left += room + GAP;
	rowHeight = Math.max(rowHeight, height);
}

const ground = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${top + rowHeight + CAPTION + GAP}">
	<rect width="100%" height="100%" fill="#2f3886"/><g font-size="10" fill="#c9d3ff">${captions}</g></svg>`;
await sharp(Buffer.from(ground)).composite(layers).toFile(output);
console.log(`${chosen.length} pictures in ${output}`);
