import { RoundMoveComp } from "./RoundMoveComp";

/** Like `RoundMoveComp`, but also rotates the node, so that its top points away from the centre. */
export class RoundMoveComp2 extends RoundMoveComp {
	protected override place(angle: number) {
		super.place(angle);
		this.node.angle = angle - 90;
	}
}
