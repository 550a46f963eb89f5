/*
 * Keeps the pages of the login sign-in event through keptPages().
 */
import { keptPages } from "../../ui/event/PageData";
import type { Handlers } from "../MsgHandler";

export const LoginSignHandler: Handlers = keptPages("GC_LOGIN_SIGN_QUERY");
