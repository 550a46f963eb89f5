/*
 * Builds the messages that describe a role, and changes its level and experience. `gainExp` turns
 * experience into levels and gives the gifts of newly opened systems, then leaves it to `setLevel`
 * to write the role and tell the client. The team's power is stored on the role after a change, so
 * that the `power` counter can read it without calculating it.
 */
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { Attr, LevelUpData, RoleBase, VipTabNet } from "../../../assets/Script/net/NetData";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { announcementOrder } from "../../../assets/Script/ui/guide/LevelUpRules";
import { growth, looks, type Pairs, systems, texts } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { within } from "../../Refusal";
import type { Role } from "../../Role";
import { ownerOf } from "../../world/state";
import { teamPower } from "../editor/formations";
import { guildOf } from "../guild/state";
import { CURRENCY_ATTRS, countOf, setCount } from "../items/bag";
import { rewardList } from "../items/itemData";
import { profileOf } from "../social/profile";
import { changeSystems } from "../town/systems";
import { Look, looksOf } from "./looks";
import { vipLevel, vipLevels } from "./vip";

export const SERVER_NAME = texts.names.servers[0];
export const MAX_LEVEL = growth.levels.length;

/**
 * The first row belongs to level 1, so `level` must lie between 1 and `MAX_LEVEL`.
 */
const expToNext = (level: number) => growth.levels[level - 1].role;

/**
 * The summary of a player that many messages contain. For long lists, pass a stored `power`, because calculating it is
 * slow.
 */
export function roleBase(role: Role, power = teamPower(role, CombatType.mainLine)) {
	const inUse = looksOf(role);
	// If no title is in use, the message gets the id 0 and an empty name.
	const title = looks.titles.find(({ id }) => id === inUse[Look.title]);
	const guild = guildOf(ownerOf(role));
	return RoleBase.of({
		uuid: role.uuid,
		name: role.name,
		identity: String(role.identity),
		lv: role.level,
		head: inUse[Look.head],
		headFrame: inUse[Look.frame],
		body: inUse[Look.figure],
		chenghaoID: title?.id ?? 0,
		chenghaoName: title?.name ?? "",
		sex: role.sex,
		birthday: profileOf(role).birthday,
		signature: profileOf(role).signature,
		zhandouli: power,
		unionUuid: guild?.id ?? "",
		bannerID: guild?.flag ?? 0,
		serverName: SERVER_NAME,
		createTime: role.createTime,
	});
}

export const humanInfo = ({ role, now }: Player) =>
	message(
		"GC_ZZ_HUMAN_INFO",
		roleBase(role),
		guildOf(ownerOf(role))?.name ?? "",
		vipLevel(role),
		"",
		"",
		now,
		0,
		0,
		0,
		0,
		0,
		0,
		0,
	);

/**
 * Used both for the full list at login and for the short update after a change of level.
 */
const levelAttrs = ({ level, exp }: Role) => [
	Attr.of({ key: RoleAttr.LEVEL, value: level }),
	Attr.of({ key: RoleAttr.EXP, value: exp }),
	Attr.of({ key: RoleAttr.EXP_MAX, value: expToNext(level) }),
];

function roleAttrs(role: Role) {
	const currencies = [...CURRENCY_ATTRS].map(([id, key]) => Attr.of({ key, value: countOf(role, id) }));
	return message("GC_ROLE_ATTR", [...levelAttrs(role), ...currencies]);
}

/**
 * The fourth value is the experience that the next VIP level needs. At the highest level there is
 * no next row, so the index stays at `highest`.
 */
export function vipInfo(role: Role) {
	const level = vipLevel(role);
	const highest = vipLevels.length - 1;
	const tabs = vipLevels.map(({ lv, exp }) => VipTabNet.of({ lv, exp, vipTab: `VIP${lv}` }));
	return message("GC_VIP_INFO", level, highest, role.vipExp, vipLevels[Math.min(level + 1, highest)].exp, tabs);
}

function levelUp(oldLv: number, newLv: number, gifts: Pairs) {
	// If no system lies above the old level, this list is empty. Then `next` is Infinity, `news`
	// is undefined, and the message goes out without a notice.
	const byWeight = systems.all
		.filter(({ lv }) => lv > oldLv)
		.sort((a, b) => announcementOrder(a.id) - announcementOrder(b.id) || a.lv - b.lv);
	// Announce the most important system that these levels have unlocked. If there is none, announce the next one that a
	// higher level will unlock.
	const next = Math.min(...byWeight.map(({ lv }) => lv));
	// Going from level 10 to 12 with systems at 11 and 12 announces whichever comes first in the
	// announcement order, even the one at 12. If the nearest ones are at 15 and 20, it announces
	// the one at 15.
	const news = byWeight.find(({ lv }) => lv <= newLv) ?? byWeight.find(({ lv }) => lv === next);
	const notice = news && {
		dialog: news.id,
		dialogName: news.name,
		content: news.desc,
		noticeLv: news.lv,
		panelId: news.panel,
	};
	return message("GC_LEVEL_UP", LevelUpData.of({ oldLv, newLv, items: rewardList(gifts), ...notice }));
}

/**
 * Sets the level directly, up or down. `gifts` are only shown in the level-up message, so the
 * caller must have added them to the bag already.
 */
export function setLevel(player: Player, level: number, exp: number, gifts: Pairs = []) {
	const { role } = player;
	const before = role.level;
	changeSystems(player, () => {
		role.level = level;
		role.exp = exp;
		player.send(message("GC_ROLE_ATTR", levelAttrs(role)));
		if (level > before) player.send(levelUp(before, level, gifts));
	});
}

export function gainExp(player: Player, amount: number) {
	const { role } = player;
	const before = role.level;
	let { level, exp } = role;
	// If level 1 needs 100 and level 2 needs 150, a role at level 1 with 80 that gains 200 goes
	// from 280 to 180 to 30 and ends at level 3. The body runs before `level++`, so it subtracts
	// the cost of the level being left.
	for (exp += amount; level < MAX_LEVEL && exp >= expToNext(level); level++) exp -= expToNext(level);
	// The old level is excluded and the new one included, so a system's gift isn't given again on
	// the next rise.
	const opened = systems.all.filter(({ lv }) => lv > before && lv <= level);
	const gifts = opened.flatMap(({ gift = [] }) => gift);
	// The count is read anew for each gift, so two gifts of the same item add up.
	for (const [id, count] of gifts) setCount(player, id, countOf(role, id) + count);
	// The cap matters only at `MAX_LEVEL`, where the loop stops with experience left over. Below
	// that, the rest is already smaller than the need.
	setLevel(player, level, Math.min(exp, expToNext(level)), gifts);
}

export const roleFeature: Feature = {
	login: (player) => player.send(humanInfo(player), roleAttrs(player.role), vipInfo(player.role)),
	newDay: (player) => player.send(humanInfo(player)),
	counters: { role: ({ readonlyRole }) => readonlyRole.level, power: ({ readonlyRole }) => readonlyRole.power },
	commands: { level: ["LEVEL", (player, level) => setLevel(player, within(level, 1, MAX_LEVEL), 0)] },
	afterChange({ role }) {
		role.power = teamPower(role, CombatType.mainLine);
	},
	// Squaring the draw moves it towards 0. With 10 VIP rows and a role at half of `MAX_LEVEL`, a
	// draw of 0.5 gives 0.25 * 10 * 0.5 = 1.25, so row 1. A draw below 1 keeps the index inside
	// the table.
	growComputed({ role }, { level }, random) {
		role.level = level;
		// Most computer-controlled players get a low VIP level. A high one needs a high role level.
		role.vipExp = vipLevels[Math.floor((random() ** 2 * vipLevels.length * level) / MAX_LEVEL)].exp;
	},
};
