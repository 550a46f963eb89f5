/** The page's global object. It contains the functions and settings of the host page, and our functions for it. */
export const page = globalThis as Record<string, unknown>;

function find(path: string) {
	let owner: unknown;
	let member: unknown = page;
	for (const name of path.split(".")) {
		owner = member;
		member = (owner as Record<string, unknown> | undefined)?.[name];
	}
	return typeof member === "function" ? member.bind(owner) : undefined;
}

export const hasHostFunction = (path: string) => find(path) !== undefined;

/**
 * Calls a function of the host page by its dotted path, and returns whether there is one. Its errors are only logged.
 */
export function host(path: string, ...args: unknown[]) {
	const offered = find(path);
	try {
		offered?.(...args);
	} catch (error) {
		console.error(`the page's ${path} failed`, error);
	}
	return offered !== undefined;
}
