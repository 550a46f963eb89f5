import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import { seeded } from "../random";
import type { HeadlessPlayer } from "./HeadlessPlayer";
import { serverProcess } from "./serverProcess";

const ACCOUNTS = ["ann", "bob", "cy", "di", "eve"];

/**
 * Lets several players pay each other and move the clock while the server is killed again and again. Throws if an
 * answered payment is lost or a payment is half saved. Returns the number of saved payments.
 */
export async function fuzzCrashes(kills: number, seed: number) {
	const random = seeded(seed);
	const data = mkdtempSync(join(tmpdir(), "crashes-"));
	const answered = new Map(ACCOUNTS.map((account) => [account, 0]));

	async function audit(client: HeadlessPlayer, account: string) {
		await client.login(account);
		const [payments, ...wrong] = (await client.command("audit")).toasts;
		// One payment may have been saved without an answer, because the server was killed in between.
		const more = Number(payments) - Number(answered.get(account));
		if (more !== 0 && more !== 1) wrong.push(`${more} payments more than were answered`);
		if (wrong.length > 0) throw new Error(`seed ${seed}, ${account}: wrong are ${wrong.join(", ")}`);
		answered.set(account, Number(payments));
	}

	/** Sends commands until the server is killed. Calls `paid` after each payment. */
	async function play(client: HeadlessPlayer, account: string, paid: () => void) {
		while (!client.isClosed) {
			const line =
				random() < 0.01 ? `clock ${1 + Math.floor(random() * 60)}` : `transfer ${Math.floor(random() * 800)}`;
			if (!(await client.command(line)).toasts.includes("paid")) continue;
			answered.set(account, Number(answered.get(account)) + 1);
			paid();
		}
	}

	try {
		for (let round = 0; round <= kills; round++) {
			const server = await serverProcess(data);
			let playing: Promise<unknown> | undefined;
			try {
				const clients = ACCOUNTS.map(server.connect);
				for (const [at, client] of clients.entries()) await audit(client, ACCOUNTS[at]);
				if (round === kills) break;
				// Wait for the first payment, which may take long on a busy machine.
				await new Promise<void>((paid) => {
					playing = Promise.all(clients.map((client, at) => play(client, ACCOUNTS[at], paid)));
					playing.then(() => paid());
				});
				await sleep(random() * 400);
			} finally {
				await server.kill();
				await playing;
			}
		}
	} finally {
		rmSync(data, { recursive: true });
	}
	return [...answered.values()].reduce((sum, count) => sum + count);
}
