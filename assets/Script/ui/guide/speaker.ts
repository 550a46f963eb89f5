import { clamp, type Node, Stage } from "#engine";
import { GUIDE_HERO } from "../../configs/sharedNumbers";
import { RoleLh } from "../../role/RoleLh";

export const GUIDE_BODY = `${GUIDE_HERO}`;

/** Returns a portrait that looks to the right, is silent and ignores taps. */
export function speaker(body: string, scale: number) {
	const portrait = new RoleLh();
	portrait.isPlaySound = portrait.isOnplayAni = portrait.isEventon = false;
	portrait.setScales(-scale, scale);
	portrait.body = body;
	return portrait;
}

export const EDGE = 24;
/** In pixels, between the speech bubble and the control. The hand needs this space. */
const GAP = 110;

const within = (value: number, limit: number) => clamp(value, -limit, limit);

/** Returns the position for a speech bubble above or below the given spot. */
export function beside({ x, y, height }: Node, bubble: Node) {
	const away = (height + bubble.height) / 2 + GAP;
	return {
		x: within(x, (Stage.width - bubble.width) / 2 - EDGE),
		y: within(y > 0 ? y - away : y + away, (Stage.height - bubble.height) / 2 - EDGE),
	};
}
