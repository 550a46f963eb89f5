import { Ease, Input, Node, type PointerInput, Stage, Timer, View } from "#engine";
import { List } from "../../comCom/List";
import { PanelManager } from "../../manager/PanelManager";
import type { GuideStepNet } from "../../net/NetData";
import { guideManage } from "./guideManage";
import { HAND_SIDES, handSide } from "./handSide";

/** In pixels: the distance between the ring and the control. */
const AIR = 6;
/**
 * If the step has `zhiyin`, the ring appears `LEAD_FROM` times as large, and shrinks to the control within `LEAD_TIME`
 * milliseconds.
 */
const [LEAD_FROM, LEAD_TIME] = [3, 450];

type Manner = Partial<Pick<GuideStepNet, "handid" | "zhiyin">>;

/** Searches the active nodes below `from` for a path of names. "#0" stands for the row of a list's first item. */
function shownAt(from: Node, [name, ...rest]: string[]): Node | undefined {
	const row = name.startsWith("#") && from.getComponent(List)?.rowAt(Number(name.slice(1)));
	for (const child of row ? [row] : from.children.filter(({ active }) => active)) {
		const isNamed = child === row || child.name === name;
		const found = isNamed && rest.length === 0 ? child : shownAt(child, isNamed ? rest : [name, ...rest]);
		if (found) return found;
	}
}

function find(panelId: number, path: string) {
	const entered = guideManage.compentStep.get(path);
	if (entered instanceof Node) return entered;
	if (typeof entered === "function") return entered() as Node | undefined;
	const root = panelId ? PanelManager.getPanel(panelId) : Stage.scene;
	return root ? shownAt(root, path.split("/")) : undefined;
}

/** The pointing hand and its ring. They follow a control wherever it is, and take no touches. */
export class WeakGuideCom extends View({ shouzhi: Node, quanquan: Node, shou: Node }) {
	/** The control that the hand points at, or undefined if it can't be found. */
	target?: Node;
	#aim?: Manner & { panelId: number; path: string; pressed?: () => void };
	#foundAt = 0;
	#isPlaced = false;

	/** Points at the control with this path in the panel. With the panel id 0, it searches the whole stage. */
	pointAt(panelId: number, path: string, pressed?: () => void, { handid, zhiyin }: Manner = {}) {
		this.#aim = path ? { panelId, path, pressed, handid, zhiyin } : undefined;
		this.target = undefined;
		this.#isPlaced = false;
		this.update();
	}

	/** Whether a tap on the middle of the control would reach it. */
	get isReachable() {
		return !!this.target && Input.targetAt(this.shouzhi.toWorld()).isBelow(this.target);
	}

	override onEnable() {
		// A cancelled touch also counts if its control has disappeared, because some controls react when the touch
		// begins.
		this.listen(Stage.scene, "touchcancel", (event) => this.#lifted(event, !event.target.activeInHierarchy), true);
		this.listen(Stage.scene, "touchend", (event) => this.#lifted(event, !event.dragged), true);
	}

	override update() {
		const { shouzhi, quanquan, shou } = this;
		const aim = this.#aim;
		if (aim && !this.target?.activeInHierarchy) {
			this.target = find(aim.panelId, aim.path);
			this.#foundAt = Timer.currentTime;
		}
		const { target } = this;
		shouzhi.active = !!target?.activeInHierarchy;
		if (!target || !shouzhi.active) return;

		const { width, height, anchorX, anchorY } = target;
		const corner = (share: number) =>
			this.node.toLocal(target.toWorld({ x: (share - anchorX) * width, y: (share - anchorY) * height }));
		const [low, high] = [corner(0), corner(1)];
		const [x, y] = [Math.round((low.x + high.x) / 2), Math.round((low.y + high.y) / 2)];
		const moves = shouzhi.x !== x || shouzhi.y !== y;
		shouzhi.setPosition(x, y);
		const led = aim?.zhiyin ? Math.min(1, (Timer.currentTime - this.#foundAt) / LEAD_TIME) : 1;
		quanquan.scale = LEAD_FROM + (1 - LEAD_FROM) * Ease.cubicOut(led);
		quanquan.opacity = 255 * Ease.cubicOut(led);
		const side = (length: number) => 2 * Math.round(Math.abs(length) / 2 + AIR);
		shouzhi.setContentSize(side(high.x - low.x), side(high.y - low.y));
		if (!moves && !this.#isPlaced) {
			const from = HAND_SIDES[(aim?.handid ?? 0) - 1] ?? handSide(target, shouzhi.toWorld(), this.node);
			[shou.scaleX, shou.scaleY] = from;
		}
		this.#isPlaced = !moves;
	}

	#lifted(event: PointerInput, counts: boolean) {
		if (counts && this.target && event.target.isBelow(this.target)) this.#aim?.pressed?.();
	}
}
