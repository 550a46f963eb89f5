/*
 * Builds an index page with links to every gallery page and prefab, and shows the chosen one in a
 * frame. The choice lives in the query string, so following a link loads the page again with one
 * value changed. The asset source must be in use before the galleries are asked for their pages,
 * because some work them out from the asset list.
 */
import { Assets, assign, webSource } from "#engine";
import { kit } from "../assets/Script/ui/kit/kit";
import { galleries } from "./galleries";

const sizes = ["1280x720", "1577x720", "844x390", "390x844"];
const query = new URLSearchParams(location.search);
const chosen = { show: query.get("show") ?? "Prefab/preview/KitPre", size: query.get("size") ?? sizes[0] };

function link(text: string, key: keyof typeof chosen, value: string) {
	// The other choice is kept: a size link keeps the current `show`, and the reverse.
	const href = `?${new URLSearchParams({ ...chosen, [key]: value })}`;
	const className = chosen[key] === value ? "chosen" : "";
	return assign(document.createElement("a"), { textContent: text, href, className });
}

function section(title: string, links: HTMLElement[]) {
	document.querySelector("nav")?.append(assign(document.createElement("h2"), { textContent: title }), ...links);
}

const frame = document.querySelector("iframe") as HTMLIFrameElement;
[frame.width, frame.height] = chosen.size.split("x");
// Shrinks the frame to its parent less 32 pixels but never enlarges it: 1280 wide in a parent of
// 992 gives 960 / 1280 = 0.75.
frame.style.scale = String(Math.min(1, ((frame.parentElement?.clientWidth ?? 0) - 32) / Number(frame.width)));
frame.src = `stage.html?show=${encodeURIComponent(chosen.show)}`;
document.querySelector("header")?.append(...sizes.map((size) => link(size.replace("x", " × "), "size", size)));

Assets.use(await webSource("/res/"));
for (const [name, load] of Object.entries(galleries)) {
	const { pages = [] } = await load();
	// `pages` can be an array, a function or absent. A gallery without pages gets one link with
	// its bare name.
	const links = (typeof pages === "function" ? pages() : pages).map((page) => link(page, "show", `${name}:${page}`));
	section(name, links.length > 0 ? links : [link(name, "show", name)]);
}

const folderOf = (path: string) => path.slice(0, path.lastIndexOf("/"));
const paths = [...Object.keys(kit.sources), ...Assets.paths("prefab")];
for (const folder of new Set(paths.map(folderOf))) {
	const inFolder = paths.filter((path) => folderOf(path) === folder);
	section(
		folder,
		inFolder.map((path) => link(path.slice(folder.length + 1), "show", path)),
	);
}
// This has to wait until all sections are in place, or the chosen link might not exist yet.
document.querySelector("nav .chosen")?.scrollIntoView({ block: "center" });
