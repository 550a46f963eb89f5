import { VoiceKind } from "../configs/SoundDefine";

/** The names of a hero's animations, and the kinds of its voice lines. */
export const Action = {
	STAND: "idle",
	STAND0: "idle0",
	STAND1: "idle1",
	RUN: "run",
	JUMP1: "jump1",
	JUMP2: "jump2",
	ATTACT: "attack",
	SKILL: "skill",
	SKILL1: "skill1",
	SKILL2: "skill2",
	SKILL3: "skill3",
	HIT: "hit",
	STUN: "stun",
	DEAD: "die",
	VICTORY: "victory",
	SULK: "sulk",
	SHOW: "show",
	/** The name of the animation that effects play. */
	DEFAULT: "animation",
	...VoiceKind,
} as const;
