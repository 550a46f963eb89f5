// Installs the packages if they are missing or out of date. Runs before most commands, so that a fresh clone needs only
// Node.
import { execSync } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, readFileSync, writeFileSync } from "node:fs";

const root = new URL("..", import.meta.url);
const stamp = new URL("node_modules/.installed", root);
const wanted = createHash("sha256")
	.update(readFileSync(new URL("package-lock.json", root)))
	.digest("hex");

if (!existsSync(stamp) || readFileSync(stamp, "utf8") !== wanted) {
	execSync("npm ci --include=dev", { cwd: root, stdio: "inherit" });
	writeFileSync(stamp, wanted);
}
