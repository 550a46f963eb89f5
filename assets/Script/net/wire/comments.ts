// What the client and the comment service say to each other, as JSON.

/** A request's `sendType`, and the `success` of its answer; a dislike is answered as a like. */
export const CommentOp = { post: 1, like: 2, likeHero: 3, dislike: 4 } as const;

/** In characters. */
export const MAX_COMMENT = 100;

export interface CommentNet {
	/** A record without one is counted, but not shown. */
	id: number;
	role_name: string;
	player_head: number;
	content: string;
	content_like: number;
	content_hate: number;
	/** The likes of the hero: the same in every record. */
	hero_like: number;
}
