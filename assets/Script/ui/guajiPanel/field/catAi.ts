import { GuaJI_MOVE_SPEED } from "./guajiAi";
import { type FieldClock, WaitTimer } from "./WaitTimer";

/** In pixels. The cat starts to run when it is closer than this to the left edge of the view. */
const MARGIN = 100;
const BETWEEN_SHOWS = 10_000;
const POUNCE = 800;
const COLLECTING = 1400;

export interface Drop {
	/** `x` and `y` are the place where the drop lands. */
	x: number;
	y: number;
	picture: string;
}

/** The behaviour of the cat. It follows the fight, collects the drops, and shows a trick when it has nothing to do. */
export class catAi {
	readonly y = 205;
	state: "idle" | "run" | "show" | "attack" = "idle";
	readonly goods: Drop[] = [];

	readonly #clock: FieldClock;
	readonly #waitTimer: WaitTimer;
	#isAction = false;
	#lastPlayTime = 0;

	constructor(
		public x: number,
		clock: FieldClock,
		private readonly collect: (drops: Drop[]) => void,
	) {
		this.#clock = clock;
		this.#waitTimer = new WaitTimer(clock);
	}

	get hasGoodsPick() {
		return this.#isAction || this.goods.length > 0;
	}

	step(milliseconds: number, leftEdge: number) {
		if (this.state === "attack") return;
		if (this.x <= leftEdge + MARGIN) this.#become("run");
		if (this.state === "run") this.#walk(milliseconds, leftEdge + 2 * MARGIN);
		if (this.state !== "run" && !this.#isAction && this.#waitTimer.isTimerOver(2000, 3000)) this.#decide();
	}

	/** Collects all drops. If the cat is running, it collects them after it has arrived. */
	pickAll() {
		if (this.#isAction || this.state === "run") return;
		this.#isAction = true;
		this.#become("attack");
		this.#clock.later(POUNCE, () => {
			this.state = "idle";
			this.collect(this.goods.splice(0));
			this.#clock.later(COLLECTING, () => (this.#isAction = false));
		});
	}

	#walk(milliseconds: number, goal: number) {
		// The cat is as fast as the team, so that the button above it, which opens the idle income, stays visible.
		this.x += (GuaJI_MOVE_SPEED * milliseconds) / 1000;
		if (this.x >= goal) this.#become("idle");
	}

	#decide() {
		if (this.goods.length > 0) this.pickAll();
		else if (this.state === "show") this.#become("idle");
		else if (this.#clock.now - this.#lastPlayTime >= BETWEEN_SHOWS) {
			this.#become("show");
			this.#waitTimer.setTimerOver(this.#clock.between(3000, 5000));
		}
	}

	#become(state: catAi["state"]) {
		if (this.state === "show") this.#lastPlayTime = this.#clock.now;
		this.state = state;
		this.#waitTimer.setTimerOver();
	}
}
