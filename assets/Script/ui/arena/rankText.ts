import { LangManager } from "../../manager/LangManager";

export const rankText = (rank: number) => (rank > 0 ? `${rank}` : LangManager.getLang("未上榜"));
