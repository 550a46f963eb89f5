interface Written {
	nodes?: Written[];
	[key: string]: unknown;
}

function inline(value: unknown): string {
	if (Array.isArray(value)) return `[${value.map(inline).join(", ")}]`;
	if (typeof value !== "object" || value === null) return JSON.stringify(value);
	return Object.keys(value).length > 0 ? `{ ${keysOf(value as Written).join(", ")} }` : "{}";
}

/** Returns the keys of a node with their values as text, `_string` first. */
function keysOf({ _string, ...rest }: Written) {
	const entries = Object.entries(_string === undefined ? rest : { _string, ...rest });
	return entries.map(([key, value]) => `${JSON.stringify(key)}: ${inline(value)}`);
}

const childrenOf = (nodes: Written[], indent: string): string =>
	`"nodes": [\n${nodes.map((node) => lineOf(node, `${indent}\t`)).join(",\n")}\n${indent}]`;

function lineOf({ nodes, ...keys }: Written, indent: string) {
	return indent + (nodes?.length ? `{ ${[...keysOf(keys), childrenOf(nodes, indent)].join(", ")} }` : inline(keys));
}

/** Formats a prefab with one node per line. */
export function formatPrefab(text: string) {
	const { nodes, ...keys }: Written = JSON.parse(text);
	const lines = [keysOf(keys).join(", "), nodes?.length && childrenOf(nodes, "\t")].filter(Boolean);
	return `{\n\t${lines.join(",\n\t")}\n}\n`;
}
