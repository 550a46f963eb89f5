import { GuideStepNet } from "../../assets/Script/net/NetData";
import type { Feature } from "../Feature";
import { message } from "../message";
import type { Player } from "../Player";
import { roleState } from "../world/state";
import { reward } from "./goods";
import { Item } from "./itemData";

const GIFT_STEP = 103;
/** It waits for the gift's pop-up, which no later login shows again. */
const POP_UP_STEP = 104;

/** The speaker's voices of greeting and of joy. */
const [HELLO, HOORAY] = [1, 5];

// biome-ignore format: a table
const steps: [id: number, conditions: string, behavior: string, content: string, manner?: Partial<GuideStepNet>][] = [
	[101, "", "showTalk", "英雄，欢迎您的到来！我是艾琳娜，带您看看这座盒子里的王国。", { sound: HELLO }],
	[102, "", "clickany|0|heroHead", "这是您的名片，等级和战力都记在这里。", { zhiyin: 1 }],
	[GIFT_STEP, "", "clickany|0|moneyBox/zuanshi", "钻石在这儿。初次见面，送您一份礼物！", { zhiyin: 1 }],
	[POP_UP_STEP, "panel|1016", "click|1016|", ""],
	[105, "", "click|1001|lihui", "点这里，可以挑选陪在您身边的英雄和风景。", { zhiyin: 1 }],
	[106, "", "showTalk", "慢慢挑吧！看到红点，别忘了点开瞧瞧。", { sound: HOORAY }],
	[3001, "lv|5", "click|0|btn4", "", { zhiyin: 1 }],
];

/** The steps that are still to come. Only `startGuide` fills it: an ordinary account gets no guide. */
const guideOf = roleState("guide", () => ({ pending: [] as number[] }));

function stepList({ role }: Player) {
	const pending = steps.filter(([id]) => guideOf(role).pending.includes(id));
	const records = pending.map(([id, conditions, behavior, content, manner]) =>
		GuideStepNet.of({ id, conditions, behavior, content, skip: 1, ...manner }),
	);
	return message("GC_GUIDE_STEP", records);
}

export function startGuide(player: Player) {
	guideOf(player.role).pending = steps.map(([id]) => id);
	player.send(stepList(player));
}

export const guideFeature: Feature = {
	login(player) {
		const { pending } = guideOf(player.role);
		if (pending[0] === POP_UP_STEP) pending.shift();
		player.send(stepList(player), message("GC_LEVEL_GUIDE", []));
	},
	rules: {
		// A step may be reported twice; it counts once.
		CG_GUIDE_STEP_FINISH(player, id) {
			const state = guideOf(player.role);
			if (!state.pending.includes(id)) return;
			state.pending = state.pending.filter((other) => other !== id);
			if (id === GIFT_STEP)
				reward(player, [
					[Item.gold, 10_000],
					[Item.diamonds, 100],
				]);
		},
	},
};
