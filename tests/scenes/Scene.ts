// What the tables in `FEATURE.scenes.ts` are made of. docs/scenes.md explains them.

import type { PanelId } from "../../assets/Script/configs/PanelDefine";
import type { OpenArguments } from "../../assets/Script/manager/Screens";
import type { GameDriver, Play } from "../game";

/**
 * Parts joined by "/", each anywhere below the one before. A part is a node's name, a whole text, "~a piece of a text",
 * or "#2" for the third item of the list there. Without a list, "#2" is the third visible child.
 */
export type Path = string;
/** In pixels to the right and upwards, from the stage's lower left corner, or for `by` from the start of the drag. */
export type Place = [x: number, y: number];

/**
 * A step that touches a node first waits until the node is visible, and scrolls to it. Most steps begin with a short
 * pause, unless a number stands before them.
 */
export type Step =
	/** Taps the node at this path. */
	| Path
	/** Waits for this number of milliseconds. */
	| number
	| { tap: Place }
	| { hold: Path; ms: number }
	| { hover: Path }
	| { drag: Path | Place; to: Path | Place; ms?: number }
	| { drag: Path | Place; by: Place; ms?: number }
	| { type: string; into: Path; submit?: boolean }
	| { gm: string }
	| { open: PanelId; with?: OpenArguments }
	| { until: Path; within?: number }
	| { gone: Path; within?: number }
	/** Calls a function. */
	| ((game: GameDriver) => unknown);

/** Waits for the window with rewards, and closes it. */
export const closeReward: Step[] = [
	{ until: "RewardCommonPanel" },
	1200,
	{ tap: [640, 60] },
	{ gone: "RewardCommonPanel" },
];

export interface Scene extends Play {
	/** The scene that this scene continues: "list" in the same table, or "heroes/list" in another one. */
	from?: string;
	/** Developer commands that prepare the role. The screens that they open are closed before `way` begins. */
	gm?: string[];
	/** The steps of the scene. They begin where the scene in `from` ends, or else usually in the town. */
	way?: Step[];
	/** What must be visible in the end. */
	shows: Path | Path[];
	/** In milliseconds: the wait after everything in `shows` has become visible. The default is 1500. */
	rest?: number;
	/** The steps that leave the scene, if closing its panels isn't enough. */
	leave?: Step[];
	/** Whether the scene is shown again after a lost connection, as a battle or the guide is. */
	resumes?: boolean;
	/** Layout flaws that are intended, such as numbers that fly over each other. */
	allows?: RegExp;
	/**
	 * Set it if frames may take longer than usual in the benchmark. If it is a list of steps, the benchmark measures
	 * while it takes them.
	 */
	busy?: true | Step[];
}

export type Scenes = Record<string, Scene>;
