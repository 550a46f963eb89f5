/*
 * Turns amounts and percentages into short texts for display.
 */
import { LangManager } from "../manager/LangManager";

const WAN = 10_000;
const YI = 100_000_000;

const inWan = (amount: number) => Math.floor(amount / WAN) + LangManager.getLang("万");

export const NumberText = {
	/** Shortens numbers from 100,000 on: 99999, 12万, 1.23亿 */
	numberFix(amount: number) {
		// `toFixed` rounds, so 199,900,000 gives 2.00亿, whereas `inWan` cuts off: 199,999 gives
		// 19万.
		if (amount >= YI) return (amount / YI).toFixed(2) + LangManager.getLang("亿");
		return amount >= 10 * WAN ? inWan(amount) : String(amount);
	},
	/** Shortens numbers from 10,000 on, without decimals: 9999, 1万, 1亿 */
	ItemCountFix(amount: number) {
		if (amount >= YI) return Math.floor(amount / YI) + LangManager.getLang("亿");
		return amount >= WAN ? inWan(amount) : String(amount);
	},
	// 100 stands for one percent, so 1250 gives "12.5%".
	toPercent: (hundredths: number) => (hundredths === 0 ? "0.0%" : `${hundredths / 100}%`),
};
