// npm run shot -- NAME… [--size WxH]… [--wait MS]: PNGs of prefabs and galleries of the preview, in shots/.
import { parseArgs } from "node:util";
import { launchChromium } from "./chromium";
import { openTab, startDevServer } from "./devServer";

const { values, positionals: names } = parseArgs({
	allowPositionals: true,
	options: {
		size: { type: "string", multiple: true, default: ["1280x720"] },
		wait: { type: "string", default: "1200" },
	},
});
if (names.length === 0) throw new Error("name a prefab or a gallery: npm run shot -- KitPre --size 1577x720");

const [server, browser] = await Promise.all([startDevServer(), launchChromium()]);
try {
	for (const name of names)
		for (const size of values.size) {
			const [width, height] = size.split("x").map(Number);
			const address = `${server.url}preview/stage.html?show=${encodeURIComponent(name)}&still=${values.wait}`;
			const { page, complaints } = await openTab(
				browser,
				address,
				[width, height],
				Math.min(width, height) < 500 ? 2 : 1,
			);
			const state = await page.waitForSelector("html[data-state]", { state: "attached" });
			const path = `shots/${name.replace(/\W+/g, "-")}-${size}.png`;
			await page.screenshot({ path });
			if ((await state.getAttribute("data-state")) !== "shown") process.exitCode = 1;
			console.log([path, ...complaints].join("\n  "));
			await page.close();
		}
} finally {
	await Promise.all([server.close(), browser.close()]);
}
