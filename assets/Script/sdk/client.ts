/**
 * Functions of the user interface that this folder needs. They are set at the start of the game, so that this folder
 * doesn't import any screens.
 */
export const client = {
	toast: (text: string): unknown => console.warn(text),
};
