// Each hero's comment board. Clients reach it over HTTP, not over the game's connection.
import { type CommentNet, CommentOp, MAX_COMMENT } from "../../../assets/Script/net/wire/comments";
import { heroes } from "../../../catalogue";
import type { Feature } from "../../Feature";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { drawDistinct } from "../../random";
import { roleState, sharedState } from "../../world/state";
import type { World } from "../../world/World";
import { computedPlayers } from "../computed/computedPlayers";
import { Look, looksOf } from "../player/looks";

const MAX_COMMENTS = 50;
/** In seconds: how long a player must wait between two comments. */
const COOL_DOWN = 60;
const REFUSED = 0;

/**
 * `fans` are the uuids of the players who like the hero. `likes` and `hates` are those of the players who like or
 * dislike a comment.
 */
interface Board {
	lastId: number;
	fans: string[];
	comments: { id: number; name: string; level: number; head: number; text: string; likes: string[]; hates: string[] }[];
}

const emptyBoard = (): Board => ({ lastId: 0, fans: [], comments: [] });
const boards = sharedState<Board>("comment board");
const posterOf = roleState("comments", () => ({ postedAt: 0 }));

const boardOf = (world: World, heroId: number) =>
	boards.find(world, String(heroId)) ?? boards.set(world, String(heroId), emptyBoard());

function pin(board: Board, { role }: Player, text: string) {
	const author = { name: role.name, level: role.level, head: looksOf(role)[Look.head] };
	const comment: Board["comments"][number] = { id: ++board.lastId, ...author, text, likes: [], hates: [] };
	board.comments = [...board.comments, comment].slice(-MAX_COMMENTS);
	return comment;
}

export function commentList({ world, uuid }: Player, heroId: number) {
	const { fans, comments } = boards.peek(world, String(heroId)) ?? emptyBoard();
	const marked = (vote: "likes" | "hates") => comments.flatMap((one) => (one[vote].includes(uuid) ? [one.id] : []));
	const records = comments.map(
		({ id, name, head, text, likes, hates }): CommentNet => ({
			id,
			role_name: name,
			player_head: head,
			content: text,
			content_like: likes.length,
			content_hate: hates.length,
			hero_like: fans.length,
		}),
	);
	return {
		...Object.fromEntries(records.entries()),
		hero_like_status: Number(fans.includes(uuid)),
		content_id: marked("likes"),
		content_hate_id: marked("hates"),
	};
}

interface CommentAction {
	sendType: number;
	commentId: number;
	content: string;
}

function carryOut(player: Player, board: Board, { sendType, commentId, content }: CommentAction) {
	const { uuid, now } = player;
	if (sendType === CommentOp.post) {
		const text = content.replace(/[\p{Cc}\s]+/gu, " ").trim();
		const poster = posterOf(player.role);
		if (!text || [...text].length > MAX_COMMENT || now < poster.postedAt + COOL_DOWN) return REFUSED;
		poster.postedAt = now;
		pin(board, player, text);
		return CommentOp.post;
	}
	if (sendType === CommentOp.likeHero) {
		if (board.fans.includes(uuid)) return REFUSED;
		board.fans.push(uuid);
		return CommentOp.likeHero;
	}
	const comment = board.comments.find(({ id }) => id === commentId);
	if (!comment || comment.likes.includes(uuid) || comment.hates.includes(uuid)) return REFUSED;
	if (sendType !== CommentOp.like && sendType !== CommentOp.dislike) return REFUSED;
	(sendType === CommentOp.like ? comment.likes : comment.hates).push(uuid);
	// The client expects `like` as the answer to a dislike, too.
	return CommentOp.like;
}

/**
 * Likes the hero, or posts, likes or dislikes a comment. Returns the value of `success` in the HTTP answer, which is 0
 * if the action was refused.
 */
export function writeComment(player: Player, heroId: number, action: CommentAction) {
	let success: number = REFUSED;
	const isSaved = player.act("a comment", () => {
		success = carryOut(player, boardOf(player.world, heroId), action);
	});
	return isSaved ? success : REFUSED;
}

const SAMPLES = [
	"第一个十连就来了，从此再没下过场。",
	"立绘太好看了，强不强都要练！",
	"升到六星以后完全是另一个英雄，前期别急着分解。",
	"放后排，配一个护卫，推图很稳。",
	"抽了两个星期还没见到，蹭蹭大家的好运。",
	"竞技场里遇到就头疼，打不过就加入。",
	"给新来的朋友：先把等级和进阶跟上，再考虑装备和符文。同阵营凑齐三名有光环加成，比硬塞一个高星英雄划算得多。",
	"点一下会说话，我能玩一整天。",
];

function fillBoard({ world }: Player, heroId: number) {
	demand(heroes.find(heroId), "英雄不存在");
	const board = boardOf(world, heroId);
	const crowd = () => drawDistinct(computedPlayers(world), world.random, 60);
	const uuids = (most: number) => crowd().flatMap(({ uuid }, i) => (i < most ? [uuid] : []));
	const authors = crowd();
	for (const [i, text] of SAMPLES.entries()) {
		const likes = uuids(60 * world.random() ** 2);
		const hates = uuids(5 * world.random()).filter((uuid) => !likes.includes(uuid));
		Object.assign(pin(board, authors[i], text), { likes, hates });
	}
	board.fans = [...new Set([...board.fans, ...uuids(60)])];
}

export const commentsFeature: Feature = {
	// Ignore these requests. The client sends them with each like and post, but only its HTTP request changes the board.
	rules: { CG_HERO_LIKE() {}, CG_CHAT_REPORT() {} },
	commands: { comments: ["ID", fillBoard] },
};
