import { colors } from "../kit/styles";

const quality = (name: string, picture: string, color: string, outlineColor: string, toast: string, title: string) => ({
	name,
	look: { color, outlineColor },
	toast,
	/** The colour of a bond's name, which must be light enough for a blue row. */
	title,
	tag: `image/com/JiBan/jb_tag_${picture}`,
	icon: `image/cn/embattlepanel/bz_icon_${picture}`,
});

const qualities = [
	{
		...quality("", "putong", "#E0F7DD", "#3E8276", "#FFFFFF", colors.white),
		icon: "image/cn/embattlepanel/bz_icon_wu",
	},
	quality("普通", "putong", "#E0F7DD", "#3E8276", "#7ADFC9", colors.good),
	quality("优秀", "youxiu", "#DAECF5", "#50448E", "#85A8FF", "#b5dcff"),
	quality("稀有", "xiyou", "#F3DBF5", "#734395", "#B88AD6", "#eac2ff"),
	quality("史诗", "shishi", "#F3EDD4", "#956543", "#FFA25E", colors.hi),
];

/**
 * Returns the name, the colours and the pictures for the highest quality among these bonds. Without bonds, the name is
 * empty.
 */
export const bondQuality = (bonds: readonly { quality: number }[]) =>
	qualities[Math.max(0, ...bonds.map((bond) => bond.quality))] ?? qualities[0];
