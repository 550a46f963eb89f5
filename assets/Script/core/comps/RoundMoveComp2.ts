import { RoundMoveComp } from "./RoundMoveComp";

/** Circles as a spoke does: the node turns with its way round, its top pointing outwards. */
export class RoundMoveComp2 extends RoundMoveComp {
	protected override place(angle: number) {
		super.place(angle);
		this.node.angle = angle - 90;
	}
}
