import { Component, type Node, type NodeEvent } from "#engine";
import { WindowEffect } from "../../ui/component/WindowEffect";
import { EffectWhen, NodeEffectConfig, type NodeEffectSettings } from "./NodeEffectConfig";

/**
 * Which effects a panel's `activeNodesEffect` plays, by its mode. Without a mode, all effects with `acitveAble` play
 * again.
 */
const MODES: Record<number, number | undefined> = { 1: EffectWhen.enter, 2: EffectWhen.exit };

/**
 * The effects of a node. Entrance effects play when it is enabled, exit effects when its window closes. Disabling it
 * restores the resting values.
 */
export class NodeEffectComp extends Component {
	static OpenEffect = true;

	effects: Partial<NodeEffectSettings>[] = [];
	#entries: NodeEffectConfig[] = [];

	/**
	 * Stops the node's effects. Restores the resting values of the node and of the children that they have animated, so
	 * that the caller can move them.
	 */
	static closeEffect(node: Node) {
		for (const entry of node.getComponent(NodeEffectComp)?.entries ?? []) entry.breakEffect(true);
	}

	get entries(): readonly NodeEffectConfig[] {
		return this.#entries;
	}

	isAllStart(when: number) {
		return this.#entries.every((entry) => entry.when !== when || entry.isStarting);
	}

	play(when: number) {
		this.#start((entry) => entry.when === when, false);
	}

	override onLoad() {
		this.#entries = this.effects.map((settings) => new NodeEffectConfig(settings));
	}

	override onEnable() {
		const { node } = this;
		this.listen(node, WindowEffect.Event_OpenWindow, () => this.play(EffectWhen.enter));
		this.listen(node, WindowEffect.Event_CloseWindow, () => this.play(EffectWhen.exit));
		this.listen(node, WindowEffect.Event_ActiveNodes, (event: NodeEvent<number | undefined>) => {
			const when = MODES[event.getUserData() ?? 0];
			if (when === undefined) this.#start((entry) => entry.acitveAble, true);
			else this.play(when);
		});
		this.play(EffectWhen.enter);
	}

	override onDisable() {
		NodeEffectComp.closeEffect(this.node);
		for (const entry of this.#entries) entry.isStarting = false;
	}

	#start(wanted: (entry: NodeEffectConfig) => boolean, activated: boolean) {
		if (!this.running || !NodeEffectComp.OpenEffect || !this.#entries.some(wanted)) return;
		NodeEffectComp.closeEffect(this.node);
		for (const entry of this.#entries.filter(wanted)) {
			const followed = typeof entry.floow === "string" ? this.node.prefabRoot?.find(entry.floow) : entry.floow;
			entry.startEffect(this.node, activated, followed?.getComponent(NodeEffectComp));
		}
	}
}
