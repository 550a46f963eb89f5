import { type EaseName, type Node, Timer, timer } from "#engine";
import { WindowEffect } from "../../ui/component/WindowEffect";
import { Displacement, type Offsets } from "./Displacement";
import { NumberTextTweenCom } from "./NumberTextTweenCom";

export const EffectWhen = { enter: 0, exit: 1, manual: 2 } as const;

const PLAIN_CURVES = ["line", "smooth", "fade"] as const;
const CURVES = ["sine", "circ", "quad", "cubic", "quart", "quint", "expo", "elastic", "back", "bounce"] as const;
const CURVE_TYPES = ["In", "Out", "InOut"] as const;
const MAX_WAIT = 5000;

/** The settings of an effect. Times are in milliseconds. Nodes may be given by name. */
export class NodeEffectSettings {
	when: number = EffectWhen.enter;
	/** The index of the easing curve: first come the `PLAIN_CURVES`, then the `CURVES`, which also use `tweenType`. */
	tween = 6;
	tweenType = 1;
	delay = 0;
	duration = 500;
	/**
	 * Another node. This effect usually waits until the effects of that node have started, but no longer than
	 * `MAX_WAIT`.
	 */
	floow?: Node | string;
	/**
	 * `xoff` and `yoff` are how far the node moves. Values from -1 to 1 are relative to its size, others are in pixels.
	 */
	xoff = 0;
	yoff = 0;
	/**
	 * How much the opacity (`alphaOff`) and the scale (`scaleXOff`, `scaleYOff`) change, relative to their resting
	 * values.
	 */
	alphaOff = 1;
	scaleXOff = 0;
	scaleYOff = 0;
	rotationOff = 0;
	/** The number in the node's label counts up by this amount. */
	textOff = 0;
	/** Whether the effect leads away from the resting values, instead of towards them. */
	isOff = false;
	/**
	 * Whether the panel's `activeNodesEffect` plays the effect again if it is called without a mode. `delay` then only
	 * applies if `acitveUseDelay` is true.
	 */
	acitveAble = false;
	acitveUseDelay = false;
	/**
	 * Whether the effect animates the children, one after another, instead of the node. `activeChirenNum` limits their
	 * number; 0 means all.
	 */
	activeChiren = false;
	activeChirenNum = 0;
	chirenDelay = 80;
	chirenRowDelay = 200;
	/**
	 * How many children form a row. Each row starts `chirenRowDelay` after the previous one. With 0, there is only one
	 * row.
	 */
	chirenRowNum = 0;
	exclude: (Node | string)[] = [];
}

/** The effects of another node, which an effect can wait for. */
export interface Leader {
	isAllStart(when: number): boolean;
}

/** Plays one effect. */
export class NodeEffectConfig extends NodeEffectSettings {
	isStarting = false;
	overTime = 0;
	/** The nodes that this effect has hidden or moved. Some may have been removed from their parent since. */
	readonly #targets = new Set<Node>();

	constructor(settings: Partial<NodeEffectSettings> = {}) {
		super();
		Object.assign(this, settings);
	}

	get isPlaying() {
		return Timer.currentTime < this.overTime;
	}

	get tweenStrValue(): EaseName {
		return PLAIN_CURVES.at(this.tween) ?? `${CURVES[this.tween - PLAIN_CURVES.length]}${CURVE_TYPES[this.tweenType]}`;
	}

	/**
	 * Starts the effect. `leader` is the component on the node that `floow` names. Unless `activated` is true, this
	 * effect waits until the effects of that node have started, but no longer than `MAX_WAIT`.
	 */
	startEffect(node: Node, activated = false, leader?: Leader | null) {
		timer.clearAll(this);
		this.isStarting = false;
		this.#playsFor(this.delay + this.duration + (leader ? MAX_WAIT : 0));
		this.#hide(node);
		if (!leader || activated) {
			timer.once(1, this, this.doStart, [node, activated || this.floow !== undefined]);
			return;
		}
		const giveUpAt = Timer.currentTime + MAX_WAIT;
		const waiting = timer.frameLoop(1, this, () => {
			if (!leader.isAllStart(this.when) && Timer.currentTime < giveUpAt) return;
			waiting.stop();
			this.doStart(node);
		});
	}

	doStart(node: Node, activated = false) {
		if (this.delay === 0 || (activated && !this.acitveUseDelay)) this.doStartEffect(node);
		else timer.once(this.delay * WindowEffect.playSpeed, this, this.doStartEffect, [node]);
	}

	doStartEffect(node: Node) {
		timer.clearAll(this);
		this.isStarting = true;
		// Update the layout first, because the offsets depend on the sizes, and new children need their place in the
		// layout before they are moved or scaled.
		node.updateLayout();
		this.#hide(node);
		this.#playsFor(this.duration);
		if (!this.activeChiren) return this.aciveNode(node);

		const taken = new Set(this.#targetsOf(node));
		let [rowStart, offset] = [0, 0];
		for (const [i, child] of node.children.entries()) {
			if (i > 0 && i % this.chirenRowNum === 0) offset = rowStart += this.chirenRowDelay;
			if (!taken.has(child)) continue;
			if (offset === 0) this.aciveNode(child);
			else timer.once(offset * WindowEffect.playSpeed, this, this.aciveNode, [child], false);
			this.#playsFor(offset + this.duration);
			offset += this.chirenDelay;
		}
	}

	aciveNode(node: Node) {
		const duration = this.duration * WindowEffect.playSpeed;
		const displacement = Displacement.of(node);
		const { opacity, scaleX, scaleY } = displacement.rest;
		const sign = this.isOff ? 1 : -1;
		const way = (off: number, size: number) => sign * off * (Math.abs(off) <= 1 ? size : 1);
		const offsets: Offsets = {
			opacity: sign * opacity * this.alphaOff,
			scaleX: sign * scaleX * this.scaleXOff,
			scaleY: sign * scaleY * this.scaleYOff,
			angle: sign * this.rotationOff,
			x: way(this.xoff, node.width),
			y: way(this.yoff, node.height),
		};
		this.#targets.add(node);
		displacement.play(offsets, this.isOff, duration, this.tweenStrValue);
		if (this.textOff === 0) return;
		const number =
			node.getComponent(NumberTextTweenCom) ??
			node.addComponent(NumberTextTweenCom, { duration, ease: this.tweenStrValue });
		number.addValue = this.textOff;
	}

	breakEffect(restore = false) {
		timer.clearAll(this);
		this.overTime = Timer.currentTime;
		for (const target of this.#targets) {
			Displacement.stop(target, restore);
			const number = restore && this.textOff !== 0 && target.getComponent(NumberTextTweenCom);
			if (number) number.addValue = 0;
		}
		if (restore) this.#targets.clear();
	}

	#playsFor(milliseconds: number) {
		this.overTime = Timer.currentTime + milliseconds * WindowEffect.playSpeed;
	}

	#targetsOf(node: Node) {
		if (!this.activeChiren) return [node];
		const taken = node.children.filter((child) => !this.exclude.some((out) => out === child || out === child.name));
		return taken.slice(0, this.activeChirenNum || undefined);
	}

	#hide(node: Node) {
		if (this.when === EffectWhen.exit) return;
		// Restore the nodes of the last run, because some may not be animated this time.
		for (const target of this.#targets) Displacement.stop(target, true);
		this.#targets.clear();
		for (const target of this.#targetsOf(node)) {
			this.#targets.add(target);
			Displacement.of(target).hide();
		}
	}
}
