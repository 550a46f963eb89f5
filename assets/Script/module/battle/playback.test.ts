/*
 * Plays battles in a started game whose time is advanced step by step, and compares what the units
 * show with what the battle's frames say. `theatre` opens a battle and returns `play`, which
 * replaces it with one made of other frames. `play` returns at once; the battle goes on only while
 * a test moves the time forward, mostly through `until`. Its callbacks write into the returned
 * `progress`, so that tests can wait for a certain frame or for the end. The last two tests call a
 * function and a number directly, without a battle.
 */
import { afterEach, expect, test, vi } from "vitest";
import { Assets, Timer } from "#engine";
import { seeded } from "../../../../server/random";
import { startGame } from "../../../../tests/game";
import { fastForward } from "../../../../tests/scenes/SceneRun";
import { soundPath, VoiceKind } from "../../configs/SoundDefine";
import { REINFORCEMENT_SKILL } from "../../configs/sharedNumbers";
import { Ticker } from "../../core/ticker/Ticker";
import { Global } from "../../Global";
import {
	CombatBufferNet,
	CombatFrameNet,
	CombatHitNet,
	CombatSayData,
	CombatSkillConf,
	CombatSkillData,
} from "../../net/NetData";
import { Action } from "../../role/Action";
import type { Fighter } from "../../role/Fighter";
import { GameUnitManager } from "../../role/GameUnitManager";
import type { HpCom } from "../../role/HpCom";
import { BattleData } from "../../ui/battle/BattleData";
import type { CombatData } from "../../ui/battle/CombatData";
import { field } from "./BattleField";
import { BattleManager } from "./BattleManager";
import { quakeOf } from "./camerawork";
import { DamageNumber, DIGITS } from "./DamageNumber";
import { Op, stateAfter } from "./FrameRules";
import { PlaybackData } from "./PlaybackData";

// One test replaces `Assets.load` with a version that never finishes for two paths. Without this,
// the replacement would still be in place in the tests after it.
afterEach(() => vi.restoreAllMocks());

/** The smallest part of a life bar that a living unit shows, from 0 to 1. */
const SLIVER = 0.06;
/**
 * Ids of buffs in the `bufferList` of the session. The tests rely on their looks: the stun shows
 * "xuanyun" and plays its own action, while the ice shows "bingdong" and pauses the unit.
 */
const STUN = 501;
const BURN = 502;
const ICE = 505;
const SHIELD = 524;
const unit = (pos: number) => GameUnitManager.find(pos) as Fighter;
const numberOver = (pos: number) => unit(pos).overhead.children.find((node) => node instanceof DamageNumber);

/**
 * Checks the condition before each step and once more at the end, where a failure reports the
 * source text of the condition. So a condition that also collects values must bear a repeated
 * call, as adding to a set does. A state that lasts shorter than `step` may be missed: the
 * defaults look at most 500 times, every 20 ms.
 */
async function until(condition: () => unknown, seconds = 10, step = 20) {
	for (let passed = 0; passed < seconds * 1000 && !condition(); passed += step) await fastForward(step);
	expect(condition(), `${condition}`).toBeTruthy();
}

/**
 * Goes into the fields first, then freezes the value itself. `typeof null` is "object" too, hence
 * the `?? {}`. Modules run in strict mode, so a write to a frozen frame throws and doesn't go
 * unnoticed.
 */
function frozen<Value>(value: Value) {
	for (const field of Object.values(value ?? {})) if (typeof field === "object") frozen(field);
	return Object.freeze(value) as Value;
}

/**
 * Opens a battle with the developer command `show`. The returned `play` plays other frames in it. They are frozen,
 * because the playback must not change them.
 */
async function theatre(command = "show") {
	const game = await startGame({ server: { random: seeded(1) } });
	await game.command(command);
	// The cast below needs this wait, because it takes for granted that a battle is shown.
	await until(() => BattleData.shown?.stage === "playing", 10, 250);
	const session = BattleData.shown as CombatData;
	// With 1000 life for each unit, a test can write down the life after a hit: a hit of -600
	// leaves 400. These copies are used only together with `shows`, because the session's own
	// frames belong to the original life values.
	const heros = session.heros.map((hero) => ({ ...hero, hpNow: 1000, hpMax: 1000 }));

	// The index in `shows` becomes the skill's id, so `attack(1)` plays `shows[1]`. Without
	// `shows`, the session's own skills and units are used.
	function play(frames: CombatFrameNet[], shows?: Partial<CombatSkillConf>[]) {
		const progress = { frame: 0, ends: 0 };
		BattleManager.dispose();
		BattleManager.enterBattle({
			type: session.type,
			heros: shows ? heros : session.heros,
			frames: frozen(frames),
			hasAllFrames: true,
			nowFrame: 0,
			skillList: shows?.map((show, skillID) => CombatSkillConf.of({ skillID, ...show })) ?? session.skillList,
			bufferList: session.bufferList,
			cmdList: session.cmdList,
			// Frames are counted from 1 here: `progress.frame` is 0 until the first one is
			// reported, and equals `frames.length` after the last.
			setCurrentTrun: (frame) => (progress.frame = frame),
			setCurrentRound() {},
		});
		BattleManager.initAndStart(0, { onEnd: () => progress.ends++ });
		return progress;
	}
	return { session, play };
}

/**
 * `value` is the change, negative for damage, and `hpNow` the life after it. Nothing here derives
 * one from the other, so a test has to pass numbers that fit together.
 */
const hit = (pos: number, value: number, hpNow: number) =>
	CombatHitNet.of({ pos, hpNow, attrs: [{ key: 301, value }] });
/**
 * The attacker is the unit at position 2. Positions 12 to 19 are on the other side, and 7 is on
 * its own.
 */
const attack = (skillID: number, ...hitList: CombatHitNet[]) =>
	CombatFrameNet.of({ skillList: [CombatSkillData.of({ attackPos: 2, skillID, hitList })] });
const buffs = (op: number, ...ids: number[]) =>
	CombatFrameNet.of({
		bufferList: [{ pos: 12, list: ids.map((bufferID) => CombatBufferNet.of({ op, bufferID, cnt: 1, hpNow: 1000 })) }],
	});

/**
 * Checks that nothing of an attack is left over: the units are back at home, the mask is gone, and
 * zoom and speed are 1. Full transparency is allowed for a dead unit only, because it fades out.
 */
function expectCalm() {
	const astray = GameUnitManager.fighters.filter(
		({ x, y, home, opacity, isDead }) => x !== home.x || y !== home.y || !(opacity || isDead),
	);
	expect(astray.map(({ id }) => id)).toEqual([]);
	expect(GameUnitManager.sortList).toHaveLength(GameUnitManager.fighters.length);
	expect([field().mask.active, field().lens.zoom.shot, Ticker.gameTimer.playSpeed]).toEqual([false, 1, 1]);
}

test("every kind of skill plays to its end, and the numbers show all damage of the frames", async () => {
	const { session, play } = await theatre();
	// Maps each number node to its totals by `lastActive`. A later reading with the same key
	// replaces the earlier one, so a total that grows during several polls is counted once, with
	// its last value.
	const shown = new Map<DamageNumber, Map<number, number>>();
	const progress = play([...session.frames]);
	await until(
		() => {
			for (const { id } of GameUnitManager.fighters) {
				const number = numberOver(id);
				if (number) shown.set(number, new Map(shown.get(number)).set(number.lastActive, number.lastNumber));
			}
			return progress.ends;
		},
		200,
		100,
	);
	// Healing is shown as a positive total and must not offset the damage.
	const damage = [...shown.values()].flatMap((totals) => [...totals.values()]).filter((total) => total < 0);
	const hurt = [...stateAfter(session.heros, session.frames).values()].reduce((sum, { hurt }) => sum + hurt, 0);
	// The frames contain one loss that appears without a number, at the end of the revival of unit
	// 19. It is as large as the unit's full life, so it is subtracted from the expected sum.
	const unnumbered = session.heros.find(({ pos }) => pos === 19)?.hpMax ?? 0;
	expect(-damage.reduce((sum, total) => sum + total, 0), "but for the end of a revival").toBe(hurt - unnumbered);
	expectCalm();
});

test("incomplete, shuffled or invalid frames still lead to the state that they describe", async () => {
	const { session, play } = await theatre();
	// The three fights share this generator. Each is spoiled differently, but in the same way
	// whenever the test runs.
	const random = seeded(7);
	const NONSENSE = [0, -1, 3, 10, 19, 21, 31, 77, 99999];
	// Returns a spoiled copy and leaves the session's frames as they are. Objects come back as
	// plain ones, without the class of the original.
	const spoil = (value: unknown): unknown => {
		// Of twelve equally likely draws, 0 drops the item, 1 doubles it and the others keep it
		// once. It has to be `??`, because `||` would turn the count 0 into 1. Both copies of a
		// doubled item are the same object.
		if (Array.isArray(value))
			return value.flatMap((item) => Array([0, 2][Math.floor(random() * 12)] ?? 1).fill(spoil(item)));
		if (typeof value === "number" && random() < 0.12) return NONSENSE[Math.floor(random() * NONSENSE.length)];
		if (typeof value !== "object" || !value) return value;
		return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, spoil(field)]));
	};
	PlaybackData.setFightSpeed(2);
	for (let fight = 0; fight < 3; fight++) {
		// `sort` works in place, so it gets a new array; the next fight starts from
		// `session.frames` again. The added frame is empty.
		const shuffled = [...session.frames, CombatFrameNet.of({})].sort(() => random() - 0.5);
		const frames = spoil(shuffled) as CombatFrameNet[];
		const progress = play(frames);
		await until(() => progress.ends, 4 * frames.length, 500);
		// The expected state is computed from the spoiled frames, not from the original ones. So
		// the playback and `stateAfter` must agree on which entries count.
		const life = [...stateAfter(session.heros, frames)].map(([pos, { hp }]) => [pos, hp, hp <= 0]);
		expect(GameUnitManager.fighters.map(({ id, hp, isDead }) => [id, hp, isDead])).toEqual(life);
		expect(progress).toEqual({ frame: frames.length, ends: 1 });
	}
});

test("a hit in three parts adds up to its total, and a late shot doesn't overwrite the life of a later frame", async () => {
	const { play } = await theatre("show 1");
	// Skill 0 lands in three parts, skill 1 throws a shot at each target, and skill 2 strikes
	// without a run.
	const shows = [
		{ fireType: 1, attackPart: "300,500,700" },
		{ fireType: 8, flyEffect: "Fly/fire", attackPart: "1", effectTime: 1 },
		{ fireType: 0 },
	];
	// Fire type 8 delays a shot by 400 ms per target. Unit 19 is the fifth, so its shot starts
	// after 4 * 400 = 1600 ms, when the third frame has already set its life to 700.
	const volley = attack(1, ...[12, 14, 16, 17, 19].map((pos) => hit(pos, -100, pos === 12 ? 300 : 900)));
	const progress = play([attack(0, hit(12, -600, 400)), volley, attack(2, hit(19, -200, 700)), attack(2)], shows);
	// Collects the different pairs of shown damage and remaining life. There must be four, from "0
	// 1000" before the first part to "600 400" after the third, and each must add up to 1000.
	const steps = new Set<string>();
	await until(() => steps.add(`${-(numberOver(12)?.lastNumber ?? 0)} ${unit(12).hp}`).has("600 400"));
	const counted = [...steps].map((step) => step.split(" ").map(Number));
	expect(counted.map(([damage, hp]) => damage + hp)).toEqual([1000, 1000, 1000, 1000]);

	await until(() => unit(19).hp === 700);
	// The number of the late shot replaces the -200 of the third frame, but the life must stay at
	// 700 and not become the 900 of the shot's own entry.
	await until(() => numberOver(19)?.lastNumber === -100);
	expect([unit(19).hp, progress.frame > 2]).toEqual([700, true]);
	const { hp, lost } = unit(12).bloodBar.hpcom as HpCom;
	await until(() => lost.fillRange === SLIVER);
	expect(hp.fillRange).toBe(SLIVER);
});

test("the portrait for a special skill has loaded before it slides in", async () => {
	const { play } = await theatre("show 1");
	play([attack(0, hit(12, -10, 990))], [{ fireType: 1, lie: "1" }]);
	const cutIn = () => Global.uiLayer.getChildByName("HeroFrightShow");
	// Stops at the first poll at which the skeleton is there. A portrait that slid in before that
	// would already be found by the next check.
	await until(() => Assets.get(`spine/portrait/${unit(2).bodyID}`, "skeleton"));
	expect(cutIn()).toBeNull();
	await until(cutIn);
});

test("the digits and the death cry have loaded before a blow lands, and the winners' voices before the battle ends", async () => {
	const { play } = await theatre("show 1");
	const progress = play([attack(0, hit(12, -1000, 0))], [{ fireType: 1 }]);
	const isHere = (pos: number, kind: number) => !!Assets.get(soundPath.hero(unit(pos).bodyID, kind), "audio");
	await until(() => Assets.get(DIGITS, "atlas") && isHere(12, VoiceKind.Sound_Dead));
	// No number yet means that the blow hasn't landed, although the digits and the cry are ready.
	expect(numberOver(12)).toBeUndefined();
	await until(() => isHere(2, VoiceKind.Sound_Victory));
	expect(progress.ends).toBe(0);
});

test("a frame only waits for its effects; digits and portraits load after them", async () => {
	const { play } = await theatre("show 1");
	// Taken before the spy replaces it, because the replacement passes the other paths on to it.
	// `call` keeps `Assets` as its `this`.
	const { load } = Assets;
	const portrait = `Prefab/HerolhPrefab/${unit(2).bodyID}`;
	const asked = new Set<string>();
	// The digits and the portrait never finish loading here. If the frame waited for either, it
	// would never be reported and the wait below would fail.
	vi.spyOn(Assets, "load").mockImplementation((path, kind) => {
		asked.add(path);
		return path === DIGITS || path === portrait ? new Promise(() => {}) : load.call(Assets, path, kind);
	});
	const progress = play([attack(0, hit(12, -10, 990))], [{ fireType: 1, lie: "1", hitEffect: "Hit/slash" }]);
	const began = Timer.currentTime;
	await until(() => progress.frame === 1);
	expect(Timer.currentTime - began).toBeLessThan(2000);
	const order = ["spine/Hit/slash", DIGITS, portrait];
	// A set keeps the order of insertion, so this compares the order in which the three paths were
	// first asked for.
	expect([...asked].filter((path) => order.includes(path))).toEqual(order);
});

test("a frame without a skill keeps the pause of the latest skill", async () => {
	const { play } = await theatre("show 1");
	const progress = play(
		[attack(0), buffs(Op.added, BURN), buffs(Op.removed, BURN)],
		[{ fireType: 0, skillDelay: 1000 }],
	);
	// Measures from the second frame to the third. Neither has a skill, so the pause of more than
	// 1000 ms can only come from the `skillDelay` of the first.
	await until(() => progress.frame === 2);
	const began = Timer.currentTime;
	await until(() => progress.frame === 3);
	expect(Timer.currentTime - began).toBeGreaterThan(1000);
});

test("a unit's look depends on its remaining buffs, the last death is in slow motion, and a skip ends everything", async () => {
	const { play } = await theatre("show 1");
	// After the second frame only the ice is left, and after the fourth only the stun. Each look
	// must come from the buff that remains, not from the one that changed last.
	const frames = [buffs(Op.added, STUN, ICE), buffs(Op.removed, STUN), buffs(Op.added, STUN), buffs(Op.removed, ICE)];
	const great = { attackAction: "skill1", attackPart: "400" };
	const progress = play([...frames, attack(0, hit(12, -1000, 0))], [{ fireType: 1, ...great }]);
	const look = () => [unit(12).magicList.map(({ name }) => name), unit(12).paused, unit(12).action];
	await until(() => progress.frame === 2);
	PlaybackData.setFightSpeed(2);
	await fastForward(50);
	// The speed is read from unit 2, because unit 12 is paused by the ice.
	expect([look(), unit(2).skeleton?.timeScale]).toEqual([[["bingdong"], true, Action.STAND], 1.5]);
	await until(() => progress.frame === 4);
	expect(look()).toEqual([["xuanyun"], false, Action.STUN]);

	await until(() => Ticker.gameTimer.playSpeed === 0.15);
	expect([look(), field().mask.active]).toEqual([[[], false, Action.DEAD], true]);
	BattleManager.skipRestore();
	await fastForward(5000);
	expectCalm();
	// A skip ends the battle without calling `onEnd`.
	expect(progress.ends).toBe(0);
});

test("entries that don't change the life neither revive a killed unit nor kill a living one", async () => {
	const { play } = await theatre("show 1");
	const given = (pos: number, hpNow: number) => ({
		pos,
		list: [CombatBufferNet.of({ op: Op.added, bufferID: BURN, cnt: 1, hpNow })],
	});
	const frame = attack(0, hit(12, -1000, 0), hit(14, -100, 900));
	// These entries contradict the hits: 1000 life for unit 12, which was just killed, and 0 for
	// unit 14, which has 900 left. The extra hits below repeat this with a change of 0. Only the
	// real hits may count.
	frame.bufferList.push(given(12, 1000), given(14, 0));
	frame.skillList[0].extraList.push(hit(12, 0, 1000), hit(14, 0, 0));
	const progress = play([frame], [{ fireType: 1 }]);
	await until(() => progress.ends);
	expect([12, 14].map((pos) => [unit(pos).hp, unit(pos).isDead])).toEqual([
		[0, true],
		[900, false],
	]);
});

test("a dead unit fades out while a reinforcement takes its cell, and is back when the battle is restarted", async () => {
	const { play } = await theatre("show 1");
	// Position 20 waits outside the stage as a reinforcement. The value 12 is the cell that it
	// takes over.
	const entry = CombatHitNet.of({ pos: 20, hpNow: 1000, attrs: [{ key: 0, value: 12 }] });
	const skill = CombatSkillData.of({ attackPos: 20, skillID: REINFORCEMENT_SKILL, extraList: [entry] });
	const progress = play([attack(0, hit(12, -1000, 0)), CombatFrameNet.of({ skillList: [skill] })], [{ fireType: 1 }]);
	const look = () => [unit(12).opacity, unit(20).active && unit(20).x === unit(12).home.x];
	// A sudden change would give only two values, 255 and 0. A third one proves that the unit
	// fades.
	const opacities = new Set<number>();
	await until(() => opacities.add(unit(12).opacity) && unit(20).active && progress.ends);
	expect([opacities.size > 2, look()]).toEqual([true, [0, true]]);
	BattleManager.showVictory(false);
	expect(look()).toEqual([0, true]);

	BattleManager.initAndStart(0);
	expect(look()).toEqual([255, false]);
	// No time passes after the restart, so the skip alone must bring back the final state of both
	// units.
	BattleManager.skipRestore();
	expect(look()).toEqual([0, true]);
});

test("a stun that was renewed ends with the first removal", async () => {
	const { play } = await theatre("show 1");
	// Both buffs are added twice but removed once. If the playback counted them, the unit would
	// stay paused.
	const renewed = [buffs(Op.added, STUN, ICE), buffs(Op.added, STUN, ICE), buffs(Op.removed, STUN, ICE), attack(0)];
	const progress = play(renewed, [{ fireType: 1 }]);
	await until(() => progress.frame === 4);
	expect([unit(12).bufferDatas, unit(12).paused, unit(12).action]).toEqual([[], false, Action.STAND]);
});

test("a buff that a skill replaces stays until the hit", async () => {
	const { play } = await theatre("show 1");
	const frame = attack(0, hit(12, -100, 900));
	// The removal comes before the addition. Applied one by one ahead of the hit, they would leave
	// the unit without the shield for a moment, and `worn` would contain a 0.
	const list = [Op.removed, Op.added].map((op) => CombatBufferNet.of({ op, bufferID: SHIELD, cnt: 1, hpNow: 900 }));
	frame.bufferList.push({ pos: 12, list });
	const progress = play([buffs(Op.added, SHIELD), frame], [{ fireType: 1 }]);
	await until(() => progress.frame === 2);
	const worn = new Set<number>();
	await until(() => worn.add(unit(12).bufferDatas.length) && progress.ends);
	expect([...worn]).toEqual([1]);
});

test.each([
	["all units that it affects", 3, [7, 12, 14]],
	["the units of its extra entries only", 9, [7]],
	["nobody, if its fire type has a row", 4, []],
])("a skill's text appears over %s", async (_, fireType, expected) => {
	const { play } = await theatre("show 1");
	const frame = attack(0, hit(12, -1, 999), hit(14, -1, 999));
	frame.skillList[0].extraList.push(CombatHitNet.of({ ...hit(7, 1, 1000), cmd: 2 }));
	// A skill's text is only shown if the frame's `sayList` names the skill.
	frame.sayList.push(CombatSayData.of({ pos: 2, skillID: 0 }));
	const progress = play([frame], [{ fireType, contentType: 1, content: "words" }]);
	const seen = new Set<number>();
	await until(() => {
		for (const { id, overhead } of GameUnitManager.fighters) if (overhead.find("words")) seen.add(id);
		return progress.ends;
	});
	// Needs the comparison by number, because the default order is that of strings and would put
	// 12 before 7.
	expect([...seen].sort((a, b) => a - b)).toEqual(expected);
});

test("a dodge that costs life shows its number, and only an enemy that isn't changed at all absorbs the hit", async () => {
	const { play } = await theatre("show 1");
	const dodge = CombatHitNet.of({ ...hit(12, -70, 930), flag: 8 });
	// These three hits change no life. Unit 7 is on the attacker's side and unit 14 gets a buff in
	// the same frame, which leaves unit 16 as the only one to absorb the hit.
	const frame = attack(0, dodge, ...[7, 14, 16].map((pos) => CombatHitNet.of({ pos, hpNow: 1000 })));
	frame.bufferList.push({ pos: 14, list: [CombatBufferNet.of({ op: Op.added, bufferID: BURN, cnt: 1, hpNow: 1000 })] });
	const progress = play([frame], [{ fireType: 3 }]);
	const seen = new Set<string>();
	await until(() => {
		for (const { id, overhead } of GameUnitManager.fighters)
			for (const word of ["闪避", "吸收"]) if (overhead.find(word)) seen.add(`${id} ${word}`);
		const number = numberOver(12)?.lastNumber;
		if (number) seen.add(`12 ${number}`);
		return progress.ends;
	});
	expect([...seen].sort()).toEqual(["12 -70", "12 闪避", "16 吸收"]);
});

test("commands in the console restart a battle, jump to a frame and slow it down", async () => {
	const { play } = await theatre("show 1");
	// The commands are global functions that TypeScript doesn't know, so they are looked up by
	// name.
	const command = (name: string, ...values: unknown[]) => Reflect.get(globalThis, name)(...values);
	const progress = play([attack(0), attack(0), attack(0)], [{ fireType: 1 }]);
	const comesTo = (frame: number) => until(() => progress.frame === frame);
	await comesTo(2);
	command("reStart");
	await comesTo(1);
	// The argument is an index from 0, so the next frame to be reported is number 3.
	command("initAndStart", 2);
	await comesTo(3);
	command("start");
	await comesTo(1);
	command("setSpeed", 0.5);
	await until(() => Ticker.gameTimer.playSpeed === 0.5, 1);
	command("slow", 100);
	await until(() => Ticker.gameTimer.playSpeed === 0.15, 1);
	for (const name of ["setAttackLoss", "showStart"]) expect(command(name, 800)).toBeUndefined();
	expect(PlaybackData.isStarting).toBe(true);
});

test("a unit that stands lower is drawn in front", async () => {
	await theatre("show 1");
	BattleManager.dispose();
	// Unit 4 belongs to the upper row, at y 344. This puts it just below unit 6, at 116 - 1 = 115,
	// so the units in the list below stand at 344, 230, 116 and 115, and their `zIndex` must rise
	// in that order.
	unit(4).y = unit(6).y - 1;
	await fastForward(50);
	expect([unit(7), unit(2), unit(6), unit(4)].map(({ zIndex }) => zIndex)).toSatisfy((depths: number[]) =>
		depths.every((depth, at) => at === 0 || depth > depths[at - 1]),
	);
});

test("a part of a blow shakes the camera by the entry with its number, or else by the first", () => {
	// The last value of the second entry is the part's number, counted from 1, while `segment`
	// counts from 0. So segment 1 finds the entry with the 2, and segments 0 and 2 fall back to
	// the first.
	expect([0, 1, 2].map((segment) => quakeOf("1,1;9,9,100,0,2", segment)?.x)).toEqual([1, 9, 1]);
});

test("a number adds up the changes of the same frame and sign", () => {
	const number = new DamageNumber();
	const show = (...values: Parameters<DamageNumber["setValue"]>) => {
		number.setValue(...values);
		return `${number.type} ${number.currentValue}`;
	};
	// -300 and -200 add up to 500. The +100 starts a new total because its sign differs, and so
	// does the -50 after it. The -7 has the same sign as the -50 but belongs to another frame, so
	// it shows 7 and not 57.
	expect([show(-300), show(-200, true), show(100), show(-50, false, true), show(-7, false, false, 1)]).toEqual([
		"huise 300",
		"HongSe 500",
		"LvSe +100",
		"ZSe 50",
		"huise 7",
	]);
	number.destroy();
});
