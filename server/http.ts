import { heroes, texts } from "../catalogue";
import { deliverOrder } from "./common/offers";
import { commentList, writeComment } from "./features/heroes/comments";
import { SERVER_NAME } from "./features/player/role";
import { accountOf, type Game } from "./Game";
import type { Player } from "./Player";

export interface HttpAnswer {
	status: number;
	json: unknown;
}

interface Call {
	game: Game;
	method: string;
	/** The parameters of the address and of the body. */
	query: URLSearchParams;
	socketUrl: string;
}

const SID = 1;
const STATUS = { new: 1, maintenance: 3 };

const ok = (json: unknown): HttpAnswer => ({ status: 200, json });
const failed = (status: number, error: string): HttpAnswer => ({ status, json: { error } });

function playerOf({ game, query }: Call, key: string) {
	const account = query.get(key) ?? "";
	return game.accounts.get(account) ?? game.accounts.get(accountOf(account));
}

function serverList(call: Call) {
	const { game, query, socketUrl } = call;
	const status = game.isInMaintenance ? STATUS.maintenance : STATUS.new;
	const server = { name: SERVER_NAME, status, sid: SID, id: SID, server: socketUrl, channel: "" };
	if (query.get("lst") === "all") {
		return ok(Number(query.get("min") ?? SID) <= SID && SID <= Number(query.get("max") ?? SID) ? [server] : []);
	}
	const range = { minSid: SID, maxSid: SID };
	return ok([playerOf(call, "ac") ? { ...server, ...range, isNewAccount: "0" } : { ...range, isNewAccount: "1" }]);
}

function pay(call: Call) {
	if (call.method !== "POST") return failed(405, "a purchase must be posted");
	if (!call.game.settings.developer) return failed(403, "test purchases are off");
	const player = playerOf(call, "account");
	if (!player) return failed(404, "no such account");
	const order = call.query.get("order") ?? "";
	if (!/^\w{1,32}$/.test(order)) return failed(400, "a purchase needs its order's number");
	const isPaid = player.act("purchase", () => deliverOrder(player, Number(call.query.get("topupid")), order));
	return isPaid ? ok({}) : failed(400, "the purchase was refused");
}

/** Parses a query string ("a=1&b=2") or a JSON object. */
export const formOf = (body: string) => new URLSearchParams(body.startsWith("{") ? JSON.parse(body) : body);

/** Answers a request about a hero's comments, if the player and the hero exist. */
function onBoard(call: Call, answer: (player: Player, heroId: number) => unknown) {
	const player = playerOf(call, "account_name");
	if (!player) return failed(403, "no such player");
	const hero = heroes.find(Number(call.query.get("hero_id")));
	return hero ? ok(answer(player, hero.id)) : failed(404, "no such hero");
}

function listComments(call: Call) {
	let query: URLSearchParams;
	try {
		query = formOf(call.query.get("json") ?? "");
	} catch {
		return failed(400, "the question is no JSON");
	}
	return onBoard({ ...call, query }, commentList);
}

function setComment(call: Call) {
	if (call.method !== "POST") return failed(405, "a comment must be posted");
	const { query } = call;
	const action = {
		sendType: Number(query.get("sendType")),
		commentId: Number(query.get("content_id")),
		content: query.get("content") ?? "",
	};
	if (!playerOf(call, "account_name")?.isOnline) return failed(403, "not logged in");
	return onBoard(call, (player, heroId) => ({ success: writeComment(player, heroId, action) }));
}

const endpoints = new Map<string, (call: Call) => HttpAnswer>([
	["/api/server_list.php", serverList],
	["/api/get_notice.php", () => ok([{ content: [texts.notice] }])],
	["/api/log_login.php", () => ok({})],
	["/api/pay.php", pay],
	["/api/get_heroComment.php", listComments],
	["/api/set_heroComment.php", setComment],
	// The word filter returns each text unchanged, because this server forbids no words.
	["/uiccgi.cgi", ({ query }) => ok({ ret: 0, data: { msg: query.get("text") ?? "" } })],
	["/zorv7/mallEntry.php", () => ok({ result: 0, isOpen: true, showNotification: false })],
]);

/** Answers an HTTP request for one of the paths in `endpoints`. Any other path gets status 404. */
export const answerHttp = (path: string, call: Call) => endpoints.get(path)?.(call) ?? failed(404, "no such service");
