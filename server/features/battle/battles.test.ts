/*
 * Plays battles from end to end by sending client requests to a `TestWorld` and comparing the
 * messages that come back. Most tests follow one path: a battle begins, its frames arrive, then
 * its result is requested, sometimes with a restart or a jump in time between. Since a battle is
 * replayed from stored data, its frames can be compared before and after a restart.
 */
import { expect, test } from "vitest";
import { EQUIP_CAPACITY, REINFORCEMENT_SKILL } from "../../../assets/Script/configs/sharedNumbers";
import { DAY } from "../../calendar";
import { TestWorld } from "../../testing/TestWorld";
import { features } from "../features";
import { countOf } from "../items/bag";
import { Item } from "../items/itemData";
import { type BattleMode, lastReplay } from "./battles";
import { foeTeam, npcCard, teamOf } from "./teams";

const TYPE = 21;
const SWORD = 20101;

const paying: BattleMode<number> = {
	name: "test",
	types: [TYPE],
	// The request's text becomes the gold that `conclude` pays for a win, so each battle can be
	// given its own recognisable amount.
	prepare({ role }, parameter, type) {
		const foes = foeTeam([[2, 601001]], 1, 0.1);
		return { type, teams: [teamOf(role, type), foes], defender: npcCard("foe", foes), scene: 1101, data: +parameter };
	},
	conclude: (_, { isWon }, gold) => ({
		goods: isWon
			? [
					[Item.gold, gold],
					[SWORD, 1],
				]
			: [],
	}),
};
const newWorld = () => new TestWorld({ features: [...features, { modes: [paying] }] });

test("a battle is paid once: at its first finish or when the next one begins, also after a restart and with a full bag", async () => {
	const world = newWorld();
	const before = await world.join("ann", `item ${SWORD} ${EQUIP_CAPACITY}`);
	expect((await before.request("CG_COMBAT_CLIENT_FINISH", TYPE)).toasts).toEqual(["战斗不存在"]);
	// Never finished by the client. The next `CG_COMBAT_BEGIN` of this type pays it through
	// `settleBattle`.
	await before.request("CG_COMBAT_BEGIN", "1", TYPE);
	const live = await before.request("CG_COMBAT_BEGIN", "10", TYPE);
	await before.request("CG_COMBAT_CLIENT_PASS_TIME", TYPE, 5);
	world.restart();
	const ann = await world.join("ann");
	expect(ann.push.last("GC_COMBAT_BEGIN").slice(0, 4)).toEqual([1, TYPE, 5, live.last("GC_COMBAT_BEGIN")[3]]);
	expect(ann.push.all("GC_COMBAT_FRAME")).toEqual(live.all("GC_COMBAT_FRAME"));
	const finish = async () => (await ann.request("CG_COMBAT_CLIENT_FINISH", TYPE)).last("GC_COMBAT_FINISH");
	// The first request pays the battle and stores its messages, and the second only sends those
	// again.
	expect(await finish()).toEqual(await finish());
	// The battles add 1 and 10 to the other 2000. Paying the second one twice would give 2021.
	expect(countOf(ann.player.role, Item.gold)).toBe(2011);
});

test("a result that may be lost with the connection is sent again unchanged, until it must have arrived", async () => {
	const world = new TestWorld();
	const before = await world.join("ann", "level 60", "heroes 20");
	const [[{ roleBase }]] = (await before.request("CG_JJC_TARGET_FIND", 0)).last("GC_JJC_TARGET_FIND");
	await before.request("CG_COMBAT_BEGIN", roleBase.uuid, 2);
	const result = await before.request("CG_COMBAT_CLIENT_FINISH", 2);
	world.restart();
	const ann = await world.join("ann");
	const frames = ann.push.all("GC_COMBAT_FRAME").flatMap((page) => page[3]);
	// The battle is sent again as already played to its end: its passed time is 5 seconds for each
	// frame.
	expect(ann.push.last("GC_COMBAT_BEGIN").slice(0, 3)).toEqual([1, 2, 5 * frames.length]);
	// Far longer than the 5 seconds after which a result counts as received, but the login set
	// `sent` to 0, so the stored answer must survive.
	world.time += 60;
	await ann.received();
	expect((await ann.request("CG_COMBAT_CLIENT_FINISH", 2)).list).toEqual(
		result.list.filter(({ name }) => /FIGHT|FINISH/.test(name)),
	);
	// The request above set `sent` again. Exactly 5 seconds are enough to drop the answer, and a
	// paid battle without one is skipped at login.
	world.time += 5;
	await ann.received();
	expect((await ann.login("ann")).names).not.toContain("GC_COMBAT_BEGIN");
});

test("a replay is sent with its result, and kept for a week, or longer if it is a player's last battle", async () => {
	const world = newWorld();
	const ann = await world.join("ann", "battle 2 0");
	const older = lastReplay(ann.player);
	const seen = await ann.request("CG_COMBAT_LOOK_VIDEO", older, 0);
	expect([seen.last("GC_COMBAT_BEGIN")[17], seen.last("GC_COMBAT_FINISH")[0]]).toMatchObject([
		1,
		{ isVideo: 1, ret: 0 },
	]);
	expect((await ann.command("replay 1")).last("GC_COMBAT_FINISH")[0].ret).toBe(1);
	// Takes the older battle's place in the player's session, which then no longer keeps that
	// replay from expiring.
	await ann.command("battle 2");
	world.time += 8 * DAY;
	expect((await ann.request("CG_COMBAT_LOOK_VIDEO", older, 0)).toasts).toEqual(["录像已过期"]);
	// An empty uuid selects the player's last battle of type 2.
	expect((await ann.request("CG_COMBAT_LOOK_VIDEO", "", 2)).names).toContain("GC_COMBAT_FINISH");
});

test("each fighter's portrait is shown once in a fight", async () => {
	const fight = await (await newWorld().join("ann")).command("battle 13");
	const great = fight.last("GC_COMBAT_BEGIN")[6].filter(({ largeEffect }) => largeEffect.startsWith("Great/"));
	const uses = new Map<number, boolean[]>();
	for (const { skillList, sayList } of fight.all("GC_COMBAT_FRAME").flatMap((page) => page[3]))
		for (const { attackPos: pos, skillID } of skillList) {
			const conf = great.find((row) => row.skillID === skillID);
			if (!conf) continue;
			// Records, in order of use, whether each large effect has `lie` "1". The row is found
			// by `skillID` alone, so a fighter's later uses must have another id than the first to
			// pass.
			uses.set(pos, [...(uses.get(pos) ?? []), conf.lie === "1"]);
			expect(sayList).toContainEqual({ pos, skillID });
		}
	const again = [...uses.values()].filter((own) => own.length > 1);
	// Without a fighter that uses such skills twice, the next check would pass on an empty list.
	expect(again.length).toBeGreaterThan(0);
	// [true, false, false] passes, while [true, true] and [false, false] fail.
	expect(again.filter(([first, ...later]) => !first || later.includes(true))).toEqual([]);
});

test("the prologue's reinforcement comes in the fifth frame, and the town opens only after the prologue", async () => {
	const ann = await newWorld().join("ann", "prologue");
	const push = await ann.login("ann");
	const frames = push.all("GC_COMBAT_FRAME").flatMap((page) => page[3]);
	expect(frames.findIndex(({ skillList }) => skillList[0]?.skillID === REINFORCEMENT_SKILL)).toBe(4);
	const fallenIn = (at: number) => frames[at].skillList[0].hitList.filter(({ hpNow }) => !hpNow).map(({ pos }) => pos);
	// The player's guard (2) falls in the fourth frame, a foe (16) in the ninth and the boss (12) in the tenth.
	expect([3, 8, 9].map(fallenIn)).toEqual([[2], [16], [12]]);
	// The fight goes on after the boss falls in the tenth frame, and the login alone must not open
	// the town.
	expect([frames.length > 10, push.names.includes("GC_ENTER_CITY")]).toEqual([true, false]);
	expect((await ann.request("CG_COMBAT_CLIENT_FINISH", 18)).names.slice(0, 2)).toEqual([
		"GC_COMBAT_FINISH",
		"GC_ENTER_CITY",
	]);
});
