import { beforeAll, expect, test, vi } from "vitest";
import { type AssetKind, Assets, Label, plainText, RichText, Sprite } from "#engine";
import { scanPrefabs, scanSources } from "../assets/Script/lang/entries";
import { HelpManeger } from "../assets/Script/manager/HelpManeger";
import { LangManager } from "../assets/Script/manager/LangManager";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { localise } from "../assets/Script/net/wire/serverString";
import { Hero } from "../assets/Script/role/Hero";
import { AlertManege } from "../assets/Script/ui/Tips/AlertManege";
import { bondDesc } from "../server/features/battle/views";
import { type GameDriver, startGame } from "./game";

const CHINESE = /\p{Script=Han}/u;

/** A language pack in which each Chinese character has become an "x". A few texts have real translations. */
function pack() {
	const entries = [...scanPrefabs("."), ...scanSources(".")];
	const texts = entries.map((entry): string => JSON.parse(entry.slice(entry.indexOf('"'), -1)));
	return {
		...Object.fromEntries(texts.map((text) => [text, text.replace(/\p{Script=Han}/gu, "x")])),
		邮件: "Mail",
		是: "Yes",
		钻石: "diamonds",
		"{1}不足": "Too few {1}",
		恭喜获得: "You got",
		"{1}级解锁": "Opens at level {1}",
		"欢迎来到盒中王国！": "Welcome!",
		"主人，欢迎回城！先带您看看这座盒子里的王国。": "Hello, hero!",
	};
}

let game: GameDriver;

beforeAll(async () => {
	const { load } = Assets;
	const loadWithPack = (path: string, kind: AssetKind) =>
		path === "configs/lang/en/en" ? Promise.resolve({ path, json: { lang: pack() } }) : load(path, kind);
	vi.spyOn(Assets, "load").mockImplementation(loadWithPack);
	game = await startGame({ settings: { GLOBAL_LANG: "en" } });
});

test("texts of prefabs, code and server are translated; only the player's name stays Chinese", async () => {
	AlertManege.showAlert("?");
	HelpManeger.showHelp(2);
	await game.command("marquee", "guide");
	await game.open(1401);
	const texts = game.texts().map(plainText);
	const spoken = ["Mail", "Yes", expect.stringMatching(/^Opens at level \d+$/), "Welcome!", "Hello, hero!"];
	expect(texts).toEqual(expect.arrayContaining(spoken));

	expect(texts.filter((text) => CHINESE.test(text.replace(Hero.roleBase.name, "")))).toEqual([]);
});

test("pictures with text become labels, and an error message translates the item's name", async () => {
	Msg.CG_ITEM_BUY_DO(115, 1000);
	await game.command("reward 101 5");
	expect(game.texts().map(plainText)).toEqual(expect.arrayContaining(["You got", "Too few diamonds"]));
});

test("words between numbers are translated, too: the effects of a bond, the ladder's day", async () => {
	await game.command("level 60", "heroes 5");
	await game.open(3402);
	const waiting = PanelManager.peek("tiantiPanel")?.com.no_node;
	const bonds = localise(
		bondDesc([
			[121, 200],
			[103, 300],
		]),
		LangManager.getLang,
	);
	const texts = ["opening", "condition"].map((name) => waiting?.get(name, Label).string);
	expect([...texts, bonds]).toEqual(["xxx 00:00xx", "xxxx：xxxxxxx100x", "xxxx+2%　xx+3%"]);
});

test("a prefab's rich text is translated", async () => {
	const login = (await Assets.load("Prefab/login/pfLoginPanelPre", "prefab")).instantiate();
	expect(login.get("ysTxt", RichText).string).toMatch(/^x+<color/);
	login.destroy();
});

test("a language without banners of its own shows the Chinese ones", () => {
	const paths = game
		.get("MainUIPanel")
		.getComponentsInChildren(Sprite)
		.map(({ path }) => path);
	expect(paths.filter((path) => path.includes("/banner/"))[0]).toMatch(/^image\/cn\//);
});
