import { AsyncLocalStorage } from "node:async_hooks";
import { type ChildProcess, fork } from "node:child_process";
import { availableParallelism, constants, getPriority, setPriority } from "node:os";
import { join } from "node:path";

type Task = ["render", svg: string] | ["subset", fontFile: string, characters: string] | ["sound", path: string];
type Answer = { bytes: Uint8Array } | { error: string };

const MAX_WORKERS = Math.min(6, Math.max(2, availableParallelism() - 1));
const PRIORITY = constants.priority.PRIORITY_BELOW_NORMAL;
const IDLE_MS = 3000;
/** A worker is replaced after this many tasks, which frees its memory. */
const TASKS_PER_WORKER = 150;

/** The development server sets `lowPriority`, so that drawing doesn't slow down the page and the game server. */
export const drawing = { lowPriority: false };

export class WorkerDied extends Error {}

/**
 * A file to be generated. Prefetches wait until no other task is waiting. `isPrefetch` becomes false when the page
 * requests the file.
 */
export interface DrawingJob {
	isPrefetch: boolean;
}
export const jobs = new AsyncLocalStorage<DrawingJob>();

interface Waiting {
	task: Task;
	job?: DrawingJob;
	resolve(bytes: Uint8Array): void;
	reject(error: unknown): void;
}

const waiting: Waiting[] = [];
const idle = new Set<() => void>();
let workers = 0;

function runTask(worker: ChildProcess, task: Task): Promise<Uint8Array> {
	return new Promise((resolve, reject) => {
		const died = () =>
			reject(new WorkerDied(`the worker died in "${task[0]}" (${worker.signalCode ?? worker.exitCode})`));
		worker.once("exit", died).once("message", (answer: Answer) => {
			worker.off("exit", died);
			if ("error" in answer) reject(new Error(answer.error));
			else resolve(answer.bytes);
		});
		worker.send(task, (error) => error && reject(error));
		worker.channel?.unref();
	});
}

function takeNext(): Waiting | undefined {
	const wanted = waiting.findIndex(({ job }) => !job?.isPrefetch);
	return waiting.splice(Math.max(wanted, 0), 1)[0];
}

/** Waits for the next task, but no longer than IDLE_MS. An idle worker doesn't keep the program alive. */
function waitForTask(worker: ChildProcess): Promise<void> {
	return new Promise((resolve) => {
		const timer = setTimeout(wake, IDLE_MS).unref();
		function wake() {
			clearTimeout(timer);
			idle.delete(wake);
			worker.ref();
			resolve();
		}
		idle.add(wake);
		worker.unref();
	});
}

// Starts a worker and gives it tasks. It is a process, not a thread, because a crash of the renderer in a thread would
// end the development server, too.
async function serve() {
	workers++;
	const file = join(import.meta.dirname, "worker.mjs");
	const worker = fork(file, { serialization: "advanced", execArgv: [], stdio: ["ignore", "ignore", "ignore", "ipc"] });
	if (drawing.lowPriority && worker.pid && getPriority() < PRIORITY) setPriority(worker.pid, PRIORITY);
	for (let done = 0; done < TASKS_PER_WORKER; done++) {
		if (waiting.length === 0) await waitForTask(worker);
		const next = takeNext();
		if (!next) break;
		try {
			next.resolve(await runTask(worker, next.task));
		} catch (error) {
			next.reject(error);
			break;
		}
	}
	worker.kill();
	workers--;
	if (waiting.length > 0) void serve();
}

/** Runs a task of worker.mjs in a worker process. */
export function work(...task: Task): Promise<Uint8Array> {
	return new Promise((resolve, reject) => {
		waiting.push({ task, job: jobs.getStore(), resolve, reject });
		const [wake] = idle;
		if (wake) wake();
		else if (workers < MAX_WORKERS) void serve();
	});
}
