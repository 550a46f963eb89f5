import { openers } from "./openers";
import { Screens } from "./Screens";

/** Opens screens: by name, by panel id, or with a function from `openers`. `ui/screens.ts` lists the screens. */
export const PanelManager = Object.assign(Screens, openers);
