// Plays a guild war through its screens: the real client against the real server.
import { expect, test } from "vitest";
import { UnionWarHandler } from "../assets/Script/net/handler/UnionWarHandler";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { GuildWarData } from "../assets/Script/ui/guildWar/GuildWarData";
import { start } from "./battles";
import { walk } from "./scenes/steps";

const COINS = 109;
const watched = (result: string) => [{ until: "BattleRtPanel" }, 3000, skipBattle, { until: result }, 3000];

test("a stronghold can be destroyed, its ruin has limited fights, a replay returns to the war, and a chest opens once", async () => {
	const game = await start();
	await game.command("level 120", "heroes 120", "guild", "war 3");
	// The command `war` moves the clock, which can queue pop-ups about other events.
	game.dropPopups();
	const last = (GuildWarData.answers.hall?.defender.list.length ?? 0) - 1;
	const weakest = ["进攻", `GuildWarzhanjingongyilan/list/#${last}/挑战`];
	await walk(game, ["btn6", "GuildMainPanel/war", ...weakest, "first/#2/挑战", ...watched("BattleGuildEndPanel")]);
	await walk(game, ["BattleGuildEndPanel/确定", { until: "挑战次数 2/3" }, ...weakest, { until: "0/5" }]);
	expect(BagData.getAmount(COINS)).toBe(60);
	await walk(game, ["防守记录", "回放", ...watched("GuildWarHallPre")]);

	await walk(game, [{ gm: "ruin 5" }, "field/#0/site", "raid", 100]);
	expect([game.texts().includes("废墟已不可挑战了"), game.requests("CG_COMBAT_BEGIN").length]).toEqual([true, 1]);
	await walk(game, ["GuildWarFight/closeBtn", "我方阵地", "field/#0/site", { until: "我方阵容" }]);
	expect(game.texts("GuildWarFight")).not.toContain("挑战");

	await walk(game, ["GuildWarFight/closeBtn", { gm: "clock 8" }, { until: "本轮已结束" }, "战果宝箱", 600]);
	const closed = game.texts("GuildWarBoxPre").filter((text) => text === "点击开启").length;
	const place = GuildWarData.answers.chests?.list.findIndex(({ isOpen }) => !isOpen);
	await walk(game, [`GuildWarBoxPre/list/#${place}/chest`, { until: "RewardCommonPanel" }]);
	expect(game.texts("GuildWarBoxPre").filter((text) => text === "未开启")).toHaveLength(closed - 1);
	expect([260, 560]).toContain(BagData.getAmount(COINS));
});

test("the open page of the chests updates when the war ends", async () => {
	const game = await start();
	await game.command("level 70", "heroes 60", "guild", "war 3 20");
	game.dropPopups();
	await walk(game, ["btn6", "GuildMainPanel/war", "战果宝箱", { until: "null" }]);
	await walk(game, [{ until: "GuildWarBoxPre/点击开启", within: 25_000 }]);
});

test("open windows about a stronghold update when another member attacks it", async () => {
	const game = await start();
	const bob = await game.join("bob");
	for (const line of ["level 120", "heroes 120", "guild"]) await bob.command(line);
	await game.command("level 120", "guild", "war 3");
	game.dropPopups();
	const last = (GuildWarData.answers.hall?.defender.list.length ?? 0) - 1;
	await walk(game, ["btn6", "GuildMainPanel/war", "进攻", `GuildWarzhanjingongyilan/list/#${last}/挑战`, "防守记录"]);
	await walk(game, [{ until: "GuildWardefencerecord/暂无数据" }]);
	await bob.request("CG_COMBAT_BEGIN", `${GuildWarData.answers.stronghold?.uuid}|3`, 12);
	await bob.request("CG_COMBAT_CLIENT_FINISH", 12);
	await walk(game, [{ until: "GuildWardefencerecord/挑战成功" }, { until: "GuildWarFight/废墟挑战次数：" }]);
});

test("an open stronghold gets its stars from the message for the main screen", async () => {
	const game = await start();
	await game.command("level 120", "guild", "war 3");
	game.dropPopups();
	await walk(game, ["btn6", "GuildMainPanel/war", "field/#0/site", { until: "GuildWarFight/~的据点" }]);
	const { attacker, defender } = GuildWarData.answers.hall as NonNullable<typeof GuildWarData.answers.hall>;
	const fallen = { ...defender, list: defender.list.map((site) => ({ ...site, star: 0 })) };
	UnionWarHandler.GC_UNION_WAR_QUERY?.(attacker, fallen, [], 100, 0, 3);
	await walk(game, [{ until: "GuildWarFight/~的废墟" }]);
});
