import type { RequestName } from "./wire/protocol";
import { actions, answers, kindsAtZero, queries, reports } from "./wire/requests";

export function kindOf(name: RequestName, values: unknown[]): "query" | "action" | "other" {
	const kindAtZero = kindsAtZero[name];
	if (kindAtZero && !values[0]) return kindAtZero;
	if (name in queries) return "query";
	return name in actions ? "action" : "other";
}

/** Whether the request is only a report, so that nobody waits for an answer. */
export const isReport = (name: RequestName) => name in reports;

/** Returns the name of the message that answers a query. */
export const answerTo = (name: RequestName): string => answers[name] ?? name.replace("CG_", "GC_");
