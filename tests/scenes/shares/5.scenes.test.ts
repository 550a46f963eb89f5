import { checkShare } from "../checkScenes";

checkShare(5);
