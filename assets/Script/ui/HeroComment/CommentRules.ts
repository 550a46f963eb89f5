import { byKeys } from "../../core/byKeys";
import type { CommentNet } from "../../net/wire/comments";
import { isRecord } from "../../utils/HttpUtils";

export interface Board {
	comments: CommentNet[];
	heroLikeCnt: number;
	isHeroLiked: boolean;
	/** `liked` contains the ids of the comments that the player has liked, and `hated` those that he has disliked. */
	liked: number[];
	hated: number[];
}

// The service may send numbers as strings.
const integer = (value: unknown) => Number.parseInt(String(value), 10) || 0;
const idsIn = (value: unknown) => (Array.isArray(value) ? value.map(integer) : []);

const commentOf = (record: Record<string, unknown>): CommentNet => ({
	id: integer(record.id),
	role_name: String(record.role_name ?? ""),
	player_head: integer(record.player_head),
	content: String(record.content ?? ""),
	content_like: integer(record.content_like),
	content_hate: integer(record.content_hate),
	hero_like: integer(record.hero_like),
});

/**
 * Converts the service's answer: apart from the three named fields, each object in it is a comment. Sorts the comments
 * by likes.
 */
export function boardOf({ hero_like_status, content_id, content_hate_id, ...others }: Record<string, unknown>): Board {
	const comments = Object.values(others).filter(isRecord).map(commentOf);
	comments.sort(
		byKeys(
			(comment) => -comment.content_like,
			(comment) => comment.id,
		),
	);
	return {
		comments,
		heroLikeCnt: comments.at(0)?.hero_like ?? 0,
		isHeroLiked: integer(hero_like_status) === 1,
		liked: idsIn(content_id),
		hated: idsIn(content_hate_id),
	};
}
