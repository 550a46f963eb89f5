import { checkShare } from "../checkScenes";

checkShare(1);
