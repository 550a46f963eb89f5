// Whoever pays waits for his own answer: a word of the server may be about something else.
import { expect, test } from "vitest";
import { Msg } from "../assets/Script/net/Msg";
import type { RequestName } from "../assets/Script/net/wire/protocol";
import { type GameDriver, startGame } from "./game";
import type { Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

/** It has to come back first. */
const drawOne = (game: GameDriver) => void (game.find("btnCall1") && game.tap("btnCall1"));

test.each<[what: string, request: RequestName, page: Step[], pay: string, again: Step[]]>([
	["a ten-draw", "CG_DRAWCARD_OP", [{ gm: "item 118 30" }, { open: 1303 }], "btnCall10", [1000, drawOne]],
	[
		"the wheel, closed and opened again",
		"CG_ZHUANPAN_GET_REWARD",
		[{ gm: "item 120 40" }, { open: 1401 }],
		"luckyManyBtn",
		["closeBtn", 100, { open: 1401 }, "luckyOnceBtn"],
	],
])("on a slow line, a word about something else gives no button back: %s", async (_, request, page, pay, again) => {
	const game = await startGame({ server: { unlockAll: true } });
	await walk(game, [{ gm: "diamonds 9000" }, ...page, { until: pay }, 1000]);
	game.delayRequests(4000);
	await walk(game, [() => Msg.CG_CDK("?"), 2000, pay, { until: "礼包码无效" }, ...again, 100]);
	expect(game.requests(request)).toHaveLength(1);
});
