// Tests timeouts with a real server, to see which of them close the connection.
import { once } from "node:events";
import { createServer, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, onTestFinished, test, vi } from "vitest";
import { Assets, realTime, webSource } from "../index";

const A_MINUTE = { timeout: 60_000 };

test("a request that times out closes its connection, unless the response has begun", async () => {
	const index = { pictures: {}, files: { text: { silent: "silent", slow: "slow" } } };
	const responses = new Map<string, ServerResponse>();
	const server = createServer(({ url = "" }, response) => {
		responses.set(url, response);
		if (url === "/index.json") response.end(JSON.stringify(index));
		if (url === "/slow") response.write("begins ");
	}).listen(0, "127.0.0.1");
	onTestFinished(() => {
		server.closeAllConnections();
		server.close();
	});
	await once(server, "listening");
	Assets.use(await webSource(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`));

	const timeouts: (() => void)[] = [];
	vi.spyOn(realTime, "setTimeout").mockImplementation((act) => {
		timeouts.push(act as () => void);
		return setTimeout(() => {});
	});
	const { settledResults } = vi.spyOn(globalThis, "fetch").mock;
	const loads = ["slow", "silent"].map((path) => expect(Assets.load(path, "text")).rejects.toThrow("took too long"));
	// Wait until the server has both requests, and the client the beginning of a response.
	await expect.poll(() => responses.has("/silent") && settledResults[0]?.type, A_MINUTE).toBe("fulfilled");
	for (const timeOut of timeouts) timeOut();
	await Promise.all(loads);
	await expect.poll(() => responses.get("/silent")?.destroyed, A_MINUTE).toBe(true);
	expect(responses.get("/slow")?.destroyed).toBe(false);
});
