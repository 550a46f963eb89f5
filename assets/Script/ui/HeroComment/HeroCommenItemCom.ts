import { assign, Label, Sprite, View } from "#engine";
import { Tap } from "../../core/Tap";
import { LangManager } from "../../manager/LangManager";
import type { CommentNet } from "../../net/wire/comments";
import { heroHead } from "../grid/GridData";
import { toast } from "../Tips/toast";
import { HeroCommentData } from "./HeroCommentData";

const SEATS = ["沙发", "板凳", "地板"];

function drawVote(thumb: Sprite, label: Label, count: number, isOwn: boolean) {
	assign(thumb.node, { grey: !isOwn, opacity: isOwn ? 255 : 170 });
	label.string = `${count}`;
}

/** One comment, with a button to like it and one to dislike it. */
export class HeroCommenItemCom extends View({
	head: Sprite,
	heroName: Label,
	imgTag: Sprite,
	lblContent: Label,
	thumbUp: Sprite,
	lblZanNum: Label,
	thumbDown: Sprite,
	lblCaiNum: Label,
}) {
	id = 0;
	/** Whether the player has liked or disliked the comment. */
	isOp = false;

	init(comment: CommentNet, liked: boolean, disliked: boolean, rank: number) {
		this.id = comment.id;
		this.isOp = liked || disliked;
		this.head.path = heroHead(comment.player_head);
		this.heroName.string = comment.role_name;
		this.lblContent.string = comment.content;
		drawVote(this.thumbUp, this.lblZanNum, comment.content_like, liked);
		drawVote(this.thumbDown, this.lblCaiNum, comment.content_hate, disliked);
		const seat = SEATS.at(rank - 1);
		this.imgTag.node.active = !!seat;
		if (!seat) return;
		this.imgTag.path = `image/cn/HeroPanel/yxpl_tag_${rank}`;
		this.imgTag.node.get("label", Label).string = LangManager.getLang(seat);
	}

	imgZanClick() {
		this.#vote("liked");
	}

	imgCaiClick() {
		this.#vote("hated");
	}

	#vote(side: "liked" | "hated") {
		if (this.isOp) toast("您已经评论过");
		else Tap.trackPromise(HeroCommentData.vote(this.id, side)).catch(console.warn);
	}
}
