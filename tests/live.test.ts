import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { assign, Camera, Label, Node, Owner, Stage } from "#engine";
import { headless } from "#engine/headless";
import { ItemId } from "../assets/Script/configs/ItemId";
import { Global } from "../assets/Script/Global";
import { buildLaunchScene } from "../assets/Script/launchScene";
import { Hero } from "../assets/Script/role/Hero";
import { RoleAttr } from "../assets/Script/role/RoleAttr";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { PriceCom } from "../assets/Script/ui/bag/PriceCom";
import { spend } from "../assets/Script/ui/bag/spend";
import { fly } from "../assets/Script/ui/component/fly";
import { CountdownCom } from "../assets/Script/ui/kit/CountdownCom";
import { RewardButtonCom } from "../assets/Script/ui/kit/RewardButtonCom";
import { colors } from "../assets/Script/ui/kit/styles";
import { AlertManege } from "../assets/Script/ui/Tips/AlertManege";
import { Countdown } from "../assets/Script/utils/Countdown";
import { ServerClock } from "../assets/Script/utils/ServerClock";
import { openStage, showPrefab } from "./stage";

const gold = (cnt: number) => ({ id: ItemId.gold, cnt });
const setGold = (value: number) => Hero.setAttrs([{ key: RoleAttr.JINBI, value }]);
const showPage = () => showPrefab("Prefab/preview/LivePre");

beforeAll(() => {
	openStage();
	buildLaunchScene();
});
afterEach(() => {
	Stage.scene.getChildByName("holder")?.destroy();
	vi.restoreAllMocks();
});

test("a countdown uses the server's clock, is correct after the page was hidden, and reports its end once", async () => {
	const root = await showPage();
	const [down, up] = root.getComponentsInChildren(CountdownCom);
	const texts = () => [down, up].map(({ label }) => label.string);
	const onEnd = vi.fn(() => down.show(0, { over: "已结束", onEnd }));
	ServerClock.set(5000);
	down.show(Countdown.until(8600), { text: "{1}后刷新", onEnd });
	up.show(100, { upTo: 120 });
	headless.step(1020);
	expect(texts()).toEqual(["00:59:59后刷新", "00:00:21"]);
	headless.frame(3_000_000);
	expect(texts()).toEqual(["00:09:59后刷新", "00:02:00"]);
	headless.frame(600_000);
	headless.step(3000);
	expect([texts()[0], onEnd.mock.calls.length]).toEqual(["已结束", 1]);

	down.show(1, { onEnd });
	root.active = false;
	headless.step(2000);
	expect(onEnd).toHaveBeenCalledOnce();
});

test("a price is red only while the player has too little", async () => {
	const price = (await showPage()).get("price3", PriceCom);
	setGold(12);
	price.price = gold(30);
	expect([price.num.string, price.num.color]).toEqual(["12/30", colors.bad]);
	setGold(30);
	headless.step();
	expect([price.num.string, price.num.color]).toEqual(["30/30", colors.white]);
});

test.each([
	["enough", [gold(100)], undefined, 100, "paid"],
	["two prices that are too much together", [gold(60), gold(60)], undefined, 100, "way"],
	["confirmed", [gold(100)], AlertManege.COMFIRM, 100, "paid"],
	["declined", [gold(100)], AlertManege.CANCEL, 100, undefined],
	["spent elsewhere while the dialog was open", [gold(100)], AlertManege.COMFIRM, 99, "way"],
	["free, so without a confirmation", [gold(0)], AlertManege.CANCEL, 100, "paid"],
])("spend: %s", (_, prices, answer, goldAtAnswer, outcome) => {
	const seen: string[] = [];
	vi.spyOn(BagData, "requestSources").mockImplementation(() => seen.push("way"));
	vi.spyOn(AlertManege, "showAlert").mockImplementation((text, answered) => {
		expect(text).toBe("100?");
		setGold(goldAtAnswer);
		if (answer) answered?.(answer);
	});
	setGold(100);
	spend(prices, () => seen.push("paid"), answer && "{1}?");
	expect(seen).toEqual(outcome ? [outcome] : []);
});

test("a price above that of a summon needs a confirmation, even if the caller has no question", () => {
	const asked = vi.spyOn(AlertManege, "showAlert").mockImplementation(() => {});
	const paid = vi.fn();
	Hero.setAttrs([{ key: RoleAttr.ZUANSHI, value: 1000 }]);
	for (const cnt of [200, 201]) spend({ id: ItemId.diamonds, cnt }, paid);
	expect([paid.mock.calls.length, asked.mock.calls.map(([text]) => text)]).toEqual([1, ["是否花费201钻石？"]]);
});

test.each([
	["前往", false, false, true, ["go"]],
	["未达成", false, false, false, []],
	["领取", true, false, true, ["claim"]],
	["已领取", true, true, true, []],
])("a tap on a reward button that says %s", async (text, isReached, isClaimed, hasWay, expected) => {
	const button = (await showPage()).get("reward", RewardButtonCom);
	const done: string[] = [];
	const go = hasWay ? () => done.push("go") : undefined;
	button.show({ isReached, isClaimed }, { claim: () => done.push("claim"), go });
	headless.step(400);
	headless.touch(button.node);
	const shown = button.node.getComponentsInChildren(Label).filter(({ running }) => running);
	expect([shown.map(({ string }) => string), done]).toEqual([[text], expected]);
});

test("things fly from a place on a zoomed map to a node, are reused, and disappear with their owner", async () => {
	const target = (await showPage()).get("purse");
	const map = Global.mapLayer.addChild(assign(new Node("map"), { group: "map" }));
	const drop = map.addChild(assign(new Node("drop"), { x: 3100, y: 50 }));
	const camera = Global.mapLayer.addChild(assign(new Node(), { x: 3000 })).addComponent(Camera, { zoomRatio: 2 });
	headless.step();
	const [owner, before] = [new Owner(), headless.liveObjects()];
	const flight = { picture: "image/icon/coin", from: drop, to: target };
	const places: unknown[] = [];
	const note = () => places.push(thing.toWorld());
	fly(owner, { ...flight, onArrive: note });
	const [thing] = Global.broadcastLayer.children;
	note();
	await headless.run(700);
	expect(places).toEqual([camera.worldToStage(drop.toWorld()), target.toWorld(target.middle)]);

	fly(owner, { ...flight, count: 5, onArrive: note });
	expect(Global.broadcastLayer.children).toContain(thing);
	await headless.run(300);
	owner.end();
	await headless.run(1000);
	expect([places.length, headless.liveObjects()]).toEqual([2, before]);
});
