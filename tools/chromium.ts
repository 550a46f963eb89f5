import { execSync } from "node:child_process";
import { existsSync } from "node:fs";
import { delimiter, join } from "node:path";
import { type Browser, chromium, errors } from "playwright-core";

const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];
const usualPlaces = [
	"/Applications/Google Chrome.app/Contents/MacOS/Google Chrome",
	"C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe",
];
const args = ["--use-gl=angle", "--use-angle=swiftshader", "--enable-unsafe-swiftshader", "--disable-quic"];

function installed() {
	const onPath = (process.env.PATH ?? "").split(delimiter).flatMap((dir) => names.map((name) => join(dir, name)));
	return [process.env.CHROMIUM, ...onPath, ...usualPlaces].find((file) => file && existsSync(file));
}

async function packaged() {
	// With this set, the package unpacks the system libraries that its binary needs too.
	process.env.AWS_LAMBDA_JS_RUNTIME ??= "nodejs22.x";
	const { default: bundle } = await import("@sparticuz/chromium");
	return bundle.executablePath();
}

const launch = (executablePath: string) => chromium.launch({ executablePath, args });

/** Debian's own, for a fresh machine. Not everybody may install, and not every system has it. */
function install(missing: string) {
	console.warn(`The packaged Chromium does not start (${missing}); installing Debian's.`);
	try {
		execSync("apt-get update && apt-get install -y chromium", { stdio: "inherit" });
		return "/usr/bin/chromium";
	} catch {
		throw new Error(
			`No browser: the packaged Chromium does not start (${missing}), and none could be installed.
Install Chromium or Chrome ("sudo apt-get install chromium"), or name one: CHROMIUM=/path/to/chrome npm test`,
		);
	}
}

/** The one line of a long report that says why. */
const reasonOf = (error: unknown) =>
	/error while loading [^\n]+|spawn [^\n]+/.exec(String(error))?.[0] ?? String(error).split("\n")[0];

/** An installed Chromium, else the npm package's, else Debian's. Two processes must not unpack or install at once. */
export async function findChromium(): Promise<string> {
	const known = installed();
	if (known) return known;
	try {
		const path = await packaged();
		await (await launch(path)).close();
		return path;
	} catch (error) {
		// On a busy machine it is only slow: another one would be no faster.
		if (error instanceof errors.TimeoutError) throw error;
		return install(reasonOf(error));
	}
}

/** Headless, with WebGL. */
export const launchChromium = async (): Promise<Browser> => launch(await findChromium());
