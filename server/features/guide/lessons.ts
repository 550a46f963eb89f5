// The guide's lessons: its texts, and the controls that it points at. The ids of a lesson's steps differ only in the
// last two digits.
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { EQUIP_SLOTS } from "../../../assets/Script/configs/sharedNumbers";
import type { GuideStepNet } from "../../../assets/Script/net/NetData";
import { story, systems } from "../../../catalogue";
import { counted } from "../../common/counters";
import type { Player } from "../../Player";
import { heroesOf } from "../heroes/heroes";
import { countOf } from "../items/bag";
import { stageGoals } from "../story/mainLine";
import { storyOf } from "../story/story";
import { ADVANCED } from "../summon/odds";

type Step = Partial<GuideStepNet> & { id: number };

export interface Lesson {
	steps: Step[];
	/**
	 * Whether the player no longer needs the lesson. If he still needs it and hasn't finished it, each login begins it
	 * again.
	 */
	isLearnt(player: Player, pending: readonly number[]): boolean;
}

export const GIFT_STEP = 103;
/** Kinds of voice lines for the character that speaks the text, as in `VoiceKind`. */
const [HELLO, HOORAY] = [1, 5];
const ANYWHERE = 0;

const talk = (id: number, content: string, sound = 0): Step => ({ id, behavior: "showTalk", content, sound });
const show = (id: number, path: string, content: string): Step => ({
	id,
	behavior: `clickany|0|${path}`,
	content,
	zhiyin: 1,
});
const press = (id: number, panel: number, path: string, content = ""): Step => ({
	id,
	behavior: `click|${panel}|${path}`,
	content,
	zhiyin: 1,
});
/** Shows nothing while the panel is open, and ends when the player closes it. */
const sitOut = (id: number, panel: number): Step => ({ id, behavior: `click|${panel}|`, skip: 0 });
/** Points at a tab of the navigation bar, which belongs to no single screen. */
const turnTo = (id: number, tab: number, content = "") => press(id, ANYWHERE, `DaohangPanel/btn${tab}`, content);

const hasWon = (stages: number) => (player: Player) => storyOf.peek(player).won >= stages;
const hasDone = (counter: string) => (player: Player) => counted(player, counter) > 0;
const hasPassed = (id: number) => (_: Player, pending: readonly number[]) => !pending.includes(id);
const hasEquipped = (player: Player) =>
	heroesOf.peek(player).bag.some(({ worn }) => EQUIP_SLOTS.some((slot) => worn?.[slot]));
const [firstGoal] = story.goals;
const hasScrolls = (player: Player) => stageGoals.isClaimed(player, firstGoal.id);
const hasSpentScrolls = (player: Player) =>
	hasScrolls(player) && countOf(player.readonlyRole, ADVANCED.item) < ADVANCED.ten;

const either =
	(...actions: ((player: Player) => boolean)[]) =>
	(player: Player) =>
		actions.some((isDone) => isDone(player));

const toHero = (id: number, words = "") => [turnTo(id + 1, 2, words), press(id + 2, PanelId.heroes, "cabinet/list/#0")];
const gearUp = (id: number) => [
	...toHero(id, "打得漂亮！趁热打铁，让英雄变得更强。"),
	press(id + 3, PanelId.hero, "tab2", "见面礼里有一套装备。"),
	press(id + 4, PanelId.hero, "btnChuanDai", "一键穿上最好的装备。"),
];
const levelUp = (id: number) => [
	...toHero(id),
	press(id + 3, PanelId.hero, "tab1"),
	press(id + 4, PanelId.hero, "btnUpLv", "用金币和经验升级，越升越强！"),
];

// biome-ignore format: a table
export const noviceLessons: Lesson[] = [
	{ isLearnt: hasPassed(GIFT_STEP), steps: [
		talk(101, "主人，欢迎回城！先带您看看这座盒子里的王国。", HELLO),
		show(102, "heroHead", "这是您的名片，等级和战力都记在这里。"),
		show(GIFT_STEP, "moneyBox/zuanshi", "钻石在这儿。初次见面，送您一份礼物！"),
		sitOut(104, PanelId.reward),
	] },
	{ isLearnt: hasDone("summon"), steps: [
		turnTo(200, 1),
		press(201, PanelId.town, "zjm_btn_zhaohuan", "出发之前，先去召唤一位新伙伴吧！"),
		press(202, PanelId.summon, "tabBtn_2", "高级召唤里住着更厉害的英雄。"),
		press(203, PanelId.summon, "btnCall1", "这一次是免费的，试试手气！"),
		sitOut(206, PanelId.showcase),
	] },
	{ isLearnt: hasWon(1), steps: [
		turnTo(301, 4, "伙伴到齐了，去冒险吧！"),
		press(302, PanelId.idle, "zhandoubtn", "前面有怪物挡路，点这里迎战。"),
		press(308, PanelId.formation, "newcomer", "点一下新伙伴，让他上阵。"),
		press(309, PanelId.formation, "btnBattle", "护卫站前排，法师和牧师站后排。出战！"),
	] },
	{ isLearnt: either(hasEquipped, hasWon(firstGoal.stage)), steps: gearUp(400) },
	{ isLearnt: either(hasDone("levelup"), hasWon(firstGoal.stage)), steps: levelUp(500) },
	{ isLearnt: hasWon(2), steps: [
		turnTo(601, 4, "回去试试身手吧！"),
		press(602, PanelId.idle, "zhandoubtn"),
		press(603, PanelId.formation, "btnBattle"),
	] },
	{ isLearnt: hasWon(firstGoal.stage), steps: [
		turnTo(701, 4),
		press(702, PanelId.idle, "zhandoubtn", "再赢一场，就能领到十张高级召唤券！"),
		press(703, PanelId.formation, "btnBattle"),
	] },
	{ isLearnt: hasScrolls, steps: [
		turnTo(801, 4, "十张高级召唤券在等您，快去领！"),
		press(802, PanelId.idle, "tgReword", "通关奖励到手！每隔几关就有一份。"),
		sitOut(803, PanelId.reward),
	] },
	{ isLearnt: hasSpentScrolls, steps: [
		turnTo(901, 1, "十张召唤券！我们去把它们全用掉。"),
		press(902, PanelId.town, "zjm_btn_zhaohuan"),
		press(903, PanelId.summon, "tabBtn_2"),
		press(904, PanelId.summon, "btnCall10", "十连召唤里一定有五星英雄！"),
		sitOut(906, PanelId.showcase),
	] },
	// Repeats the lessons about equipment and levels for players who have never levelled up a hero.
	{ isLearnt: hasDone("levelup"), steps: [...gearUp(1000), ...levelUp(1010).slice(2)] },
	{ isLearnt: hasDone("hang"), steps: [
		turnTo(1101, 4),
		press(1102, PanelId.idle, "guajiTimebtn", "英雄们一直在这里战斗，您不在的时候也一样。来看看收获吧。"),
		press(1103, PanelId.idleIncome, "btnClaim"),
	] },
	{ isLearnt: hasWon(4), steps: [
		turnTo(1201, 4),
		press(1202, PanelId.idle, "zhandoubtn", "快让新伙伴露一手！"),
		press(1204, PanelId.formation, "newcomer", "队伍里还有空位。"),
		press(1205, PanelId.formation, "btnBattle"),
	] },
	{ isLearnt: hasPassed(1301), steps: [
		talk(1301, "接下来看您的了！打不过就升级、换装备。看到红点，别忘了点开瞧瞧。", HOORAY),
	] },
];

type Way = (id: number, words: string) => Step | Step[];

/** Points at a tab of the navigation bar until the screen is open, then at the node. */
const by =
	(tab: number, screen: number) =>
	(node: string, panel = screen) =>
	(id: number, words: string) => {
		const step = press(id, panel, node, words);
		return { ...step, behavior: `${step.behavior}|${tab}|${screen}` };
	};
const inTown = by(1, PanelId.town);
const onField = by(4, PanelId.idle);
const onMap = by(5, PanelId.adventure);
const onBar = (tab: number) => (id: number, words: string) => press(id, ANYWHERE, `DaohangPanel/btn${tab}`, words);
/** Adds a second step, which points at a control of `panel` once the panel is open. */
const then =
	(way: (id: number, words: string) => Step, panel: number | string, control: string, more = ""): Way =>
	(id, words) => [
		way(id, words),
		{ ...press(id + 1, Number(panel) || 0, control, more), conditions: `panel|${panel}` },
	];
const inEditor =
	(node: string): Way =>
	(id, words) => ({ ...press(id, PanelId.formation, node, words), conditions: `panel|${PanelId.formation}` });

/**
 * Hints that show the way to these systems after the player has unlocked them. The id of a hint's first step is
 * `hundred` + 1. Some screens report this step as finished when they open.
 */
// biome-ignore format: a table
const ways: [system: number, hundred: number, way: Way, words: string][] = [
	[System.seals, 3100, onBar(7), "宝具开启了：解开封印，唤醒守护之龙。"],
	[System.copies, 3200, onMap("fuBenBtn"), "女巫森林每天都有金币和经验可拿。"],
	[System.bonds, 3300, inEditor("jibanBtn"), "有缘的英雄在一起，会激活羁绊。"],
	[System.trial, 3400, onMap("braveManTriedBen"), "勇者试炼开启了，看看能走多远。"],
	[System.abyss, 3500, onMap("deepDespair"), "绝望深渊开启了，越深奖励越多。"],
	[System.lair, 3600, onMap("tab1"), "冰龙在天上的岛屿醒来了。"],
	[System.friends, 3700, then(inTown("haoyou"), PanelId.friends, "addBtn"), "交些好友，每天互赠友情点。"],
	[System.forge, 3800, then(inTown("duanZao"), "ForgePanel", "synthesisButton", "原木备好了，敲一件试试！"), "铁匠铺开张了，去敲一件新装备吧。"],
	[System.shop, 3900, inTown("shop"), "商会开张了，去逛逛吧。"],
	[System.tower, 4000, onMap("benDemonTower"), "恶魔之塔开启了，每一层都有奖励。"],
	[System.arena, 4100, inTown("zjm_btn_jingji"), "去竞技场和其他玩家比一比。"],
	[System.sweep, 4200, onField("freeSweep"), "今天的扫荡不花钻石，立刻就有一大笔挂机收益。"],
	[System.guild, 4300, onBar(6), "加入公会，和大家一起成长。"],
	[System.palace, 4400, inTown("yingHunDian"), "在英雄殿里，多余的伙伴能换来一位新英雄。"],
	[System.bounties, 4500, onField("right"), "派闲着的英雄去完成悬赏吧。"],
	[System.fateSummon, 4600, then(inTown("zjm_btn_zhaohuan"), PanelId.summon, "tabBtn_4"), "天命召唤开启了，送您一张召唤券试试！"],
	[System.divination, 4700, inTown("zjm_btn_xunbao"), "占卜师来了：凑齐三张牌，就能带走英雄。"],
	[System.throne, 4800, inTown("zjm_btn_jingji"), "战神殿的王座在等它的主人。"],
	[System.king, 4900, inTown("zjm_btn_jingji"), "王者争霸开启了，还能竞猜胜负。"],
	[System.relic, 5000, onMap("tab1"), "天上的岛屿发现了一座遗迹。"],
	[System.gold, 5100, inTown("DaohangPanel/tongqian/btnAdd", ANYWHERE), "金币不够了？每天都能免费点金。"],
	[System.rankings, 5200, inTown("rank"), "排行榜开启了，看看谁走得最远。"],
	[System.taskTrials, 5300, inTown("task"), "任务里多了历练：长期目标，也有奖励。"],
	[System.reroll, 5400, then(inTown("duanZao"), "ForgePanel", "btn_equipReset"), "装备可以洗练了，换个更好的属性吧。"],
	[System.runes, 5500, then(inTown("duanZao"), "ForgePanel", "btn_rune"), "符文开启了：小符文能合成大符文。"],
	[System.wheel, 5700, inTown("banner1401"), "寻星之夜开始了，去转动星盘吧。"],
	[System.guildBoss, 5800, then(onBar(6), PanelId.guild, "boss"), "公会首领醒了，和全公会一起打败它。"],
	[System.ladder, 5900, inTown("zjm_icon_tianti"), "每到周末，联赛高手都来爬天梯。"],
	[System.guildWar, 6000, inTown("zjm_icon_ghz"), "公会战开打了，守住我们的据点！"],
];

/**
 * Reminds the player of his idle income. It is sent together with unfinished steps if at least half of the maximum
 * income is waiting. Its id is lower than those of the other hints, so it usually comes first.
 */
export const welcomeBack: Step = {
	...onField("guajiTimebtn")(3001, "英雄们攒了满满一袋收获，先收下吧！"),
	conditions: `unless|${PanelId.idleIncome}`,
};

/** After the novice lessons, points at the battle button for players with fewer than five wins. */
const onward: Lesson = {
	isLearnt: hasWon(5),
	steps: [onField("zhandoubtn")(3002, "")],
};

/**
 * Points at the first stage reward, the ten summon scrolls. Players who have skipped the novice lessons get this hint,
 * too.
 */
const firstPrize: Lesson = {
	isLearnt: hasScrolls,
	steps: [{ ...onField("tgReword")(5601, "十张高级召唤券在等您，快去领！"), conditions: `prize|${firstGoal.id}` }],
};

/**
 * The screens that the guide explains with cards, by system id. The value is the screen's name, or the panel id of a
 * tab.
 */
const explained: Record<number, string | undefined> = {
	[System.forge]: "ForgePanel",
	[System.arena]: "guanjunPanel",
	[System.palace]: "HeroPalacePanel",
	[System.fateSummon]: "1304",
};

/** A player who is this many levels above a system's level needs no hint for it any more. */
const HINT_LEVELS = 10;

const lessonOn = ([system, hundred, way, words]: (typeof ways)[number]): Lesson => {
	const { lv, panel } = systems.get(system);
	const id = hundred + 1;
	const about = explained[system];
	const cards = about && { id: hundred + 5, behavior: `cards|${about}`, conditions: `lv|${lv}` };
	// The hint isn't needed if the player opens the screen without it.
	const screen = panel || about;
	const [first, ...others] = [way(id, words)].flat().map((step) => {
		const isThere = step.conditions === `panel|${screen}`;
		const conditions = [step.conditions, screen && !isThere && `unless|${screen}`];
		return { ...step, conditions: conditions.filter(Boolean).join(";") };
	});
	return {
		steps: [{ ...first, conditions: `lv|${lv};${first.conditions}` }, ...others, ...(cards ? [cards] : [])],
		isLearnt: (player, pending) =>
			player.readonlyRole.level >= lv + HINT_LEVELS || !pending.includes((cards || first).id),
	};
};

export const guidedSystems = ways.map(([system]) => system);
export const systemLessons = [onward, firstPrize, ...ways.map(lessonOn)];
