// Drawing a text and sending it to the graphics card is the dearest part of an opening, so a frame does only some.
import { type AbstractText, type InstructionSet, type Renderer, RenderGroup } from "pixi.js";
import { FrameBudget } from "../time/FrameBudget";

interface TextPipe {
	addRenderable(text: AbstractText, list: InstructionSet): void;
}

/** Draw lists are filled in the order in which they joined. The newest window has the player's eyes, so it goes first. */
function fillNewestFirst() {
	const add = RenderGroup.prototype.addRenderGroupChild;
	RenderGroup.prototype.addRenderGroupChild = function (child) {
		add.call(this, child);
		const children = this.renderGroupChildren;
		children.unshift(...children.splice(-1));
	};
}

/** Only a text that has never been drawn can be held back: nothing blinks. */
export function spreadTextDrawing(renderer: Renderer) {
	fillNewestFirst();
	const pace = new FrameBudget(10);
	const drawn = new WeakSet<AbstractText>();
	const unfinished = new Set<RenderGroup>();
	for (const pipe of [renderer.renderPipes.text, renderer.renderPipes.bitmapText] as TextPipe[]) {
		const add = pipe.addRenderable.bind(pipe);
		pipe.addRenderable = (text, list) => {
			if (drawn.has(text)) return add(text, list);
			if (!pace.hasTime) return unfinished.add(text.parentRenderGroup);
			drawn.add(text);
			pace.run(() => add(text, list));
		};
	}
	renderer.runners.prerender.add({
		prerender() {
			for (const group of unfinished) group.structureDidChange = true;
			unfinished.clear();
		},
	});
}
