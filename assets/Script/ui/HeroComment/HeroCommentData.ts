import { store } from "../../core/Store";
import { Global } from "../../Global";
import { Msg } from "../../net/Msg";
import { CommentOp } from "../../net/wire/comments";
import { Hero } from "../../role/Hero";
import { HttpUtils, isRecord } from "../../utils/HttpUtils";
import { type Board, boardOf } from "./CommentRules";
import { contentFilter } from "./commentFilters";

const accountName = () => `${Global.GLOBAL_SERVER_ID}-${Global.GLOBAL_ACCOUNT}`;

/** Sends a comment, a like or a dislike to the comment service. Returns the `success` of its answer. */
async function write(sendType: number, fields: object) {
	const body = { sendType, account_name: accountName(), ...fields };
	return Number((await HttpUtils.postJson(`${Global.GLOBAL_HERO_COMMENT}set_heroComment.php`, body, isRecord)).success);
}

/** The comments on the hero that was opened last. If the service fails, the promise of the request rejects. */
export const HeroCommentData = store(() => ({
	heroId: 0,
	board: undefined as Board | undefined,
	/**
	 * Identifies the latest list request. Answers to earlier ones are ignored, because they may be for another hero.
	 */
	latest: {},

	open(heroId: number) {
		this.heroId = heroId;
		this.board = undefined;
		this.changed.emit();
		return this.sendRequestData();
	},

	async sendRequestData() {
		const request = {};
		this.latest = request;
		const json = JSON.stringify({ hero_id: this.heroId, account_name: accountName() });
		const answer = await HttpUtils.getJson(`${Global.GLOBAL_HERO_COMMENT}get_heroComment.php`, { json }, isRecord);
		if (this.latest !== request) return;
		this.board = boardOf(answer);
		this.changed.emit();
	},

	async likeHero() {
		const { heroId } = this;
		if (!this.board || this.board.isHeroLiked) return;
		const answer = write(CommentOp.likeHero, { hero_id: heroId, content_like: 1 });
		Msg.CG_HERO_LIKE();
		if ((await answer) !== CommentOp.likeHero || this.heroId !== heroId || this.board?.isHeroLiked !== false) return;
		this.board = { ...this.board, isHeroLiked: true, heroLikeCnt: this.board.heroLikeCnt + 1 };
		this.changed.emit();
	},

	async vote(commentId: number, side: "liked" | "hated") {
		const { heroId } = this;
		const sendType = side === "liked" ? CommentOp.like : CommentOp.dislike;
		const answer = write(sendType, { content_id: commentId, hero_id: heroId, content_like: 1 });
		Msg.CG_HERO_LIKE();
		if ((await answer) !== CommentOp.like || this.heroId !== heroId) return;
		this.board?.[side].push(commentId);
		this.changed.emit();
		await this.sendRequestData();
	},

	/** Posts a text that has passed the channel's word filter. Returns whether the service has stored it. */
	async post(heroId: number, text: string) {
		Msg.CG_CHAT_REPORT(text);
		const content = await contentFilter(text);
		const { name, lv, head } = Hero.roleBase;
		const fields = { role_name: name, level: lv, head_id: head, content, hero_id: heroId, ESB: Global.GAME_PLATFORM };
		return (await write(CommentOp.post, fields)) === CommentOp.post;
	},
}));
