// The JSON messages between the client and the service for comments on heroes.

/**
 * The values of `sendType` in a request. In the answer, `success` repeats the value, or is 0 after a refusal. But the
 * answer to a dislike has the value of a like.
 */
export const CommentOp = { post: 1, like: 2, likeHero: 3, dislike: 4 } as const;

/** In characters. */
export const MAX_COMMENT = 100;

export interface CommentNet {
	/** A comment without an id is counted, but not shown. */
	id: number;
	role_name: string;
	player_head: number;
	content: string;
	content_like: number;
	content_hate: number;
	/** The likes of the hero: the same in every record. */
	hero_like: number;
}
