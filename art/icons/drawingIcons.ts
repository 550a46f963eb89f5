import { drawing } from "../drawing";
import { hasDrawing } from "../drawingFamily";
import { isLikeness } from "../figures/likenesses";
import { picture, type Recipe } from "../Recipe";
import type { Source } from "../sources";
import { shadowed } from "../svg";

const SIDE = 96;
/** What shows on the way into the town must not bring another screen's icons along. The last has the first pick. */
const FIRST_SEEN = ["icons-comprefab", "icons-mainpanel", "icons-loading"];

function drawingsNamedIn(text: string): string[] {
	const values = [...text.matchAll(/\bicon"?: *("[^"]*"|\[[^\]]*\])/g)].flatMap(([, value]) => value.split('"'));
	const paths = [...text.matchAll(/image\/icon\/([\w-]+)/g)].map(([, name]) => name);
	return [...values, ...paths].filter((name) => hasDrawing(name) || isLikeness(name));
}

/** A picture for every drawing that the client names. Each joins the sheet of the user that shows the most icons. */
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
