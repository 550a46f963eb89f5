// Where units stand on the battlefield, in pixels: x from its middle, y in the coordinates of the map.

export const MY_PET_POS = 21;
const ENEMY_PET_POS = 31;
const CELLS_A_SIDE = 10;

export const MapCenterY = 230;
/** In pixels. Above this height, the HUD may cover a figure. */
export const HUD_EDGE = 594;
/** In pixels, from the middle of the field to about the middle of a team. */
export const teamCenterOffset = 340;

/**
 * The rows from top to bottom. The middle one is about half a column further forward, so that the figures hide less of
 * each other.
 */
const ROWS = [
	{ x: 214, y: 344 },
	{ x: 140, y: MapCenterY },
	{ x: 224, y: 116 },
];
const COLUMN = 160;
/** In pixels. Dragons and reinforcements wait this far from the middle, outside even the widest stage. */
const WINGS = 1500;

export const isPet = (pos: number) => pos === MY_PET_POS || pos === ENEMY_PET_POS;
export const isYuanJun = (pos: number) => pos === CELLS_A_SIDE || pos === 2 * CELLS_A_SIDE;
export const sideOf = (pos: number) => (pos <= CELLS_A_SIDE || pos === MY_PET_POS ? -1 : 1);
export const isCell = (pos: number) => pos > 0 && pos < 2 * CELLS_A_SIDE && !isYuanJun(pos);

/** Returns how far up a figure of this height may stand: in the upper row, or lower if the HUD would hide its head. */
export const highestStand = (height: number) => Math.min(ROWS[0].y, HUD_EDGE - height);

/** Returns the row of a position, counted from the top, and its column, counted from the front. Both begin at 0. */
export function getPosInfo(pos: number) {
	const cell = (pos - 1) % CELLS_A_SIDE;
	return { row: cell % ROWS.length, col: Math.floor(cell / ROWS.length) };
}

/** Returns the coordinates of the unit with this position number. Dragons and reinforcements wait outside the stage. */
export function placeOf(pos: number, centerX = 0) {
	if (!isCell(pos)) return { x: centerX + sideOf(pos) * WINGS, y: ROWS[0].y };
	const { row, col } = getPosInfo(pos);
	return { x: centerX + sideOf(pos) * (ROWS[row].x + col * COLUMN), y: ROWS[row].y };
}
