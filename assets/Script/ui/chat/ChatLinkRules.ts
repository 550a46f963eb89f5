// The links in chat messages. All clients parse them, so their form must not change, not even the misspelt closing tag.
// The server creates its messages with the same functions.
import { escapeRich } from "#engine/markup";
import { PanelId } from "../../configs/PanelDefine";
import { darkQualityColors as colors } from "../../configs/QualityColors";
import type { Msg } from "../../net/Msg";
import type { HeroSimple, ItemData } from "../../net/NetData";

export const LINK_HANDLER = "clickprophandle";
const WATCH_COLOUR = "#1B8F52";

export type LinkedHero = Pick<HeroSimple, "index" | "star" | "name">;
export type Translate = (text: string) => string;

/** The data and functions that a link uses when the player taps it. */
export interface Reader {
	msg: typeof Msg;
	/** Sends a request whose answer opens this screen. */
	showOnAnswer(screen: "ItemGridTip" | "HeroShareDetailPanel" | "BattleMap", request: () => void): void;
	level: number;
	/** The `videoUuid` of the message that contains the link. */
	videoUuid: string;
	open(panelID: number): void;
	refuse(reason: string): void;
}

interface LinkKind<Field extends string> {
	fields: Field[];
	/** Whether the chat closes to make room for what the link shows. */
	closes: boolean;
	build(label: string, colour: string): string;
	click(values: Record<Field, string>, reader: Reader): void;
}

const kind = <Field extends string>(row: LinkKind<Field>) => row;
const underlined = (label: string, colour: string) => `<u><color=${colour}>${label}</clolor></u>`;

const links = {
	item: kind({
		fields: ["code", "index", "id", "owner"],
		closes: false,
		build: (label, colour) => `<color=${colour}><u>[${label}]</u></clolor>`,
		click: ({ code, index, id, owner }, { showOnAnswer, msg }) =>
			showOnAnswer("ItemGridTip", () => msg.CG_ITEM_GET_BY_ID(Number(code), Number(index), Number(id), owner)),
	}),
	hero: kind({
		fields: ["owner", "index"],
		closes: true,
		build: (label, colour) => `<color=${colour}>[${label}]</clolor>`,
		click: ({ owner, index }, { showOnAnswer, msg }) =>
			showOnAnswer("HeroShareDetailPanel", () => msg.CG_HERO_SHARE_DATA(owner, Number(index))),
	}),
	battle: kind({
		fields: ["type"],
		closes: true,
		build: underlined,
		click: ({ type }, { showOnAnswer, msg, videoUuid }) =>
			showOnAnswer("BattleMap", () => msg.CG_COMBAT_LOOK_VIDEO(videoUuid, Number(type))),
	}),
	zhanbao: kind({
		fields: ["type", "id"],
		closes: true,
		build: underlined,
		click: ({ type, id }, { showOnAnswer, msg }) =>
			showOnAnswer("BattleMap", () => msg.CG_WAR_REPORT_PLAY_BACK(Number(type), id)),
	}),
	recruiting: kind({
		fields: ["guild", "needs"],
		closes: false,
		build: underlined,
		click: ({ guild, needs }, { msg, level, refuse }) =>
			level < Number(needs) ? refuse("等级不足") : msg.CG_UNION_APPLY_JOIN(guild),
	}),
	jijie: kind({ fields: ["boss"], closes: true, build: underlined, click: (_, { open }) => open(PanelId.guildBoss) }),
	guildred: kind({ fields: [], closes: true, build: underlined, click: (_, { open }) => open(PanelId.guildPackets) }),
};

type Kind = keyof typeof links;
type Values<Name extends Kind, Value> = Record<(typeof links)[Name]["fields"][number], Value>;

function link<Name extends Kind>(name: Name, values: Values<Name, string | number>, label: string, colour: string) {
	const param = [...links[name].fields.map((field) => Reflect.get(values, field)), name].join("&");
	return `<on click='${LINK_HANDLER}' param='${param}'>${links[name].build(label, colour)}</on> `;
}

function parse(param: string) {
	const pieces = param.split("&");
	const name = pieces.pop() ?? "";
	if (!Object.hasOwn(links, name)) return;
	const row: LinkKind<string> = links[name as Kind];
	return { name, row, values: Object.fromEntries(row.fields.map((field, at) => [field, pieces[at] ?? ""])) };
}

/** Carries out a link's action, and returns whether the chat should close. */
export function followLink(param: string, reader: Reader) {
	const found = parse(param);
	found?.row.click(found.values, reader);
	return found?.row.closes ?? false;
}

/** Returns the values of a text's first link, if it is of this kind. */
export function linkIn<Name extends Kind>(text: string, name: Name) {
	const found = parse(/<on [^<>]*param='([^']*)'>/.exec(text)?.[1] ?? "");
	return found?.name === name ? (found.values as Values<Name, string>) : undefined;
}

const RUNE = 1;
const ITEM = 2;
const EQUIPMENT = 3;
const colorOf = (quality: number) => colors[Math.min(quality, colors.length - 1)];

export function itemLink(owner: string, item: ItemData, translate: Translate) {
	const { id, name, cnt, rare, equip, fuwen, suipian } = item;
	const code = fuwen.length > 0 ? RUNE : equip.length > 0 ? EQUIPMENT : ITEM;
	const { index } = [...fuwen, ...equip].at(0) ?? { index: 0 };
	const color = colorOf(suipian.at(0)?.star ?? rare);
	return link("item", { code, index, id, owner }, `${translate(name)}*${cnt}`, color).trimEnd();
}

export const heroLink = (owner: string, { index, star, name }: LinkedHero) =>
	link("hero", { owner, index }, name, colorOf(star));

/** Returns the text with which a guild looks for members, followed by the text's arguments. */
export function recruitingWords(level: number, name: string, needs: number) {
	const colour = colors[2];
	const text =
		"<color={1}>{2}</color>级公会<color={3}>{4}</color>正在招募成员，诚邀各位英雄加入！（申请等级{5}级以上）";
	return [text, colour, level, colour, name, needs] as const;
}

export const recruitingLink = (guild: string, needs: number, translate: Translate) =>
	link("recruiting", { guild, needs }, translate(" [申请加入] "), colors[2]);

export const rallyText = (boss: number, translate: Translate) =>
	translate("集结号角已经吹响，快来一起挑战公会BOSS吧！") + link("jijie", { boss }, translate("我要挑战"), colors[6]);

export const redPacketLink = (translate: Translate) => link("guildred", {}, translate("我要抢"), colors[6]);

export interface SharedFight {
	/** The mode of a battle, or the tab of a war report. */
	type: number;
	/** The id of the war report. Undefined if a battle is shared directly. */
	id?: string;
	title: string;
	names: string[];
	/** Whether the first of the two players has won. */
	isWon: boolean;
}

export function fightText({ type, id, title, names, isWon }: SharedFight, translate: Translate) {
	const [left, right] = names.map(escapeRich);
	const mark = `<color=#CB3535>(${translate("胜")})</color>`;
	const label = translate("点击观看");
	return [
		`${translate("我分享了")}<color=#8B52B0>[${translate(title)}]</color>${translate("战报：")}`,
		`<color=#387CB6>[${left}]</color>${isWon ? mark : ""}VS<color=#B68538>[${right}]</color>${isWon ? "" : mark}，`,
		id === undefined
			? link("battle", { type }, label, WATCH_COLOUR)
			: link("zhanbao", { type, id }, label, WATCH_COLOUR),
	].join("");
}

export const mentionOf = (name: string) => `<color=#1B478F><u>@${escapeRich(name)}</u></clolor> `;
export const mentions = (text: string, name: string) => text.includes(`>@${escapeRich(name)}<`);

/** Replaces "@name" by a formatted mention at the start of the text. Without "@name", the text stays as it is. */
export function withMention(typed: string, name?: string) {
	const pieces = name ? typed.split(`@${name}`) : [];
	return name && pieces.length > 1 ? mentionOf(name) + pieces.join("") : typed;
}
