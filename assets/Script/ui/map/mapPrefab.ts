import { Assets } from "#engine";

const FOLDER = "Prefab/mapprefabs";

/** Returns the path of a map's prefab, or that of another map if there is none with this id. */
export function mapPrefab(id: number) {
	const path = `${FOLDER}/${id}`;
	return Assets.has(path, "prefab") ? path : Assets.list(FOLDER, "prefab")[0];
}
