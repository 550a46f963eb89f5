// Game servers of others send the same messages, but may send different values wherever nothing explains them.
import { expect, test } from "vitest";
import { ServerClock } from "../assets/Script/utils/ServerClock";
import { message } from "../server/message";
import { type MessageReplacements, startGame } from "./game";
import type { Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

interface Case {
	replaceMessages: MessageReplacements;
	way: Step[];
}

const cases: Record<string, Case> = {
	"a battle on a map that doesn't exist here": {
		replaceMessages: {
			GC_COMBAT_BEGIN: (a, b, c, units, helps, _map, ...rest) => [
				message("GC_COMBAT_BEGIN", a, b, c, units, helps, 9999, ...rest),
			],
		},
		way: [{ gm: "battle 1" }, { until: "BattleMap" }],
	},
	"a server that doesn't send its time": {
		replaceMessages: {
			GC_ZZ_HUMAN_INFO: (role, guild, vip, a, b, _time, ...rest) => [
				message("GC_ZZ_HUMAN_INFO", role, guild, vip, a, b, 0, ...rest),
			],
		},
		way: [() => expect(new Date(ServerClock.now * 1000).getFullYear()).toBeGreaterThan(2024)],
	},
};

test.each(Object.entries(cases))("%s", async (_, { replaceMessages, way }) => {
	const game = await startGame({ server: { unlockAll: true }, replaceMessages });
	await walk(game, [{ gm: "level 60" }, 4000, ...way]);
});
