import { readdirSync, readFileSync } from "node:fs";
import { basename, join } from "node:path";
import { newRole, type Role } from "../Role";
import type { Changes } from "../world/Documents";
import { roleKey } from "../world/state";

type AccountFile = Role & { clockShift: number; features: Record<string, object> };

// Passing over a damaged file would give its account a new role.
function read(file: string): AccountFile {
	try {
		const account = JSON.parse(readFileSync(file, "utf8"));
		if (`${account.uuid}.json` !== basename(file)) throw new Error("it holds no role of its name");
		return account;
	} catch (cause) {
		throw new Error(`${file} is damaged: mend it or remove it`, { cause });
	}
}

/** Earlier versions kept a JSON file for each role. A new database takes them over; the files stay. */
export function accountFiles(folder: string) {
	const documents: Changes = new Map();
	for (const name of readdirSync(folder).filter((file) => file.endsWith(".json"))) {
		const { features, clockShift: _, ...role } = read(join(folder, name));
		const start = newRole(role.account, role.identity, role.createTime);
		documents.set(roleKey(role.uuid), JSON.stringify({ ...start, ...role }));
		for (const [key, state] of Object.entries(features)) documents.set(roleKey(role.uuid, key), JSON.stringify(state));
	}
	return documents;
}
