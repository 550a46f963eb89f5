// Serves the built game with a game server of its own.
import { existsSync } from "node:fs";
import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { preview } from "vite";
import { projectRoot } from "../art/project";
import { demandPort, portFailure } from "../server/node/OperationalError";
import { localServer, pageSetting } from "../server/node/vitePlugin";

const page = join(projectRoot, "dist/index.html");
if (!existsSync(page)) {
	console.error("There is no built game in dist/ yet: run `npm run build` first.");
	process.exit(1);
}

const game = localServer();
const port = Number(process.env.PORT ?? 4173);
try {
	demandPort("PORT", port);
	await game.start();
} catch (error) {
	console.error(error);
	process.exit(1);
}
const site = await preview({
	root: projectRoot,
	configFile: false,
	appType: "mpa",
	preview: { host: "127.0.0.1", port },
	plugins: [
		{
			name: "page",
			configurePreviewServer({ middlewares }) {
				middlewares.use((request, response, next) => {
					if (!/^\/(index\.html)?(\?|$)/.test(request.url ?? "")) return next();
					readFile(page, "utf8").then((html) => {
						response.writeHead(200, { "Content-Type": "text/html; charset=utf-8", "Cache-Control": "no-cache" });
						response.end(html.replace("<head>", `<head><script>${pageSetting(game)}</script>`));
					}, next);
				});
			},
		},
	],
}).catch((error) => {
	console.error(portFailure("PORT", port, error) ?? error);
	process.exit(1);
});
console.log(`  game server: ${game.url}`);
site.printUrls();
