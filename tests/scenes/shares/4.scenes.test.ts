import { checkShare } from "../checkScenes";

checkShare(4);
