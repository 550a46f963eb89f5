export const mapPrefab = (id: number) => `Prefab/mapprefabs/${id}`;
