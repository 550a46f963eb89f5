// Some texts contain a fixed number, such as a price or a limit. Checks that the game uses the same number.

import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { FIGHTS_IN_RUN, MAX_EMOJI, MAX_WISHES, REVIVED_AT_ONCE } from "../../assets/Script/configs/sharedNumbers";
import { islandsOn } from "../../assets/Script/ui/adventure/islands";
import { DAILY_PRIZE_HOUR } from "../../assets/Script/ui/arena/LeagueRules";
import { CHARGING_ROUNDS } from "../../assets/Script/ui/battle/hud/HudRules";
import { EVENINGS, WAKES_AT } from "../../assets/Script/ui/demonLord/DemonLordRules";
import * as guild from "../../assets/Script/ui/guild/GuildRules";
import {
	CONVERTED_STARS,
	HIGHEST_PLAIN_STAR,
	REBORN_STARS,
	REGRESSED_STARS,
} from "../../assets/Script/ui/HeroPalace/PickRules";
import { adventures, arena, growth, guild as guildTables, social, summon, systems } from "../../catalogue";
import { DAY } from "../../server/calendar";
import { LETTER_LASTS } from "../../server/common/mail";

const input = (text: string, longest: number) => `"_string": "${text}".*"maxLength": ${longest}\\b`;
const guildName = input(`输入公会名称（${guild.SHORTEST_NAME}-${guild.LONGEST_NAME}个字符）`, guild.LONGEST_NAME);
const notice = input("诚挚期待各路人才", guild.NOTICE_LENGTH);

const days = (list: readonly number[]) => list.map((day) => "日一二三四五六"[day]).join("、");
const { war } = guildTables;
const warTime = `周${days(war.days)} ${war.from}:00-${war.to}:00`;
const demonTime = `每周${days(EVENINGS)}${WAKES_AT}：00开启`;
const founder = `需要达到VIP${guild.FOUNDER_VIP}以上才可以创建公会`;
const hoursAway = guild.IMPEACH_AFTER / 3600;
const [runeLevel] = growth.runeSlots.flatMap(({ level }) => level ?? []);
const reborn = `${REBORN_STARS[0]}至${REBORN_STARS.at(-1)}星的英雄`;
const rebornTo = `${reborn}可以变回${growth.rebirth[0].to}星`;
const regressed = `${REGRESSED_STARS[0]}星及以上的英雄可以回退到${growth.regress[0].to}星`;
const [wheel, advancedWheel] = adventures.wheels;
const drawnStars = summon.types.map(({ odds }) => Object.keys(odds).map(Number));

test.each([
	["assets/resources/Prefab/Guild/GuildCreatPre.prefab", guildName],
	["assets/resources/Prefab/Guild/GuildNoticePre.prefab", guildName],
	["assets/resources/Prefab/Guild/GuildCreatPre.prefab", notice],
	["assets/resources/Prefab/Guild/GuildgonggaoPre.prefab", notice],
	["assets/resources/Prefab/Guild/GuildCreatPre.prefab", `"创建".*"num": "${guild.FOUNDING_PRICE}"`],
	[
		"assets/resources/Prefab/Guild/GuildEmailPre.prefab",
		input(`写给全体成员的话（${guild.MAIL_LENGTH}字内）`, guild.MAIL_LENGTH),
	],
	["assets/resources/Prefab/Chat/ChatPanelPre.prefab", input("长按头像可@玩家", social.chat.length)],
	["assets/Script/configs/sharedNumbers.ts", `最多${MAX_EMOJI}个表情`],
	["assets/resources/Prefab/MaoxianPanel/HeroResurrectionPre.prefab", `每次最多可选择${REVIVED_AT_ONCE}个`],
	["assets/Script/ui/trial/HeroResurrectionPanel.ts", `每次最多可选择${REVIVED_AT_ONCE}个`],
	["catalogue/texts.json", `每次最多${REVIVED_AT_ONCE}名英雄`],
	["catalogue/texts.json", `选${MAX_WISHES}名心愿英雄`],
	["assets/resources/Prefab/Guild/GuildListPre.prefab", founder],
	["server/features/guild/joining.ts", founder],
	["assets/resources/Prefab/Guild/GuildPeopleSetPre.prefab", `会长已离线${hoursAway}小时以上`],
	["assets/Script/ui/guild/GuildXiangqingPanel.ts", `会长需要离线${hoursAway}小时后`],
	["server/features/guild/management.ts", `会长需要离线${hoursAway}小时后`],
	["server/features/guild/management.ts", `加入公会${hoursAway}小时后`],
	["assets/resources/Prefab/Guild/GuildWar/GuildWarHallPre.prefab", warTime],
	["catalogue/texts.json", `每${warTime} 开战，每人可挑战${war.attacks}次`],
	["assets/resources/Prefab/MozhuPanel/moZhuPre.prefab", demonTime],
	["assets/resources/Prefab/MozhuPanel/mzCTiaoPre.prefab", demonTime],
	["server/features/adventure/demonLord.ts", demonTime],
	[
		"assets/resources/Prefab/JingjiPrefab/tianti/tiantiPre.prefab",
		`"_string": "周${days([arena.ladder.day])}", "name": "day"`,
	],
	[
		"assets/resources/Prefab/JingjiPrefab/tianti/tiantiPre.prefab",
		`"_string": "${arena.ladder.entry}", "name": "places"`,
	],
	["assets/resources/Prefab/JingjiPrefab/LeaguePrizePre.prefab", `每日${DAILY_PRIZE_HOUR}:00`],
	["assets/resources/Prefab/TreasurePanel/DragonSkillSelectPre.prefab", `每${CHARGING_ROUNDS}回合`],
	["catalogue/texts.json", `技能每${CHARGING_ROUNDS}回合`],
	["assets/resources/Prefab/EmailPanel/EmailPre.prefab", `有效期:${LETTER_LASTS / DAY}天`],
	["assets/resources/Prefab/HeroPanel/zhuangbeiBox.prefab", `${runeLevel}级解锁`],
	["assets/Script/ui/HeroPanel/HeroEquipCom.ts", `达到${runeLevel}级解锁`],
	["assets/Script/ui/HeroPalace/conversions.ts", rebornTo],
	["catalogue/texts.json", rebornTo],
	["server/features/heroes/conversions.ts", `只有${reborn}可以重生`],
	["assets/Script/ui/HeroPalace/conversions.ts", regressed],
	["assets/resources/Prefab/HeroPalace/HeroPaleceGoBackPre.prefab", regressed],
	["assets/resources/Prefab/HeroPalace/HeroDecomposePre.prefab", `一键选择1-${HIGHEST_PLAIN_STAR}星`],
	["assets/Script/ui/HeroPalace/HeroDecomposeCom.ts", `没有可分解的1至${HIGHEST_PLAIN_STAR}星英雄`],
	["assets/resources/Prefab/DrawCard/HeroChangePre.prefab", CONVERTED_STARS.join("、").replace(/、(\d+)$/, "或$1星")],
	...drawnStars.map((stars) => [
		"assets/Script/ui/DrawCard/DrawMainPanelCom.ts",
		`${Math.min(...stars)}~${Math.max(...stars)}星`,
	]),
	[
		"assets/resources/Prefab/FindTreasurePanel/FindTreasurePre.prefab",
		`寻星${wheel.many}次[^]*寻星${advancedWheel.many}次`,
	],
	["assets/resources/Prefab/comPrefab/RewardCommonPre.prefab", `再来${wheel.many}次`],
	["assets/resources/Prefab/comPrefab/RewardCommonPre.prefab", `再来${advancedWheel.many}次`],
	["assets/resources/Prefab/FindTreasurePanel/FindTreasureTipPre.prefab", `每次寻星都可获得${wheel.lucky}点幸运值`],
	["assets/resources/Prefab/tower/DemonTowerItemPre.prefab", `扫荡${adventures.tower.sweeps}次`],
	["assets/resources/Prefab/Battle/BattleEndPre.prefab", `挑战${FIGHTS_IN_RUN}层`],
	["assets/resources/Prefab/UserInfo/UserInfoChangeSignaturePre.prefab", `"maxLength": ${social.card.signature}\\b`],
	["assets/resources/Prefab/UserInfo/UserInfoChangeSignaturePre.prefab", `仅限${social.card.signature}字内`],
])("%s says %s", (file, text) => expect(readFileSync(file, "utf8")).toMatch(new RegExp(text)));

test.each([
	["MaoxianMapBottonPre", islandsOn("MaoxianMapBottonPanel")],
	["MaoxianMapPreTop", islandsOn("MaoxianMapTopPanel")],
])("%s gives each island its system's picture", (name, islands) => {
	const map = readFileSync(`assets/resources/Prefab/MaoxianPanel/${name}.prefab`, "utf8");
	for (const { node, system } of islands)
		expect(map).toMatch(new RegExp(`"${node}".*"sign": { "icon": "${systems.get(system).drawing}" }`));
});
