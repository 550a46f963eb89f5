import type { Picture } from "../assets/Picture";

export interface SkeletonData {
	path: string;
}

/** `read` gives the text of a skeleton file; `hold` loads a picture and keeps it for as long as the skeleton. */
export async function readSkeleton(
	path: string,
	read: (path: string) => Promise<string>,
	_picture: (path: string) => Picture,
	_hold: (picture: Picture) => Promise<void>,
): Promise<SkeletonData> {
	return { ...JSON.parse(await read(path)), path };
}
