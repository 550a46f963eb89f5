import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test } from "vitest";
import { entriesOfPrefab, entriesOfScript, scan } from "./entries";

test.each([
	['getLang("背包")', ['getLang("背包")']],
	['getLangArg("第{1}层(难)", [floor])', ['getLangArg("第{1}层(难)",']],
	['getLang(\n\t"很长",\n)', ['getLang("很长")']],
	[String.raw`getLang("说\"好\")\n")`, [String.raw`getLang("说\"好\")\n")`]],
	['getLang(item.name); getLang("第" + floor); toast("好")', []],
])("the script %j lists %j", (source, entries) => expect(entriesOfScript(source)).toEqual(entries));

test("prefabs are read depth first, whatever the case of their ending", () => {
	const folder = mkdtempSync(join(tmpdir(), "strings-"));
	onTestFinished(() => rmSync(folder, { recursive: true }));
	mkdirSync(join(folder, "a"));
	writeFileSync(join(folder, "b.prefab"), '{ "_string": "", "nodes": [{ "_string": "乙" }] }');
	writeFileSync(join(folder, "b.prefab.meta"), '{ "_string": "丙" }');
	writeFileSync(join(folder, "a", "c.PREFAB"), '{ "_string": "甲", "name": "x" }');
	expect(scan(folder, ".prefab", entriesOfPrefab)).toEqual(['getLang("甲")', 'getLang("")', 'getLang("乙")']);
});
