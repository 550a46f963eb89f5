import { execFileSync, execSync } from "node:child_process";
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { homedir } from "node:os";
import { delimiter, join } from "node:path";
import { brotliDecompressSync } from "node:zlib";
import { type Browser, chromium, errors } from "playwright-core";
import { projectRoot } from "../art/project";
import { devDependencies } from "../package.json";

const { env } = process;
const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable", "microsoft-edge"];
/** Where Windows and macOS install browsers, for all users or for one. Windows usually has Edge. */
const usualPlaces = [
	...["Google/Chrome/Application/chrome.exe", "Microsoft/Edge/Application/msedge.exe"].flatMap((program) =>
		["ProgramFiles", "ProgramFiles(x86)", "LOCALAPPDATA"].map((folder) => join(env[folder] ?? "", program)),
	),
	...["Google Chrome", "Microsoft Edge"].flatMap((name) =>
		["", homedir()].map((home) => `${home}/Applications/${name}.app/Contents/MacOS/${name}`),
	),
];
const args = ["--use-gl=angle", "--use-angle=swiftshader", "--enable-unsafe-swiftshader", "--disable-quic"];

function installed() {
	const onPath = (env.PATH ?? "").split(delimiter).flatMap((dir) => names.map((name) => join(dir, name)));
	return [env.CHROMIUM, ...onPath, ...usualPlaces].find((file) => file && existsSync(file));
}

const PACKAGE = "@sparticuz/chromium";
const FOLDER = join(projectRoot, `.cache/chromium-${devDependencies[PACKAGE]}`);
const packaged = join(FOLDER, "chromium");

/**
 * Unpacks the browser of the npm package. The package's own function would use a folder that all users of the machine
 * share.
 */
function unpack() {
	const source = join(projectRoot, "node_modules", PACKAGE, "bin");
	const contentOf = (name: string) => brotliDecompressSync(readFileSync(join(source, name)));
	mkdirSync(FOLDER, { recursive: true });
	for (const name of readdirSync(source).filter((file) => file.endsWith(".tar.br")))
		execFileSync("tar", ["-x", "--no-same-owner", "-C", FOLDER], { input: contentOf(name) });
	writeFileSync(join(FOLDER, "fonts.conf"), `<fontconfig><dir prefix="relative">fonts</dir></fontconfig>`);
	// Write the program last, and rename it when it is complete, so that an interrupted run leaves no partial one.
	const draft = `${packaged}.part`;
	writeFileSync(draft, contentOf("chromium.br"), { mode: 0o755 });
	renameSync(draft, packaged);
}

/** A timeout means that the machine is busy. Neither another start nor another browser would be faster. */
function demandNoTimeout(error: unknown) {
	if (error instanceof errors.TimeoutError) throw error;
}

/** Starts a headless browser. The packaged one needs the fonts and libraries of its own folder. */
function launch(executablePath: string) {
	const own = executablePath === packaged && { FONTCONFIG_PATH: FOLDER, LD_LIBRARY_PATH: join(FOLDER, "lib") };
	const start = () => chromium.launch({ executablePath, args, env: { ...env, ...own } });
	// Start it once more after a crash: a race in glibc crashes the packaged one about once in 1,000 starts.
	return start().catch((error) => {
		demandNoTimeout(error);
		return start();
	});
}

/** Installs Debian's Chromium. Throws an error with advice if that isn't possible for this user or system. */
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

/** Returns the line of a long error report that gives the reason. */
const reasonOf = (error: unknown) =>
	/error while loading [^\n]+|spawn [^\n]+/.exec(String(error))?.[0] ?? String(error).split("\n")[0];

const tryOut = async () => (await launch(packaged)).close();

/**
 * Returns the path of an installed Chromium, else of the npm package's, else of Debian's. Don't call it in two
 * processes at once, because both might unpack or install it.
 */
export async function findChromium(): Promise<string> {
	const known = installed();
	if (known) return known;
	try {
		if (!existsSync(packaged)) unpack();
		await tryOut().catch((error) => {
			demandNoTimeout(error);
			unpack();
			return tryOut();
		});
		return packaged;
	} catch (error) {
		demandNoTimeout(error);
		return install(reasonOf(error));
	}
}

/** Starts a headless browser with WebGL. */
export const launchChromium = async (): Promise<Browser> => launch(await findChromium());
