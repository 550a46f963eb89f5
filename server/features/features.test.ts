import { expect, test } from "vitest";
import { features } from "./features";

const modules = import.meta.glob<Record<string, object>>(["./**/*.ts", "!./**/*.test.ts"], { eager: true });

test("every feature is listed: the rules of one that is not would never be asked", () => {
	const declared = Object.values(modules).flatMap((module) =>
		Object.entries(module).filter(([name]) => name.endsWith("Feature")),
	);
	expect(declared.length).toBeGreaterThan(0);
	expect(declared.flatMap(([name, feature]) => (features.some((one) => one === feature) ? [] : name))).toEqual([]);
});
