interface Banner {
	drawing: string;
	/** That the skill needs, if the server tells it. */
	guildLevel?: number;
}

/** A skill's `banner` on the wire. */
export const bannerOf = ({ drawing, guildLevel }: Banner) => `${drawing}&${guildLevel}`;

export function readBanner(banner: string): Banner {
	const [drawing, guildLevel] = banner.split("&");
	return { drawing, guildLevel: Number(guildLevel) || undefined };
}
