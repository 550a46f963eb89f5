import { expect, test, vi } from "vitest";
import { startGame } from "./game";

test("a missing language pack is logged, and the game runs in Chinese", async () => {
	const complain = vi.spyOn(console, "error").mockImplementation(() => {});
	const game = await startGame({ settings: { GLOBAL_LANG: "en" } });
	expect(complain.mock.calls).toEqual([[expect.stringContaining("configs/lang/en/en")]]);
	expect(game.texts()).toContain("邮件");
});
