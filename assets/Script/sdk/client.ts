/**
 * Functions of the screens that the channels need. Start-up sets them, so that this folder needn't import the screens.
 */
export const client = {
	toast: (text: string): unknown => console.warn(text),
};
