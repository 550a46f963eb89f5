/** Returns the path of a battlefield's prefab. */
export const mapPrefab = (id: number) => `Prefab/mapprefabs/${id}`;
