/*
 * Unpacks the latest carnival answer, with no boxes and 0 points if there is none.
 */
import { PanelId } from "../../configs/PanelDefine";
import { PageData } from "../event/PageData";

export function carnival() {
	const [daily, lasting, boxes = [], earned = 0] = PageData.of("GC_ABS_ND_TASK_QUERY", PanelId.carnival) ?? [];
	return { daily, lasting, boxes, earned };
}
