import { execSync } from "node:child_process";
import { existsSync } from "node:fs";
import { delimiter, join } from "node:path";
import { type Browser, chromium } from "playwright-core";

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

/** An installed Chromium, else the npm package's, else Debian's. Two processes must not unpack or install at once. */
export async function findChromium(): Promise<string> {
	const known = installed();
	if (known) return known;
	try {
		const path = await packaged();
		await (await launch(path)).close();
		return path;
	} catch (error) {
		console.warn(`The packaged Chromium does not start (${error}); installing Debian's.`);
		execSync("apt-get update && apt-get install -y chromium", { stdio: "inherit" });
		return "/usr/bin/chromium";
	}
}

/** Headless, with WebGL. */
export const launchChromium = async (): Promise<Browser> => launch(await findChromium());
