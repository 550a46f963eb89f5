// Checks what each module may import, directly and indirectly.
import { existsSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path/posix";
import { parseSync } from "vite";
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
	server: [SHARED, /^catalogue\//],
	art: [/^catalogue\//, /\/configs\//, /^engine\/(skeleton\/(SkeletonFile|track)|text\/sliceTable|time\/Ease)\.ts$/],
	catalogue: [],
	web: [/^assets\/Script\//, /^#engine\/fetchFile$/],
};

const modulesIn = (folder: string) =>
	filesIn(folder)
		.filter((file) => file.endsWith(".ts") && !/\.(test|scenes)\.ts$/.test(file))
		.map((file) => join(folder, file));

/** Returns the modules that a file imports statically, without type-only imports. */
function importsOf(file: string): string[] {
	if (!existsSync(file)) return [];
	const { module } = parseSync(file, readFileSync(file, "utf8"));
	return module.staticImports
		.filter(({ entries }) => entries.length === 0 || entries.some(({ isType }) => !isType))
		.map(({ moduleRequest: { value } }) => (value.startsWith(".") ? `${join(dirname(file), value)}.ts` : value));
}

/**
 * Returns the files and the modules that they import, directly or indirectly, each with the chain of imports that leads
 * there. Doesn't follow the imports of files for which `stops` returns true.
 */
function reachedFrom(files: string[], stops: (file: string) => boolean = () => false) {
	const ways = new Map(files.map((file) => [file, [file]]));
	for (const [file, way] of ways)
		if (!stops(file)) for (const next of importsOf(file)) if (!ways.has(next)) ways.set(next, [...way, next]);
	return ways;
}

test.each(Object.entries(mayImport))("%s/ imports only what the table allows", (folder, allowed) => {
	const isPackage = (file: string) => !/^#|\/.*\.ts$|^pixi\.js/.test(file);
	const forbidden = modulesIn(folder).flatMap((file) =>
		importsOf(file)
			.filter((next) => !next.startsWith(`${folder}/`) && !isPackage(next) && !allowed.some((may) => may.test(next)))
			.map((next) => `${file} → ${next}`),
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
