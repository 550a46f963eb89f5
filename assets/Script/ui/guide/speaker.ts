import { RoleLh } from "../../role/RoleLh";

export const GUIDE_BODY = "304002";

/** A portrait that looks to the right, and neither speaks nor answers a tap. */
export function speaker(body: string, scale: number) {
	const portrait = new RoleLh();
	portrait.isPlaySound = portrait.isOnplayAni = portrait.isEventon = false;
	portrait.setScales(-scale, scale);
	portrait.body = body;
	return portrait;
}
