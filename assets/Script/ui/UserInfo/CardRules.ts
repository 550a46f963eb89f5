import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";

export const NOTHING = "---";
export const MALE = 1;

// biome-ignore format: a table
const titleName: Record<number, string | undefined> = {
	7001: "至尊战神", 7002: "修罗战神", 7003: "先锋战神", 7004: "最强王者", 7005: "星耀勇士", 7006: "苍蓝斗者",
	7007: "登峰造极", 7008: "万众瞩目", 7009: "天梯达人", 7010: "冲塔王者", 7011: "打工狂人", 7012: "猎魔公会",
	7013: "猎魔人", 7021: "腰缠万贯", 7022: "富甲一方", 7023: "丰衣足食", 7024: "百万雄师", 7025: "千军万马",
	7026: "成百上千", 7027: "挥金如土", 7028: "天选之子", 7029: "宾客如云", 7030: "一掷千金", 7031: "富甲天下",
	7032: "富甲敌国", 7033: "堆金积玉", 7034: "招募王者", 7035: "招募钻石", 7036: "招募铂金",
};

export const getTitleName = (id: number) => LangManager.getLang(titleName[id] ?? NOTHING);

/** The zodiac sign that begins in each month, and its first day. */
// biome-ignore format: a table
const signs = [
	["水瓶", 20], ["双鱼", 19], ["牡羊", 21], ["金牛", 21], ["双子", 21], ["巨蟹", 22],
	["狮子", 23], ["处女", 23], ["天秤", 23], ["天蝎", 23], ["射手", 22], ["魔羯", 22],
] as const;

export function getConstellation(month: number, day: number) {
	const isBefore = month > 0 && day < (signs.at(month - 1)?.[1] ?? 0);
	const [sign] = signs[(month + (isBefore ? 10 : 11)) % 12];
	return LangManager.getLangArg("({1}座)", [LangManager.getLang(sign)]);
}

export const daysOf = (year: number, month: number) => new Date(year, month, 0).getDate();

export const diamonds = (cnt: number) => ({ id: ItemId.diamonds, cnt });
