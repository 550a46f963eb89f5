import { Questions } from "../core/Questions";
import { ReportAction } from "../ui/warReport/WarReportRules";
import { kindOf } from "./requestKinds";
import type { MessageName, MessageValues, RequestName, RequestValues } from "./wire/protocol";

/** Where a value of this kind stands, from 0. */
type PlaceOf<Kind, Values extends unknown[]> = {
	[At in keyof Values]: Values[At] extends Kind ? (At extends `${infer Place extends number}` ? Place : never) : never;
}[number];

type Repeated<Message extends unknown[], Request extends unknown[]> = {
	[At in PlaceOf<string | number, Message>]?: PlaceOf<Message[At], Request> | ((...asked: Request) => Message[At]);
};

type Echoes = {
	[Message in MessageName]?: {
		[Request in RequestName]?: Repeated<MessageValues<Message>, RequestValues<Request>>;
	};
};

/**
 * What a message is about, for those that only a repeated value would tell. `{ 2: 0 }`: its value 2 repeats value 0 of
 * that request, or follows from it by a function. Not every server knows this, so the client remembers what it has asked.
 */
export const echoes = {
	GC_BILLBOARD_AIM_LIST: { CG_BILLBOARD_AIM_LIST: { 0: 0 } },
	GC_BILLBOARD_AIM_DETAIL: { CG_BILLBOARD_AIM_DETAIL: { 0: 0 } },

	GC_HECHENG_QUERY: { CG_HECHENG_QUERY: { 0: 0 } },
	GC_FENJIE: { CG_FENJIE: { 0: 0 }, CG_HERO_CHIP_FENJIE: { 0: 0 } },
	GC_HERO_CHONGSHENG_QUERY: { CG_HERO_CHONGSHENG_QUERY: { 0: 0, 1: 1 } },
	GC_XINGYAOMEN_GONGMING_OPEN_QUERY: { CG_XINGYAOMEN_GONGMING_OPEN_QUERY: { 1: 0 } },
	GC_CHENGJIU_QUERY: { CG_CHENGJIU_QUERY: { 3: 0, 4: 1 } },
	GC_SHOP_BUY: { CG_SHOP_BUY: { 0: 0 } },
	GC_JINBI_EXCHANGE_DO: { CG_JINBI_EXCHANGE_DO: { 1: 0 } },

	GC_COPY_CHALLENGE_QUERY: { CG_COPY_CHALLENGE_QUERY: { 0: 0 }, CG_COPY_BUY_CHALLENGE_CNT: { 0: 0 } },
	GC_HUANGJINGTOWER_FIGHT_QUERY: { CG_HUANGJINGTOWER_FIGHT_QUERY: { 0: 0 }, CG_HUANGJINGTOWER_SAODANG: { 0: 0 } },
	GC_HUANGJINGTOWER_REWARD_QUERY: {
		CG_HUANGJINGTOWER_REWARD_QUERY: { 0: 0 },
		CG_HUANGJINGTOWER_REWARD_GET: { 0: 0 },
	},

	GC_YJTREASURE_QUESTION: { CG_YJTREASURE_TOUCH_GRID: { 2: 0 } },
	GC_YJTREASURE_QUESTION_SELECT: { CG_YJTREASURE_QUESTION_SELECT: { 0: 0, 1: 1 } },
	GC_YJTREASURE_USE_YAOJI: { CG_YJTREASURE_USE_YAOJI: { 0: 0 } },
	GC_YJTREASURE_UPDATE_FIGHT: { CG_YJTREASURE_UPDATE_FIGHT: { 0: 0 } },
	GC_YJTREASURE_TREASURESHOP_BUY: { CG_YJTREASURE_TREASURESHOP_BUY: { 0: 0 } },
	GC_YJTREASURE_ALLSHOP_BUY: { CG_YJTREASURE_ALLSHOP_BUY: { 0: 0 } },

	GC_JJC_DAY_REWARD_QUERY: { CG_JJC_REWARD_QUERY: { 0: 0 } },
	GC_JJCGODWAR_MOBAI: { CG_JJCGODWAR_MOBAI: { 0: 0 } },
	GC_JJCGODWAR_ZHANBAO: { CG_JJCGODWAR_ZHANBAO: { 0: 0 } },

	GC_UNION_APPLY_JOIN: { CG_UNION_APPLY_JOIN: { 0: 0 } },
	GC_UNION_LOG_DETAIL_QUERY: { CG_UNION_LOG_DETAIL_QUERY: { 0: 0 } },
	GC_UNION_TECHNOLOGY_QUERY: {
		CG_UNION_TECHNOLOGY_QUERY: { 0: 0 },
		CG_UNION_TECHNOLOGY_LV_UP: { 0: 0 },
		CG_UNION_TECHNOLOGY_RESET: { 0: 0 },
	},
	GC_UNION_WAR_ATKLOG: { CG_UNION_WAR_ATKLOG: { 1: 0 } },
	GC_UNION_WAR_CHENGJIU: { CG_UNION_WAR_CHENGJIU: { 0: 0 }, CG_UNION_WAR_CHENGJIU_GET: { 0: 0 } },

	GC_ACTTIMETABLE_ACT: { CG_ACTTIMETABLE_ACT: { 0: 0 } },
	GC_BARTASK_REWARD_QUERY: { CG_BARTASK_REWARD_QUERY: { 0: 0 } },
	GC_BARTASK_CHOOSE_REWARD: { CG_BARTASK_CHOOSE_REWARD: { 2: 1 } },
	GC_DAILYTASK_GET_HUOYUEBOX: { CG_DAILYTASK_GET_HUOYUEBOX: { 0: 0 } },
	GC_LILIAN_QUERY: { CG_LILIAN_QUERY: { 0: 0 }, CG_LILIAN_GET: { 0: 0 } },

	GC_MAIL_GET: { CG_MAIL_GET: { 0: 0 } },
	GC_MAIL_DEL: { CG_MAIL_DEL: { 0: 0 } },
	GC_FRIEND_ADD_OK: { CG_FRIEND_ADD: { 0: 0 } },
	GC_FRIEND_BLACK_DEL: { CG_FRIEND_BLACK_DEL: { 0: 0 } },
	GC_FRIEND_DEL_NOTIFY: { CG_FRIEND_DEL: { 0: 0 } },
	GC_FRIEND_REQUEST_DEL: { CG_FRIEND_AGREE: { 0: 0 }, CG_FRIEND_REFUSE: { 0: 0 } },
	GC_WAR_REPORT_QUERY: { CG_WAR_REPORT_QUERY: { 3: 0, 4: 1 } },
	GC_WAR_REPORT_OP_RESULT: {
		CG_WAR_REPORT_ADMIRE: { 0: () => ReportAction.liked, 1: 1 },
		CG_WAR_REPORT_COLLECT: { 0: (_kind, _id, isOn) => (isOn ? ReportAction.collected : ReportAction.dropped), 1: 1 },
	},
} satisfies Echoes;

/** Where a message that comes in pages says that this is the last. */
const lastPageAt: Partial<Record<MessageName, number>> = { GC_WAR_REPORT_QUERY: 1 };

/** What an answer is about: some of its values, by place. */
type Subject = Map<number, unknown>;
type Source = number | ((...asked: unknown[]) => unknown);

const open = new Map<string, Questions<Subject>>();
const messagesAfter = new Map<string, { message: string; sources: [at: number, source: Source][] }[]>();
/** Not every server sends them along with a deed, too. */
const pages = new Set<string>();

/** How this server uses a message. */
const newHabit = () => ({
	/** The questions that it has named when each was due. Two show that it repeats them all. */
	named: new Set<string>(),
	/** It has named none of the open questions: those values tell something else. */
	isUnrelated: false,
});
const habits = new Map<string, ReturnType<typeof newHabit>>();

function habitOf(message: string) {
	const habit = habits.get(message) ?? newHabit();
	habits.set(message, habit);
	return habit;
}

/** For another connection, which may lead to another server. */
export const forgetHabits = () => habits.clear();

for (const [message, requests] of Object.entries<Record<string, object>>(echoes)) {
	open.set(message, new Questions());
	for (const [request, repeated] of Object.entries(requests)) {
		if (kindOf(request as RequestName, []) === "query") pages.add(message);
		const sources = Object.entries<Source>({ ...repeated }).map(([at, source]): [number, Source] => [
			Number(at),
			source,
		]);
		messagesAfter.set(request, [...(messagesAfter.get(request) ?? []), { message, sources }]);
	}
}

/** Each request passes here. */
export function noteQuestion(request: RequestName, values: unknown[]) {
	const told = (source: Source) => (typeof source === "number" ? values[source] : source(...values));
	const isAction = kindOf(request, values) === "action";
	for (const { message, sources } of messagesAfter.get(request) ?? []) {
		const subject = new Map(sources.map(([at, source]) => [at, told(source)]));
		open.get(message)?.ask(subject, { isSure: !isAction || !pages.has(message) });
	}
}

/**
 * The values of a message, with what was asked in place of what it repeats. That names one of the open questions, or it
 * is the answer to the oldest. What nobody has asked for stays as it is.
 */
export function withQuestion(message: MessageName, values: unknown[]) {
	const questions = open.get(message);
	const subjects = questions?.subjects ?? [];
	const habit = habitOf(message);
	const isNamed = (subject: Subject) => [...subject].every(([at, value]) => values[at] === value);
	const named = habit.isUnrelated ? undefined : subjects.find(isNamed);
	if (named && named === subjects[0]) habit.named.add(`${[...named.values()]}`);
	const subject = named ?? (habit.named.size > 1 ? undefined : subjects[0]);
	if (!subject) return values;
	if (!named) habit.isUnrelated = true;
	const lastAt = lastPageAt[message];
	if (lastAt === undefined || values[lastAt]) questions?.answered([subject]);
	return values.map((value, at) => (subject.has(at) ? subject.get(at) : value));
}
