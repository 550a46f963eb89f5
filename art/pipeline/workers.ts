import { type ChildProcess, fork } from "node:child_process";
import { availableParallelism } from "node:os";
import { join } from "node:path";

type Task = ["render", svg: string] | ["subset", fontFile: string, characters: string];
type Answer = { bytes: Uint8Array } | { error: string };

const MOST_WORKERS = Math.min(6, Math.max(2, availableParallelism() - 1));
const IDLE_MS = 3000;
/** The renderer does not give all its memory back. */
const TASKS_IN_A_LIFE = 150;

const waiting: { task: Task; answer(answer: Answer): void }[] = [];
const idle = new Set<() => void>();
let workers = 0;

// Processes, not threads: on some pictures the renderer aborts, and would take the development server with it.
function ask(worker: ChildProcess, task: Task): Promise<Answer> {
	return new Promise((resolve) => {
		const died = () =>
			resolve({ error: "the renderer gave up; does a drawing or filter lie far outside the picture?" });
		worker.once("exit", died).once("message", (answer: Answer) => {
			worker.off("exit", died);
			resolve(answer);
		});
		worker.send(task, (error) => error && resolve({ error: error.message }));
	});
}

function rest(worker: ChildProcess): Promise<void> {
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

async function serve() {
	workers++;
	const worker = fork(join(import.meta.dirname, "worker.mjs"), { serialization: "advanced", execArgv: [] });
	for (let done = 0; done < TASKS_IN_A_LIFE; done++) {
		if (waiting.length === 0) await rest(worker);
		const next = waiting.shift();
		if (!next) break;
		const answer = ask(worker, next.task);
		worker.channel?.unref();
		const answered = await answer;
		next.answer(answered);
		if ("error" in answered) break;
	}
	worker.kill();
	workers--;
	if (waiting.length > 0) void serve();
}

/** Runs a task of worker.mjs beside the others. */
export function work(...task: Task): Promise<Uint8Array> {
	return new Promise((resolve, reject) => {
		waiting.push({
			task,
			answer: (answer) => ("error" in answer ? reject(new Error(answer.error)) : resolve(answer.bytes)),
		});
		const [wake] = idle;
		if (wake) wake();
		else if (workers < MOST_WORKERS) void serve();
	});
}
