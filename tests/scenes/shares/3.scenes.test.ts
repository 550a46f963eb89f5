import { checkShare } from "../checkScenes";

checkShare(3);
