import { exec } from "node:child_process";
import { availableParallelism, totalmem } from "node:os";
import { promisify } from "node:util";
import { parseCLI, startVitest } from "vitest/node";
import { findChromium } from "./chromium";

/** In bytes: the most that a worker needs. */
const WORKER_MEMORY = 2 ** 30;
/** In bytes. A container can have less than its machine. */
const memory = Math.min(totalmem(), process.constrainedMemory() || Number.POSITIVE_INFINITY);
const maxWorkers = Math.max(1, Math.min(availableParallelism(), Math.floor(memory / WORKER_MEMORY)));

/** Types and lint are checked while Vitest translates the first modules, and end the run at once if they fail. */
const checked = promisify(exec)("npm run --silent check").catch(({ stdout, stderr }) => {
	console.error(stdout + stderr);
	process.exit(1);
});

// Find the browser once, because the test files run side by side.
process.env.CHROMIUM = await findChromium();

const { filter, options } = parseCLI(["vitest", ...process.argv.slice(2)]);
const vitest = await startVitest("test", filter, { maxWorkers, ...options, watch: false });
const modules = vitest.state.getTestModules();
const count = (state: "passed" | "failed") => modules.flatMap((module) => [...module.children.allTests(state)]).length;
const brokenFiles = modules.filter((module) => !module.ok() && [...module.children.allTests("failed")].length === 0);
const passed = count("passed");
const failed = count("failed") + brokenFiles.length + vitest.state.getUnhandledErrors().length;
await vitest.close();
await checked;

console.log(`${passed} passed, ${failed} failed`);
process.exit(failed > 0 || passed === 0 ? 1 : 0);
