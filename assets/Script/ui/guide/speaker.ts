import { clamp, type Node, Stage } from "#engine";
import { GUIDE_HERO } from "../../configs/sharedNumbers";
import { RoleLh } from "../../role/RoleLh";

export const GUIDE_BODY = `${GUIDE_HERO}`;

/** A portrait that looks to the right, and neither speaks nor answers a tap. */
export function speaker(body: string, scale: number) {
	const portrait = new RoleLh();
	portrait.isPlaySound = portrait.isOnplayAni = portrait.isEventon = false;
	portrait.setScales(-scale, scale);
	portrait.body = body;
	return portrait;
}

export const EDGE = 24;
/** Between the bubble and the control: the hand needs it. */
const GAP = 110;

const within = (value: number, limit: number) => clamp(value, -limit, limit);

/** The place for a bubble that speaks of a spot. */
export function beside({ x, y, height }: Node, bubble: Node) {
	const away = (height + bubble.height) / 2 + GAP;
	return {
		x: within(x, (Stage.width - bubble.width) / 2 - EDGE),
		y: within(y > 0 ? y - away : y + away, (Stage.height - bubble.height) / 2 - EDGE),
	};
}
