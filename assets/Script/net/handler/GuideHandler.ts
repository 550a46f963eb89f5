/*
 * Forwards guide progress and level guides to guideManage, and the help message to HelpManeger.
 */
import { HelpManeger } from "../../manager/HelpManeger";
import { guideManage } from "../../ui/guide/guideManage";
import type { Handlers } from "../MsgHandler";

export const GuideHandler: Handlers = {
	GC_GUIDE_STEP: (steps) => guideManage.GC_GUIDE_STEP(steps),
	GC_LEVEL_GUIDE: (guides) => guideManage.GC_LEVEL_GUIDE(guides),
	GC_HELP_MISC_QUERY: HelpManeger.GC_HELP_MISC_QUERY,
};
