import { LangManager } from "../../manager/LangManager";
import { NumberText } from "../../utils/NumberText";

export const perMinute = (amount: number) => LangManager.getLangArg("{1}/分", [NumberText.numberFix(amount)]);
export const perHour = (amount: number) => LangManager.getLangArg("{1}/时", [NumberText.numberFix(amount)]);
