// npm run fuzz -- [PART…] [--count N] [--seed N]: without a name, all parts.
import { parseArgs } from "node:util";
import { createServer } from "vite";
import { fuzzCrashes } from "../server/testing/crashes";
import { fuzzClient, fuzzServer } from "../server/testing/fuzz";

/** The client finds its files through Vite, so Vite loads it. */
async function finger(seed: number, count = 9000) {
	const vite = await createServer({
		configFile: false,
		cacheDir: ".cache/fuzz",
		optimizeDeps: { noDiscovery: true },
		server: { middlewareMode: true, ws: false, watch: null },
	});
	const { log } = console;
	// The game's own lines would drown the reports.
	console.log = console.info = () => {};
	try {
		await vite.ssrLoadModule("/tests/page.ts");
		const { fuzzFinger } = await vite.ssrLoadModule("/tests/scenes/finger.ts");
		const faulty = await fuzzFinger(count, seed, (report: string) => log(`\n${report}`));
		if (faulty > 0) process.exitCode = 1;
		return `${count} steps, ${faulty} rounds with a fault`;
	} finally {
		console.log = log;
		await vite.close();
	}
}

const parts: Record<string, (seed: number, count?: number) => string | Promise<string>> = {
	client: (seed, count = 1_000_000) => `${fuzzClient(count, seed)} of ${count} frames decoded, the others dropped`,
	server: (seed, count = 1_000_000) => `${fuzzServer(count, seed)} answers to ${count} frames`,
	crashes: async (seed, count = 20) => `${await fuzzCrashes(count, seed)} answered changes outlived ${count} kills`,
	// Last: it turns this process into a page.
	finger,
};

const { values, positionals: names } = parseArgs({
	allowPositionals: true,
	options: { count: { type: "string" }, seed: { type: "string", default: String(Date.now() % 1_000_000) } },
});
const unknown = names.find((name) => !Object.hasOwn(parts, name));
if (unknown) throw new Error(`no part "${unknown}"; there are ${Object.keys(parts).join(", ")}`);

console.log(`seed ${values.seed}`);
for (const [name, fuzz] of Object.entries(parts))
	if (names.length === 0 || names.includes(name))
		console.log(`${name}: ${await fuzz(Number(values.seed), values.count ? Number(values.count) : undefined)}`);
