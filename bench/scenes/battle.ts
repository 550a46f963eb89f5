import { BitmapFont, BitmapText, Container, Sprite as PixiSprite } from "pixi.js";
import { Assets, assign, Label, Node, Skeleton, Sprite } from "#engine";
import type { SkeletonFile } from "../../engine/skeleton/SkeletonFile";
import { pictures, type Scene, spot, times } from "./Scene";

const BONES = 5;
const NUMBERS = 60;
const SPARKS = 10;
const EFFECTS = 20;
const boneName = (i: number) => `bone${i}`;

function rocking(count: number, chained: boolean): SkeletonFile {
	const track = (size: number) =>
		[
			[0, -size],
			[0.5, size],
			[1, -size],
		] as const;
	return {
		bones: times(count, (i) => ({ name: boneName(i), parent: chained && i > 0 ? boneName(i - 1) : undefined })),
		slots: times(count, (i) => ({
			bone: boneName(i),
			picture: pictures[i % pictures.length],
			size: [60, 60] as const,
		})),
		animations: {
			idle: {
				length: 1,
				anyStart: true,
				bones: Object.fromEntries(times(count, (i) => [boneName(i), { y: track(9), angle: track(12) }])),
			},
		},
	};
}

export const skeletons = { "bench/figure": rocking(BONES, true), "bench/effect": rocking(SPARKS, false) };

interface Moving {
	y: number;
}

/** Returns a function that changes one number in each frame, moves all numbers, and calls `fill` to change one bar. */
function fight(numbers: Moving[], write: (i: number, text: string) => void, fill: (frame: number) => void) {
	return (frame: number) => {
		write(frame % NUMBERS, String((frame * 7919) % 100_000));
		for (let i = 0; i < NUMBERS; i++) numbers[i].y = (frame + NUMBERS - i) % NUMBERS;
		fill(frame);
	};
}

/** Figures of five bones with a bar each, 60 numbers of which one changes in each frame, and 200 sparks. */
export const battle = (figures: number): Scene => ({
	ours(root) {
		const at = (parent: Node, i: number) => assign(parent.addChild(new Node()), spot(i));
		const bars = times(figures, (i) => {
			const unit = at(root, i);
			unit.addComponent(Skeleton, { path: "bench/figure", animation: "idle" });
			return times(3, (k) => unit.addChild(new Node()).addComponent(Sprite, { path: pictures[k] }).node)[2];
		});
		for (let i = 0; i < EFFECTS; i++) at(root, i).addComponent(Skeleton, { path: "bench/effect", animation: "idle" });
		const layer = assign(root.addChild(new Node()), { ownDrawList: true });
		const numbers = times(NUMBERS, (i) =>
			at(layer, i).addComponent(Label, { counter: true, fontSize: 40, string: "0" }),
		);
		return fight(
			numbers.map((label) => label.node),
			(i, text) => (numbers[i].string = text),
			(frame) => (bars[frame % figures].scaleX = (frame % 100) / 100),
		);
	},

	plain(root) {
		const sprite = (parent: Container, k: number) =>
			parent.addChild(new PixiSprite(Assets.picture(pictures[k % pictures.length]).texture));
		const bones: Container[] = [];
		const bars = times(figures, (i) => {
			const unit = root.addChild(new Container(spot(i)));
			for (let k = 0, parent = unit; k < BONES; k++) {
				parent = parent.addChild(new Container());
				sprite(parent, k);
				bones.push(parent);
			}
			return times(3, (k) => sprite(unit, k))[2];
		});
		for (let i = 0; i < EFFECTS; i++) {
			const effect = root.addChild(new Container(spot(i)));
			bones.push(...times(SPARKS, (k) => sprite(effect, k)));
		}
		const style = { fontFamily: `plain${figures}`, fontSize: 40 };
		BitmapFont.install({
			name: style.fontFamily,
			style: { fontSize: 40, fill: "#ffffff" },
			chars: "0123456789",
			skipKerning: true,
		});
		const layer = root.addChild(new Container({ isRenderGroup: true }));
		const numbers = times(NUMBERS, (i) => layer.addChild(new BitmapText({ text: "0", style, ...spot(i) })));
		const move = fight(
			numbers,
			(i, text) => (numbers[i].text = text),
			(frame) => (bars[frame % figures].scale.x = (frame % 100) / 100),
		);
		return (frame) => {
			move(frame);
			for (let i = 0; i < bones.length; i++) {
				const swing = Math.cos((frame / 30 + i) * Math.PI);
				bones[i].y = 9 * swing;
				bones[i].rotation = 0.2 * swing;
			}
		};
	},
});
