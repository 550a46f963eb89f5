/*
 * Passes mail messages to Emailcontro, which keeps the mails. Deleting a single mail also confirms
 * it with a toast.
 */
import { Emailcontro } from "../../ui/EmailPanel/Emailcontro";
import { toast } from "../../ui/Tips/toast";
import type { Handlers } from "../MsgHandler";

export const MailHandler: Handlers = {
	GC_MAIL_QUERY: (last, mails) => Emailcontro.GC_MAIL_QUERY(last, mails),
	// Emailcontro takes one object here, so the positional values are named.
	GC_MAIL_READ: (uuid, _, body, items, subject) => Emailcontro.GC_MAIL_READ({ uuid, subject, body, items }),
	GC_MAIL_GET: (uuid) => Emailcontro.GC_MAIL_GET(uuid),
	GC_MAIL_DEL(uuid) {
		Emailcontro.GC_MAIL_DEL(uuid);
		toast("邮件删除成功");
	},
	GC_MAIL_ALL_DEL: () => Emailcontro.GC_MAIL_ALL_DEL(),
};
