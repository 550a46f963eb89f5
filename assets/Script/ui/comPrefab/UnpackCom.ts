import { Mask, type Node, type Point, type ScrollView, Skeleton, View } from "#engine";
import { Displacement } from "../../core/comps/Displacement";
import { NodeEffectComp } from "../../core/comps/NodeEffectComp";
import type { Script } from "../../core/Script";
import { MySoundManager } from "../../manager/MySoundManager";
import { Cell } from "../grid/Cell";
import type { Wrapping } from "./Unwrapping";

/** The colour of the light, by quality from 0 to 6. */
const LIGHTS = ["#ffffff", "#dfe8ff", "#8dffa4", "#78c0ff", "#c488ff", "#ffb13c", "#ff6670"];
/**
 * In milliseconds. `longestLoad` is the longest wait for the wrapping's files, and `opens` the time from the start of
 * the animation until the lid opens. `leap` is the duration of a prize's leap, `between` the longest pause between two
 * leaps, and `spread` the longest time from the first leap to the last.
 */
const TIMES = { longestLoad: 600, opens: 300, leap: 380, between: 60, spread: 420 };
/** In pixels: how high the opening is above the wrapping's base, and how high the prizes leap. */
const [MOUTH, HEIGHT] = [90, 70];
const MIN_SCALE = 0.15;

async function leap(script: Script, thing: Node, from: Point, delay: number) {
	script.own(() => Displacement.stop(thing, true));
	const displacement = Displacement.of(thing);
	const { scaleX, scaleY } = displacement.rest;
	displacement.hide();
	await script.wait(delay);
	const x = from.x - thing.x;
	const y = from.y - thing.y;
	const shrink = MIN_SCALE - 1;
	const offsets = { x, y, scaleX: scaleX * shrink, scaleY: scaleY * shrink, arc: HEIGHT };
	await script.tween(displacement.play(offsets, false, TIMES.leap, "sineOut"));
}

/** A present, a sack or a chest that opens. The cells with the prizes leap out of it. */
export class UnpackCom extends View({ wrapped: Skeleton, light: Skeleton }) {
	/**
	 * Shows how the wrapping opens, and returns when its lid opens. `quality` is that of the best prize, and sets the
	 * colour of the light.
	 */
	async open(script: Script, wrapping: Wrapping, quality: number) {
		const { node, wrapped, light } = this;
		wrapped.path = `uispine/unpacking/${wrapping}`;
		light.color = LIGHTS[quality];
		for (const part of [wrapped, light]) part.clearTracks();
		node.active = true;
		await script.loaded(wrapped, TIMES.longestLoad);
		for (const part of [wrapped, light]) part.play("animation");
		if (!script.finishing) MySoundManager.playUISound("pull");
		await script.wait(TIMES.opens);
		if (script.finishing) node.active = false;
		MySoundManager.playUISound("get");
	}

	/**
	 * Lets the visible cells leap to their places, together with their names. Until all have landed, the mask is off,
	 * so that nothing is cut off, and the cells below the visible area are hidden.
	 */
	async fill(script: Script, { view, content }: ScrollView) {
		NodeEffectComp.closeEffect(content);
		content.updateLayout();
		const things = content.children.filter((thing) => thing.active);
		const from = content.toLocal(this.node.toWorld({ x: 0, y: MOUTH }));
		const cells = things.filter((thing) => thing instanceof Cell);
		const pause = Math.min(TIMES.between, TIMES.spread / cells.length);
		const mask = view.getComponent(Mask);
		await script.all(async (all) => {
			if (mask?.enabled) {
				mask.enabled = false;
				all.own(() => (mask.enabled = true));
			}
			let turn = -1;
			for (const thing of things) {
				if (thing instanceof Cell) turn++;
				const delay = turn * pause;
				if (-thing.y < view.height) all.branch((own) => leap(own, thing, from, delay));
				else {
					all.own(() => Displacement.stop(thing, true));
					Displacement.of(thing).hide();
				}
			}
		});
	}
}
