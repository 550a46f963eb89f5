import type { Handlers } from "../MsgHandler";

/** Each module of this folder exports its routing tables under names that end in "Handler". */
const modules = import.meta.glob<Record<string, Handlers>>("./*Handler.ts", { eager: true });

/** The handlers of all features, for `Msg.route`. */
export const handlers = Object.values(modules).flatMap((module) =>
	Object.entries(module).flatMap(([name, table]) => (name.endsWith("Handler") ? table : [])),
);
