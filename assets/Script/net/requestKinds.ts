import type { RequestName } from "./wire/protocol";
import { actions, answers, kindsAtZero, queries, reports } from "./wire/requests";

export function kindOf(name: RequestName, values: unknown[]): "query" | "action" | "other" {
	const kindAtZero = kindsAtZero[name];
	if (kindAtZero && !values[0]) return kindAtZero;
	if (name in queries) return "query";
	return name in actions ? "action" : "other";
}

/** Whether no button or screen waits for an answer to the request. */
export const isReport = (name: RequestName) => name in reports;

/** Returns the name of the message that answers a query. */
export const answerTo = (name: RequestName): string => answers[name] ?? name.replace("CG_", "GC_");
