// Tests timeouts with a real server, to see which of them close the connection.
import { once } from "node:events";
import { createServer, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, onTestFinished, test } from "vitest";
import { Assets, webSource } from "../index";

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

	Assets.timeout = 1000;
	const loads = ["silent", "slow"].map((path) => Assets.load(path, "text"));
	for (const load of loads) await expect(load).rejects.toThrow("took too long to load");
	const [silent, slow] = ["/silent", "/slow"].map((url) => responses.get(url));
	await expect.poll(() => silent?.destroyed).toBe(true);
	expect(slow?.destroyed).toBe(false);
});
