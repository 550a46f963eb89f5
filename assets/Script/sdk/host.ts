/** The page's global object: the host's functions and settings stand on it, and ours for the host. */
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

/** Calls the host page's function at a dotted path, and tells whether there is one. Its faults never stop the game. */
export function host(path: string, ...args: unknown[]) {
	const offered = find(path);
	try {
		offered?.(...args);
	} catch (error) {
		console.error(`the page's ${path} failed`, error);
	}
	return offered !== undefined;
}
