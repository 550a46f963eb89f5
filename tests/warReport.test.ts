// Tests the reports about past fights: the real client against the real server.
import { expect, test } from "vitest";
import { Hero } from "../assets/Script/role/Hero";
import { WarReportData } from "../assets/Script/ui/warReport/WarReportData";
import { ALL_KINDS, ReportFilter } from "../assets/Script/ui/warReport/WarReportRules";
import { computedPlayers } from "../server/features/computed/computedPlayers";
import { sampleDuel } from "../server/features/social/reports";
import type { Player } from "../server/Player";
import { start } from "./battles";

test("the personal page shows victories and defeats correctly for attacker and defender, and a report can be shared", async () => {
	const game = await start();
	await game.command("level 60", "heroes 20");
	const world = game.server;
	world.change("two duels", () => {
		const [me, others] = [world.players.get(Hero.uuid) as Player, computedPlayers(world)];
		sampleDuel(others[0], me);
		sampleDuel(me, others[others.length - 1]);
	});
	await game.open(1018);
	await game.tap("个人记录");
	const outcomes = () => game.texts("WarReportPersonalPanel").filter((text) => /^(胜利|失败|暂无战报)$/.test(text));
	await game.run();
	expect(WarReportData.listOf(ALL_KINDS, ReportFilter.own)?.map(({ result }) => result)).toEqual([2, 2]);
	expect(outcomes().sort()).toEqual(["失败", "胜利"]);

	await game.tap("胜利战报");
	expect(outcomes()).toEqual(["失败"]);
	await game.tap(game.get("WarReportPersonalPanel").get("share"));
	await game.tap("世界频道");
	expect(game.texts()).toContain("分享成功");

	await game.tap("失败战报");
	expect(outcomes()).toEqual([]);
});
