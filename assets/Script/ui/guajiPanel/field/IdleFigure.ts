import { assign, Node, Sprite, Tween } from "#engine";
import { Action } from "../../../role/Action";
import { Role } from "../../../role/Role";
import type { guajiAi } from "./guajiAi";
import { LYING } from "./Skirmish";

const SCALE = 0.6;
const BAR = { y: -18, width: 84, height: 13, rim: 2 };
const SLIVER = 0.12;
const FADING = 300;

/** The figure of a unit in the idle fight, with a small life bar. */
export class IdleFigure extends Role {
	layer = 1;
	readonly #bar = this.addChild(assign(new Node("bar"), { y: BAR.y, zIndex: 2, opacity: 0 }));
	readonly #life = this.#bar.addChild(new Node("life")).addComponent(Sprite, { sizeMode: "stretch" });

	constructor(body: number) {
		super("IdleFigure");
		this.scaleSize = SCALE;
		this.body = body;
		this.#bar.addComponent(Sprite, { sizeMode: "stretch", path: "image/kit/bar" });
		this.#bar.resize(BAR.width, BAR.height);
		this.#life.node.resize(BAR.width - 2 * BAR.rim, BAR.height - 2 * BAR.rim);
	}

	/** Shows the life bar, which is hidden until the figure has loaded. */
	protected override onloadOver(art: Node) {
		super.onloadOver(art);
		this.#bar.opacity = 255;
	}

	/** Makes the figure show this unit. Figures of dead units are reused. */
	standFor(unit: guajiAi) {
		Tween.clearAll(this);
		Object.assign(this, { active: true, opacity: 255, y: unit.y, side: unit.side });
		this.playaction(unit.action);
		this.#life.path = `image/kit/bar_${unit.isMy ? "green" : "red"}`;
		this.showLife(unit);
		this.follow(unit);
	}

	follow({ x, side, action }: guajiAi) {
		this.x = x;
		if (side !== this.side) this.side = side;
		if (action !== this.action && (action === Action.RUN || action === Action.STAND)) this.play(action);
	}

	showLife({ hp, slot, isDead }: guajiAi) {
		this.#life.fillRange = Math.max(hp / slot.body.hp, SLIVER);
		this.#bar.active = !isDead;
		if (!isDead) return;
		this.play(Action.DEAD, false);
		Tween.to<Node>(this, { opacity: 0 }, FADING, null, null, LYING - FADING);
	}
}
