// npm run fuzz -- [PART…] [--count N] [--seed N] [--jobs N] [--every N] [--after DAY]: runs the random tests with these
// names, or all of them. They are listed in `parts`.
import { spawn } from "node:child_process";
import { once } from "node:events";
import { parseArgs } from "node:util";
import { createServer } from "vite";
import { fuzzCrashes } from "../server/testing/crashes";
import { fuzzClient, fuzzServer } from "../server/testing/fuzz";
import { fuzzTrades } from "../server/testing/trades";
import { playPace } from "../tests/pace/pace";

/**
 * Runs a function of a module, after defining the globals of a page in this process. Vite loads the module, because
 * only Vite can resolve all of the client's imports.
 */
async function inPage<Module>(file: string, run: (module: Module, log: (line: string) => void) => Promise<string>) {
	const vite = await createServer({
		configFile: false,
		cacheDir: ".cache/fuzz",
		optimizeDeps: { noDiscovery: true },
		server: { middlewareMode: true, ws: false, watch: null },
	});
	const { log } = console;
	// Silence the game's own log, so that the reports stay readable.
	console.log = console.info = () => {};
	try {
		await vite.ssrLoadModule("/tests/page.ts");
		return await run((await vite.ssrLoadModule(file)) as Module, log);
	} finally {
		console.log = log;
		await vite.close();
	}
}

/** Runs a part in several processes, each with its share of the work, because one process can only run one client. */
async function sideBySide(jobs: number, part: string, shareOf: (job: number) => Record<string, number>) {
	const codes = await Promise.all(
		Array.from({ length: jobs }, async (_, job) => {
			const share = Object.entries(shareOf(job)).flatMap(([option, value]) => [`--${option}`, `${value}`]);
			const child = spawn(process.execPath, [...process.execArgv, process.argv[1], part, ...share], {
				stdio: "inherit",
			});
			const [code] = await once(child, "exit");
			return code;
		}),
	);
	process.exitCode = codes.some((code) => code !== 0) ? 1 : 0;
	return `${jobs} runs`;
}

const finger = (seed: number, count = 9000) => {
	const jobs = Number(values.jobs);
	const share = Math.ceil(count / jobs);
	if (jobs > 1) return sideBySide(jobs, "finger", (job) => ({ seed: seed + job * share, count: share }));
	return inPage<typeof import("../tests/scenes/finger")>("/tests/scenes/finger.ts", async ({ fuzzFinger }, log) => {
		const faulty = await fuzzFinger(count, seed, (report) => log(`\n${report}`));
		if (faulty > 0) process.exitCode = 1;
		return `${count} steps, ${faulty} rounds with a fault`;
	});
};

const taps = (seed: number) => {
	const [jobs, every] = [Number(values.jobs), Number(values.every)];
	if (jobs > 1) return sideBySide(jobs, "taps", (job) => ({ seed: seed + job * every, every: jobs * every }));
	return inPage<typeof import("../tests/scenes/taps")>("/tests/scenes/taps.ts", async ({ fuzzTaps }, log) => {
		const faulty = await fuzzTaps(seed, every, log);
		if (faulty > 0) process.exitCode = 1;
		return `${faulty} buttons for which a second tap counts`;
	});
};

const bot = (seed: number, days = 30) =>
	inPage<typeof import("../tests/bot/month")>("/tests/bot/month.ts", async ({ playDays }, log) => {
		const failures = await playDays({ days, after: Number(values.after), seed }, log);
		if (failures > 0) process.exitCode = 1;
		return `up to day ${days}, ${failures} faults or figures off the pace`;
	});

function pace(seed: number, days = 120) {
	const failures = playPace(days, seed, console.log);
	if (failures > 0) process.exitCode = 1;
	return `up to day ${days}, ${failures} figures off the pace`;
}

const parts: Record<string, (seed: number, count?: number) => string | Promise<string>> = {
	client: (seed, count = 1_000_000) => `${fuzzClient(count, seed)} of ${count} frames decoded, the others dropped`,
	server: (seed, count = 1_000_000) => `${fuzzServer(count, seed)} answers to ${count} frames`,
	trades: (seed, count = 100_000) => fuzzTrades(count, seed),
	pace,
	crashes: async (seed, count = 20) => `${await fuzzCrashes(count, seed)} answered changes outlived ${count} kills`,
	// These come last, because they define the globals of a page in this process.
	finger,
	taps,
	bot,
};

const { values, positionals: names } = parseArgs({
	allowPositionals: true,
	options: {
		after: { type: "string", default: "0" },
		count: { type: "string" },
		every: { type: "string", default: "1" },
		jobs: { type: "string", default: "1" },
		seed: { type: "string", default: String(Date.now() % 1_000_000) },
	},
});
const unknown = names.find((name) => !Object.hasOwn(parts, name));
if (unknown) throw new Error(`no part "${unknown}"; there are ${Object.keys(parts).join(", ")}`);

console.log(`seed ${values.seed}`);
for (const [name, fuzz] of Object.entries(parts))
	if (names.length === 0 || names.includes(name))
		console.log(`${name}: ${await fuzz(Number(values.seed), values.count ? Number(values.count) : undefined)}`);
