import { readdirSync, readFileSync } from "node:fs";
import { basename, join } from "node:path";
import { Privilege } from "../../assets/Script/ui/qq/PrivilegeDefine";
import { LEVELS } from "../features/player/privileges";
import type { Role } from "../Role";
import type { Changes } from "../world/Documents";
import { roleKey } from "../world/state";

type AccountFile = Role & { clockShift: number; features: Record<string, Record<string, unknown>> };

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

/** The files kept purchases and the hall's gifts by themselves; now they are written on the pages of periods. */
function withPeriods({ purchases = {}, privileges = {}, ...features }: AccountFile["features"]) {
	const taken = (gift: string, when = "once") => privileges[`${Privilege.hall} ${gift}`] === when;
	const counts = Object.fromEntries(Object.entries(purchases).map(([id, times]) => [`offer/${id}`, times]));
	const marks = {
		"hall newcomer/claimed": taken("newcomer") ? [0] : [],
		"hall levels/claimed": LEVELS.flatMap((level, id) => (taken(`level ${level}`) ? id : [])),
	};
	const todays = { "hall daily/claimed": taken("daily", new Date().toDateString()) ? [0] : [] };
	return { ...features, "period ever": { counts, marks }, "period day": { marks: todays } };
}

/** Earlier versions kept a JSON file for each role. A new database takes them over; the files stay. */
export function accountFiles(folder: string) {
	const documents: Changes = new Map();
	for (const name of readdirSync(folder).filter((file) => file.endsWith(".json"))) {
		const { features, clockShift: _, ...role } = read(join(folder, name));
		// The calendar owes it nothing for the time before there was one.
		documents.set(roleKey(role.uuid), JSON.stringify({ ...role, settled: Math.floor(Date.now() / 1000) }));
		for (const [key, state] of Object.entries(withPeriods(features))) {
			documents.set(roleKey(role.uuid, key), JSON.stringify(state));
		}
	}
	return documents;
}
