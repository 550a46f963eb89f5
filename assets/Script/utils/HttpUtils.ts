export type Query = Record<string, string | number | undefined>;

const TIME_LIMIT = 10_000;

export class HttpError extends Error {
	/** The message contains the address without its query, because a query may contain a token. */
	constructor(
		address: string,
		reason: string,
		readonly status?: number,
	) {
		super(`${address.split("?")[0]}: ${reason}`);
	}
}

async function request(address: string, init?: RequestInit) {
	try {
		const answer = await fetch(address, { ...init, signal: AbortSignal.timeout(TIME_LIMIT) });
		if (answer.status !== 200 && answer.status !== 304)
			throw new HttpError(address, `status ${answer.status}`, answer.status);
		return await answer.text();
	} catch (error) {
		if (error instanceof HttpError) throw error;
		throw new HttpError(address, error instanceof Error ? error.name : "no answer");
	}
}

function parsed<T>(address: string, text: string, isExpected: (answer: unknown) => answer is T) {
	let answer: unknown;
	try {
		answer = text ? JSON.parse(text) : undefined;
	} catch {
		throw new HttpError(address, "the answer is no JSON");
	}
	if (!isExpected(answer)) throw new HttpError(address, "unexpected answer");
	return answer;
}

/**
 * Every request fails with an `HttpError` if the status is neither 200 nor 304, or if there is no complete answer
 * within ten seconds.
 */
export const HttpUtils = {
	TYPE_JSON: "application/json",
	TYPE_FORM: "application/x-www-form-urlencoded",

	toQuery: (query: Query) =>
		Object.entries(query)
			.map(([key, value]) => `${key}=${encodeURIComponent(value ?? "")}`)
			.join("&"),

	ajaxGet(address: string, query: Query = {}): Promise<string> {
		const pairs = HttpUtils.toQuery(query);
		return request(pairs ? `${address}${address.includes("?") ? "&" : "?"}${pairs}` : address);
	},

	ajaxPost(address: string, query: Query, contentType: string): Promise<string> {
		return request(address, {
			method: "POST",
			headers: { "Content-Type": contentType },
			body: HttpUtils.toQuery(query),
		});
	},

	/**
	 * Also fails if the answer isn't JSON, or if `isExpected` returns false. For an empty answer, `isExpected` gets
	 * undefined.
	 */
	async getJson<T>(address: string, query: Query, isExpected: (answer: unknown) => answer is T): Promise<T> {
		return parsed(address, await HttpUtils.ajaxGet(address, query), isExpected);
	},

	/** Sends the JSON as plain text, because browsers send that to another origin without a preflight request. */
	async postJson<T>(address: string, body: object, isExpected: (answer: unknown) => answer is T): Promise<T> {
		return parsed(address, await request(address, { method: "POST", body: JSON.stringify(body) }), isExpected);
	},

	getUrlParamByKey(key: string) {
		// Keep each "+", because keys and tokens can contain it. `URLSearchParams` would turn it into a space.
		const pairs = [...new URLSearchParams(location.search.replaceAll("+", "%2B"))];
		return pairs.find(([name]) => name.toLowerCase() === key.toLowerCase())?.[1] ?? null;
	},
};

export const isRecord = (value: unknown): value is Record<string, unknown> =>
	typeof value === "object" && value !== null && !Array.isArray(value);
