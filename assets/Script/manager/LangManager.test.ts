import { expect, test } from "vitest";
import { Global } from "../Global";
import { LangManager } from "./LangManager";

test("a pack translates every language but the source language", () => {
	LangManager.install({ lang: { 背包: "Bag", 商店: "", "第{1}层": "Floor {1}" } });
	expect(LangManager.getLang("背包")).toBe("背包");
	Global.GLOBAL_LANG = "en";
	expect(["背包", "商店", "constructor"].map(LangManager.getLang)).toEqual(["Bag", "商店", "constructor"]);
	expect(LangManager.getLangArg("第{1}层", [3])).toBe("Floor 3");
});

test.each([
	["{2}/{1}/{1}", [5, 0], "0/5/5"],
	["升{1}级{2}", ["{2}", "$&"], "升{2}级$&"],
	["{10}{0}{2}", [1], "{10}{0}{2}"],
])("placeholders of %s", (text, args, filled) => expect(LangManager.getLangArg(text, args)).toBe(filled));
