// The arena's main screen, the league and the thrones, with the real client and the real server.
import { expect, test } from "vitest";
import { Toggle } from "#engine";
import { Queries } from "../assets/Script/core/Queries";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Hero } from "../assets/Script/role/Hero";
import { kingPhase } from "../assets/Script/ui/arena/ArenaRules";
import { LeagueData } from "../assets/Script/ui/arena/LeagueData";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { CombatControl } from "../assets/Script/ui/formation/CombatControl";
import { message } from "../server/message";
import { isInTown, leave, start, until } from "./battles";
import { startGame } from "./game";
import { walk } from "./scenes/steps";

async function play(...commands: string[]) {
	const game = await start();
	await game.command("level 60", "heroes 60", ...commands);
	return game;
}

test("the tile of the king tournament continues from its last second into the pause, and from there into the next tournament", () => {
	expect([kingPhase(2, 0), kingPhase(2, -1), kingPhase(3, -1)]).toEqual([
		{ state: 2, left: 0 },
		{ state: 3, left: 172_799 },
		{ state: 2, left: 2699 },
	]);
});

test("the league's tile leads back into a fight that the player has left", async () => {
	const game = await play();
	await walk(game, ["zjm_btn_jingji", "guanjunNode", "opponent1/btnFree", "btnBattle"]);
	await until(() => BattleData.shown?.stage === "playing");
	await leave(game);
	const asked = game.requests("CG_JJC_QUERY").length;
	await walk(game, ["zjm_btn_jingji", { until: "guanJunBattle" }, "guanjunNode", { until: "BattleMap" }]);
	expect([game.requests("CG_JJC_QUERY").length, PanelManager.isOpened("JingjiPanel")]).toEqual([asked, false]);
});

test("the skip settings of league and summon are kept for each player on the device", async () => {
	const game = await startGame({ address: "login=debug", server: { unlockAll: true } });
	const logIn = (type: string) => walk(game, [{ type, into: "label3" }, "loginBtn", 1500]);
	const ticks = async () => {
		await walk(game, [{ open: 1802 }, 600]);
		const league = game.get("skip").getComponent(Toggle)?.isChecked;
		await walk(game, [{ open: 1303 }, 600]);
		return [league, game.get("togUp").getComponent(Toggle)?.isChecked];
	};
	const leave = [{ gm: "kick" }, "重新连接"];
	await logIn("ann");
	await walk(game, [{ open: 1802 }, "跳过战斗", { open: 1303 }, "togUp", ...leave]);
	await logIn("bob");
	expect(await ticks()).toEqual([false, false]);
	await walk(game, leave);
	await logIn("ann");
	expect(await ticks()).toEqual([true, true]);
});

test("the open league shows the free fights of a new day", async () => {
	const game = await play();
	await walk(game, [{ open: 1802 }, "跳过战斗", "opponent1/btnFree", 3000]);
	const left = LeagueData.freeLeft;
	await walk(game, [{ gm: "clock 24" }, 1000]);
	expect(LeagueData.freeLeft).toBeGreaterThan(left);
});

test("the result of a skipped fight opens over the league, which shows the new score; its replay returns to the league", async () => {
	const game = await play();
	await walk(game, [
		{ open: 1802 },
		"跳过战斗",
		"opponent1/btnFree",
		{ until: "BattleJJCEndPanel", within: 1000 },
		2500,
	]);
	expect([BattleData.shown, LeagueData.freeLeft, LeagueData.score > 1000]).toEqual([undefined, 4, true]);
	await walk(game, ["btn_sure", "btn_record", "btn_video"]);
	await until(() => BattleData.shown?.stage === "playing");
	skipBattle();
	await until(() => PanelManager.isInSight("guanjunPanel"));
});

test("a skipped fight needs one tap, unless the league's team is far too weak: then the formation editor opens first", async () => {
	const game = await play();
	await walk(game, [{ open: 1802 }, "opponent1/btnFree", 1000]);
	const { lineUp } = CombatControl;
	for (const hero of lineUp.fighters.slice(1)) lineUp.remove(hero);
	CombatControl.save(false);
	await walk(game, ["CombatMainPanel/btnBack", 600, "跳过战斗", "opponent1/btnFree", { until: "CombatMainPanel" }]);
	expect(game.requests("CG_COMBAT_BEGIN")).toEqual([]);
	await walk(game, [600, "btnBattle", { until: "BattleJJCEndPanel" }, 2500, "btn_sure", 1000]);
	expect([PanelManager.isOpened("CombatMainPanel"), PanelManager.isInSight("guanjunPanel")]).toEqual([false, true]);
});

test("the refresh button has a cool-down, and quick likes count for the right rows", async () => {
	const game = await play("fights 10");
	await walk(game, [{ open: 1802 }, "刷新", 1500, "刷新", 1700, "刷新", 1500, "刷新"]);
	expect(game.requests("CG_JJC_TARGET_FIND").filter(([kind]) => kind === 1)).toHaveLength(2);

	await walk(game, ["btn_item/排行榜", { until: "ownRow" }]);
	const [first, second] = (LeagueData.rank_data ?? []).map(({ roleBase }) => roleBase.uuid);
	for (const uuid of [first, second]) LeagueData.like(uuid);
	await until(() => PanelManager.isOpened("RewardCommonPanel"));
	expect(game.requests("CG_JJC_CHAMPION_WORSHIP")).toHaveLength(2);
	expect(LeagueData.rank_data?.slice(0, 3).map(({ worshipCnt }) => worshipCnt)).toEqual([1, 1, 0]);
});

test("after a refused like, the next one counts for the right row", async () => {
	const game = await startGame({
		server: { unlockAll: true },
		replaceMessages: {
			GC_JJC_CHAMPION_BILLBOARD_QUERY: (...ranking) =>
				LeagueData.rank_data ? [] : [message("GC_JJC_CHAMPION_BILLBOARD_QUERY", ...ranking)],
		},
	});
	await walk(game, [{ gm: "level 60" }, { open: 1802 }, "btn_item/排行榜", { until: "ownRow" }]);
	const likes = () => LeagueData.rank_data?.slice(0, 3).map(({ worshipCnt }) => worshipCnt) ?? [];
	const [, second] = LeagueData.rank_data ?? [];
	const [a, b, c] = likes();
	await walk(game, [() => LeagueData.like("nobody"), { until: "没有对象膜拜" }, 600]);
	await walk(game, [() => LeagueData.like(second.roleBase.uuid), { until: "RewardCommonPanel" }]);
	expect(likes()).toEqual([a, b + 1, c]);
});

test("a claimed chest is ticked and doesn't change the opponents; without free fights and tickets, a ticket is offered", async () => {
	const game = await play("fights 10");
	await walk(game, [{ open: 1802 }, "刷新", "stop1/box", { until: "RewardCommonPanel" }, { until: "stop1/tick" }]);
	expect(game.requests("CG_JJC_TARGET_FIND")).toEqual([[0], [1], [0]]);
	PanelManager.close("RewardCommonPanel");
	LeagueData.freeLeft = 0;
	LeagueData.changed.emit();
	await walk(game, [1000, "opponent1/btnTicket", { until: "itembuyPre" }, Queries.refetchAll, 600]);
	// `refetchAll` must not repeat this query, because a second answer would reset the number that the player has
	// chosen.
	expect(game.requests("CG_ITEM_BUY_QUERY")).toHaveLength(1);
});

test("a throne needs a certain rank and can be won through the editor; the hall shows it, and its record can be replayed", async () => {
	const game = await play("level 200", "hero 405006 200 12", "hero 205004 200 12", "heroes 100", "league 1476");
	await walk(game, [{ open: 1804 }, "throne8", { until: "~(当前101名)" }, "btnFight", { until: "您的排名不足以挑战" }]);
	await walk(game, ["zhanshenFightPanel/closeBtn", { gm: "league 1901" }, "throne8"]);
	await walk(game, ["进化5次", "布阵", "btnBattle", { until: "BattleMap" }]);
	expect(game.requests("CG_THE_STARS_CHALLENGE")).toEqual([[8, 5, "8"]]);
	await until(() => BattleData.shown?.stage === "playing");
	await walk(game, [skipBattle, { until: `throne8/${Hero.roleBase.name}` }, 1500, "throne8", "记录", "btn_video"]);
	await until(() => BattleData.shown?.isVideo && BattleData.shown.stage === "playing");
	skipBattle();
	await until(() => PanelManager.isInSight("zhanshenPanel"));
});

test("when another player takes the throne, the open hall shows it, and a closed hall doesn't open", async () => {
	const game = await play("throne 8");
	const bob = await game.join("bob");
	await walk(game, [{ open: 1804 }, "throne8", { until: `zhanshenFightPanel/${Hero.roleBase.name}` }]);
	await bob.command("throne 8");
	await walk(game, [{ until: "zhanshenFightPanel/bob" }, "zhanshenFightPanel/closeBtn", { until: "throne8/bob" }]);
	await walk(game, ["zhanshenPanel/closeBtn", { gm: "throne 8" }]);
	await bob.command("throne 8");
	await walk(game, [1200]);
	expect([game.find("zhanshenPanel"), isInTown(game)]).toEqual([undefined, true]);
});
