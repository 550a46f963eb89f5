/*
 * Builds the objects while the text is being visited, so that each can record its line and a key
 * that stands twice is an error.
 */
import { printParseErrorCode, visit } from "jsonc-parser";
import { type NodeSpec, origin, PrefabError } from "./keys";

/** Parses the text of a prefab file. Each object also gets its file and line, under the symbol `origin`. */
export function parse(text: string, file: string): NodeSpec {
	const top: unknown[] = [];
	// The containers not yet closed, innermost last. `top` stays at the bottom and receives the
	// root value.
	const open: (unknown[] | NodeSpec)[] = [top];
	let key = "";
	const at = (line: number) => `${file}:${line + 1}`;
	const add = (value: unknown) => {
		const parent = open[open.length - 1];
		if (Array.isArray(parent)) parent.push(value);
		else parent[key] = value;
	};
	// Adds the value to its parent before opening it, while `key` still holds the parent's key.
	const begin = (value: unknown[] | NodeSpec) => {
		add(value);
		open.push(value);
	};
	visit(
		text,
		{
			onObjectBegin: (_offset, _length, line) => begin({ [origin]: at(line) }),
			onArrayBegin: () => begin([]),
			onObjectEnd: () => void open.pop(),
			onArrayEnd: () => void open.pop(),
			onLiteralValue: add,
			onObjectProperty(name, _offset, _length, line) {
				if (Object.hasOwn(open[open.length - 1], name)) throw new PrefabError(at(line), `"${name}" stands twice`);
				key = name;
			},
			onError(error, _offset, _length, line) {
				throw new PrefabError(at(line), printParseErrorCode(error));
			},
		},
		{ disallowComments: true },
	);
	return top[0] as NodeSpec;
}
