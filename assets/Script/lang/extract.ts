// Writes `Language`, the list of all texts to translate. A tool for developers: the client never imports this folder.
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { styleText } from "node:util";
import { scanPrefabs, scanSources } from "./entries";

const near = (path: string) => fileURLToPath(new URL(path, import.meta.url));
const ruler = (length: number) => styleText("red", "#".repeat(length));
const log = (line: string) => console.log(styleText("cyan", `=====${line}`));
const project = near("../../..");
const listFile = near("Language");

console.log(ruler(25) + styleText("green", "【TessavaneLanguage提取脚本】") + ruler(27));

log("读取历史提取...");
const before = existsSync(listFile) ? readFileSync(listFile, "utf8").split("\n").length : 0;
if (before === 0) log("无历史提取");
log(`上次提取数量:${before}`);

log("准备提取...");
const labels = scanPrefabs(project);
log("提取Prefab完成！！");
const calls = scanSources(project);
log("提取Src完成！！");

const entries = [...new Set([...labels, ...calls])];
log(`新增提取数量:${entries.length - before}`);
log(`提取总数:${entries.length}`);

try {
	writeFileSync(listFile, entries.join("\n"));
} catch (error) {
	log("保存失败！！");
	throw error;
}
log("保存文件完成！！");
log(`保存路径：${styleText(["yellow", "underline"], listFile)}`);
console.log(ruler(78));
