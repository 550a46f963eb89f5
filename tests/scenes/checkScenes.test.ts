import { expect, test } from "vitest";
import { Label, timer } from "#engine";
import { onClick } from "../../assets/Script/comCom/rows";
import { Tap } from "../../assets/Script/core/Tap";
import { Msg } from "../../assets/Script/net/Msg";
import type { GameDriver } from "../game";
import { problemsOf } from "./checkScenes";
import type { Step } from "./Scene";

const heading = (game: GameDriver) => game.get("HelpTipRulePanel").get("title", Label);

async function sellUnasked(game: GameDriver) {
	await game.command("item 20112");
	const { node } = heading(game);
	onClick(node, () => Msg.CG_BAG_EQUIP_SELL(1));
	await game.tap(node);
}

async function askInVain(game: GameDriver) {
	const { node } = heading(game);
	onClick(node, () => Tap.trackPromise(new Promise(() => {})));
	await game.run();
	await game.tap(node);
}

test.each<[string, Step, RegExp]>([
	["a covered button", "btn2", /lies over "btn2"/],
	["a fault in a frame", () => timer.once(1, null, () => JSON.parse("")), /SyntaxError/],
	["a missing value", (game) => (heading(game).string = `${0 / 0}`), /reads "NaN"/],
	["a text off the stage", (game) => heading(game).node.setBox({ x: 2000 }), /off the stage/],
	["a button that does not say that it takes something", sellUnasked, /takes pieces by CG_BAG_EQUIP_SELL/],
	["a loss without a confirmation", sellUnasked, /"pieces":1.* by CG_BAG_EQUIP_SELL/],
	["a request without an answer", askInVain, /goes on waiting/],
	["a timer that outlives its screen", (game) => timer.timerLoop(1000, game, () => {}), /1 more timers/],
])("the check finds %s", async (_, planted, problem) => {
	const problems = await problemsOf({ way: [{ gm: "gm" }, planted], shows: "HelpTipRulePanel" });
	expect(problems).toContainEqual(expect.stringMatching(problem));
});
