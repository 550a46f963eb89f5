import { create, type Font } from "fontkit";
import { type AssetSource, Assets, Engine, Node, Prefab, Stage } from "#engine";
import { headless } from "#engine/headless";
import { openResources } from "../art/resources";
import { redraw } from "../assets/Script/core/Changed";
import { kit } from "../assets/Script/ui/kit/kit";

const fonts = new Map<string, Font[]>();

function advance(character: string, families: string[]) {
	const code = character.codePointAt(0) ?? 0;
	const font = families.flatMap((family) => fonts.get(family) ?? []).find((known) => known.hasGlyphForCodePoint(code));
	return font ? font.glyphForCodePoint(code).advanceWidth / font.unitsPerEm : 1;
}

/** The game's real resources, without drawing a picture or making a sound. */
export function diskSource(): AssetSource {
	const { index, read } = openResources();
	const sounds = new Set(Object.values(index.files.audio));
	return {
		index,
		bytes: async (file) => new Uint8Array(sounds.has(file) ? [] : await read(file)).buffer,
		addFont: async (family, bytes) =>
			void fonts.set(family, [...(fonts.get(family) ?? []), create(Buffer.from(bytes)) as Font]),
	};
}

/** The engine with the game's resources and kit, and a clock that only `headless` turns. */
export function openStage() {
	headless.start(advance);
	Assets.timeLimit = 300_000;
	Assets.use(diskSource());
	Prefab.use(kit);
	Engine.on("update", redraw);
}

/** A new copy of a prefab on the stage, inside a node of the stage's size. */
export async function showPrefab(path: string) {
	const holder = Stage.scene.addChild(new Node("holder"));
	holder.box = {};
	const root = holder.addChild((await Assets.load(path, "prefab")).instantiate());
	await headless.run();
	return root;
}
