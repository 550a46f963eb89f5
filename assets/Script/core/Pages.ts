import type { Node } from "#engine";
import { Timer } from "#engine/time";
import { Fence, type Question } from "./Fence";

/** A screen's name, or a node on one whose pages turn by themselves. */
type Place = string | Node;

type Heard = (question: string) => void;

interface Page {
	/** The request with its values: two places may ask the same. */
	what: string;
	ask(): void;
	question: Question;
	heard?: Heard;
	/** An earlier answer has filled the place. */
	isRenewed: boolean;
}

/** In milliseconds. What comes so soon after a repeated question still belongs to its answer. */
const ASIDE = 2000;

/** By the place that they fill, and by the message that brings them. */
const pages = new Map<Place, Map<string, Page[]>>();
/** How many questions the server knows, or will know, when it tells each message or answers each question. */
const told = new Map<string, number>();
/** What is asked now fills the place. The first question of its kind turns what an earlier opening has asked for. */
let filling: { place: Place; turned: Set<string>; heard?: Heard } | undefined;
/** The message that is read now, whether a page has asked for it, and whether that was only asked again. */
let hearing: { message: string; isAnswer: boolean; isRenewal: boolean } | undefined;
/** What is asked again now. */
let renewing: Page | undefined;
/** The last one that is answered, and those under way, the oldest first. */
let deeds: Question[] = [];
/** The last question that was repeated, and so many times in a row news has come with one, or soon after. */
let repeated: Question | undefined;
let asides = 0;

const pagesOf = (message: string) => [...pages.values()].flatMap((asked) => asked.get(message) ?? []);

const noteDeed = () => deeds.push(Fence.ask());

/**
 * A page is what its question answers. What a screen has asked to fill itself is asked again once the player has done
 * something and the server has not told it since: at once where it is in sight, else when it comes back there.
 */
export const Pages = {
	/** Screens know. */
	isInSight: (_place: Place): boolean => true,

	/** All that `ask` asks fills the place, too. `heard` is told of each question, also whenever it is asked again. */
	fill(place: Place, ask: () => void, heard?: Heard) {
		const outer = filling;
		filling = { place, turned: new Set(), heard };
		try {
			ask();
		} finally {
			filling = outer;
		}
	},

	forget: (place: Place): boolean => pages.delete(place),

	/** For another connection. */
	reset() {
		pages.clear();
		told.clear();
		repeated = undefined;
		deeds = [];
	},

	/** A question has gone out. Beside an opening it turns the page that a screen has asked for. */
	asked(answer: string, what: string, ask: () => void) {
		const question = Fence.ask();
		told.set(what, question.number);
		const heard = (renewing ?? filling)?.heard;
		heard?.(what);
		if (renewing) {
			Object.assign(renewing, { question, isRenewed: true });
			repeated = question;
			return;
		}
		const page = { what, ask, question, heard, isRenewed: false };
		if (!filling) {
			const shown = [...pages].findLast(([place, asked]) => asked.has(answer) && Pages.isInSight(place));
			return void shown?.[1].set(answer, [page]);
		}
		const { place, turned } = filling;
		const asked = pages.get(place) ?? new Map<string, Page[]>();
		const others = turned.has(answer) ? (asked.get(answer) ?? []) : [];
		pages.set(place, asked.set(answer, [...others, page]));
		turned.add(answer);
	},

	/** A request has gone out that changes something. One that a page's own answer leads to would go round for ever. */
	done() {
		if (hearing?.isAnswer) return;
		asides = 0;
		noteDeed();
	},

	/**
	 * For a handler: its message tells of something that no tap has done, unless a page has asked for it, or it comes with
	 * the answer to a deed: whatever that leaves out is asked for anyway. Some servers send it with every page, or soon after:
	 * the third time in a row that is a habit.
	 */
	age() {
		if (!hearing || hearing.isAnswer || deeds.some(Fence.isOpen)) return;
		const isAside = !!repeated && (Fence.mayBeAnswered(repeated) || Timer.now() < repeated.askedAt + ASIDE);
		asides = isAside ? asides + 1 : 0;
		if (asides > 2) return;
		noteDeed();
		told.set(hearing.message, Fence.asked);
	},

	hear(message: string, read: () => void) {
		const awaited = pagesOf(message).filter(({ question }) => Fence.mayBeAnswered(question));
		const isAnswer = awaited.length > 0;
		hearing = { message, isAnswer, isRenewal: isAnswer && awaited.every(({ isRenewed }) => isRenewed) };
		if (!isAnswer) told.set(message, Fence.known);
		try {
			read();
		} finally {
			hearing = undefined;
		}
	},

	/** Nobody waits for what is read now: it only renews what has been shown. */
	get isRenewal() {
		return !!hearing?.isRenewal;
	},

	/** What shows may be old. */
	isRenewing: (message: string) =>
		pagesOf(message).some(({ question, isRenewed }) => isRenewed && Fence.isOpen(question)),

	/** The page of that message or question has come in another way. */
	tell(page: string) {
		told.set(page, Fence.known);
	},

	/**
	 * Asks for what is in sight and older than the last deed that is answered: much comes along with that. A run of quick
	 * taps shows on its way.
	 */
	renew() {
		const last = deeds.findLastIndex((deed) => !Fence.isOpen(deed));
		if (last < 0) return;
		deeds = deeds.slice(last);
		const isOld = (page: string) => (told.get(page) ?? 0) < deeds[0].number;
		const old = [...pages].flatMap(([place, asked]) => {
			const all = [...asked].flatMap(([answer, some]) => some.filter(({ what }) => isOld(answer) && isOld(what)));
			return all.length > 0 && Pages.isInSight(place) ? all : [];
		});
		// What two places have asked is asked once.
		for (const page of new Map(old.map((one) => [one.what, one])).values()) {
			renewing = page;
			try {
				page.ask();
			} finally {
				renewing = undefined;
			}
		}
	},
};
