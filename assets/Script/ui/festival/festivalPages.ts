import { PanelId } from "../../configs/PanelDefine";
import { PageData } from "../event/PageData";

export const carnival = () => PageData.of("GC_ABS_ND_TASK_QUERY", PanelId.carnival);
