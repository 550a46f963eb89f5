import { Keys, part } from "#engine";
import { over, square } from "./marks";

const { text, flag, one } = Keys;

/** Parts whose components show a price, the state of a reward, or a countdown. */
export const live = {
	/** `_string` is a caption in front of the price. With `held`, it also shows how much the player has: "12/30". */
	Price: part({ _string: text, icon: text, num: text, held: flag }, ({ _string, icon = "", num = "", held }) => ({
		height: 32,
		hug: true,
		row: 6,
		com: { PriceCom: { showsHeld: held } },
		nodes: [
			_string !== undefined && { _string, name: "caption", color: "pale" },
			{ name: "icon", icon, ...square(30) },
			{ _string: num, name: "num", style: "number" },
		],
	})),

	RewardButton: part({ size: one("small", "normal", "big") }, ({ size = "normal" }) => ({
		_string: "领取",
		use: "Button",
		size,
		...(size === "normal" && { width: 140 }),
		color: "green",
		dot: "free",
		com: "RewardButtonCom",
		nodes: [
			{
				name: "claimed",
				...over,
				row: 6,
				align: "middle",
				active: false,
				nodes: [
					{ name: "tick", skin: "tick_on", ...square(26) },
					{ _string: "已领取", name: "words", style: "number", color: "good" },
				],
			},
		],
	})),

	Countdown: part({}, () => ({ _string: "", style: "number", color: "good", com: { CountdownCom: { label: "." } } })),
};
