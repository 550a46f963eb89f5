import { openers } from "./openers";
import { Screens } from "./Screens";

/** The way to every screen: by panel id, by the opener of its feature, or by name. The tables are ui/screens.ts. */
export const PanelManager = Object.assign(Screens, openers);
