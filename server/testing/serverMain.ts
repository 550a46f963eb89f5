// Runs a game server in a process of its own, for `serverProcess`. Sends the server's address to the parent process,
// and exits when that disconnects.
import { features } from "../features/features";
import { LocalServer } from "../node/LocalServer";
import { ledgerFeature } from "./ledger";

const options = { port: 0, data: process.argv[2], developer: true, features: [...features, ledgerFeature] };
process.send?.((await new LocalServer(options).start()).url);
process.on("disconnect", () => process.exit());
