import { checkShare } from "../checkScenes";

checkShare(6);
