import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import { commandLine } from "../assets/Script/configs/developerCommand";
import type { RequestName, RequestValues } from "../assets/Script/net/wire/protocol";
import { requests } from "../assets/Script/net/wire/requests";
import { Writer } from "../assets/Script/net/wire/Writer";
import { growth } from "../catalogue";
import { DAY } from "../server/calendar";
import type { Fight } from "../server/features/battle/Fight";
import { play } from "../server/features/battle/play";
import { sampleTeam } from "../server/features/battle/samples";
import { addHero, heroesOf, ownableHeroes } from "../server/features/heroes/heroes";
import { RUNS } from "../server/features/king/timetable";
import { tournamentOf } from "../server/features/king/tournament";
import { Game } from "../server/Game";
import { sqliteStorage } from "../server/node/sqliteStorage";
import { seeded } from "../server/random";
import { serverProcess } from "../server/testing/serverProcess";
import type { Result } from "./run";

const HEROES = 300;
const REQUESTS = 1500;
const ONLINE = 200;
const SECONDS = 10;

const writer = new Writer(512);
const quantile = (times: number[], share: number) => [...times].sort((a, b) => a - b)[Math.floor(times.length * share)];

function timed(run: () => void) {
	const start = performance.now();
	run();
	return performance.now() - start;
}

const atMost = (name: string, value: number, limit: number, unit = "ms"): Result => ({
	name: `server/${name}`,
	value: `${Number(value.toFixed(2))} ${unit} (at most ${limit})`,
	failed: value > limit,
});

function inProcess(data: string) {
	const disk = sqliteStorage(data);
	let time = Math.floor(Date.now() / 1000);
	let saves = 0;
	const save: typeof disk.save = (changes) => {
		saves++;
		disk.save(changes);
	};
	let game!: Game;
	const start = () => (game = new Game({ storage: { ...disk, save }, now: () => time, developer: true }));
	const link = { send() {}, close() {} };
	const request = <Name extends RequestName>(name: Name, ...values: RequestValues<Name>) =>
		timed(() => game.receive(link, writer.frame(requests[name], values)));
	function login() {
		game.connect(link);
		return request("CG_ASK_LOGIN", "rich", 0, "", "", "", "", "");
	}

	const newWorld = timed(start);
	login();
	const [player] = game.online;
	request("CG_CHAT", 1, "", "", commandLine("level 100"), 0);
	player.act("endowment", () => {
		const own = heroesOf(player.role);
		own.places = growth.bag.max;
		while (own.bag.length < HEROES) addHero(player, player.pick(ownableHeroes).id);
	});
	const [{ id, index }] = heroesOf(player.role).bag;
	// Measure the locking of a hero, because it rewrites the player's largest document.
	const locks = Array.from({ length: REQUESTS }, (_, at) => request("CG_HERO_BAG_LOCK", (at + 1) % 2, id, index));
	const before = saves;
	for (let beat = 0; beat < 100; beat++) request("CG_HEART_BEAT");
	const written = saves - before;
	time += 30 * DAY;
	const missed = timed(start) + login();
	disk.close();
	return [
		atMost(`median request with its commit, ${HEROES} heroes`, quantile(locks, 0.5), 2),
		atMost("100 heart beats", written, 0, "writes"),
		atMost("a new world", newWorld, 1000),
		atMost("30 missed days", missed, 2000),
	];
}

/** Measures the slowest second of a whole tournament with a real player in it. */
function tournament(data: string) {
	const storage = sqliteStorage(data);
	let time = Math.floor(Date.now() / 1000);
	const game = new Game({ storage, now: () => time, developer: true });
	const link = { send() {}, close() {} };
	game.connect(link);
	game.receive(link, writer.frame(requests.CG_ASK_LOGIN, ["king", 0, "", "", "", "", ""]));
	for (const line of ["level 60", "heroes 20", "king 1"])
		game.receive(link, writer.frame(requests.CG_CHAT, [1, "", "", commandLine(line), 0]));
	const seconds = Array.from({ length: RUNS }, () => {
		time++;
		return timed(() => game.tick());
	});
	storage.close();
	if (!tournamentOf.peek(game).isPaid) throw new Error("the king tournament has not ended");
	return atMost("longest stage of the king tournament", Math.max(...seconds), 200);
}

function fights() {
	const times = Array.from({ length: 1000 }, (_, seed) => {
		const random = seeded(seed);
		const fight: Fight = { teams: [sampleTeam(random), sampleTeam(random)], maxRound: 15, seed };
		return timed(() => play(fight));
	});
	return atMost("median fight of six against six", quantile(times, 0.5), 2);
}

async function overSockets(data: string) {
	const server = await serverProcess(data);
	try {
		const clients = Array.from({ length: ONLINE }, server.connect);
		for (const [at, client] of clients.entries()) await client.login(`p${at}`);
		const times: number[] = [];
		await Promise.all(
			clients.map(async (client, at) => {
				await sleep((at * 1000) / ONLINE);
				for (let second = 0; second < SECONDS; second++) {
					const [start, pause] = [performance.now(), sleep(1000)];
					await client.command("item 117 1");
					times.push(performance.now() - start);
					await pause;
				}
			}),
		);
		return atMost(`${ONLINE} players online, 99 % of the answers`, quantile(times, 0.99), 50);
	} finally {
		await server.kill();
	}
}

/** Measures the real server on a real disk, with simulated players. */
export async function server(): Promise<Result[]> {
	const data = mkdtempSync(join(tmpdir(), "bench-"));
	try {
		return [
			...inProcess(join(data, "alone")),
			fights(),
			tournament(join(data, "king")),
			await overSockets(join(data, "crowd")),
		];
	} finally {
		rmSync(data, { recursive: true });
	}
}
