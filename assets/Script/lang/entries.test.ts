import { execFileSync } from "node:child_process";
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join, resolve } from "node:path";
import { expect, onTestFinished, test } from "vitest";
import { entriesOfPrefab, entriesOfScript, joinedTexts, scan } from "./entries";

function scratchFolder() {
	const folder = mkdtempSync(join(tmpdir(), "strings-"));
	onTestFinished(() => rmSync(folder, { recursive: true }));
	return folder;
}

test.each([
	['getLang("背包")', ['getLang("背包")']],
	['getLangArg("第{1}层(难)", [floor])', ['getLangArg("第{1}层(难)",']],
	['getLang(\n\t"很长",\n)', ['getLang("很长")']],
	[String.raw`getLang("说\"好\")\n")`, [String.raw`getLang("说\"好\")\n")`]],
	['getLang(item.name); getLang("第" + floor); console.log("好"); new Error("坏") // "注"', []],
	[
		'const tabs = [{ label: "甲", icon: "coin" }, isOpen ? `开` : \'关\']',
		['getLang("甲")', 'getLang("开")', 'getLang("关")'],
	],
	["refuse(`提示^{1}不足||金币||\x24{name}`)", ['getLang("提示")', 'getLang("{1}不足")', 'getLang("金币")']],
])("the script %j contains the entries %j", (source, entries) => expect(entriesOfScript(source)).toEqual(entries));

test("prefabs are read depth first, and their file extension may be in upper case", () => {
	const folder = scratchFolder();
	mkdirSync(join(folder, "a"));
	writeFileSync(join(folder, "b.prefab"), '{ "_string": "", "nodes": [{ "_string": ["乙", null, "[丁]"] }] }');
	writeFileSync(join(folder, "b.prefab.meta"), '{ "_string": "丙" }');
	writeFileSync(join(folder, "a", "c.PREFAB"), '{ "_string": "甲", "name": "x" }');
	expect(scan(folder, ".prefab", entriesOfPrefab)).toEqual([
		'getLang("甲")',
		'getLang("")',
		'getLang("乙")',
		'getLang("[丁]")',
	]);
});

test.each([
	['getLang("第" + floor + "层"); getLangArg(name(hero) + "的{1}", [1])', ["第…层", "…的{1}"]],
	["refuse(`\x24{name}不足`)", ["…不足"]],
	['getLang("背包") + 1; refuse("{1}不足||" + name); console.log("耗时" + time)', []],
])("%s joins %j", (source, texts) => expect(joinedTexts(source)).toEqual(texts));

test.each(["assets/Script", "server"])("%s joins no text with a value: it fills placeholders", (folder) => {
	expect(scan(folder, ".ts", joinedTexts)).toEqual([]);
});

test("the tool writes the committed list: if not, `npm run strings` brings it up to date", () => {
	const folder = scratchFolder();
	for (const part of ["package.json", "assets/Script", "assets/resources/Prefab", "server", "catalogue"])
		cpSync(part, join(folder, part), { recursive: true });
	symlinkSync(resolve("node_modules"), join(folder, "node_modules"), "junction");
	const [tool, list] = ["extract.ts", "Language"].map((file) => join(folder, "assets/Script/lang", file));
	const committed = readFileSync(list, "utf8").split("\n");
	rmSync(list);
	const output = execFileSync(process.execPath, ["--import", "tsx", tool], { encoding: "utf8" });
	expect(output).toContain("无历史提取");
	expect(readFileSync(list, "utf8").split("\n")).toEqual(committed);
	expect(committed).toEqual(
		expect.arrayContaining([
			'getLang("跳过")',
			'getLangArg("{1}级解锁",',
			'getLang("暴击")',
			'getLang("{1}不足")',
			'getLang("天命召唤")',
			'getLang("黑咪")',
		]),
	);
});
