import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { formatPrefab } from "./prefabFormat";

const folder = "assets/resources";
for (const name of readdirSync(folder, { recursive: true, encoding: "utf8" }).filter((file) =>
	file.endsWith(".prefab"),
)) {
	const file = join(folder, name);
	const text = readFileSync(file, "utf8");
	if (formatPrefab(text) !== text) writeFileSync(file, formatPrefab(text));
}
