// What is translated as it stands writes out the numbers of the rules.
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { MOST_EMOJI, MOST_WISHES, REVIVED_AT_ONCE } from "../../assets/Script/configs/sharedNumbers";
import { islandsOn } from "../../assets/Script/ui/adventure/islands";
import * as guild from "../../assets/Script/ui/guild/GuildRules";
import { social, systems } from "../../catalogue";

const input = (text: string, longest: number) => `"_string": "${text}".*"maxLength": ${longest}\\b`;
const guildName = input(`输入公会名称（${guild.SHORTEST_NAME}-${guild.LONGEST_NAME}个字符）`, guild.LONGEST_NAME);
const notice = input("诚挚期待各路人才", guild.NOTICE_LENGTH);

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
	["assets/Script/configs/sharedNumbers.ts", `最多${MOST_EMOJI}个表情`],
	["assets/resources/Prefab/MaoxianPanel/HeroResurrectionPre.prefab", `每次最多可选择${REVIVED_AT_ONCE}个`],
	["assets/Script/ui/trial/HeroResurrectionPanel.ts", `每次最多可选择${REVIVED_AT_ONCE}个`],
	["catalogue/texts.json", `每次最多${REVIVED_AT_ONCE}名英雄`],
	["catalogue/texts.json", `选${MOST_WISHES}名心愿英雄`],
])("%s says %s", (file, text) => expect(readFileSync(file, "utf8")).toMatch(new RegExp(text)));

test.each([
	["MaoxianMapBottonPre", islandsOn("MaoxianMapBottonPanel")],
	["MaoxianMapPreTop", islandsOn("MaoxianMapTopPanel")],
])("%s gives each island its system's picture", (name, islands) => {
	const map = readFileSync(`assets/resources/Prefab/MaoxianPanel/${name}.prefab`, "utf8");
	for (const { node, system } of islands)
		expect(map).toMatch(new RegExp(`"${node}".*"sign": { "icon": "${systems.get(system).drawing}" }`));
});
