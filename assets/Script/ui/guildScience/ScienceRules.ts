interface Banner {
	drawing: string;
	/** The guild level that the skill requires. */
	guildLevel: number;
}

/** Returns the text that the server sends as a skill's `banner`. */
export const bannerOf = ({ drawing, guildLevel }: Banner) => `${drawing}&${guildLevel}`;

/** Reads the text of `bannerOf`. Returns an empty object if it has another format. */
export function readBanner(banner: string): Partial<Banner> {
	const [drawing, guildLevel] = banner.split("&");
	return Number(guildLevel) ? { drawing, guildLevel: Number(guildLevel) } : {};
}
