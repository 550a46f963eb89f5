import { isUtf8 } from "node:buffer";
import { accessSync, constants, existsSync, mkdirSync } from "node:fs";
import { join } from "node:path";
import Database from "libsql";
import type { Changes, Storage } from "../world/Documents";
import { OperationalError } from "./OperationalError";

export const DATABASE = "world.sqlite";

/** Reads the texts as bytes, because the library ends the process at a text that is not valid UTF-8. */
function read(database: Database.Database) {
	const query = "SELECT CAST(key AS BLOB), CAST(json AS BLOB), json_valid(json) FROM documents";
	return (database.prepare(query).raw().all() as [Buffer, Buffer, number][]).map(([key, json, isJson]) => {
		if (!isJson || !isUtf8(key) || !isUtf8(json))
			throw new OperationalError(`${key} in ${DATABASE} is damaged: restore the database or move it away`);
		return [key.toString(), json.toString()] as [string, string];
	});
}

/** Throws if the database is damaged. Only reads it, so that a damaged file stays as it is. */
function demandSound(database: Database.Database) {
	const [[verdict]] = database.prepare("PRAGMA world.quick_check").raw().all() as [[unknown]];
	if (verdict !== "ok") throw new Error(String(verdict));
}

function demandWritable(folder: string, file: string) {
	try {
		mkdirSync(folder, { recursive: true });
		for (const path of [folder, file]) if (existsSync(path)) accessSync(path, constants.W_OK);
	} catch (cause) {
		throw new OperationalError(`the world cannot be kept in ${folder}: ${(cause as Error).message}`, { cause });
	}
}

/**
 * Attaches the file to an empty database in memory, because DETACH closes the file at once. A file that is opened
 * directly stays open after `close` until its statements are garbage-collected.
 */
function attach(file: string) {
	const database = new Database(":memory:");
	database.prepare("ATTACH ? AS world").run(file);
	return database;
}

function lock(database: Database.Database) {
	try {
		demandSound(database);
		// Lock the database against other processes. The lock ends when the database is closed, and also if this
		// process crashes.
		database.exec(
			"PRAGMA world.locking_mode = EXCLUSIVE; PRAGMA world.journal_mode = WAL; PRAGMA world.synchronous = FULL",
		);
		database.exec("BEGIN EXCLUSIVE; COMMIT");
		return database;
	} catch (error) {
		database.exec("DETACH world");
		throw error;
	}
}

/** Returns an error that says what the user can do about `cause`. */
function failureOf(file: string, cause: unknown) {
	const { code = "", message } = cause as { code?: string; message: string };
	if (code === "SQLITE_BUSY") return new OperationalError(`another game server is using ${file}`, { cause });
	const advice = /^SQLITE_(FULL|IOERR)/.test(code) ? "make room on its disk" : "restore it or move it away";
	return new OperationalError(`${file} cannot be used (${message}): ${advice}`, { cause });
}

function open(file: string) {
	try {
		return lock(attach(file));
	} catch (cause) {
		throw failureOf(file, cause);
	}
}

/** Stores the world in one database in the data folder. */
export function sqliteStorage(folder: string): Storage & { close(): void } {
	const file = join(folder, DATABASE);
	demandWritable(folder, file);
	const database = open(file);

	function atOnce(write: () => void) {
		try {
			database.exec("BEGIN");
			write();
			database.exec("COMMIT");
		} catch (error) {
			// Roll back, unless SQLite has already done so, as on a full disk.
			if (database.inTransaction) database.exec("ROLLBACK");
			throw failureOf(file, error);
		}
	}

	function write(changes: Changes) {
		for (const [key, json] of changes) {
			if (json === undefined) statements.remove.run(key);
			else statements.put.run(key, json);
		}
	}

	function close() {
		try {
			// Moves the last changes from the write-ahead log into the file.
			database.exec("PRAGMA world.journal_mode = DELETE");
		} catch {
			// On a full disk, they stay in the log, and the next start reads them from there.
		}
		database.exec("DETACH world");
	}

	const prepare = () => ({
		put: database.prepare("INSERT OR REPLACE INTO documents VALUES (?, ?)"),
		remove: database.prepare("DELETE FROM documents WHERE key = ?"),
	});
	let statements: ReturnType<typeof prepare>;
	try {
		atOnce(() => {
			database.exec("CREATE TABLE IF NOT EXISTS world.documents (key TEXT PRIMARY KEY, json TEXT NOT NULL)");
			statements = prepare();
		});
	} catch (error) {
		close();
		throw error;
	}
	return {
		loadAll: () => read(database),
		save: (changes) => atOnce(() => write(changes)),
		close,
	};
}
