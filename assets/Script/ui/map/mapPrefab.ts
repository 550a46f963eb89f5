import { Assets } from "#engine";

const FOLDER = "Prefab/mapprefabs";

/** Other servers play at places that nobody has drawn: each looks like one of those there are. */
export function mapPrefab(id: number) {
	const path = `${FOLDER}/${id}`;
	if (Assets.has(path, "prefab")) return path;
	const drawn = Assets.list(FOLDER, "prefab");
	return drawn.at(id % drawn.length) ?? path;
}
