import { expect, test } from "vitest";
import { startGame } from "./game";

test("the direct road leads into the town, and the heart beats every three seconds", async () => {
	const game = await startGame();
	expect(game.received.names).toContain("GC_ENTER_CITY");
	await game.run(6000);
	expect(game.requests("CG_HEART_BEAT")).toHaveLength(3);
});
