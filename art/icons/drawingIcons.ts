import { drawing } from "../drawing";
import { hasDrawing } from "../drawingFamily";
import { isFigureDrawing } from "../figures/figureDrawings";
import { picture, type Recipe } from "../Recipe";
import type { Source } from "../sources";
import { shadowed } from "../svg";

const SIDE = 96;
/**
 * The sheets that load before the town. Together, they contain all icons that their screens need. If several of these
 * sheets need the same icon, the last one contains it.
 */
const FIRST_SEEN = ["icons-comprefab", "icons-mainpanel", "icons-loading"];

function drawingsNamedIn(text: string): string[] {
	const values = [...text.matchAll(/\bicon"?: *("[^"]*"|\[[^\]]*\])/g)].flatMap(([, value]) => value.split('"'));
	const paths = [...text.matchAll(/image\/icon\/([\w-]+)/g)].map(([, name]) => name);
	return [...values, ...paths].filter((name) => hasDrawing(name) || isFigureDrawing(name));
}

/**
 * Returns a picture for every drawing that the client uses. If several features use a drawing, it is on the sheet of
 * `FIRST_SEEN` that needs it, or else on the sheet of the feature with the most icons.
 */
export function drawingIcons(sources: Source[]): Recipe[] {
	const users = new Map<string, Set<string>>();
	for (const { path, text } of sources.filter(({ path }) => /^assets\/(Script|resources)\//.test(path))) {
		const feature = path.endsWith("/DisconnectPre.prefab") ? "loading" : path.split("/").at(-2)?.toLowerCase();
		const sheet = `icons-${feature}`;
		users.set(sheet, new Set([...(users.get(sheet) ?? []), ...drawingsNamedIn(text)]));
	}
	const byClaim = [...users].sort(
		([a, ofA], [b, ofB]) => FIRST_SEEN.indexOf(a) - FIRST_SEEN.indexOf(b) || ofA.size - ofB.size,
	);
	const sheetOf = new Map(byClaim.flatMap(([sheet, names]) => [...names].map((name) => [name, sheet])));
	return [...sheetOf].map(([name, sheet]) => {
		const draw = () => shadowed(3, 2, "#0a0d2a70", drawing(name, SIDE / 2, SIDE / 2, SIDE));
		return picture(`image/icon/${name}`, SIDE, draw, { bleed: 4, sheet, density: 1.5, narrowShadows: true });
	});
}
