import { GhostTrail } from "#engine";

/** A short, dense trail behind a node for the time of one fast move. */
export class MoveBlurComp extends GhostTrail {
	override interval = 0;
	override life = 90;
	override opacity = 110;

	override onAdded() {
		this.enabled = false;
	}

	startToMove() {
		this.enabled = true;
	}

	/** The trail begins where the node stands now: a jump before this leaves no ghost. */
	markPos() {
		this.onEnable();
	}

	endMove() {
		this.enabled = false;
	}
}
