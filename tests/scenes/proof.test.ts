import { expect, test } from "vitest";
import { Label, timer } from "#engine";
import type { GameDriver } from "../game";
import { problemsOf } from "./proof";
import type { Step } from "./Scene";

const heading = (game: GameDriver) => game.get("HelpTipRulePanel").get("title", Label);

test.each<[string, Step, RegExp]>([
	["a way that is barred", "btn2", /lies over "btn2"/],
	["a fault in a frame", () => timer.once(1, null, () => JSON.parse("")), /SyntaxError/],
	["a missing value", (game) => (heading(game).string = `${0 / 0}`), /reads "NaN"/],
	["a text off the stage", (game) => heading(game).node.setBox({ x: 2000 }), /off the stage/],
	["a timer that outlives its screen", (game) => timer.timerLoop(1000, game, () => {}), /1 more timers/],
])("the check finds %s", async (_, planted, problem) => {
	const problems = await problemsOf({ way: [{ gm: "gm" }, planted], shows: "HelpTipRulePanel" });
	expect(problems).toContainEqual(expect.stringMatching(problem));
});
