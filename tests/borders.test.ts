// What a module may import, and reach through what it imports.
import { existsSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path/posix";
import { parseSync } from "vite";
import { expect, test } from "vitest";
import { filesIn } from "../art/project";

const CLIENT = "assets/Script/";
/** Through these a store speaks with the player. */
const DOORS = ["manager/PanelManager", "manager/MySoundManager", "ui/Tips/CenterBroadcast", "ui/Tips/AlertManege"];
const isDoor = (file: string) => DOORS.includes(file.slice(CLIENT.length, -".ts".length));
const SHARED = /^#engine\/markup$|\/(configs|net\/wire)\/|(Rules|Define|Constant|RoleAttr|NetData|TypedText)\.ts$/;

/** By folder: what its modules may import beside each other and packages. ARCHITECTURE.md has the same in words. */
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

/** Without those that bring only types. */
function importsOf(file: string): string[] {
	if (!existsSync(file)) return [];
	const { module } = parseSync(file, readFileSync(file, "utf8"));
	return module.staticImports
		.filter(({ entries }) => entries.length === 0 || entries.some(({ isType }) => !isType))
		.map(({ moduleRequest: { value } }) => (value.startsWith(".") ? `${join(dirname(file), value)}.ts` : value));
}

/** By each module that is reached, the way there. */
function reachedFrom(files: string[], stops: (file: string) => boolean = () => false) {
	const ways = new Map(files.map((file) => [file, [file]]));
	for (const [file, way] of ways)
		if (!stops(file)) for (const next of importsOf(file)) if (!ways.has(next)) ways.set(next, [...way, next]);
	return ways;
}

test.each(Object.entries(mayImport))("%s/ imports only what the table allows", (folder, allowed) => {
	const isPackage = (file: string) => !/^#|\/.*\.ts$|^pixi\.js/.test(file);
	const strangers = modulesIn(folder).flatMap((file) =>
		importsOf(file)
			.filter((next) => !next.startsWith(`${folder}/`) && !isPackage(next) && !allowed.some((may) => may.test(next)))
			.map((next) => `${file} → ${next}`),
	);
	expect(strangers).toEqual([]);
});

test("no store, rule or constant reaches a component", () => {
	const stores = modulesIn(CLIENT).filter(
		(file) => /(Data|Control|Rules|Define)\.ts$/.test(file) || /\bstore\(\(\) =>/.test(readFileSync(file, "utf8")),
	);
	expect(stores.length).toBeGreaterThan(100);
	expect(reachedFrom(stores, isDoor).get("#engine")).toBeUndefined();
});

test("the server reaches the client's wire, constants and rules, and nothing else", () => {
	const ways = [...reachedFrom(modulesIn("server"))];
	const strangers = ways
		.filter(([file]) => file.startsWith(CLIENT) || file.startsWith("#"))
		.filter(([file]) => !SHARED.test(file));
	expect(strangers.map(([, way]) => way.join(" → "))).toEqual([]);
});

test("of the server, only node/ and its tests' helpers touch Node: it also runs in a page", () => {
	const files = modulesIn("server").filter((file) => !/^server\/(node|testing)\//.test(file));
	const ways = [...reachedFrom(files)].filter(([file]) => file.startsWith("node:"));
	expect(ways.map(([, way]) => way.join(" → "))).toEqual([]);
});
