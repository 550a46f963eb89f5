import { expect, test } from "vitest";
import { skills } from "../../../catalogue/index";
import { skillText } from "./attributes";

test("every skill's text comes with a value for each of its places", () => {
	const texts = skills.all.map((row) => skillText(row, 1).split("||"));
	expect(texts.filter(([text, ...values]) => new RegExp(`\\{[${values.length + 1}-9]`).test(text))).toEqual([]);
});
