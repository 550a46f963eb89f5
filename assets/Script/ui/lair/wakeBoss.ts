import type { Skeleton } from "#engine";
import type { Script } from "../../core/Script";

const WAKES_AFTER = 200;

/** Shows a boss shortly after its screen has opened. It plays the given animations, then stays idle. */
export async function wakeBoss(script: Script, boss: Skeleton, moves: readonly string[]) {
	boss.node.active = false;
	await script.wait(WAKES_AFTER);
	boss.node.active = true;
	for (const move of moves) {
		boss.play(move);
		await script.played(boss);
	}
	boss.play("idle", true);
}
