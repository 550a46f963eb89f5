import { expect, test } from "vitest";
import { commandLine } from "../assets/Script/configs/developerCommand";
import { Msg } from "../assets/Script/net/Msg";
import { openHero } from "../assets/Script/ui/HeroPanel/hero.scenes";
import { ButtonFace } from "../assets/Script/ui/kit/ButtonFace";
import { RelicData } from "../assets/Script/ui/yjTreasure/RelicData";
import { runOf } from "../server/features/relic/run";
import { locate } from "./scenes/locate";
import type { Path, Step } from "./scenes/Scene";
import { SceneRun } from "./scenes/SceneRun";
import { walk } from "./scenes/steps";

const times = (count: number, ask: () => void): Step[] => [() => Array.from({ length: count }, ask), 2000];
/** Returns a step that only sends a developer command. A `gm` step would also request the open screens' data again. */
const unasked =
	(line: string): Step =>
	() =>
		Msg.CG_CHAT(1, "", "", commandLine(line), 0);
const sweepAndBuy = () => [Msg.CG_COPY_CHALLENGE_SAODANG(303), Msg.CG_COPY_BUY_CHALLENGE_CNT(3, 1)];
const setRelicFights =
	(left: number): Step =>
	(game) => {
		const [player] = game.server.online;
		player.act("a count of fights", () => (runOf(player).fightsLeft = left));
		Msg.CG_YJTREASURE_QUERY();
	};
const refresh = () => Msg.CG_SHOP_REFRESH(1);

// biome-ignore format: a table
const locks: [what: string, gm: string[], way: Step[], button: Path, reason: string, opens: Step[]][] = [
	["to the demon lord", ["level 44"], ["btncymz"], "btnBattle", "45级解锁", [unasked("level 45")]],
	["to where an item is used", ["level 41", "item 132"], ["btn3", "tab/道具", "vir_list/#0"], "btnGo", "42级解锁", [unasked("level 42")]],
	["to the seals", ["level 9"], ["zjm_icon_kaifu"], "btnGo", "10级解锁", [unasked("level 10")]],
	["to the screen for an opening goal", ["level 6"], [{ open: 7000 }, "tab4"], "fourth_list/#0/go", "7级解锁", [unasked("level 7")]],
	["that sweeps the forest", ["level 60", "copies 3", "diamonds 5000"],
		[{ open: 1706 }, ...times(9, sweepAndBuy), { tap: [20, 20] }, { gone: "RewardCommonPanel" }],
		"challengeBtn", "需要VIP等级达到2级后可以购买", [unasked("vip 2")]],
	["that fights a relic's guard", ["level 60", "heroes 90", "relic 3"],
		[{ open: 1711 }, "board/slab2", () => RelicData.set({ fightsLeft: 0 })],
		"btnFight", "挑战次数已用完", [() => RelicData.set({ fightsLeft: 1 })]],
	["that fights all of a relic's guards", ["level 60", "heroes 90", "relic 3"],
		[{ open: 1711 }, setRelicFights(0)], "btnSweep", "挑战次数已用完", [setRelicFights(1)]],
	["to the palace", ["level 14", "heroes 5"], [openHero(0), "tab3"], "btnYHD", "15级解锁", [unasked("level 15")]],
	["that collects a friend's heart", ["level 10", "friends 14"], [{ open: 2603 }, "一键领取", 2500],
		"list/#0/notReplyBtn", "今日领取次数已用完", [unasked("clock 24")]],
	["that collects all friends' hearts", ["level 10", "friends 14"], [{ open: 2603 }, "一键领取", 2500],
		"receiveBtn", "今日领取次数已用完", [unasked("clock 24")]],
	["that attacks in the guild war", ["level 70", "heroes 60", "guild", "war 3 18000", "attacks 0"],
		["zjm_icon_ghz", "field/#1/site"], "first/#0/cm_tab5_on", "挑战次数已用完", ["field/#1/site", unasked("attacks 3")]],
	["that raises the guild boss's buff", ["level 60", "guild 2", "diamonds 5000"],
		[{ open: 1603 }, ...times(10, () => Msg.CG_UNION_UP_ECTYPE_BUFF(1))],
		"jihuoBtn", "已满级不需要激活", [unasked("clock 1")]],
	["that refreshes a shop", ["level 30", "diamonds 5000"], [{ open: 2001 }, ...times(12, refresh)],
		"chargeRefreshBtn", "今日刷新次数已用完", [unasked("clock 24"), 2000, ...times(2, refresh)]],
];

test.each(locks)(
	"a button %s is grey while that isn't possible, and a tap explains why",
	async (_, gm, way, button, reason, opens) => {
		const { game } = await SceneRun.prepare({ gm, shows: [] });
		const isShut = () => locate(button)[0].getComponent(ButtonFace)?.isShut;
		await walk(game, [...way, 600]);
		expect(isShut()).toBe(true);
		await walk(game, [button, { until: `toasts/${reason}` }, ...opens, 2000]);
		expect(isShut()).toBe(false);
	},
);
