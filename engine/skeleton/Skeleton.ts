import { Visual } from "../scene/Visual";

export class Skeleton extends Visual {
	path = "";
	/** What plays once it is loaded. */
	animation = "";
	loop = true;
}
