import { VoiceKind } from "../configs/SoundDefine";

/** The animations of a hero's art, and the occasions on which the hero speaks. */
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
	/** The one animation of an effect. */
	DEFAULT: "animation",
	...VoiceKind,
} as const;
