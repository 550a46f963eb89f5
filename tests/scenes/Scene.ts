// The shape of the tables in `FEATURE.scenes.ts`. docs/scenes.md shows them at work.

import type { PanelId } from "../../assets/Script/configs/PanelDefine";
import type { OpenArguments } from "../../assets/Script/manager/Screens";
import type { GameDriver, Play } from "../game";

/**
 * Parts joined by "/", each anywhere below the one before: a node's name, a whole text, "~a piece of a text", or
 * "#2" for the third item of the list there (without a list, the third child that shows).
 */
export type Path = string;
/** From the stage's lower left corner. */
export type Place = [x: number, y: number];

/** A step waits for its node, and scrolls to it. Between two steps lies a moment, unless a number says how long. */
export type Step =
	/** A tap. */
	| Path
	/** So many milliseconds pass. */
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
	/** Whatever the console could do. */
	| ((game: GameDriver) => unknown);

export interface Scene extends Play {
	/** It goes on where this scene ends: "list" of the same table, or "heroes/list". */
	from?: string;
	/** Developer commands that prepare the role. What they bring up is closed before the way begins. */
	gm?: string[];
	/** From the town. */
	way?: Step[];
	/** What must be on the stage in the end. */
	shows: Path | Path[];
	/** Milliseconds from the last step to the picture; 1500 unless given. */
	rest?: number;
	/** The way back, where closing its panels is not enough. */
	leave?: Step[];
	/** It comes back after a lost line, as a battle or the guide does. */
	resumes?: boolean;
	/** Layout flaws that are meant: numbers that fly over each other. */
	allows?: RegExp;
	/** For the benchmark: it is full of figures, or these steps keep it moving. */
	busy?: true | Step[];
}

export type Scenes = Record<string, Scene>;
