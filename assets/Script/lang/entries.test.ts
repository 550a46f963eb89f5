import { execFileSync } from "node:child_process";
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test } from "vitest";
import { entriesOfPrefab, entriesOfScript, scan, unlistedCalls } from "./entries";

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
	['getLang(item.name); getLang("第" + floor); toast("好")', []],
])("the script %j lists %j", (source, entries) => expect(entriesOfScript(source)).toEqual(entries));

test("prefabs are read depth first, whatever the case of their ending", () => {
	const folder = scratchFolder();
	mkdirSync(join(folder, "a"));
	writeFileSync(join(folder, "b.prefab"), '{ "_string": "", "nodes": [{ "_string": "乙" }] }');
	writeFileSync(join(folder, "b.prefab.meta"), '{ "_string": "丙" }');
	writeFileSync(join(folder, "a", "c.PREFAB"), '{ "_string": "甲", "name": "x" }');
	expect(scan(folder, ".prefab", entriesOfPrefab)).toEqual(['getLang("甲")', 'getLang("")', 'getLang("乙")']);
});

test.each([
	[`getLang('说"好"')`, 1],
	["getLang(`背包`)", 1],
	['getLang("第" + floor); getLangArg(name(hero) + "的{1}", [1])', 2],
	['getLang(isOpen ? "开" : "关")', 1],
	['getLang("背包"); getLang(item.name ?? ""); getLangArg(text, [getLang("金币")]); log("好")', 0],
])("%s hides %i texts from the list", (source, count) => expect(unlistedCalls(source)).toHaveLength(count));

test("the client hides no text from the list", () => {
	expect(scan("assets/Script", ".ts", unlistedCalls)).toEqual([]);
});

test("the tool lists prefabs, calls and tables, and a second run changes nothing", () => {
	const folder = scratchFolder();
	for (const part of ["package.json", "assets/Script", "assets/resources/Prefab"])
		cpSync(part, join(folder, part), { recursive: true });
	const [tool, list] = ["extract.ts", "Language"].map((file) => join(folder, "assets/Script/lang", file));
	const run = () => {
		const output = execFileSync(process.execPath, ["--import", "tsx", tool], { encoding: "utf8" });
		return { output, text: readFileSync(list, "utf8") };
	};
	rmSync(list);
	const [first, second] = [run(), run()];
	expect(first.output).toContain("无历史提取");
	expect(first.text.split("\n")).toEqual(
		expect.arrayContaining(['getLang("跳过")', 'getLangArg("{1}级解锁",', 'getLang("暴击")']),
	);
	expect(second.output).toContain("新增提取数量:0");
	expect(second.text).toBe(first.text);
});
