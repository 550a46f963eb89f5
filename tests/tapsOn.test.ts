// Taps the same place of a real screen every half second, while windows open and close there.
import { expect, test } from "vitest";
import { Input, type Point, Stage, Timer } from "#engine";
import { Panel } from "../assets/Script/ui/component/Panel";
import { bagOf } from "../server/features/items/bag";
import type { GameDriver } from "./game";
import { locate, middleOf, shownBelow, textOf } from "./scenes/locate";
import type { Path, Place } from "./scenes/Scene";
import { SceneRun } from "./scenes/SceneRun";
import { sceneNamed } from "./scenes/table";

// In milliseconds: the time between two taps (`RHYTHM`) and between two looks at the screen (`GLANCE`), and how long a
// text must be visible to count as read (`READING`).
const RHYTHM = 500;
const GLANCE = 25;
const READING = 900;
const TAPS = 24;
/** In pixels: how far the taps miss the place, to the left and to the right in turn. */
const SCATTER = 30;

/**
 * Returns how much the player has of each item. `money` is the real money that he has spent, measured by his VIP
 * experience, as a negative number.
 */
function purseOf({ server }: GameDriver) {
	const [player] = server.accounts.values();
	return { ...bagOf.peek(player).counts, money: -player.readonlyRole.vipExp };
}

/** Returns what the player can read at this place. */
function sightAt(place: Point) {
	const target = Input.targetAt(place);
	const texts = target instanceof Panel ? [] : shownBelow(target).map(textOf);
	return [Panel.getParentPanel(target)?.name, target.name, ...texts].join();
}

/** Returns how often the taps have paid, and how often for something that had been visible for less than 0.9 s. */
async function tapOn(game: GameDriver, place: Point) {
	let [sight, since] = [sightAt(place), -Infinity];
	const paid = { inAll: 0, unread: 0 };
	for (let tap = 0; tap < TAPS; tap++) {
		const isRead = Timer.now() >= since + READING;
		const before = Object.entries(purseOf(game));
		const touched = { ...place, x: place.x + (tap % 2 === 0 ? SCATTER : -SCATTER) };
		Input.down(touched);
		Input.up(touched);
		for (let time = 0; time < RHYTHM; time += GLANCE) {
			await game.run(GLANCE);
			if (sight !== sightAt(place)) [sight, since] = [sightAt(place), Timer.now()];
		}
		const after: Record<string, number> = purseOf(game);
		if (before.every(([what, count]) => (after[what] ?? 0) >= count)) continue;
		paid.inAll++;
		if (!isRead) paid.unread++;
	}
	return paid;
}

test.each<[what: string, scene: string, button: Path | Place]>([
	["a single draw", "summon/advanced", "btnCall1"],
	["a fate draw", "summon/fateChosen", "btnCall1"],
	["a card that is being dealt", "divination/dealing", "offer4"],
	["the wheel's 15 draws", "wheel/lucky", "luckyManyBtn"],
	["the wheel's refresh", "wheel/lucky", "免费刷新"],
	["a sweep", "idleWindows/sweep", "btnSweep"],
	["the forest", "copies/spent", "challengeBtn"],
	["blind boxes", "blindBox/shop", "立即下单"],
	// The next two rows name a place on the stage, because a tap there opens a window with a button at the same place.
	["the confetti shop", "confetti/shop", [834, 232]],
	["a resonance slot", "cabinet/resonance", [700, 175]],
	["a diamond pack", "recharge/packs", "packs/#2"],
	["a counted fight", "ladder/running", "一键挑战"],
])("repeated taps at %s only pay for what the player could read", async (_, scene, button) => {
	Stage.width = Stage.minWidth;
	const run = await SceneRun.prepare(sceneNamed(scene));
	await run.walk();
	await run.arrive();
	const place = typeof button === "string" ? middleOf(locate(button)[0]) : { x: button[0], y: button[1] };
	const paid = await tapOn(run.game, place);
	expect(paid).toEqual({ inAll: expect.any(Number), unread: 0 });
	expect(paid.inAll).toBeGreaterThan(0);
});
