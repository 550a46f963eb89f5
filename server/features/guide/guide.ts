import { GuideStepNet, LevelGuideData } from "../../../assets/Script/net/NetData";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { roleState } from "../../world/state";
import { reward } from "../items/goods";
import { Item } from "../items/itemData";
import { isIncomeHalfFull } from "../story/idle";
import { GIFT_STEP, type Lesson, noviceLessons, systemLessons, welcomeBack } from "./lessons";

const APPRENTICE_GEAR = [20101, 20201, 20301, 20401];
const GIFT = [[Item.gold, 10_000], [Item.diamonds, 100], ...APPRENTICE_GEAR.map((id) => [id, 1])];

const lessons = [...noviceLessons, ...systemLessons];
const idsOf = ({ steps }: Lesson) => steps.map(({ id }) => id);

/** The steps in which the player taps a control. The others only explain something, or wait for a panel to close. */
const pressesOf = ({ steps }: Lesson) => steps.filter(({ behavior }) => /^click\|\d+\|./.test(behavior ?? ""));
const DONE = 1;

/** The ids of the steps that the player still has to finish. There are none until `startGuide` is called. */
const guideOf = roleState("guide", () => ({ pending: [] as number[] }));

function stepList(player: Player) {
	const { pending } = guideOf(player.role);
	const steps = lessons.flatMap((lesson) => lesson.steps).filter(({ id }) => pending.includes(id));
	if (steps.length > 0 && isIncomeHalfFull(player)) steps.push(welcomeBack);
	return message(
		"GC_GUIDE_STEP",
		steps.map((step) => GuideStepNet.of({ skip: 1, ...step })),
	);
}

export function startGuide(player: Player) {
	guideOf(player.role).pending = lessons.flatMap(idsOf);
	player.send(stepList(player));
}

export const guideFeature: Feature = {
	login(player) {
		const guide = guideOf(player.role);
		const { pending } = guide;
		const isOpen = (lesson: Lesson) =>
			idsOf(lesson).some((id) => pending.includes(id)) && !lesson.isLearnt(player, pending);
		guide.pending = lessons.filter(isOpen).flatMap(idsOf);
		player.send(stepList(player), message("GC_LEVEL_GUIDE", []));
	},
	afterChange(player) {
		const { pending } = guideOf.peek(player);
		const isOver = (lesson: Lesson) =>
			pressesOf(lesson).some(({ id }) => pending.includes(id)) && lesson.isLearnt(player, pending);
		const over =
			pending.length === 0
				? []
				: noviceLessons
						.filter(isOver)
						.flatMap(pressesOf)
						.map(({ id }) => id);
		if (over.length === 0) return;
		guideOf(player.role).pending = pending.filter((id) => !over.includes(id));
		player.send(message("GC_LEVEL_GUIDE", [LevelGuideData.of({ status: DONE, guideList: over })]));
	},
	rules: {
		// Ignore steps that aren't pending, so that a repeated request gives no second gift.
		CG_GUIDE_STEP_FINISH(player, id) {
			const state = guideOf(player.role);
			if (!state.pending.includes(id)) return;
			state.pending = state.pending.filter((other) => other !== id);
			if (id === GIFT_STEP) reward(player, GIFT);
		},
	},
	commands: { guide: ["", startGuide] },
};
