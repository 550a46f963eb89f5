// Drawing all texts of a new screen at once would delay the frame, so this is spread over several frames.
import { type AbstractText, type InstructionSet, type Renderer, RenderGroup } from "pixi.js";
import { FrameBudget } from "../time/FrameBudget";

interface TextPipe {
	addRenderable(text: AbstractText, list: InstructionSet): void;
}

/** Makes PixiJS fill the newest draw lists first, because they usually belong to the window in front. */
function fillNewestFirst() {
	const add = RenderGroup.prototype.addRenderGroupChild;
	RenderGroup.prototype.addRenderGroupChild = function (child) {
		add.call(this, child);
		const children = this.renderGroupChildren;
		children.unshift(...children.splice(-1));
	};
}

/**
 * Spreads the first drawing of new texts over several frames. Texts that have been drawn before aren't delayed, so that
 * nothing flickers.
 */
export function spreadTextDrawing(renderer: Renderer) {
	fillNewestFirst();
	const budget = new FrameBudget(10);
	const drawn = new WeakSet<AbstractText>();
	const unfinished = new Set<RenderGroup>();
	for (const pipe of [renderer.renderPipes.text, renderer.renderPipes.bitmapText] as TextPipe[]) {
		const add = pipe.addRenderable.bind(pipe);
		pipe.addRenderable = (text, list) => {
			if (drawn.has(text)) return add(text, list);
			if (!budget.hasTime) return unfinished.add(text.parentRenderGroup);
			drawn.add(text);
			budget.run(() => add(text, list));
		};
	}
	renderer.runners.prerender.add({
		prerender() {
			for (const group of unfinished) group.structureDidChange = true;
			unfinished.clear();
		},
	});
}
