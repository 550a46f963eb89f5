/** The prefab of a battlefield. */
export const mapPrefab = (id: number) => `Prefab/mapprefabs/${id}`;
