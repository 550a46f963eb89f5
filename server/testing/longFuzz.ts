/*
 * Runs the client, server and crash fuzzers in turn, all with one seed.
 */
import { fuzzCrashes } from "./crashes";
import { fuzzClient, fuzzServer } from "./fuzz";

// npm run fuzz -- [frames] [seed]
const [count = 1_000_000, seed = Date.now() % 1_000_000] = process.argv.slice(2).map(Number);

// Printed first, so that a run that throws can be repeated.
console.log(`${count} frames each, seed ${seed}`);
console.log(`client: ${fuzzClient(count, seed)} decoded, the others dropped`);
console.log(`server: ${fuzzServer(count, seed)} answers`);
console.log(`crashes: ${await fuzzCrashes(20, seed)} answered changes outlived 20 kills`);
