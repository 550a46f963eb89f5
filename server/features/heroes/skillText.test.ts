import { expect, test } from "vitest";
import { growth, skills } from "../../../catalogue/index";
import { dragonSkillFactor, skillText } from "./attributes";

test("every skill's text comes with a value for each of its places", () => {
	const texts = skills.all.map((row) => skillText(row, 1).split("||"));
	expect(texts.filter(([text, ...values]) => new RegExp(`\\{[${values.length + 1}-9]`).test(text))).toEqual([]);
});

test("each level of a dragon's skill shows its gain", () => {
	const textAt = (id: number, level: number) => skillText(skills.get(id), dragonSkillFactor(level));
	expect(growth.dragon.skills.filter(({ id }) => textAt(id, 1) === textAt(id, 2))).toEqual([]);
});
