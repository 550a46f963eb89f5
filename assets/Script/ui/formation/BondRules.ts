import { colors } from "../kit/styles";

interface Colours {
	color: string;
	outlineColor: string;
	toast: string;
	/** For a bond's name. Must be light enough for a blue row. */
	title: string;
}

const quality = (name: string, picture: string, { toast, title, ...look }: Colours) => ({
	name,
	look,
	toast,
	title,
	tag: `image/com/JiBan/jb_tag_${picture}`,
	icon: `image/cn/embattlepanel/bz_icon_${picture}`,
});

const qualities = [
	{
		...quality("", "putong", { color: "#E0F7DD", outlineColor: "#3E8276", toast: "#FFFFFF", title: colors.white }),
		icon: "image/cn/embattlepanel/bz_icon_wu",
	},
	quality("普通", "putong", { color: "#E0F7DD", outlineColor: "#3E8276", toast: "#7ADFC9", title: colors.good }),
	quality("优秀", "youxiu", { color: "#DAECF5", outlineColor: "#50448E", toast: "#85A8FF", title: "#b5dcff" }),
	quality("稀有", "xiyou", { color: "#F3DBF5", outlineColor: "#734395", toast: "#B88AD6", title: "#eac2ff" }),
	quality("史诗", "shishi", { color: "#F3EDD4", outlineColor: "#956543", toast: "#FFA25E", title: colors.hi }),
];

/**
 * Returns the name, the colours and the pictures for the highest quality among these bonds. Without bonds, the name is
 * empty.
 */
export const bondQuality = (bonds: readonly { quality: number }[]) =>
	qualities[Math.max(0, ...bonds.map((bond) => bond.quality))] ?? qualities[0];
