export interface ChannelRole {
	uuid: string;
	name: string;
	lv: number;
	zhandouli: number;
	zuanshi: number;
}

/** What the channel layer needs of the game above it; start-up hands it down. */
export const client = {
	toast: (text: string) => console.warn(text),
	role: (): ChannelRole => ({ uuid: "", name: "", lv: 0, zhandouli: 0, zuanshi: 0 }),
};
