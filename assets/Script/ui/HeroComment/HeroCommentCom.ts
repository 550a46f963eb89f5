import { assign, EditBox, Label, Node, Sprite, Tween, View } from "#engine";
import { List } from "../../comCom/List";
import { onReturn } from "../../comCom/rows";
import { Tap } from "../../core/Tap";
import { LangManager } from "../../manager/LangManager";
import type { HeroSimple } from "../../net/NetData";
import { MAX_COMMENT } from "../../net/wire/comments";
import { channelFilter } from "../../sdk/channelFilter";
import { HeroGrid } from "../grid/HeroGrid";
import { toast } from "../Tips/toast";
import type { Board } from "./CommentRules";
import { HeroCommenItemCom } from "./HeroCommenItemCom";
import { HeroCommentData } from "./HeroCommentData";

export class HeroCommentCom extends View({
	heroGridPre: Node,
	heroName: Label,
	commentNum: Label,
	heart: Sprite,
	likeCount: Label,
	commentContent: List,
	txtContent: EditBox,
	sendBtn: Node,
}) {
	#cell?: HeroGrid;
	#wasLiked?: boolean;

	override onEnable() {
		this.txtContent.maxLength = MAX_COMMENT;
		onReturn(this.txtContent, this.sendBtn);
	}

	showHero(hero: HeroSimple) {
		this.#cell ??= this.heroGridPre.addChild(assign(HeroGrid.pool.getNew(), { scale: 0.8, isShowLock: false }));
		this.#cell.setData(hero).removeTouchEvent();
		this.heroName.string = LangManager.getLang(hero.name);
		// Drop the draft of a comment on another hero.
		if (hero.id !== HeroCommentData.heroId) this.txtContent.string = "";
	}

	showBoard(board?: Board) {
		const { comments = [], heroLikeCnt = 0, isHeroLiked, liked = [], hated = [] } = board ?? {};
		this.commentNum.string = LangManager.getLangArg("评论数：{1}", [comments.length]);
		this.likeCount.string = `${heroLikeCnt}`;
		this.heart.path = `image/cn/HeroPanel/yxpl_toggle_XiHuan${isHeroLiked ? "On" : "Off"}`;
		if (isHeroLiked && this.#wasLiked === false) this.#throb();
		this.#wasLiked = isHeroLiked;
		const rows = comments
			.map((comment, i) => [comment, liked.includes(comment.id), hated.includes(comment.id), i + 1] as const)
			.filter(([{ id }]) => id);
		this.commentContent.setRows(
			board && rows,
			(node, row) => node.getOrAddComponent(HeroCommenItemCom).init(...row),
			([{ id }]) => id,
		);
	}

	isLikeBtn() {
		Tap.trackPromise(HeroCommentData.likeHero()).catch(console.warn);
	}

	sendComment() {
		const typed = this.txtContent.string;
		const { heroId } = HeroCommentData;
		if (!typed.trim()) toast("评论内容不能为空");
		else
			channelFilter(typed.trim(), (passed) => Tap.trackPromise(this.#post(heroId, typed, passed)).catch(console.warn));
	}

	async #post(heroId: number, typed: string, text: string) {
		if (!(await HeroCommentData.post(heroId, text))) return toast("评论冷却60秒");
		if (heroId !== HeroCommentData.heroId || this.node.destroyed) return;
		const { string } = this.txtContent;
		// Remove only the posted text from the input, because the player may have typed more in the meantime.
		if (string.startsWith(typed)) this.txtContent.string = string.slice(typed.length);
		await HeroCommentData.sendRequestData();
		// Scroll to the end, where the new comment is: it has no likes and the highest id.
		if (this.running) this.after(100, () => this.commentContent.scrollTo(this.commentContent.numItems ?? 0, 0.4));
	}

	#throb() {
		this.heart.node.scale = 1.7;
		Tween.to(this.heart.node, { scale: 1 }, 420, "backOut");
	}
}
