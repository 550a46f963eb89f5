import { afterEach, expect, test, vi } from "vitest";
import { Global } from "../../Global";
import { ServerListData } from "./ServerListData";

const server = (sid: number | string) => ({ name: `服${sid}`, sid, id: 1, server: `ws://game/${sid}` });
const newcomer = [{ isNewAccount: 1, minSid: "1", maxSid: "120" }];

/** Requests stay pending until the test answers them, in any order. */
function service() {
	const waiting: ((answer: Response) => void)[] = [];
	vi.spyOn(globalThis, "fetch").mockImplementation(() => new Promise((resolve) => waiting.push(resolve)));
	return (request: number, answer: unknown) => waiting[request](Response.json(answer));
}

afterEach(() => void vi.restoreAllMocks());

test("each answer goes to the tab that requested it, and none replaces the server that the player has selected", async () => {
	const answer = service();
	const last = ServerListData.getLastSever();
	answer(0, newcomer);
	await last;
	expect([ServerListData.checkNoLoginServer(), ServerListData.isNewAccount]).toEqual([true, true]);
	expect([ServerListData.tabCount, ServerListData.idsOfTab(3)]).toEqual([4, { min: 101, max: 120 }]);

	const asked = [ServerListData.chooseDefaultServer(), ...[1, 2, 1].map((tab) => ServerListData.readTab(tab))];
	ServerListData.setGlobalData(server("3999"));
	answer(3, [server(51)]);
	answer(2, [server(1)]);
	answer(1, [server(1), server(120)]);
	await Promise.all([...asked, ServerListData.readTab(0)]);
	expect([...ServerListData.tabs].sort()).toEqual([
		[0, []],
		[1, [server(1)]],
		[2, [server(51)]],
	]);
	expect([Global.GLOBAL_IP, Global.isTishen]).toEqual(["ws://game/3999", true]);
});

test.each([
	["is a failure", false, "rejected"],
	["does not matter once the player has selected one", true, "fulfilled"],
])("a default server that can't be loaded %s", async (_, chooses, status) => {
	const answer = service();
	ServerListData.curData = undefined;
	const asked = ServerListData.chooseDefaultServer();
	if (chooses) ServerListData.setGlobalData(server(1));
	answer(0, "down");
	expect(await Promise.allSettled([asked])).toMatchObject([{ status }]);
});

test("a list without a record is a failure", async () => {
	const answer = service();
	const last = ServerListData.getLastSever();
	answer(0, []);
	await expect(last).rejects.toThrow("unexpected answer");
});

test("the maintenance ends only when the list contains another status for the selected server", async () => {
	const answer = service();
	const closed = { ...server(7), status: 3 };
	ServerListData.setGlobalData(closed);
	const looks = [1, 2].map(() => ServerListData.followMaintenance());
	answer(0, [{ ...server(1), status: 1 }]);
	await looks[0];
	expect(ServerListData.curData).toEqual(closed);
	answer(
		1,
		[1, "7"].map((sid) => ({ ...server(sid), server: "ws://elsewhere", status: sid === 1 ? 1 : 2 })),
	);
	await looks[1];
	expect(ServerListData.curData).toEqual({ ...server(7), status: 2 });
});

test.each([
	["nothing", "", ""],
	["an empty list", "[]", ""],
	["an empty text", '""', ""],
	["a text", '"开服"', "开服"],
	["a notice of one text", '[{"content":"开服"}]', "开服"],
])("a notice request doesn't fail if the server sends %s", async (_, body, notice) => {
	ServerListData.strGongGao = "";
	vi.spyOn(globalThis, "fetch").mockResolvedValue(new Response(body));
	await ServerListData.getGGFromServer();
	expect(ServerListData.strGongGao).toBe(notice);
});

test("a notice that was requested twice is shown once", async () => {
	ServerListData.strGongGao = "";
	const answer = service();
	const asked = [ServerListData.getGGFromServer(), ServerListData.getGGFromServer()];
	for (const request of [0, 1]) answer(request, [{ content: ["开服\r\n", "快乐"] }]);
	await Promise.all(asked);
	expect(ServerListData.strGongGao).toBe("开服<br>快乐");
});
