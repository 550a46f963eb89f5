import { create, type Font } from "fontkit";
import { type AssetSource, Assets, Engine, Node, Prefab, Stage } from "#engine";
import { headless } from "#engine/headless";
import { cachedText } from "../art/pipeline/cache";
import { digest } from "../art/project";
import { openResources } from "../art/resources";
import { redraw } from "../assets/Script/core/Changed";
import { kit } from "../assets/Script/ui/kit/kit";
import { GLANCE } from "./glance";

/** Each letter's width as a share of the font's size. */
type Widths = Record<string, number>;

const fonts = new Map<string, Widths[]>();

function advance(character: string, families: string[]) {
	const known = families.flatMap((family) => fonts.get(family) ?? []).find((widths) => character in widths);
	return known?.[character] ?? 1;
}

/** Returns the widths of a font's letters. They are cached, because unpacking the font takes long. */
function widthsOf(bytes: Buffer): Widths {
	const measure = () => {
		const font = create(bytes) as Font;
		const widthOf = (code: number) => font.glyphForCodePoint(code).advanceWidth / font.unitsPerEm;
		return JSON.stringify(
			Object.fromEntries(font.characterSet.map((code) => [String.fromCodePoint(code), widthOf(code)])),
		);
	};
	return JSON.parse(cachedText(`${digest(bytes)}-widths.json`, measure));
}

/** Returns a source with the game's resources. It leaves out pixels and sounds, so that no picture has to be drawn. */
export function diskSource(): AssetSource {
	const { index, read } = openResources();
	const sounds = new Set(Object.values(index.files.audio));
	return {
		index,
		bytes: async (file) => new Uint8Array(sounds.has(file) ? [] : await read(file)).buffer,
		addFont: async (family, bytes) =>
			void fonts.set(family, [...(fonts.get(family) ?? []), widthsOf(Buffer.from(bytes))]),
	};
}

/** Starts the engine with the game's resources and kit, and a clock that only `headless` moves. */
export function openStage() {
	headless.start(advance);
	Assets.timeout = 300_000;
	Assets.use(diskSource());
	Prefab.use(kit);
	Engine.on("update", redraw);
}

/** Shows a new copy of a prefab on the stage, inside a node of the stage's size, until a player can have seen it. */
export async function showPrefab(path: string) {
	const holder = Stage.scene.addChild(new Node("holder"));
	holder.box = {};
	const root = holder.addChild((await Assets.load(path, "prefab")).instantiate());
	await headless.run(GLANCE);
	return root;
}
