// Servers that others run: they speak the same messages, and differ from ours wherever they may.
import { expect, test, vi } from "vitest";
import { RoleBase } from "../assets/Script/net/NetData";
import { Hero } from "../assets/Script/role/Hero";
import { ServerClock } from "../assets/Script/utils/ServerClock";
import { type Frame, message } from "../server/message";
import { startGame } from "./game";

test("a role that is told after the town is named only if it has no name, and keeps the clock", async () => {
	const report = vi.fn();
	vi.stubGlobal("cvgReport", report);
	let role: Frame[] = [];
	const game = await startGame({
		stranger: {
			GC_ZZ_HUMAN_INFO(...[base, union, vip, a, b, , ...rest]) {
				role = [message("GC_ZZ_HUMAN_INFO", base, union, vip, a, b, 7, ...rest)];
				return [];
			},
			GC_ENTER_CITY: () => [message("GC_ENTER_CITY"), ...role],
		},
	});
	expect([Hero.roleBase.name, game.find("CreateRolePanel")]).toEqual(["tester", undefined]);
	expect(report.mock.calls.at(-1)).toMatchObject([{ action: "enterGame", rolename: "tester" }]);
	expect(ServerClock.now).toBeGreaterThan(1e9);
	vi.unstubAllGlobals();
});

test("the naming screen leaves when the name comes by itself", async () => {
	const game = await startGame({
		stranger: {
			GC_ZZ_HUMAN_INFO: (role, ...rest) => [message("GC_ZZ_HUMAN_INFO", RoleBase.of({ ...role, name: "" }), ...rest)],
		},
	});
	expect(game.find("CreateRolePanel")).toBeDefined();
	Hero.changeRole({ name: "ann" });
	await game.run();
	expect(game.find("CreateRolePanel")).toBeUndefined();
});
