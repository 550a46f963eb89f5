import { startVitest } from "vitest/node";
import { findChromium } from "./chromium";

// Found once, here: the test files run side by side.
process.env.CHROMIUM = await findChromium();

const vitest = await startVitest("test", process.argv.slice(2), { watch: false });
const modules = vitest.state.getTestModules();
const count = (state: "passed" | "failed") => modules.flatMap((module) => [...module.children.allTests(state)]).length;
const brokenFiles = modules.filter((module) => !module.ok() && [...module.children.allTests("failed")].length === 0);
const passed = count("passed");
const failed = count("failed") + brokenFiles.length + vitest.state.getUnhandledErrors().length;
await vitest.close();

console.log(`${passed} passed, ${failed} failed`);
process.exit(failed > 0 || passed === 0 ? 1 : 0);
