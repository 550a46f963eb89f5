import { expect, test } from "vitest";
import { GameEvent, GameEventManager, type GameEventOf } from "./GameEventManager";

test("a listener that is added twice is called once, and one that is removed during a dispatch isn't called", () => {
	class Screen {
		seen: number[] = [];
		onTip(event: GameEventOf<number>) {
			this.seen.push(event.getUserData());
			GameEventManager.off(GameEvent.OPEN_TIP, second.onTip, second);
		}
	}
	const [first, second] = [new Screen(), new Screen()];
	for (const screen of [first, first, second]) GameEventManager.on(GameEvent.OPEN_TIP, screen.onTip, screen);
	GameEventManager.dispatchEvent(GameEvent.OPEN_TIP, 7);
	GameEventManager.dispatchEvent(GameEvent.CHAT_SEEITEM, 8);
	expect([first.seen, second.seen]).toEqual([[7], []]);
});
