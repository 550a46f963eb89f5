// Checks what each module may import, directly and indirectly.
import { existsSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path/posix";
import { expect, test } from "vitest";
import { filesIn } from "../art/project";

const CLIENT = "assets/Script/";
/** Modules that stores may import to show or play something, although these modules import `#engine`. */
const ALLOWED_IN_STORES = [
	"manager/PanelManager",
	"manager/MySoundManager",
	"ui/Tips/CenterBroadcast",
	"ui/Tips/AlertManege",
];
const isAllowedInStores = (file: string) => ALLOWED_IN_STORES.includes(file.slice(CLIENT.length, -".ts".length));
const SHARED = /^#engine\/markup$|\/(configs|net\/wire)\/|(Rules|Define|Constant|RoleAttr|NetData|TypedText)\.ts$/;

/**
 * For each folder, what its modules may import apart from each other. Of the packages, only `pixi.js` must be listed.
 * ARCHITECTURE.md explains the rules.
 */
const mayImport: Record<string, RegExp[]> = {
	engine: [/^pixi\.js/],
	"assets/Script": [/^#engine/],
	"assets/Script/net/wire": [/\/configs\//],
	server: [SHARED, /^catalogue\//],
	art: [/^catalogue\//, /\/configs\//, /^engine\/(skeleton\/(SkeletonFile|track)|text\/sliceTable|time\/Ease)\.ts$/],
	catalogue: [],
	web: [/^assets\/Script\//, /^#engine\/fetchFile$/],
};
/** What these folders may import in addition, but only with `import type`. */
const mayImportTypes: Record<string, RegExp> = { server: /^assets\/Script\//, art: /^(engine|assets\/Script)\// };

/** Finds static and dynamic imports, and exports from other modules. */
const IMPORT = /^(?:import|export)( type)? (?:[^;"]*? from )?"([^"]+)"|\bimport\("([^"]+)"\)/gm;

const codeIn = (folder: string) =>
	filesIn(folder)
		.filter((file) => file.endsWith(".ts"))
		.map((file) => join(folder, file));
const modulesIn = (folder: string) => codeIn(folder).filter((file) => !/\.(test|scenes)\.ts$/.test(file));

function importsOf(file: string) {
	if (!existsSync(file)) return [];
	return [...readFileSync(file, "utf8").matchAll(IMPORT)].map(([, type, fixed, dynamic]) => {
		const path = fixed ?? dynamic;
		return {
			path: path.startsWith(".") ? `${join(dirname(file), path)}.ts` : path,
			kind: type ? "type" : fixed ? "static" : "dynamic",
		};
	});
}

/**
 * Returns the files and the modules that are loaded with them, directly or indirectly, each with the chain of imports
 * that leads there. Doesn't follow the imports of files for which `stops` returns true.
 */
function reachedFrom(files: string[], stops: (file: string) => boolean = () => false) {
	const ways = new Map(files.map((file) => [file, [file]]));
	for (const [file, way] of ways)
		for (const { path, kind } of stops(file) ? [] : importsOf(file))
			if (kind === "static" && !ways.has(path)) ways.set(path, [...way, path]);
	return ways;
}

test.each(Object.entries(mayImport))("%s/ imports only what the table allows", (folder, allowed) => {
	const isPackage = (path: string) => !/^#|\/.*\.ts$|^pixi\.js/.test(path);
	// In the other folders, tests may import from everywhere.
	const files = ["engine", "server"].includes(folder) ? codeIn(folder) : modulesIn(folder);
	const forbidden = files.flatMap((file) =>
		importsOf(file)
			.filter(({ path }) => !path.startsWith(`${folder}/`) && !isPackage(path))
			.filter(({ path }) => !allowed.some((may) => may.test(path)))
			.filter(({ path, kind }) => kind !== "type" || !mayImportTypes[folder]?.test(path))
			.map(({ path }) => `${file} → ${path}`),
	);
	expect(forbidden).toEqual([]);
});

test("no store, rule or constant imports a component, not even indirectly", () => {
	const stores = modulesIn(CLIENT).filter(
		(file) => /(Data|Control|Rules|Define)\.ts$/.test(file) || /\bstore\(\(\) =>/.test(readFileSync(file, "utf8")),
	);
	expect(stores.length).toBeGreaterThan(100);
	expect(reachedFrom(stores, isAllowedInStores).get("#engine")).toBeUndefined();
});

test("of the client, the server imports only messages, constants and rules", () => {
	const ways = [...reachedFrom(modulesIn("server"))];
	const forbidden = ways
		.filter(([file]) => file.startsWith(CLIENT) || file.startsWith("#"))
		.filter(([file]) => !SHARED.test(file));
	expect(forbidden.map(([, way]) => way.join(" → "))).toEqual([]);
});

test("only server/node/ and the test helpers use Node's modules, because the server also runs in a page", () => {
	const files = modulesIn("server").filter((file) => !/^server\/(node|testing)\//.test(file));
	const ways = [...reachedFrom(files)].filter(([file]) => file.startsWith("node:"));
	expect(ways.map(([, way]) => way.join(" → "))).toEqual([]);
});
