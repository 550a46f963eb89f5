// Installs the packages if they are missing or out of date. Runs before most commands, so that a fresh clone needs only
// Node.
import { spawn } from "node:child_process";
import { createHash } from "node:crypto";
import { once } from "node:events";
import { existsSync, mkdirSync, readFileSync, rmSync, statSync, utimes, writeFileSync } from "node:fs";
import { setTimeout as sleep } from "node:timers/promises";

/** In milliseconds: how often the command that installs the packages renews its lock. */
const RENEWAL = 1000;
const root = new URL("..", import.meta.url);
const { engines } = JSON.parse(readFileSync(new URL("package.json", root), "utf8"));
const [major, minor] = process.versions.node.split(".").map(Number);
const isSupported = engines.node.split(" || ").some((range) => {
	const [firstMajor, firstMinor] = range.match(/\d+/g).map(Number);
	return major === firstMajor ? minor >= firstMinor : range.startsWith(">=") && major > firstMajor;
});
if (!isSupported) {
	console.error(`This needs Node ${engines.node}, but you have ${process.version}.`);
	process.exit(1);
}

const stamp = new URL("node_modules/.installed", root);
const lock = new URL(".cache/installing", root);
const wanted = createHash("sha256")
	.update(readFileSync(new URL("package-lock.json", root)))
	.digest("hex");
const isInstalled = () => existsSync(stamp) && readFileSync(stamp, "utf8") === wanted;

/** Waits while another command has the lock, because two installations at once delete each other's files. */
async function takeLock() {
	mkdirSync(new URL(".", lock), { recursive: true });
	for (let attempt = 1; ; attempt++) {
		try {
			return writeFileSync(lock, "", { flag: "wx" });
		} catch (error) {
			if (error.code !== "EEXIST") throw error;
		}
		if (attempt === 1) console.log("Waiting for another command, which installs the packages …");
		// A command that has been killed can't remove its lock. If the clock was set back since then, the lock's time is
		// in the future.
		const renewed = statSync(lock, { throwIfNoEntry: false })?.mtimeMs ?? Date.now();
		if (Math.abs(Date.now() - renewed) > 10 * RENEWAL) rmSync(lock, { force: true });
		await sleep(RENEWAL);
	}
}

async function install() {
	console.log("Installing the packages: about 320 MB to download.");
	// Gives npm a process group of its own, so that `stop` can end all of its processes. Windows has no such groups.
	const detached = process.platform !== "win32";
	const npm = spawn("npm ci --include=dev", { cwd: root, stdio: "inherit", shell: true, detached });
	// Don't end before npm does, because another command could begin to install then. Kill npm, because it would first
	// download everything that is left.
	const stop = () => {
		process.exitCode = 1;
		if (detached) process.kill(-npm.pid, "SIGKILL");
	};
	for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.on(signal, stop);
	const [code] = await once(npm, "exit");
	// If it has failed, npm has printed the reason.
	if (code === 0) writeFileSync(stamp, wanted);
	else process.exitCode = 1;
}

if (!isInstalled()) {
	await takeLock();
	// Ignore errors. They would end this process, but npm would go on.
	const renewing = setInterval(() => utimes(lock, new Date(), new Date(), () => {}), RENEWAL);
	if (!isInstalled()) await install();
	clearInterval(renewing);
	rmSync(lock, { force: true });
}
