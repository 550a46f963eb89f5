import { entryOf } from "../event/hub";
import { PageData } from "../event/PageData";

export const FESTIVAL = 5000;
export const FestivalPage = { days: 5001, carnival: 5002, custom: 5003 } as const;

/** What the requests of that page name. */
export const actIdOf = (page: number) => entryOf(FESTIVAL, page)?.id ?? 0;

export const carnival = () => PageData.of("GC_ABS_ND_TASK_QUERY", FestivalPage.carnival);
