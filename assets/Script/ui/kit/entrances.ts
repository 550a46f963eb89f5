import { attach, Keys, part } from "#engine";
import { NodeEffectComp } from "../../core/comps/NodeEffectComp";
import { EffectWhen, type NodeEffectSettings } from "../../core/comps/NodeEffectConfig";

type Effect = Partial<NodeEffectSettings>;

const BACK = 11;
const QUAD = 5;
const pop = { tween: BACK, scaleXOff: 0.4, scaleYOff: 0.4, duration: 260 };

/** Slides in, and out again when the window closes. */
const slide = (xoff: number, yoff: number): Effect[] => [
	{ xoff, yoff, duration: 320 },
	{ when: EffectWhen.exit, isOff: true, xoff: -xoff, yoff: -yoff, alphaOff: -1, tween: QUAD, duration: 160 },
];

const presets = {
	fade: [{ duration: 300 }],
	pop: [pop],
	left: slide(80, 0),
	right: slide(-80, 0),
	top: slide(0, -60),
	bottom: slide(0, 60),
	/** `rows` and `cells` animate the children one after another. */
	rows: [{ activeChiren: true, yoff: 24, chirenDelay: 45, duration: 280, activeChirenNum: 12 }],
	cells: [{ ...pop, activeChiren: true, chirenDelay: 25, activeChirenNum: 40 }],
} satisfies Record<string, Effect[]>;

const names = Object.keys(presets) as (keyof typeof presets)[];

export const enterKeys = { enter: Keys.one(...names), enterDelay: Keys.number };

/** With `"enter": "left"`, a node comes in from the left. `enterDelay` is in milliseconds. */
export const enter = part(enterKeys, ({ enter = "fade", enterDelay = 0 }) => {
	const [entrance, ...exit]: Effect[] = presets[enter];
	return {
		com: attach(NodeEffectComp, { effects: [{ ...entrance, delay: enterDelay, acitveAble: true }, ...exit] }),
	};
});
