// The dialogues in a new player's first battle. The server's `prologue.ts` defines the fighters.
import { GUIDE_HERO } from "../../configs/sharedNumbers";

/** The id of the speaker's figure, and the text. */
export type Line = readonly [body: number, words: string];

const GUARD = 204003;
const SKULL = 103001;
const MAGE = 205004;
const COUNTESS = 105004;
const ROOSTER = 602001;
const MOUSE = 601002;

export const stories = {
	/** Spoken while the player's team comes in. */
	start: [
		[GUIDE_HERO, "主人，您可算来了！我是艾琳娜。有只大公鸡天天半夜吹号，全城已经三晚没合眼啦。"],
		[GUARD, "我连夜砌了七堵隔音墙……哈欠……只剩一丝力气啦。"],
		[GUIDE_HERO, "嘘，铃铛响了——他们就在前面！"],
	],
	/** Spoken after the foes have come in. */
	moveOver: [
		[ROOSTER, "喔喔喔——！本将军说天亮，天就得亮！都起床！"],
		[MAGE, "据《星象大全》第九卷记载，您把太阳叫早了整整三个钟头。"],
		[SKULL, "他们在说什么？我没有耳朵。算了，先撞了再说！"],
	],
	/** Spoken after the guard has died. */
	friendbeforn: [
		[GUARD, "别管我……我只是……终于能躺一会儿了……呼……"],
		[GUIDE_HERO, "别慌，主人！有伙伴倒下，援军就会补上。叮铃铃！"],
	],
	friendjoin: [
		[COUNTESS, "是谁，把本伯爵的夜晚吵短了？"],
		[ROOSTER, "她、她嘴角红红的是什么？！"],
		[GUIDE_HERO, "（小声）是番茄汁。千万别说破。"],
	],
	/** Spoken after the mouse has attacked the countess. */
	trun2: [
		[MOUSE, "嘿嘿，咬到啦！……咦，怎么是番茄味的？"],
		[COUNTESS, "小老鼠，你知道得太多了。"],
	],
	/** Spoken at the end, when the rooster is dead and the mouse is the only foe left. */
	over: [
		[ROOSTER, "喔……喔……那就，再睡五分钟……"],
		[MOUSE, "投降投降！我只是来蹭早饭的！"],
		[GUIDE_HERO, "总算安静啦。走吧主人，回城去，还有好多伙伴等着您召唤呢！"],
	],
} satisfies Record<string, Line[]>;
