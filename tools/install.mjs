// Installs the packages if they are missing or out of date. Runs before most commands, so that a fresh clone needs only
// Node.
import { execSync } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, readFileSync, writeFileSync } from "node:fs";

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
const wanted = createHash("sha256")
	.update(readFileSync(new URL("package-lock.json", root)))
	.digest("hex");

if (!existsSync(stamp) || readFileSync(stamp, "utf8") !== wanted) {
	console.log("Installing the packages: about 320 MB to download.");
	try {
		execSync("npm ci --include=dev", { cwd: root, stdio: "inherit" });
	} catch {
		// npm has printed the reason.
		process.exit(1);
	}
	writeFileSync(stamp, wanted);
}
