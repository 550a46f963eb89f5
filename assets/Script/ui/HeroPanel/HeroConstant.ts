import { darkQualityColors, qualityColors } from "../../configs/QualityColors";

const common = (name: string) => `image/common/${name}`;
const GRADES = ["N", "R", "SR", "SSR"];
/** For each quality, beginning with 1: the endings of the picture names for a card's frame and for its backgrounds. */
const CARDS = [
	["bai", "bai"],
	["lv", "lv"],
	["lan", "lan"],
	["izi", "zi"],
	["icheng", "cheng"],
	["ihong", "hong"],
];

/**
 * The camps, jobs, pictures and colours of heroes. Index 0 of each table is empty, because grades, camps and jobs are
 * numbered from 1.
 */
export const HeroConstant = {
	EVT_ICON_TOUCHED: "EVT_ICON_TOUCHED",

	heroCamp1: 1,
	heroCamp2: 2,
	heroCamp3: 3,
	heroCamp4: 4,
	heroCamp5: 5,
	heroJob1: 1,
	heroJob2: 2,
	heroJob3: 3,
	heroJob4: 4,
	heroJob5: 5,

	heroSmallTagArr: ["", ...GRADES.map((grade) => `cm_tag_${grade}1`)],
	heroBigTagArr: ["", ...GRADES.map((grade) => common(`cm_tag_${grade}2`))],
	heroCampSmallArr: ["", ...[2, 4, 5, 1, 0].map((digit) => `cm_icon_ZhenYing${digit}`)],
	heroJobArr: ["", ...[1, 0, 2, 3, 4].map((digit) => common(`cm_icon_ZhiYe${digit}`))],
	heroJobColor: ["", "#44497a", "#8b582d", "#733a7c", "#3e6a43", "#823636"],

	/** Returns the picture names of a hero cell's outer frame and background, which are in the cells' atlas. */
	getHeroBgKuang(star: number) {
		const digit = 7 - Math.min(6, Math.max(1, star));
		return [`cm_frame_TouXiangKuang${digit}`, `cm_frame_TouXiangDi${digit}`];
	},

	/** Returns the picture paths of the frame, the background and the name plate of a hero's card. */
	getHeroBgKuangToBook(quality: number) {
		if (quality < 1) return [];
		const [frame, ground] = CARDS[Math.min(quality, CARDS.length) - 1];
		return [`cm_frame_kakuang${frame}`, `cm_frame_kadi${ground}`, `cm_frame_kawenzidi${ground}`].map(common);
	},

	/** Returns the colour of a quality. With the suffix "1", the colour is for light backgrounds. */
	getHeroqualit: (quality: number, suffix: "" | "1" = "") =>
		(suffix ? darkQualityColors : qualityColors)[Math.max(0, Math.min(quality, 6))],
};
