import { GhostTrail } from "#engine";

/** Draws a short, dense trail behind a node during a fast movement. */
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

	/** Starts the trail at the node's current position. Call it after a jump that should leave no trail. */
	markPos() {
		this.onEnable();
	}

	endMove() {
		this.enabled = false;
	}
}
