import { beforeAll, beforeEach, expect, test } from "vitest";
import { headless } from "#engine/headless";
import { Fence } from "./Fence";
import { Pages } from "./Pages";
import { Tap } from "./Tap";

let asked: string[];
let inSight: boolean;

const ask = (page: string) => {
	asked.push(page);
	Pages.asked("GC_PAGE", page, () => ask(page));
};
const hear = (message: string, read = () => {}) => Tap.heard(() => Pages.hear(message, read));
/** The server has answered all that was asked so far. */
const answer = () => {
	Fence.sent();
	hear("GC_FENCE", Fence.answered);
};

/** Where no fence tells, what comes within a moment is one answer. */
const hearAll = (message: string) => [hear(message), headless.step(100)];

const news = () => hear("GC_NEWS", Pages.age);
const newsFiveTimes = (along: () => void) => {
	for (let times = 0; times < 5; times++) {
		news();
		answer();
		along();
	}
};
const fillShop = () => Pages.fill("shop", () => ["one", "two"].forEach(ask));
const fillTab = (page: string) => Pages.fill("tab", () => ask(page));

const show = (isShown: boolean) => {
	inSight = isShown;
};

beforeAll(() => headless.start());
beforeEach(() => {
	Fence.reset();
	answer();
	Pages.reset();
	asked = [];
	Pages.isInSight = () => inSight;
	show(true);
	fillShop();
	answer();
});

test.each<[what: string, act: () => void, again: string[]]>([
	["a deed, once it is answered", () => [Pages.done(), hear("GC_OTHER"), answer(), answer()], ["one", "two"]],
	["a deed with which the page has come along", () => [Pages.done(), hear("GC_PAGE"), answer()], []],
	["a deed that the page's own answer leads to", () => [ask("one"), hear("GC_PAGE", Pages.done), answer()], ["one"]],
	["a deed with which the page and some news have come", () => [Pages.done(), hear("GC_PAGE"), news(), answer()], []],
	[
		"a deed on a screen where two places ask the same",
		() => [fillTab("one"), Pages.done(), answer()],
		["one", "one", "two"],
	],
	[
		"a deed once another place that asked the same has left",
		() => [
			Pages.forget("shop"),
			fillTab("one"),
			fillShop(),
			Pages.done(),
			answer(),
			Pages.forget("tab"),
			asked.push("left"),
			Pages.done(),
			answer(),
		],
		["one", "one", "two", "one", "two", "left", "one", "two"],
	],
	[
		"the first of two quick deeds",
		() => [Pages.done(), Fence.sent(), Pages.done(), hear("GC_FENCE", Fence.answered), asked.push("more"), answer()],
		["one", "two", "more"],
	],
	[
		"the second of two quick deeds, though the page has come between them and no fence is answered",
		() => [Fence.reset(), Pages.done(), hearAll("GC_OTHER"), Pages.done(), hearAll("GC_PAGE"), hearAll("GC_OTHER")],
		["one", "two", "one", "two"],
	],
	[
		"news that comes with each page three times, and as often after the next deed",
		() => [newsFiveTimes(() => hear("GC_PAGE")), asked.push("deed"), Pages.done(), newsFiveTimes(answer)],
		["one", "two", "one", "two", "one", "two", "deed", "one", "two", "one", "two", "one", "two"],
	],
	[
		"the same news once more",
		() => [news(), answer(), answer(), headless.step(2000), news(), answer()],
		["one", "two", "one", "two"],
	],
	["another player's deed", () => [news(), answer()], ["one", "two"]],
	["a deed on another page of it", () => [ask("three"), answer(), Pages.done(), answer()], ["three", "three"]],
	[
		"a deed on the screen that has covered it",
		() => [show(false), Pages.done(), answer(), asked.push("back"), show(true), Pages.renew()],
		["back", "one", "two"],
	],
])("a page is asked for again after %s", (_, act, again) => {
	asked = [];
	act();
	expect(asked).toEqual(again);
});
