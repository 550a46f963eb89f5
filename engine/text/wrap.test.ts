import { expect, test } from "vitest";
import { words } from "./wrap";

test.each([
	["Привет, мир", "Привет, |мир"],
	["Việt Nam γειά", "Việt |Nam |γειά"],
	["获得VIP3（永久）", "获|得|VIP3|（永|久）"],
	["ゲーム", "ゲ|ー|ム"],
])("a line may break in %s", (text, pieces) => expect(words(text).join("|")).toBe(pieces));
