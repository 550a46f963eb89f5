// Controls the installed Firefox and WebKit. Each runs on a virtual screen, so that it can draw WebGL.
import { type ChildProcess, spawn } from "node:child_process";
import { once } from "node:events";
import { existsSync, mkdtempSync, rmSync } from "node:fs";
import { type AddressInfo, createServer } from "node:net";
import { tmpdir } from "node:os";
import { delimiter, join } from "node:path";
import { createInterface } from "node:readline";
import { setTimeout } from "node:timers/promises";
import WebSocket from "ws";

export type Size = [width: number, height: number];
type Ask = (method: string, params: object) => Promise<Record<string, unknown>>;

interface Place {
	x: number;
	y: number;
}

/** A page that is played with mouse and keys. */
export interface Tab {
	goTo(url: string): Promise<unknown>;
	/** The errors and warnings since the last call. */
	problems(): Promise<string[]>;
	/** Calls the function in the page. It can't use variables from outside. */
	run<Argument, Result>(look: (argument: Argument) => Result, argument: Argument): Promise<Result>;
	click(place: Place): Promise<unknown>;
	type(text: string): Promise<unknown>;
	/** A PNG in base 64. */
	picture(): Promise<string>;
	close(): Promise<unknown>;
}

const find = (...names: string[]) =>
	(process.env.PATH ?? "")
		.split(delimiter)
		.flatMap((folder) => names.map((name) => join(folder, name)))
		.find(existsSync);

async function firstLine(output: NodeJS.ReadableStream | null, wanted: RegExp) {
	for await (const line of createInterface(output as NodeJS.ReadableStream)) {
		const found = wanted.exec(line);
		if (found) return found[1];
	}
	throw new Error(`the program has ended without a line like ${wanted}`);
}

async function openScreen([width, height]: Size) {
	const screen = spawn("Xvfb", ["-displayfd", "1", "-screen", "0", `${width}x${height}x24`], {
		stdio: ["ignore", "pipe", "ignore"],
	});
	return { screen, env: { ...process.env, DISPLAY: `:${await firstLine(screen.stdout, /^(\d+)$/)}` } };
}

async function end(program: ChildProcess) {
	if (program.exitCode !== null || program.signalCode) return;
	program.kill();
	await once(program, "exit");
}

const clickAt = ({ x, y }: Place) => [
	{
		type: "pointer",
		id: "mouse",
		actions: [
			{ type: "pointerMove", x: Math.round(x), y: Math.round(y) },
			{ type: "pointerDown", button: 0 },
			{ type: "pointerUp", button: 0 },
		],
	},
];

const keysOf = (text: string) => [
	{
		type: "key",
		id: "keys",
		actions: [...text].flatMap((value) => [
			{ type: "keyDown", value },
			{ type: "keyUp", value },
		]),
	},
];

/** Controls Firefox over a WebSocket, by WebDriver BiDi. */
async function openFirefox(size: Size): Promise<Tab> {
	const { screen, env } = await openScreen(size);
	const profile = mkdtempSync(join(tmpdir(), "firefox-"));
	const program = find("firefox", "firefox-esr") as string;
	const browser = spawn(program, ["--remote-debugging-port=0", "--no-remote", "--profile", profile], {
		env,
		stdio: ["ignore", "ignore", "pipe"],
	});
	const address = await firstLine(browser.stderr, /listening on (ws:\S+)/);
	browser.stderr.resume();
	const socket = new WebSocket(`${address}/session`);
	await once(socket, "open");

	const problems: string[] = [];
	const answers = new Map<number, (answer: Record<string, unknown>) => void>();
	let asked = 0;
	socket.on("message", (data) => {
		const { id, method, params, ...answer } = JSON.parse(String(data));
		answers.get(id)?.(answer);
		answers.delete(id);
		if (method === "log.entryAdded" && /warn|error/.test(params.level)) problems.push(params.text);
	});
	const ask: Ask = (method, params) =>
		new Promise((resolve, reject) => {
			const id = ++asked;
			answers.set(id, ({ result, error, message }) =>
				error ? reject(new Error(`${method}: ${message}`)) : resolve(result as Record<string, unknown>),
			);
			socket.send(JSON.stringify({ id, method, params }));
		});

	await ask("session.new", { capabilities: {} });
	await ask("session.subscribe", { events: ["log.entryAdded"] });
	const { contexts } = await ask("browsingContext.getTree", {});
	const [{ context }] = contexts as { context: string }[];
	const [width, height] = size;
	await ask("browsingContext.setViewport", { context, viewport: { width, height } });
	const act = (actions: object[]) => ask("input.performActions", { context, actions });
	return {
		goTo: (url) => ask("browsingContext.navigate", { context, url, wait: "complete" }),
		problems: async () => problems.splice(0),
		async run(look, argument) {
			const expression = `JSON.stringify((${look})(${JSON.stringify(argument)}))`;
			const answer = await ask("script.evaluate", { expression, target: { context }, awaitPromise: false });
			if (answer.type === "exception") throw new Error(JSON.stringify(answer.exceptionDetails));
			const { value } = answer.result as { value?: string };
			return value && JSON.parse(value);
		},
		click: (place) => act(clickAt(place)),
		type: (text) => act(keysOf(text)),
		picture: async () => (await ask("browsingContext.captureScreenshot", { context })).data as string,
		async close() {
			socket.close();
			await end(browser);
			await end(screen);
			rmSync(profile, { recursive: true, force: true });
		},
	};
}

/**
 * Opens a page that collects its own errors and warnings, because WebKit's driver doesn't report the console. It starts
 * doing so before the page's first script.
 */
const OPEN_NOTING = `
	const request = new XMLHttpRequest();
	request.open("GET", arguments[0], false);
	request.send();
	document.open();
	const noted = (window.noted = []);
	console.warn = console.error = (...parts) => noted.push(parts.map((part) => part + (part?.stack ?? "")).join(" "));
	addEventListener("error", ({ error, message }) => console.error(error ?? message));
	addEventListener("unhandledrejection", ({ reason }) => console.error(reason));
	document.write(request.responseText);
	document.close();`;

async function freePort() {
	const server = createServer().listen(0, "127.0.0.1");
	await once(server, "listening");
	const { port } = server.address() as AddressInfo;
	server.close();
	return port;
}

/** Controls WebKit over HTTP, by its WebDriver. */
async function openWebKit(size: Size): Promise<Tab> {
	const { screen, env } = await openScreen(size);
	const port = await freePort();
	const driver = spawn("WebKitWebDriver", [`--port=${port}`], { env, stdio: "ignore" });
	let session = `http://127.0.0.1:${port}/session`;
	async function ask(path: string, body?: object, method = "POST") {
		const answer = await fetch(session + path, { method, body: body && JSON.stringify(body) });
		const { value } = (await answer.json()) as { value: unknown };
		if (!answer.ok) throw new Error(`${path}: ${(value as Error).message}`);
		return value;
	}
	const execute = (script: string, ...args: unknown[]) => ask("/execute/sync", { script, args });

	const isReady = () =>
		fetch(`http://127.0.0.1:${port}/status`).then(
			({ ok }) => ok,
			() => false,
		);
	while (!(await isReady())) {
		if (driver.exitCode !== null) throw new Error("WebKitWebDriver has ended");
		await setTimeout(100);
	}
	const options = { "webkitgtk:browserOptions": { args: ["--automation", "--full-screen"] } };
	const { sessionId } = (await ask("", { capabilities: { alwaysMatch: options } })) as { sessionId: string };
	session += `/${sessionId}`;
	await ask("/window/rect", { width: size[0], height: size[1] });
	return {
		async goTo(url) {
			await ask("/url", { url: url.replace(/(?=[?]|$)/, "nothing") });
			await execute(OPEN_NOTING, url);
		},
		problems: () => execute("return noted.splice(0)") as Promise<string[]>,
		run: <Argument, Result>(look: (argument: Argument) => Result, argument: Argument) =>
			execute(`return (${look})(arguments[0])`, argument) as Promise<Result>,
		click: (place) => ask("/actions", { actions: clickAt(place) }),
		type: (text) => ask("/actions", { actions: keysOf(text) }),
		picture: () => ask("/screenshot", undefined, "GET") as Promise<string>,
		async close() {
			await ask("", undefined, "DELETE");
			await end(driver);
			await end(screen);
		},
	};
}

/**
 * For each browser, the function that opens a page of this size, or undefined if the browser or `Xvfb` isn't installed.
 */
export const webDrivers = (size: Size) => ({
	firefox: find("firefox", "firefox-esr") && find("Xvfb") ? () => openFirefox(size) : undefined,
	webkit: find("WebKitWebDriver") && find("Xvfb") ? () => openWebKit(size) : undefined,
});
