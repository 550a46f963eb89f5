import { PageData } from "../event/PageData";

export const FESTIVAL = 5000;
export const FestivalPage = { days: 5001, carnival: 5002, custom: 5003 } as const;

export const carnival = () => PageData.of("GC_ABS_ND_TASK_QUERY", FestivalPage.carnival);
