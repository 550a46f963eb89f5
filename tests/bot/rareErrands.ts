// What a player does now and then.
import { EditBox } from "#engine";
import type { HeroSimple } from "../../assets/Script/net/NetData";
import { Hero } from "../../assets/Script/role/Hero";
import { EquipData } from "../../assets/Script/ui/bag/EquipData";
import { HeroListControl } from "../../assets/Script/ui/HeroListPanel/HeroListControl";
import { isFree, pickModes } from "../../assets/Script/ui/HeroPalace/PickRules";
import { Item } from "../../server/features/items/itemData";
import { locate } from "../scenes/locate";
import type { Errand, Errands } from "./Errand";
import { agree, backTo, fight, followDots, shows, tap, tapDot, tapIf, toTown, turnTo } from "./hand";
import { favourites, held, PICKER, toCabinet, toHero, toPalace } from "./heroErrands";
import { inGuild, inTown } from "./townErrands";

/**
 * The player's level from which `resonance` can be due. After that it is due only while no hero
 * has `isGongMing` set, so one success ends it.
 */
const RESONANCE_FROM = 60;

/**
 * Builds an errand with a fixed interval of three days. `salvage` is written out instead, because
 * it depends on how full the bag is and not on an interval.
 */
const everyThirdDay = (
	system: number,
	proof: Errand["proof"],
	run: Errand["run"],
	isDue?: Errand["isDue"],
): Errand => ({ system, days: 3, proof, run, isDue });
/**
 * The star must match exactly: `hasSpare(6)` ignores a free hero with seven stars. `rebirth` uses
 * it so that it isn't due without a free hero of six stars.
 */
const hasSpare = (star: number) => HeroListControl.dataArr.some((hero) => hero.star === star && isFree(hero));

/**
 * Asks the game's own pick rules, so that `conversion` is due only if a free hero also passes the
 * rule of that mode.
 */
const isConvertible = (hero: HeroSimple) => isFree(hero) && pickModes.conversion().lists(hero);

/**
 * The path may lead to a parent of the input: the first EditBox found through the matching nodes
 * gets the text. If there is none, `input` is undefined and the call throws.
 */
function write(path: string, text: string) {
	const [input] = locate(path).flatMap((node) => node.getComponentsInChildren(EditBox));
	input.type(text);
	input.blur();
}

/**
 * The shared start of `bonds` and `dragon skill`. Both return to this editor by way of `btnYJBZ`
 * and finish with `btnBattle`.
 */
async function toEditor() {
	await toCabinet();
	await tap("btnBuzhen");
}

export const rareErrands = {
	biographies: everyThirdDay(302, "CG_HERO_BOOK_LIEZHUAN_GET", async () => {
		await toCabinet();
		await tap("图鉴");
		for (let pages = 0; pages < 15; pages++) {
			// Looks for a dotted card in the current camp first. Only if there is none does it
			// switch to a dotted camp and look again. The loop ends when neither way finds a card,
			// or after 15 cards.
			if (!(await tapDot("cards")) && !((await tapDot("camps")) && (await tapDot("cards")))) break;
			await tap("btnGet");
			// The next round looks for dots on the cards and camps again, so the bot has to leave
			// the card's page first.
			await backTo("图鉴");
		}
		await tap("HeroListPanel/英雄");
	}),
	chat: everyThirdDay(
		201,
		"CG_CHAT",
		inTown("msg/btn", async () => {
			write("edit", "大家好");
			await tap("sendBtn");
		}),
		() => Hero.roleBase.lv >= 20,
	),
	"hero comments": everyThirdDay(301, "CG_HERO_LIKE", async () => {
		await toHero(favourites()[0], 1);
		await tap("imgPingLun", "imgIsLike");
	}),
	rankings: everyThirdDay(203, "CG_BILLBOARD_AIM_GET", inTown("排行", followDots)),
	"war reports": everyThirdDay(
		202,
		"CG_WAR_REPORT_ADMIRE",
		inTown("战报", () => tapIf("list/#0/like")),
	),
	duel: everyThirdDay(
		205,
		"CG_COMBAT_BEGIN",
		inTown("haoyou", async () => {
			await tap("我的好友");
			// Without a friend to challenge, the errand ends here. Otherwise `fight` would wait
			// for a battle that nobody started.
			if (!(await tapIf("FriendPanel/list/#0/head", "btn_QieCuo"))) return;
			await agree();
			await fight();
		}),
	),
	bonds: everyThirdDay(207, "CG_JIBAN_UPDATE", async () => {
		await toEditor();
		await tap("jibanBtn");
		await tapIf("jiBanScr/#0/heroLayout/content/#0");
		// The picker is used only if the button that adds a hero could be tapped. The two steps
		// after this run in either case, so the editor is left the same way with or without a new
		// hero.
		if (await tapIf("hero0/tianjiaBtn")) await tapIf(`${PICKER}/list/#0`, "selectBtn");
		await backTo("btnYJBZ");
		await tap("btnBattle");
	}),
	"dragon skill": everyThirdDay(2002, "CG_COMBAT_POS_UPDATE", async () => {
		await toEditor();
		if (await tapIf("btnSkillSelect")) await tapIf("DragonSkillSelectPanel/list/#0/选择");
		await backTo("btnYJBZ");
		await tap("btnBattle");
	}),
	"dragon baptism": everyThirdDay(2002, "CG_MOSHOU_XILIAN_OP", async () => {
		await toTown();
		await turnTo(7);
		await tap("守护之龙");
		// Each tap depends on the one before it, so nothing is saved unless a roll came first.
		if (await tapIf("洗练")) if (await tapIf("btnRoll")) await tapIf("btnSave");
	}),
	resonance: everyThirdDay(
		301,
		"CG_XINGYAOMEN_GONGMING_PUTON",
		async () => {
			await toCabinet();
			await tap("共鸣", "slot1");
			// The alert can come up in answer to the first tap on `slot1`. In that case the slot
			// has to be tapped again after confirming, before the picker can be used.
			if (shows("AlertHeroLevelSharedPanel/免费")) await tap("btnConfirm", "slot1");
			await tapIf(`${PICKER}/list/#0`, "selectBtn");
			await backTo("图鉴");
			await tap("HeroListPanel/英雄");
		},
		() => Hero.roleBase.lv >= RESONANCE_FROM && !HeroListControl.dataArr.some((hero) => hero.isGongMing),
	),
	conversion: everyThirdDay(
		402,
		"CG_XIANZHI_ZHIHUAN_DO",
		inTown("zjm_btn_zhaohuan", async () => {
			await tap("tabBtn_4", "btnZHH", "btnOffer");
			// `btnOffer` is tapped before and after the choice: first to get to the picker, then
			// to offer the chosen hero. The plain `tap` on the first entry relies on `isDue`,
			// which has found a convertible hero.
			await tap(`${PICKER}/list/#0`, "selectBtn", "btnOffer");
			await tapIf("btnTake");
		}),
		() => HeroListControl.dataArr.some(isConvertible) && held(Item.diamonds) > 1000,
	),
	"fragment decomposing": everyThirdDay(603, "CG_HERO_CHIP_FENJIE", async () => {
		await toPalace("碎片分解");
		await tapIf("HeroPalacePanel/list/#0", "btnDecompose", "btnConfirm");
	}),
	rebirth: everyThirdDay(
		604,
		"CG_HERO_CHONGSHENG_DO",
		async () => {
			await toPalace("重生");
			await tap("selectButton");
			if (await tapIf(`${PICKER}/list/#0`)) await tapIf("selectBtn", "goBackButton", "btnConfirm");
		},
		() => hasSpare(6),
	),
	salvage: {
		system: 703,
		// A full bag stops the idle income.
		isDue: () => EquipData.pieces.size > EquipData.CAPACITY / 2,
		proof: "CG_EQUIP_FEN_JIE_DO",
		run: inTown("duanZao", async () => {
			await tap("btn_equipDecompose");
			// Adds one colour at a time and checks the count before each tap. If 白色 and 绿色 already
			// bring it to 50, the other three colours stay unselected. The order therefore decides
			// which pieces go first.
			for (const colour of ["白色", "绿色", "蓝色", "紫色", "橙色"]) if (!shows("~已选择 50")) await tap(colour);
			await tap("btnDecompose");
			await agree();
		}),
	},
	"equipment reset": everyThirdDay(
		704,
		"CG_EQUIP_RAMDOM_DO",
		inTown("duanZao", async () => {
			await tap("btn_equipReset");
			if (await tapIf("btnRoll")) await tapIf("btnSave");
		}),
	),
	"rune merging": everyThirdDay(
		702,
		"CG_FUWEN_HECHENG",
		inTown("duanZao", async () => {
			await tap("btn_rune", "places/#0");
			// Fills up to three places and skips those that have no rune to offer. Whether the
			// choice is enough shows in the next line, which merges only if 确定 could be tapped.
			for (const place of [0, 1, 2]) await tapIf(`runeSelectScrollView/#${place}/forgeRuneSelectTogglepre`);
			if (await tapIf("确定")) await tapIf("btnMerge");
			await agree();
		}),
	),
	"guild shop": everyThirdDay(
		1001,
		"CG_SHOP_BUY",
		inGuild("shop", async () => {
			await tap("goodsContent/#0/priceTag");
			await tapIf("ShopBuyEquitPanel/btn3");
		}),
	),
	"king card": everyThirdDay(
		901,
		"CG_ABS_365CARD_DRAW",
		inTown("zjm_icon_huodong", () => tap("365王卡", "collect")),
	),
} satisfies Errands;
