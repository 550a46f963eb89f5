import type { Scenes } from "../../../../tests/scenes/Scene";
import { Msg } from "../../net/Msg";
import { KingData } from "./KingData";

const grown = ["level 80", "heroes 20"];
const hall = { open: 1803 } as const;
const outside = { tap: [20, 400] as [number, number] };
const at = (stage: string) => [...grown, `king ${stage}`];
/** Bets 100 coins on the second player, whose button is blue. */
const backBlue = () => Msg.CG_JJCGODWAR_JINGCAI_YA(KingData.jingcai_data?.teams[1].roleBase.uuid ?? "", 100);

export const scenes: Scenes = {
	vacant: { gm: grown, way: [hall], shows: "node_1/虚位以待" },
	waiting: { from: "vacant", way: ["我的比赛"], shows: ["本次王者争霸尚未开启", "~距离开启:"] },
	noRecords: { from: "waiting", way: ["记录"], shows: "暂无数据" },
	prizes: { from: "vacant", way: ["btn_jiangli"], shows: "5-8" },
	begun: { gm: grown, way: [{ gm: "king 1" }], shows: "AlertwangzhePanel/冠军奖励" },
	absent: { gm: [...grown, "clock 32"], way: [hall, "我的比赛"], shows: "您未能参与本次王者争霸" },
	versus: { gm: at("8 1"), way: [hall, "我的比赛"], shows: ["16强赛", "~准备阶段"], busy: true },
	records: { from: "versus", way: ["记录"], shows: "wangzheRecordPanel/32强赛", busy: true },
	statistics: { from: "records", way: ["list/#0/统计"], shows: "BattleTongjiPane", busy: true },
	odds: { gm: at("3 2"), way: [hall, "竞猜"], shows: "竞猜币1000", busy: true },
	stake: { from: "odds", way: ["btn_red_xiazhu", "最大"], shows: "可获得：", busy: true },
	bets: { from: "odds", way: [backBlue, "我的竞猜"], shows: ["已下注", "投注:"], busy: true },
	undrawn: { gm: at("2 1"), way: [hall, "32强赛"], shows: "对阵尚未产生" },
	groups: { gm: at("9 1"), way: [hall, "排名", "32强赛", "wzzb_btn_jiantou_right"], shows: "B组", busy: true },
	podium: { gm: at("12"), way: [hall], shows: "最强王者", busy: true },
	ranks: { from: "podium", way: ["排行榜"], shows: "wangzherankPre/积分:18", busy: [{ drag: "list", by: [0, 300] }] },
	result: { from: "podium", way: ["我的比赛"], shows: "result_node/回放", busy: true },
	lastFour: { from: "podium", way: ["32强赛"], shows: ["本届冠军", "本轮王者已结束"] },
	ended: { gm: grown, way: [{ gm: "king 12" }], shows: "wangzheFinishPanel/最强王者", busy: true },
	score: { from: "ended", way: [outside], shows: ["比赛场数:11", "胜场:11"], busy: true },
	comment: {
		gm: [...grown, "item 167 5"],
		way: [hall, "发送弹幕", { type: "这一届的冠军非我莫属", into: "editbox" }],
		shows: "20/40",
	},
	flying: {
		from: "comment",
		way: ["发送"],
		rest: 3000,
		shows: "bulletlayer/这一届的冠军非我莫属",
		allows: /这一届的冠军/,
		busy: true,
	},
};
