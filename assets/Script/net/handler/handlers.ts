import type { Handlers } from "../MsgHandler";

/** The handler modules of this folder. Their exports whose names end in "Handler" are tables of handlers. */
const modules = import.meta.glob<Record<string, Handlers>>("./*Handler.ts", { eager: true });

/** The handlers of all features, for `Msg.route`. */
export const handlers = Object.values(modules).flatMap((module) =>
	Object.entries(module).flatMap(([name, table]) => (name.endsWith("Handler") ? table : [])),
);
