/*
 * Feeds random and damaged frames to the client's decoder and to a game in this process, and
 * throws as soon as one of them breaks a rule. Both fuzzers draw their frames from `frames`, whose
 * choices come from one seed. The server's run also compares a text of the sender's possessions
 * before and after each frame, and accepts a difference only for the requests in `TRADES`. Logins
 * and gifts at intervals keep accounts rich enough for rules to get past their first checks.
 */
import type { Row } from "../../assets/Script/net/wire/kinds";
import { messages } from "../../assets/Script/net/wire/messages";
import { decodeMessage, kindsOf, type RequestName } from "../../assets/Script/net/wire/protocol";
import { MalformedFrame } from "../../assets/Script/net/wire/Reader";
import { requests } from "../../assets/Script/net/wire/requests";
import { localise } from "../../assets/Script/net/wire/serverString";
import { Writer } from "../../assets/Script/net/wire/Writer";
import { heroes, items, offers, systems } from "../../catalogue";
import { hasRule } from "../answer";
import { wornPieces } from "../features/heroes/attributes";
import { heroesOf } from "../features/heroes/heroes";
import { bagOf } from "../features/items/bag";
import { gain } from "../features/items/goods";
import { Game } from "../Game";
import type { Connection, Player } from "../Player";
import type { Role } from "../Role";
import { seeded } from "../random";
import { type Filler, sample } from "./samples";

/**
 * Repeated entries are weights: 1 fills three of the 18 places, so it is drawn once in six times.
 */
const EDGES = [0, 1, 1, 1, 2, 3, 5, 6, -1, -128, 127, 32767, 2 ** 31 - 1, -(2 ** 31), 1010, 3301, 3601, Number.NaN];
const IDS = [items, heroes, systems, offers].flatMap((table) => table.all.map((row) => row.id));
const TEXTS = [
	"",
	"a",
	"勇者",
	"a^b||{c}",
	"{1}||$&",
	"\\n<u>",
	"\ud83d",
	"__proto__",
	"gold 99",
	"buy 17",
	"长".repeat(200),
];
/**
 * Plain objects inherit a property named `constructor`, so a lookup by account name in one would
 * find something that nobody stored.
 */
const ACCOUNTS = ["ann", "1-bob", "constructor"];
/**
 * Each account gets the hero `HERO` and the items `GOODS`. Many frames contain the ids of these, so that more frames
 * pass the first checks of the rules.
 */
const HERO = 104001;
const GOODS = [20101, 20410, 80001, 80005];
/**
 * `HERO` is put before each of the four goods and once more after them, so it fills five of the
 * ten places and is drawn half of the time.
 */
const KNOWN_IDS = [...GOODS.flatMap((id) => [HERO, id]), HERO, 115];
const PLACES = [1, 1, 1, 2, 4];

/**
 * Requests that may change what their sender owns. `fuzzServer` throws an error if another request does, so add new
 * ones here.
 */
const TRADES: RequestName[] = [
	"CG__ABS_ACT_HERO_LOGIN_PICK",
	"CG_ABS_ACT_GET_HERO_LOG_BOX",
	"CG_ABS_ACT_GET_HERO_LOG_TASK",
	"CG_ABS_ACT_PREMIUM_GIFT_BUY",
	"CG_ABS_365CARD_GET",
	"CG_ABS_ACT_JIFEN_DRAW_BUY",
	"CG_ABS_RECHARGE_BACK_GET",
	"CG_ABS_ZHAN_BU_LUA_PAN_GET",
	"CG_FIRST_CHARGE_GIFT_GET",
	"CG_GET_MENGXIN_REACH",
	"CG_GET_MENGXIN_TASK",
	"CG_MONTH_CARD_GET",
	"CG_OVERFLOW_FUND_GET",
	"CG_PRESENT_KING_WORLD_GET",
	"CG_PRESENT_OPEN_SERVER_GIFT_GET",
	"CG_TEQUAN_ZSJIJIN_GET",
	"CG_TEQUANSHOP_BUY",
	"CG_ABS_ACT_EVERY_DAY_PRAY_GET",
	"CG_ABS_ACT_GET_EXCLUSIVE_TASK_BOX",
	"CG_ABS_ACT_GET_EXCLUSIVE_TASK_TASK",
	"CG_ABS_ND_CUSTOM_GET",
	"CG_ABS_ND_DRUM_GET",
	"CG_ABS_ND_SEVEN_DAY_GET",
	"CG_ABS_SURPRISE_CHEST_BU_GET",
	"CG_BAG_EQUIP_SELL",
	"CG_ABS_ACT_MANGHE_CJ_GET",
	"CG_ABS_ACT_MANGHE_DO",
	"CG_ABS_ACT_MANGHE_MR_GET",
	"CG_DAILY_LIBAO_FREE_GET",
	"CG_HERO_GROWUP_BUY_JIFEN",
	"CG_HERO_GROWUP_LV_GET",
	"CG_HERO_GROWUP_TASK_GET",
	"CG_VIP_LIBAO_BUY",
	"CG_VIP_YUEKAITEM_GET",
	"CG_BAG_EQUIP_SELL_QUALITY",
	"CG_BAG_ITEM_SELL",
	"CG_BOX_GET_ITEM",
	"CG_BARTASK_FINISH_ALL",
	"CG_BARTASK_FINISH_TASK",
	"CG_BARTASK_QUICK_FINISH",
	"CG_BARTASK_REFRESH",
	"CG_DAILYTASK_GET_HUOYUEBOX",
	"CG_DAILYTASK_GET_REWARD",
	"CG_LILIAN_GET",
	"CG_LOGIN_SIGN_GET_REWARD",
	"CG_ONLINE_GET_REWARD",
	"CG_PRESENT_CHONGJI_GET",
	"CG_WELFARE_GIFT_BUY",
	"CG_ABS_ACT_DROP_SHOP_BUY",
	"CG_ABS_XS_REACH_GET",
	"CG_ABS_XS_SINGLE_REACH_GET",
	"CG_OPEN_SERVER_REACH_GET",
	"CG_OPEN_SERVER_SINGLE_CHARGE_GET",
	"CG_BILLBOARD_AIM_GET",
	"CG_HUANGJINGTOWER_REWARD_GET",
	"CG_HUANGJINGTOWER_SAODANG",
	"CG_BATTLE_HANG_GET",
	"CG_BATTLE_MOPUP_FIGHT",
	"CG_BATTLE_TONGGUAN_REWARD_GET",
	"CG_CHENGJIU_GET",
	"CG_CDK",
	"CG_FRIEND_GETHEART",
	"CG_FRIEND_HEARTONETOUCH",
	"CG_JJC_LADDER_COMBAT_ONEKEY",
	"CG_JJC_LADDER_MOBAI",
	"CG_MAIL_ALL_GET",
	"CG_MAIL_GET",
	"CG_UNION_CHANGE_NAME",
	"CG_UNION_CREATE",
	"CG_UNION_DONATE_DO",
	"CG_UNION_GET_RED_BAG",
	"CG_UNION_ONE_ECTYPE_SAODANG",
	"CG_UNION_RECRUIT",
	"CG_UNION_UP_ECTYPE_BUFF",
	"CG_UNION_TECHNOLOGY_LV_UP",
	"CG_UNION_TECHNOLOGY_RESET",
	"CG_UNION_WAR_BOX_GET",
	"CG_UNION_WAR_CHENGJIU_GET",
	"CG_UNION_WAR_SHOP_BUY",
	"CG_RELATION_GIFT_GET",
	"CG_ROLE_CHANGE_BASEINFO",
	"CG_ROLE_CHANGE_NAME",
	"CG_WAR_REPORT_ADMIRE",
	"CG_JJCGODWAR_MOBAI",
	"CG_JJCGODWAR_DANMU_SPEAK",
	"CG_COMBAT_POS_UPDATE",
	"CG_GUIDE_STEP_FINISH",
	"CG_YJTREASURE_ALLSHOP_BUY",
	"CG_YJTREASURE_BOXREWARD_OPEN",
	"CG_YJTREASURE_DABIAOREWARD",
	"CG_YJTREASURE_DICE_USE",
	"CG_YJTREASURE_QUESTION_SELECT",
	"CG_YJTREASURE_SOUL_SELECT",
	"CG_YJTREASURE_TOUCH_GRID",
	"CG_YJTREASURE_TREASURESHOP_BUY",
	"CG_YJTREASURE_USE_YAOJI",
	"CG_YJTREASURE_YJSHOPER_BUY",
	"CG_JJC_CHAMPION_BOX_GET",
	"CG_JJC_CHAMPION_WORSHIP",
	"CG_COMBAT_BEGIN",
	"CG_COMBAT_CLIENT_FINISH",
	"CG_COPY_BUY_CHALLENGE_CNT",
	"CG_COPY_CHALLENGE_SAODANG",
	"CG_DRILL_BOX_GET",
	"CG_DRILL_DIFF_CHOSE",
	"CG_DRILL_OPER_HP",
	"CG_LIANYU_FIRST_REWARD_GET",
	"CG_FENJIE",
	"CG_DRAWCARD_OP",
	"CG_EQUIP_FEN_JIE_DO",
	"CG_EQUIP_HECHENG_DO",
	"CG_EQUIP_HECHENG_ONE_KEY",
	"CG_EQUIP_RAMDOM_DO",
	"CG_EQUIP_RAMDOM_SAVE",
	"CG_FUWEN_EXCHANGE",
	"CG_FUWEN_FENJIE",
	"CG_FUWEN_HECHENG",
	"CG_FUWEN_REFINE_DO",
	"CG_FUWEN_REFRESH_DO",
	"CG_FUWEN_REFRESH_SAVE",
	"CG_HERO_CHIP_FENJIE",
	"CG_HERO_CHONGSHENG_DO",
	"CG_HERO_HUITUI",
	"CG_HERO_TEN_ZHIHUAN",
	"CG_HERO_JUEXING_DO",
	"CG_HERO_BOOK_LIEZHUAN_GET",
	"CG_HERO_CAP_BUY",
	"CG_HERO_LEVEL_UP",
	"CG_HERO_RESET",
	"CG_HERO_UPGRADE_DO",
	"CG_ITEM_BUY_DO",
	"CG_MOSHOU_JINGLIAN_DO",
	"CG_MOSHOU_LVUP_UP",
	"CG_MOSHOU_SKILL_UP",
	"CG_MOSHOU_XILIAN_OP",
	"CG_ITEM_USE",
	"CG_JINBI_EXCHANGE_DO",
	"CG_SHOP_BUY",
	"CG_SHOP_REFRESH",
	"CG_SUIPIAN_SUMMON",
	"CG_QQ_TEQUAN_VIP_XINSHOU_GET",
	"CG_QQ_TEQUAN_VIP_DAILY_GET",
	"CG_QQ_TEQUAN_VIP_LVUP_GET",
	"CG_XIANZHI_ZHAOHUAN_DO",
	"CG_XIANZHI_ZHIHUAN_DO",
	"CG_ZHANBU_BUY_CARD",
	"CG_ZHANBU_QUERY",
	"CG_ZHANBU_REFRESH_POOL",
	"CG_ZHANBU_SELL_CARD",
	"CG_ZHUANPAN_GET_LUCK",
	"CG_ZHUANPAN_GET_REWARD",
	"CG_ZHUANPAN_REFRESH",
	"CG_XINGYAOMEN_GONGMING_CDCLEAN",
	"CG_XINGYAOMEN_GONGMING_OPEN_DO",
];

const writer = new Writer(1 << 20);

/**
 * Returns functions that make random choices from `seed`. `hostile` returns a frame for a declared request or message:
 * a valid one with random values, a truncated one, one with changed bytes, or one with a random body.
 */
function frames(seed: number) {
	const random = seeded(seed);
	// Gives a whole number from 0 to `limit - 1`, because `random` never reaches 1.
	const below = (limit: number) => Math.floor(random() * limit);
	const pick = <Item>(choices: readonly Item[]) => choices[below(choices.length)];
	const filler: Filler = {
		scalar: (kind) => (kind === "string" ? pick(TEXTS) : pick(random() < 0.7 ? EDGES : IDS)),
		// Lists at depth 0 and 1 get no element or one. Deeper ones are always empty, since
		// `below(1)` is 0, which keeps nested values small.
		listLength: (depth) => below(depth < 2 ? 2 : 1),
	};
	const plausible: Filler = {
		...filler,
		// An `int32` is a known id in 70% of cases, and so `HERO` in about 35%. Other numbers are
		// small ones from `PLACES`.
		scalar: (kind) => (kind === "string" ? pick(TEXTS) : pick(kind === "int32" && random() < 0.7 ? KNOWN_IDS : PLACES)),
	};
	function hostile(row: Row) {
		// One filler serves the whole frame, so that a plausible id stands beside plausible
		// numbers and not beside extreme ones.
		const values = random() < 0.5 ? filler : plausible;
		const frame = writer.frame(
			row,
			kindsOf(row).map((kind) => sample(kind, values)),
		);
		// One draw decides among the four ways: 40% of the frames stay valid, 15% are cut short,
		// 10% get a random body, and the remaining 35% have one to three bytes overwritten.
		const way = random();
		if (way < 0.4) return frame;
		if (way < 0.55) return frame.subarray(0, below(frame.length));
		// Keeps the first four bytes, which include the request's number, so that the random body
		// still reaches the decoder of that request.
		if (way < 0.65) return Uint8Array.from({ length: below(64) }, (_, at) => (at < 4 ? frame[at] : below(256)));
		// The overwritten byte may lie in the header, so the frame can turn into a different
		// request from the one in `row`.
		for (let changes = 1 + below(3); changes > 0; changes--) frame[below(frame.length)] = below(256);
		return frame;
	}
	return { random, pick, hostile };
}

/** Checks that the client either decodes a frame or reports it as malformed. Returns how many it decoded. */
export function fuzzClient(count: number, seed: number) {
	const { pick, hostile } = frames(seed);
	const rows = Object.values<Row>(messages);
	let decoded = 0;
	for (let done = 0; done < count; done++) {
		try {
			decodeMessage(hostile(pick(rows)), (text) => localise(text, (source) => source));
			decoded++;
		} catch (error) {
			// Only `MalformedFrame` is a proper refusal. Any other error means that the decoder
			// stumbled, and ends the run.
			if (!(error instanceof MalformedFrame)) throw error;
		}
	}
	return decoded;
}

/**
 * Returns a text that two calls can compare. Of the heroes it holds only their number and the
 * pieces they wear, so a change of a hero's level alone does not show. An item that is used up
 * must leave `counts`, because a count of 0 is rejected like a negative or fractional one.
 */
function wealth(role: Role) {
	const { counts, equip, rune } = bagOf(role);
	const { bag } = heroesOf(role);
	if (!Object.values(counts).every((count) => Number.isSafeInteger(count) && count > 0)) {
		throw new Error(`impossible counts: ${JSON.stringify(counts)}`);
	}
	// Include the pieces that heroes wear, so that putting one on or taking it off doesn't count as a change.
	const pieces = [...equip, ...rune, ...bag.flatMap(wornPieces)].map((one) => [
		one.uuid,
		one.id,
		one.attrs,
		one.skills,
	]);
	// Sorting makes the order independent of where a piece is, so one that moves from the bag to a
	// hero leaves the text the same.
	return JSON.stringify([role.level, role.exp, role.vipExp, counts, pieces.sort(), bag.length]);
}

/** Gives the player `GOODS`, and turns the player's first hero into a strong `HERO`. */
function endow(player: Player) {
	const { bag } = heroesOf(player.role);
	// The gift is not repeated while the first hero is still a `HERO` above level 1. Once a
	// request has reset or replaced that hero, the next call gives everything again. The role must
	// have at least one hero.
	if (bag[0].id === HERO && bag[0].level > 1) return;
	player.act("endowment", () => {
		Object.assign(bag[0], { id: HERO, level: 100, grade: 5, star: 7 });
		gain(
			player,
			GOODS.map((id) => [id, 3]),
		);
	});
}

/**
 * Checks that no rule throws an unexpected error, that each answer can be decoded, and that only the requests in
 * `TRADES` change what their sender owns. Returns the number of the server's messages.
 */
export function fuzzServer(count: number, seed: number) {
	const { random, pick, hostile } = frames(seed);
	const game = new Game({
		random,
		log(line) {
			// Turns a logged failure into an error of the run: a line such as `some rule failed:
			// reason` matches, as only word characters and spaces may precede `failed`.
			if (/^[\w ]+ failed: /.test(line)) throw new Error(line);
		},
	});
	const names = Object.keys(requests) as RequestName[];
	const ruled = names.filter(hasRule);
	// The first element of a request's row is its number, the same one that bytes 2 and 3 of a
	// frame carry.
	const trades: number[] = TRADES.map((name) => requests[name][0]);
	const connection: Connection = {
		send(frame) {
			decodeMessage(frame);
			answers++;
		},
		// Connects the same object again, so that a frame which makes the game hang up does not
		// end the run.
		close: () => game.connect(connection),
	};
	// Must be initialised before `game.connect`, because `send` counts in it and would throw if it
	// were called earlier.
	let answers = 0;
	let account = "";
	game.connect(connection);
	for (let done = 0; done < count; done++) {
		// Logs in at frames 100, 600, 1100 and so on. The frames before the first of these test
		// how the game treats a sender that has not been logged in here.
		if (done % 500 === 100) {
			account = pick(ACCOUNTS);
			game.receive(connection, writer.frame(requests.CG_ASK_LOGIN, [account, 0, "", "", "", "", ""]));
			// Runs before `before` is taken, so the gifts don't count as a change made by the
			// frame.
			for (const known of game.accounts.values()) endow(known);
		}
		// Looked up anew for each frame, because a frame can itself change who is logged in on
		// this connection. Without a player there is nothing to compare.
		const player = [...game.online].find((known) => known.connection === connection);
		const before = player && wealth(player.role);
		// Half of the draws come from requests that have a rule. The other half come from the full
		// list, which also covers those without one.
		const frame = hostile(requests[pick(random() < 0.5 ? ruled : names)]);
		game.receive(connection, frame);
		// Reads the number from the bytes that were sent, not from the chosen row, because
		// `hostile` may have changed them. Bytes 3 and 9, for example, give 3 * 256 + 9 = 777.
		if (player && wealth(player.role) !== before && !trades.includes((frame[2] << 8) | frame[3])) {
			throw new Error(`frame ${done} of seed ${seed} changed what ${account} owns: [${frame}]`);
		}
	}
	return answers;
}
