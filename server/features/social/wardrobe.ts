/*
 * Keeps what players own and wear of heads, frames, titles and other looks, and tells the client
 * about changes. Ownership is decided by `owns`, with `award` and `withdraw` changing the earned
 * items, while `looksOf` holds the choice for each kind. A separate list of seen ids drives the
 * red dot for new frames and titles. Each change of a look ends in `sendLook`, which picks the
 * messages that the kind needs.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { BgAndLh, ChenghaoNet } from "../../../assets/Script/net/NetData";
import { looks } from "../../../catalogue";
import { toastOrMail } from "../../common/mail";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { Role } from "../../Role";
import { roleState } from "../../world/state";
import { guildNamed } from "../guild/state";
import { guildTip } from "../guild/views";
import { sendPowers } from "../heroes/changes";
import { attrList } from "../items/itemData";
import { awardsOf, CHOICES, choices, inUse, Look, looksOf, owns } from "../player/looks";
import { humanInfo } from "../player/role";
import { takeOut } from "./profile";

const lookInUse = (role: Role, kind: number) => message("GC_ROLE_HEAD_SET", inUse(role, kind), kind);

const [GUILD_TIP, TITLE_TIP] = [1, 2];
/** The kinds of `Look` whose new items light a red dot until the player opens their list. */
const EARNED_KINDS = [Look.frame, Look.title];
/**
 * `withdraw` adds the item's name after a `||`, and it takes the place of {1}.
 */
const LOST: Record<number, string> = {
	[Look.frame]: "头像框{1}不再属于您，已换回初始头像框",
	[Look.title]: "称号{1}不再属于您，它的属性加成也已失效",
};

/**
 * Starts with the default frame, so that a new player gets no red dot for it.
 */
const seenOf = roleState("looks seen", (): number[] => [looks.frames[0].id]);

const unseen = (role: Role, kind: number) =>
	(CHOICES[kind] ?? []).flatMap(({ id }) => (owns(role, kind, id) && !seenOf(role).includes(id) ? id : []));

const titleNet = (role: Role, { id, name, desc, attrs }: (typeof looks.titles)[number]) =>
	ChenghaoNet.of({ id, name, desc, attrs: attrList(attrs), isActive: Number(owns(role, Look.title, id)) });

function titleList(role: Role) {
	// Owned titles come first. The sort is stable, so both groups keep the order of the catalogue.
	const titles = looks.titles.map((row) => titleNet(role, row)).sort((a, b) => b.isActive - a.isActive);
	return message("GC_CHENGHAO_QUERY", titles, inUse(role, Look.title));
}

/** Gives a frame, title or background. */
export function award({ role }: Player, id: number) {
	// Without this check a second award would leave a copy behind when `withdraw` takes out one.
	if (!awardsOf(role).includes(id)) awardsOf(role).push(id);
}

/**
 * Takes back a title or frame. If the player is using it, he is notified, and has the default frame or no title from
 * then on.
 */
export function withdraw(player: Player, id: number) {
	const { role } = player;
	takeOut(awardsOf(role), id);
	// Forgetting that the item was seen lets it light the red dot again if the player earns it
	// once more.
	takeOut(seenOf(role), id);
	const kind = EARNED_KINDS.find((earned) => inUse(role, earned) === id);
	// An item that isn't in use goes without a notice, since nothing visible changes.
	if (!kind) return;
	toastOrMail(player, "装饰到期", `${LOST[kind]}||${CHOICES[kind]?.find((choice) => choice.id === id)?.name}`);
	// A title has no default, so the choice is deleted, while a frame falls back to the first one.
	if (kind === Look.title) delete looksOf(role)[kind];
	else looksOf(role)[kind] = looks.frames[0].id;
	sendLook(player, kind);
}

/**
 * A title carries attributes, so the powers are sent again. Kinds below `Look.title` need the
 * player's info as well, and the others just the look itself.
 */
function sendLook(player: Player, kind: number) {
	if (kind === Look.title) sendPowers(player);
	else if (kind < Look.title) player.send(humanInfo(player));
	player.send(lookInUse(player.role, kind));
}

/** Lets players choose their head, frame, figure, title, portrait and background. */
export const looksFeature: Feature = {
	dots: { [System.looks]: ({ role }) => EARNED_KINDS.some((kind) => unseen(role, kind).length > 0) },
	// Only the title in use gives its attributes, not all that the player owns.
	bonus: (role) => looks.titles.find(({ id }) => id === inUse(role, Look.title))?.attrs ?? [],
	login: (player) => player.send(lookInUse(player.role, Look.background), lookInUse(player.role, Look.portrait)),
	rules: {
		CG_ROLE_HEAD_QUERY(player, kind) {
			const { role } = player;
			demand(CHOICES[kind]);
			// Opening the list marks its new items as seen, which puts out their red dot.
			if (EARNED_KINDS.some((earned) => earned === kind)) seenOf(role).push(...unseen(role, kind));
			player.send(
				kind === Look.title
					? titleList(role)
					: message("GC_ROLE_HEAD_QUERY", kind, choices(role, kind), [], inUse(role, kind)),
			);
		},
		CG_ROLE_INFO_ICON_QUERY(player, kind, id) {
			if (kind === GUILD_TIP) return player.send(guildTip(player, guildNamed(player, id)));
			// The id arrives as text here because it can also name a guild, so the number is
			// converted for the comparison.
			const title = looks.titles.find((row) => kind === TITLE_TIP && String(row.id) === id);
			demand(title, "称号不存在");
			player.send(message("GC_ROLE_INFO_ICON_CHENGHAO", titleNet(player.role, title), 0));
		},
		CG_ROLE_BG_LH_QUERY(player) {
			const { role } = player;
			const page = (type: number) => BgAndLh.of({ type, headList: choices(role, type), useID: inUse(role, type) });
			player.send(message("GC_ROLE_BG_LH_QUERY", [page(Look.portrait), page(Look.background)]));
		},
		CG_ROLE_HEAD_SET(player, id, kind) {
			// The id must belong to this kind, so a title can't be set as a frame. Only then does
			// ownership count.
			demand(CHOICES[kind]?.some((choice) => choice.id === id));
			demand(owns(player.role, kind, id), "尚未解锁");
			looksOf(player.role)[kind] = id;
			sendLook(player, kind);
		},
	},
	commands: {
		looks: [
			"",
			(player) => {
				for (const { id } of [...looks.frames, ...looks.titles, ...looks.backgrounds]) award(player, id);
			},
		],
	},
};
