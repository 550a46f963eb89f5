// Handles what members do in their guild, such as changing its settings, promoting or expelling others, and reading the
// log.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { UnionLogMsg } from "../../../assets/Script/net/NetData";
import { recruitingLink, recruitingWords } from "../../../assets/Script/ui/chat/ChatLinkRules";
import {
	ADVERT_PRICE,
	IMPEACH_AFTER,
	LoggedAction,
	MAIL_LENGTH,
	MemberAction,
	may,
	type Operation,
	POST_NAMES,
	Post,
} from "../../../assets/Script/ui/guild/GuildRules";
import { guild as catalogue } from "../../../catalogue";
import { sendMail } from "../../common/mail";
import type { Feature } from "../../Feature";
import { message, toast } from "../../message";
import type { Player } from "../../Player";
import { demand, refuse } from "../../Refusal";
import { spend } from "../items/goods";
import { Item } from "../items/itemData";
import { Channel, say, worded } from "../social/chatLines";
import { otherPlayer } from "../social/profile";
import { isOpen } from "../town/systems";
import { checkedConditions, checkedFlag, checkedName, checkedText } from "./joining";
import { hasNews, logOf, writeLog } from "./log";
import { appoint, dissolve, leave, notify, startJoinCooldown } from "./membership";
import {
	dayOf,
	demandGuild,
	type Guild,
	type GuildRecord,
	memberIn,
	membershipOf,
	membersOf,
	opened,
	postOf,
	presidentOf,
} from "./state";
import { guildBadge, guildNet, guildPage, hasApplicants, memberNets, secondsAway, sendToMembers } from "./views";

/**
 * The refusal in `dealWith` spells this number out in its text, so the two have to change
 * together.
 */
const MAX_VICES = 2;
const { rule } = catalogue;

/**
 * Applies new settings and shows them to all members. The right to manage is checked first, then
 * `changes` runs and may refuse, and the fields are written last. A refused value therefore leaves
 * the guild's settings as they were.
 */
function change(player: Player, changes: () => Partial<GuildRecord>) {
	const { world } = player;
	const guild = Object.assign(opened(world, demandGuild(player, "manage")), changes());
	sendToMembers(world, guild, (member) => [guildBadge(guild), message("GC_UNION_CHANGE_MSG", guildNet(member, guild))]);
	player.send(toast("修改成功"));
}

function promote(other: Player, guild: Guild, post: number) {
	appoint(other, guild, post);
	notify(other, `您成为了公会{1}的{2}||${guild.name}||${POST_NAMES[post]}`);
}

/**
 * Handles expulsion, handing over the presidency and the vice president's post, which share one
 * request. Whether it is allowed depends on the action and on the posts of both players.
 */
function dealWith(player: Player, action: number, uuid: string) {
	const guild = demandGuild(player);
	const other = otherPlayer(player, uuid);
	const post = memberIn(guild, uuid)?.post ?? refuse("对方不在公会中");
	// Finds the operation's name from its code. An unknown code gives undefined, which the next
	// check refuses.
	const operation = Object.entries(MemberAction).find(([, code]) => code === action)?.[0];
	demand(operation && may(operation as Operation, postOf(player), post), "您的职位不能这样做");
	if (action === MemberAction.transfer) return promote(other, guild, Post.president);
	if (action === MemberAction.expel) {
		// Starts no cooldown, unlike leaving by choice, so an expelled player can join another
		// guild at once.
		leave(other, guild, `{1}被{2}请出了公会||${other.readonlyRole.name}||${player.readonlyRole.name}`);
		return notify(other, `您已被请出公会{1}||${guild.name}`);
	}
	// The remaining action works as a switch: a vice president becomes a plain member, and a plain
	// member goes on to the promotion below.
	if (post === Post.vice) {
		appoint(other, guild, Post.member);
		return notify(other, `您不再是公会{1}的副会长||${guild.name}`);
	}
	demand(guild.members.filter((one) => one.post === Post.vice).length < MAX_VICES, "副会长最多两名");
	promote(other, guild, Post.vice);
}

/** The client reads the time from the start of the line. */
const logNet = ({ time, text }: { time: number; text: string }) => UnionLogMsg.of({ logMsg: `${time} ^${text}` });

/**
 * A dot on one of these also lights the guild's own dot, as long as the player has the system
 * open. Any feature may supply the dot, so all of them are asked.
 */
const SYSTEMS_INSIDE = [
	System.guildBoss,
	System.guildDonation,
	System.guildTasks,
	System.guildDetails,
	System.guildWar,
];
const hasDotInside = (player: Player) =>
	SYSTEMS_INSIDE.some((id) => isOpen(player, id) && player.world.features.some(({ dots }) => dots?.[id]?.(player)));

export const guildManagementFeature: Feature = {
	dots: {
		// Post 0 means that the player is in no guild.
		[System.guild]: (player) => postOf(player) > 0 && hasDotInside(player),
		[System.guildDetails]: (player) => hasApplicants(player) || hasNews(player),
	},
	rules: {
		CG_UNION_MEMBER_MAN: dealWith,
		CG_UNION_IMPEACH_PRESIDENT(player) {
			const { uuid, now } = player;
			const guild = demandGuild(player);
			demand(may("impeach", postOf(player), Post.president), "您的职位不能这样做");
			// Has to be read before `appoint`, because the notice at the end goes to the president
			// who is being replaced.
			const president = presidentOf(player.world, guild);
			demand(secondsAway(president) >= IMPEACH_AFTER, "会长需要离线72小时后才能弹劾");
			// If no joining time is found, `now` stands in for it. The difference is then 0 and
			// the request is refused.
			demand(now - (memberIn(guild, uuid)?.since ?? now) >= IMPEACH_AFTER, "加入公会72小时后才能弹劾会长");
			appoint(player, guild, Post.president);
			notify(president, `您离开太久，{1}接任了公会{2}的会长||${player.readonlyRole.name}||${guild.name}`);
		},
		CG_UNION_LEAVE(player) {
			leave(player, demandGuild(player, "leave"));
			// The cooldown is started here and not left to `leave`, which also serves expulsions.
			startJoinCooldown(player);
		},
		CG_UNION_DISMISS(player) {
			dissolve(player.world, demandGuild(player, "dismiss"));
			startJoinCooldown(player);
		},

		CG_UNION_CHANGE_LIMIT_QUERY(player) {
			const { needLv, needsApproval } = demandGuild(player, "manage");
			player.send(message("GC_UNION_CHANGE_LIMIT_QUERY", needLv, Number(needsApproval)));
		},
		CG_UNION_CHANGE_NAME_QUERY(player) {
			demandGuild(player, "manage");
			// The price is a pair of item and amount. The client needs the amount; `spend` gets
			// the whole pair.
			player.send(message("GC_UNION_CHANGE_NAME_QUERY", rule.rename[1]));
		},
		CG_UNION_CHANGE_LIMIT: (player, needLv, needAgree) => change(player, () => checkedConditions(needLv, needAgree)),
		CG_UNION_CHANGE_MSG: (player, notice) => change(player, () => ({ notice: checkedText(notice) })),
		CG_UNION_CHANGE_BANNERID: (player, flag) => change(player, () => ({ flag: checkedFlag(flag) })),
		CG_UNION_CHANGE_NAME: (player, typed) =>
			change(player, () => {
				// The name is checked before the price is taken and the log written. The log line
				// raises no red dot.
				const name = checkedName(player, typed);
				spend(player, [rule.rename]);
				writeLog(player.world, demandGuild(player), `公会改名为{1}||${name}`, { isNews: false });
				return { name };
			}),

		CG_UNION_MAIL(player, typed) {
			const { world } = player;
			const guild = demandGuild(player, "manage");
			const body = checkedText(typed, MAIL_LENGTH);
			// Stands before the counter, so an empty message doesn't use up one of the day's
			// mails.
			demand(body, "不能发送空信息");
			// Counts first and then compares: with a limit of 3, the counts 1 to 3 pass and 4 is
			// refused. The counter belongs to the guild's day, so the president and the vice
			// presidents share it.
			demand(++dayOf(world, guild).mails <= rule.mail, `每天最多发送{1}封公会邮件||${rule.mail}`);
			for (const member of membersOf(world, guild))
				sendMail(member, {
					subject: `{1}的公会邮件||${player.readonlyRole.name}`,
					body,
					sender: player.readonlyRole.name,
				});
			player.send(message("GC_UNION_MAIL", 1));
		},
		// Takes no text from the client. The advert is built from the guild's own level, name and
		// required level, so its link can't point to a different guild.
		CG_UNION_RECRUIT(player) {
			const { level, name, id, needLv } = demandGuild(player, "manage");
			spend(player, [[Item.diamonds, ADVERT_PRICE]]);
			const [text, ...values] = recruitingWords(level, name, needLv);
			const link = worded((translate) => recruitingLink(id, needLv, translate), values);
			say(player, Channel.world, `${text}^${link}`);
			player.send(toast("招募广告已发布"));
		},

		CG_UNION_GET_LOG(player) {
			const guild = demandGuild(player);
			// Must be read before `seenNews` is raised, since afterwards it would be false. With 5
			// news and 3 seen, the page is sent again to update the dot; with 5 seen, the log
			// alone is enough.
			const hadNews = hasNews(player);
			membershipOf(player.role).seenNews = guild.news;
			player.send(message("GC_UNION_GET_LOG", logOf.peek(player.world, guild).lines.map(logNet)));
			if (hadNews) player.send(guildPage(player, guild));
		},
		CG_UNION_LOG_DETAIL_QUERY(player, action) {
			const { world } = player;
			const guild = demandGuild(player);
			demand(action === LoggedAction.donated || action === LoggedAction.fought);
			const { donated, fought } = dayOf.peek(world, guild);
			// Goes through the present members, so someone who donated or fought today and then
			// left isn't counted. The client gets the number of members beside the list and can
			// show how many took part.
			const doers = membersOf(world, guild).filter(({ uuid }) =>
				action === LoggedAction.donated ? donated[uuid] : fought.includes(uuid),
			);
			player.send(message("GC_UNION_LOG_DETAIL_QUERY", action, guild.members.length, memberNets(world, guild, doers)));
		},
	},
};
