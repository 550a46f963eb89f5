// Shows a player's card to others. Also handles changes of name, profile and settings, bug reports, complaints, and
// gift codes.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { REINFORCEMENT_CELL } from "../../../assets/Script/configs/sharedNumbers";
import { ChatPlayInfo } from "../../../assets/Script/net/NetData";
import { growth, type Pairs, social, texts } from "../../../catalogue";
import { goals } from "../../common/goals";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { pick } from "../../random";
import { isValidName, plainText } from "../../text";
import { lineUpsOf } from "../editor/formations";
import { guildOf } from "../guild/state";
import { heroesOf, heroSimple } from "../heroes/heroes";
import { countOf } from "../items/bag";
import { spend } from "../items/goods";
import { isNameTaken } from "../player/names";
import { humanInfo, roleBase, SERVER_NAME } from "../player/role";
import { dragonOf } from "../treasure/dragon";
import { contactsOf, hasBlacklisted, otherPlayer, playerNamed, profileOf, Setting, shownVip } from "./profile";

const Relation = { none: 0, friend: 1, blacklisted: 2 };
const Field = { birthday: 1, sex: 2, signature: 4 };
const FIRST_YEAR = 1900;
const MAX_TITLE = 30;
const MAX_TEXT = 100;
const { card } = social;

/**
 * Builds the card from the other player's main line-up; without one, the hero list is empty.
 * `viewer` matters only for the relation, where a blacklisting outweighs a friendship.
 */
function cardOf(viewer: Player, other: Player) {
	const { role } = other;
	// Sorted in a copy, because `sort` would reorder the stored line-up itself.
	const cells = [...(lineUpsOf(role)[CombatType.mainLine]?.cells ?? [])].sort((a, b) => a.pos - b.pos);
	// Returns a list, so that `flatMap` drops a cell whose hero is no longer in the bag.
	const heroAt = ({ bagIndex }: { bagIndex: number }) => heroesOf(role).bag.filter(({ index }) => index === bagIndex);
	const isFriend = contactsOf(viewer.role).friends.includes(other.uuid) ? Relation.friend : Relation.none;
	return ChatPlayInfo.of({
		roleBase: roleBase(role),
		defenceList: cells.flatMap(heroAt).map((hero) => heroSimple(hero, role)),
		yjUuid: cells.filter(({ pos }) => pos === REINFORCEMENT_CELL).flatMap(heroAt)[0]?.uuid ?? "",
		moshouBody: dragonOf(role) ? growth.dragon.id : 0,
		vipLv: shownVip(role),
		isFriend: hasBlacklisted(viewer, other) ? Relation.blacklisted : isFriend,
		unionName: guildOf(other)?.name ?? "",
		svrName: SERVER_NAME,
	});
}

/**
 * The first change of name is free. The price depends on `hasRenamed`, so it must be read before
 * that is set.
 */
const namePrice = ({ role }: Player) => (profileOf(role).hasRenamed ? card.name[1] : 0);
/**
 * Free as long as no birthday year is stored.
 */
const birthdayPrice = ({ role }: Player) => (profileOf(role).birthday.year ? card.birthday[1] : 0);

function setBirthday(player: Player, text: string) {
	// Text of another form leaves all three undefined. The date is then invalid, its month is NaN,
	// and `isReal` becomes false.
	const [year, month, day] = (/^(\d{4})-(\d\d?)-(\d\d?)$/.exec(text) ?? []).slice(1).map(Number);
	const date = new Date(year, month - 1, day);
	// `Date` carries impossible days over: 2001-2-30 becomes 2 March, whose month differs from the
	// typed one.
	const isReal = date.getMonth() === month - 1 && date.getDate() === day;
	// The typed year is checked and not the date's, because `Date` reads the years 0 to 99 as 1900
	// to 1999.
	demand(isReal && year >= FIRST_YEAR && date.getTime() / 1000 <= player.now, "日期无效");
	const profile = profileOf(player.role);
	// Compares the values in the order of their keys, so a birthday must be stored as year, month,
	// day wherever it is written.
	demand(Object.values(profile.birthday).join() !== [year, month, day].join(), "生日没有变化");
	// Paid before the new birthday is stored; afterwards even the first one would have a price.
	spend(player, [[card.birthday[0], birthdayPrice(player)]]);
	profile.birthday = { year, month, day };
}

/**
 * Keyed by the field number in the request. A number without a setter is refused by
 * `CG_ROLE_CHANGE_BASEINFO`.
 */
const setters: Record<number, ((player: Player, text: string) => void) | undefined> = {
	[Field.birthday]: setBirthday,
	[Field.sex]({ role }, text) {
		demand(text === "1" || text === "2");
		role.sex = Number(text);
	},
	[Field.signature]({ role }, text) {
		// Spreading counts code points, so an emoji that takes two UTF-16 units counts as one
		// character.
		demand([...text].length <= card.signature, "内容太长了");
		profileOf(role).signature = plainText(text);
	},
};

/**
 * The levels are a default parameter read from the profile, so callers pass just the player, after
 * storing any change.
 */
const volumes = ({ role }: Player, [music, effects, voices] = profileOf(role).volumes) =>
	message("GC_SETTING_SOUND", music, effects, voices);
const settings = ({ role }: Player) => message("GC_SETTING_SYSTEM", profileOf(role).settings);

/** Writes a player's proposal, bug report or complaint into the server's log, always as a single line. */
const logReport = ({ world, uuid }: Player, ...words: string[]) =>
	world.afterCommit(() => world.log([uuid, ...words].join(" | ").replace(/[\p{C}\p{Zl}\p{Zp}]/gu, " ")));

/**
 * A code's id is its position in the catalogue plus 1, and claims go by this id. Inserting a code
 * before others would shift their ids and so the claims already made; new codes belong at the end.
 */
const codes = goals(
	"gift codes",
	social.codes.map(({ reward }, at) => ({ id: at + 1, need: 0, reward: reward as Pairs })),
);

function updateLastSeen({ role, now }: Player) {
	profileOf(role).lastSeen = now;
}

export const cardFeature: Feature = {
	login(player) {
		updateLastSeen(player);
		player.send(settings(player), volumes(player));
	},
	logout: updateLastSeen,
	growComputed(player, _, random) {
		updateLastSeen(player);
		const { identity } = player.role;
		// Derived from the identity, so the same one gives the same birthday: 30 gives 1990 + 0, 1
		// + 6 and 1 + 2, which is 3 July 1990. Days end at 28, which exists in every month.
		const birthday = { year: 1990 + (identity % 15), month: 1 + (identity % 12), day: 1 + (identity % 28) };
		Object.assign(profileOf(player.role), { birthday, signature: pick(texts.names.signatures, random) });
	},
	rules: {
		CG_CHAT_PLAYER_INFO: (player, uuid) =>
			player.send(message("GC_CHAT_PLAYER_INFO", cardOf(player, playerNamed(player, uuid)))),

		CG_ROLE_CHANGE_NAME_QUERY: (player) => player.send(message("GC_ROLE_CHANGE_NAME_QUERY", namePrice(player))),
		CG_ROLE_CHANGE_NAME(player, name) {
			const { role, world } = player;
			demand(role.name, "请先创建角色");
			// Either a reason or false. A flawed name is answered with result 0 and the reason in
			// the reply itself, not through `demand`.
			const flaw = !isValidName(name)
				? "名字不能为空、过长或含有特殊符号"
				: isNameTaken(world, name, player) && "名字已被使用";
			if (flaw) return player.send(message("GC_ROLE_CHANGE_NAME", 0, flaw));
			// A name card is used up first if the player has one; otherwise the regular price is
			// paid.
			if (namePrice(player) > 0) spend(player, [countOf(role, card.nameCard) > 0 ? [card.nameCard, 1] : card.name]);
			role.name = name;
			profileOf(role).hasRenamed = true;
			player.send(humanInfo(player), message("GC_ROLE_CHANGE_NAME", 1, "改名成功"));
		},
		CG_ROLE_CHANGE_BASEINFO_QUERY(player, field) {
			player.send(message("GC_ROLE_CHANGE_BASEINFO_QUERY", field === Field.birthday ? birthdayPrice(player) : 0));
		},
		CG_ROLE_CHANGE_BASEINFO(player, field, text) {
			const set = setters[field];
			demand(set);
			set(player, text);
			player.send(humanInfo(player), message("GC_ROLE_CHANGE_BASEINFO", 1, ""));
		},

		CG_SETTING_SYSTEM(player, sum) {
			// The settings are flags added up, so the sum of both flags is the highest valid
			// value.
			demand(sum >= 0 && sum <= Setting.hidesVip + Setting.blocksPrivateChat);
			profileOf(player.role).settings = sum;
			player.send(settings(player));
		},
		CG_SETTING_SOUND(player, ...levels) {
			// NaN fails both comparisons and is refused as well.
			demand(
				levels.every((level) => level >= 0 && level <= 1),
				"音量无效",
			);
			profileOf(player.role).volumes = levels;
			player.send(volumes(player));
		},

		CG_BUG_REPORT(player, kind, title, text) {
			demand(kind === 1 || kind === 2);
			demand(title.trim() && text.trim(), "内容不能为空");
			demand([...title].length <= MAX_TITLE && [...text].length <= MAX_TEXT, "内容太长了");
			logReport(player, kind === 1 ? "proposal" : "bug", title, text);
			player.send(message("GC_BUG_REPORT"));
		},
		CG_PLAYER_JUBAO(player, uuid, _name, reasons) {
			// One to five reasons from 1 to 5, separated by commas: "1,3" passes, while "6", "1,"
			// and an empty text don't.
			demand(/^[1-5](,[1-5]){0,4}$/.test(reasons), "请选择举报原因");
			// Logs the name from the reported player's role and ignores the one that the client
			// sent.
			logReport(player, "reports", uuid, otherPlayer(player, uuid).readonlyRole.name, reasons);
			player.send(message("GC_PLAYER_JUBAO"));
		},
		CG_CDK(player, text) {
			// An unknown code gives -1 + 1 = 0, which `demand` refuses. Input is put in upper
			// case, so the catalogue's codes must be in upper case to match.
			const id = social.codes.findIndex(({ code }) => code === text.trim().toUpperCase()) + 1;
			demand(id, "礼包码无效");
			demand(!codes.isClaimed(player, id), "该礼包码已经兑换过了");
			codes.claim(player, id);
			player.send(message("GC_CDK"));
		},
	},
};
