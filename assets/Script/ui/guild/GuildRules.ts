// Numbers and rules that client and server share.

export const Post = { president: 1, vice: 2, member: 3 } as const;
export const POST_NAMES = ["", "会长", "副会长", "成员"];

const { president, vice, member } = Post;
const ANYONE = [president, vice, member];

/** For each operation and post of the player: the posts of the members on whom he can use it. */
const rights = {
	transfer: { [president]: [vice, member] },
	appoint: { [president]: [vice, member] },
	expel: { [president]: [vice, member], [vice]: [member] },
	impeach: { [vice]: [president], [member]: [president] },
	/**
	 * Handling applications, changing the settings, sending mail, recruiting members, and calling all members to the
	 * guild boss.
	 */
	manage: { [president]: ANYONE, [vice]: ANYONE },
	dismiss: { [president]: ANYONE },
	leave: { [vice]: ANYONE, [member]: ANYONE },
};
export type Operation = keyof typeof rights;

export const may = (operation: Operation, own: number, other = own) =>
	(rights[operation] as Record<number, number[] | undefined>)[own]?.includes(other) ?? false;

/** The first value of `CG_UNION_MEMBER_MAN`. */
export const MemberAction = { expel: 1, appoint: 2, transfer: 3 } as const;
/** The value of `CG_UNION_LOG_DETAIL_QUERY`: lists the members who have done this today. */
export const LoggedAction = { donated: 1, fought: 2 } as const;
/** The values of `UnionDonate.state`. */
export const DonationState = { open: 0, given: 1, closed: 2 } as const;

export const JOIN_LEVELS = [0, 10, 20, 30, 40, 50, 60];
export const [SHORTEST_NAME, LONGEST_NAME] = [2, 6];
export const NOTICE_LENGTH = 40;
export const MAIL_LENGTH = 100;
/** The VIP level that a founder needs. */
export const FOUNDER_VIP = 2;
/** The price of a new guild, in diamonds. */
export const FOUNDING_PRICE = 100;
/** The price of a recruiting message in the chat, in diamonds. */
export const ADVERT_PRICE = 18;
/**
 * In seconds. The president must have been away for this time, and the member who impeaches him must have been in the
 * guild as long.
 */
export const IMPEACH_AFTER = 72 * 3600;
