/** What the channel layer needs of the screens above it; start-up hands it down. */
export const client = {
	toast: (text: string): unknown => console.warn(text),
};
