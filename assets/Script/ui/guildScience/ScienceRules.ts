interface Banner {
	drawing: string;
	/** That the skill needs. */
	guildLevel: number;
}

/** A skill's `banner` on the wire. */
export const bannerOf = ({ drawing, guildLevel }: Banner) => `${drawing}&${guildLevel}`;

/** Nothing, if the server fills it otherwise. */
export function readBanner(banner: string): Partial<Banner> {
	const [drawing, guildLevel] = banner.split("&");
	return Number(guildLevel) ? { drawing, guildLevel: Number(guildLevel) } : {};
}
