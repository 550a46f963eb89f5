// Tests the screens of the guild boss and of the guild's red packets: the real client against the real server.
import { expect, test } from "vitest";
import { Input } from "#engine";
import { Hero } from "../assets/Script/role/Hero";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { GuildManage } from "../assets/Script/ui/guild/GuildManage";
import { BossData } from "../assets/Script/ui/guildBoss/BossData";
import { start } from "./battles";
import type { GameDriver } from "./game";
import { middleOf } from "./scenes/locate";
import { closeReward } from "./scenes/Scene";
import { walk } from "./scenes/steps";

const COINS = 109;
const fight = ["btn2", { until: "CombatMainPanel" }, 1000, "btnBattle", { until: "BattleRtPanel" }, 3000, skipBattle];
const result = [{ until: "BattleWinCommonPanel" }, { gone: "BattleWinCommonPanel" }, 1000];

async function atBoss(...commands: string[]) {
	const game = await start();
	await game.command("level 60", "heroes 20", "guild 2", ...commands);
	await walk(game, [{ open: 1603 }, { until: "btn2" }, 600]);
	return game;
}

async function fellow(game: GameDriver, ...commands: string[]) {
	const bob = await game.join("bob");
	for (const line of commands) await bob.command(line);
	return bob;
}

test("the mouse wheel moves the strip by one chapter at a time, and the screen shows the marked one", async () => {
	const game = await atBoss("boss 3");
	const seen = [];
	for (const y of [-53, -400, -400, 100, 100, 100]) {
		Input.wheel(middleOf(game.get("srcv")), { x: 0, y });
		await game.run(900);
		seen.push([game.texts("zt1")[0], BossData.chapter]);
	}
	expect(seen).toEqual([2, 1, 1, 2, 3, 3].map((chapter) => [`第${chapter}章`, chapter]));
});

test("an officer who has come by a link can rally the guild, and the back button leads to the camp", async () => {
	const game = await start();
	await game.command("guild 2");
	GuildManage.clear();
	await walk(game, [{ open: 1603 }, "haojiao", "是", { until: "~后可再次集结", within: 3000 }]);
	await walk(game, ["btnClose", { until: "GuildMainPanel", within: 3000 }]);
});

test("when another member kills the boss, the open screen shows the next chapter", async () => {
	const game = await atBoss();
	const bob = await fellow(game, "guild 3", "boss 1 0");
	await bob.request("CG_COMBAT_BEGIN", "1", 11);
	await bob.request("CG_COMBAT_CLIENT_FINISH", 11);
	await walk(game, [{ until: "zt1/第2章", within: 3000 }, "head1", { until: "已击杀", within: 3000 }]);
});

test("on a slow connection, a sweep that was offered as free never costs diamonds", async () => {
	const game = await atBoss("boss 5", "diamonds 100");
	await walk(game, [...fight, ...result]);
	game.delayRequests(2000);
	await walk(game, ["扫荡", 400, "是", 400]);
	await game.tapAt(middleOf(game.get("GuildBossPanel").get("btn1")));
	if (game.find("是")) await game.tap("是");
	await game.run(5000);
	expect([game.requests("CG_UNION_ONE_ECTYPE_SAODANG").length, Hero.zuanshi]).toEqual([1, 100]);
});

test("a red packet can be bought, shows a red dot in the camp until it is claimed, and can be sent again the next day", async () => {
	const game = await start();
	await game.command("guild");
	await walk(game, ["btn6", "packets", "发红包", "offers/#0/pay", { until: "今日还可发放2次", within: 3000 }]);
	expect(BagData.getAmount(COINS)).toBe(100);
	const hasDot = () => game.get("GuildMainPanel").get("packets").get("hongdian").active;
	expect(hasDot()).toBe(true);
	await walk(game, [...closeReward, "抢红包", "GuildRedBagPanel/packets/#0", ...closeReward, "发红包"]);
	expect(hasDot()).toBe(false);
	await walk(game, [{ gm: "clock 24" }, { until: "offers/#0/今日还可发放3次", within: 3000 }]);
});
