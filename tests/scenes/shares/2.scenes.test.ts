import { checkShare } from "../checkScenes";

checkShare(2);
