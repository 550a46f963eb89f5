import { byKeys } from "../../core/byKeys";
import { PagedAnswer } from "../../core/PagedAnswer";
import { RequestTracker } from "../../core/RequestTracker";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { ItemData, MailNet } from "../../net/NetData";

export const MailKind = { NONE: 0, SYSTEM: 1, GONGGAO: 2 } as const;

export interface Letter {
	uuid: string;
	subject: string;
	body: string;
	items: ItemData[];
}

/** The requests that a server may answer with a list. After a claim, these are the mails, never the notices. */
const listRequests = ["CG_MAIL_QUERY", "CG_MAIL_GET", "CG_MAIL_ALL_GET"];

export const isDone = (mail: MailNet) => !!mail.read && !!mail.get;

/** Returns the order of the mails: first the new ones, then those in `listed` in their present order. */
const mailSort = (listed: MailNet[] = []) =>
	byKeys<MailNet>(
		({ uuid }) => listed.findIndex((mail) => mail.uuid === uuid),
		({ read }) => read,
		({ sendTime }) => -sendTime,
	);

/** The mails and notices that the mailbox shows. Empty while its screen is closed. */
export const Emailcontro = store(() => ({
	/** The `MailKind` whose list was requested last. */
	type: MailKind.NONE as number,
	pages: new PagedAnswer<MailNet>(),
	/** The player's mails. Undefined until the server has answered, like `notices`. */
	mailList: undefined as MailNet[] | undefined,
	notices: undefined as MailNet[] | undefined,
	/** The mail or notice whose text is shown. */
	letter: undefined as Letter | undefined,

	get selected(): MailNet | undefined {
		return this.mailList?.find(({ uuid }) => uuid === this.letter?.uuid);
	},

	get needsAttention(): boolean {
		return !!this.mailList && !this.mailList.every(isDone);
	},

	getAllDeleteMail(): MailNet[] {
		return this.mailList?.filter(isDone) ?? [];
	},

	CG_MAIL_QUERY(kind: number) {
		this.type = kind;
		this.letter = this.notices = undefined;
		if (kind === MailKind.SYSTEM) this.mailList = undefined;
		Msg.CG_MAIL_QUERY(kind);
		this.changed.emit();
	},

	forget() {
		this.type = MailKind.NONE;
		this.letter = this.notices = this.mailList = undefined;
	},

	GC_MAIL_QUERY(last: number, page: MailNet[]) {
		// Take the kind from the request, because an answer without mails doesn't contain it, and the player may have
		// changed the tab since.
		const request = RequestTracker.pending.find(({ name, isAnswered }) => listRequests.includes(name) && !isAnswered);
		const isClaim = !!request && request.name !== "CG_MAIL_QUERY";
		const kind = isClaim ? MailKind.SYSTEM : Number(request?.values[0] ?? this.type);
		// Notices come in a single answer, mails in one or more pages.
		const mails = kind === MailKind.GONGGAO ? page : this.pages.add(page, { last: last === 1 });
		if (!mails) return;
		if (request) request.isAnswered = true;
		if (this.type === MailKind.NONE) return;
		if (kind === MailKind.GONGGAO) this.notices = mails;
		else this.mailList = mails.sort(mailSort(this.mailList));
		const isLetterListed = mails.some(({ uuid }) => uuid === this.letter?.uuid);
		if (kind === this.type && !isLetterListed) this.readFirst(mails);
		this.changed.emit();
	},

	readFirst([first]: MailNet[]) {
		this.letter = undefined;
		if (first) Msg.CG_MAIL_READ(first.uuid);
	},

	GC_MAIL_READ(letter: Letter) {
		const isNamed = ({ uuid }: MailNet) => uuid === letter.uuid;
		const mail = this.mailList?.find(isNamed);
		if (mail) mail.read = 1;
		if (this.type === MailKind.SYSTEM ? mail : this.notices?.some(isNamed)) this.letter = letter;
		this.changed.emit();
	},

	GC_MAIL_GET(uuid: string) {
		const mail = this.mailList?.find((mail) => mail.uuid === uuid);
		if (mail) mail.get = 1;
		this.changed.emit();
	},

	GC_MAIL_DEL(uuid: string) {
		this.keep((mail) => mail.uuid !== uuid);
	},

	GC_MAIL_ALL_DEL() {
		this.keep((mail) => !isDone(mail));
	},

	keep(stays: (mail: MailNet) => boolean) {
		this.mailList = this.mailList?.filter(stays);
		if (this.mailList && !this.selected && this.type === MailKind.SYSTEM) this.readFirst(this.mailList);
		this.changed.emit();
	},
}));
