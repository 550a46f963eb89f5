import { Timer } from "#engine/time";
import { mirror, PAGE_TIMEOUT } from "../../configs/CombatConstant";
import { CombatType } from "../../configs/CombatType";
import { FRAME_SECONDS, REINFORCEMENT_SKILL } from "../../configs/sharedNumbers";
import { Msg } from "../../net/Msg";
import { type CombatFinishData, type CombatFrameNet, type CombatHelpNet, CombatHeroNet } from "../../net/NetData";
import type { MessageValues } from "../../net/wire/protocol";

/** In milliseconds: the time for one action in a battle that isn't shown. */
const HOOK_SPEED = 3000;
const ENDLESS_LIFE = 9_999_999_999;

const turned = <Entry extends { pos: number }>(entries: Entry[]) =>
	entries.map((entry) => ({ ...entry, pos: mirror(entry.pos) }));

function turnFrame({ skillList, bufferList, sayList, ...frame }: CombatFrameNet): CombatFrameNet {
	const skills = skillList.map(({ attackPos, skillID, hitList, extraList, helpList }) => {
		const extras = turned(extraList);
		// Mirror the attributes of a reinforcement too, because they contain the position that it takes.
		if (skillID === REINFORCEMENT_SKILL)
			for (const extra of extras) extra.attrs = extra.attrs.map(({ key, value }) => ({ key, value: mirror(value) }));
		const lists = { hitList: turned(hitList), extraList: extras, helpList: turned(helpList) };
		return { attackPos: mirror(attackPos), skillID, ...lists };
	});
	return { ...frame, skillList: skills, bufferList: turned(bufferList), sayList: turned(sayList) };
}

/** In the tutorial's battle, these buffs are hidden on the foe at the position `pos`. */
const HIDDEN = { pos: 12, buffs: [103311, 108111, 504111, 108431] };

function hideSecrets({ bufferList, ...frame }: CombatFrameNet): CombatFrameNet {
	const isShown = ({ bufferID }: { bufferID: number }) => !HIDDEN.buffs.includes(bufferID);
	const shown = bufferList.map(({ pos, list }) => ({ pos, list: pos === HIDDEN.pos ? list.filter(isShown) : list }));
	return { ...frame, bufferList: shown };
}

// biome-ignore format: the values in their groups
const helpHero = ({ pos, body }: CombatHelpNet) => ({
	...CombatHeroNet.of({
		pos, body, heroID: body, icon: body, name: "守护之龙",
		hpMax: ENDLESS_LIFE, hpNow: ENDLESS_LIFE, width: 10, height: 10, camp: 5, grade: 4, star: 5, isBoss: 1,
	}),
	isHelpHero: true,
});

/**
 * A battle from the player's point of view: if he takes part, "atk" and the left side are his, even if he was attacked.
 */
export class CombatData {
	readonly type;
	readonly isLogin;
	readonly isVideo;
	readonly isQuick;
	readonly mapID;
	/** The round limit. */
	readonly maxRound;
	readonly fightSpeed;
	/** The units at the start of the battle. The dragons are the last ones in the list. */
	readonly heros: (CombatHeroNet & { isHelpHero?: boolean })[];
	readonly helps;
	readonly skillList;
	readonly cmdList;
	readonly bufferList;
	readonly atkName: string;
	readonly defName: string;
	readonly atkUuid: string;
	readonly defUuid: string;
	readonly atkFormation: number;
	readonly defFormation: number;
	readonly atkJibanDesc: string;
	readonly defJibanDesc: string;
	readonly frames: CombatFrameNet[] = [];

	/** "ending" means skipped or played to the end. "over" means that it has its result, or will never get one. */
	stage: "unseen" | "loading" | "entering" | "playing" | "ending" | "over" = "unseen";
	/** The index of the next frame to play. */
	nowFrame;
	/** When the battle was created, or when `setCurrentTrun` was last called. */
	startTime = Timer.currentTime;
	hasAllFrames = false;
	hasRequestedResult = false;
	isFirstEntry = true;
	/** Whether the battle had been running for a while when it was shown. Then no unit makes an entrance. */
	isUnderWay = false;
	finish_data?: CombatFinishData;
	/**
	 * The names of the screens that `afterFightOnce` has handled for this battle, so that a repeated message doesn't
	 * open them again.
	 */
	readonly shownResults = new Set<string>();
	/**
	 * Callbacks for the mode's other messages about the end of the battle. They wait here until the result is handled.
	 */
	readonly afterResult: (() => void)[] = [];

	readonly #isTurned;
	#round = 1;
	#isLeftInRound = false;

	// biome-ignore format: the values in their groups
	constructor([
		isLogin, type, passTime, heros, helps, mapID, skillList, cmdList, bufferList, fightSpeed, , ,
		atkName, defName, atkUuid, defUuid, maxRound, isVideo, ,
		atkJibanDesc, defJibanDesc, atkFormation, defFormation, isQuick,
	]: MessageValues<"GC_COMBAT_BEGIN">, playerUuid: string) {
		const isTurned = defUuid === playerUuid;
		const sides = <Value>(atk: Value, def: Value) => (isTurned ? [def, atk] : [atk, def]);
		this.#isTurned = isTurned;
		this.type = type;
		this.isLogin = !!isLogin;
		this.isVideo = !!isVideo;
		this.isQuick = !!isQuick;
		this.mapID = mapID;
		this.maxRound = maxRound;
		this.nowFrame = Math.max(0, Math.floor(passTime / FRAME_SECONDS));
		this.fightSpeed = fightSpeed;
		this.helps = isTurned ? turned(helps) : helps;
		this.heros = [...(isTurned ? turned(heros) : heros), ...this.helps.map(helpHero)];
		this.skillList = skillList;
		this.cmdList = cmdList;
		this.bufferList = bufferList;
		[this.atkName, this.defName] = sides(atkName, defName);
		[this.atkUuid, this.defUuid] = sides(atkUuid, defUuid);
		[this.atkJibanDesc, this.defJibanDesc] = sides(atkJibanDesc, defJibanDesc);
		[this.atkFormation, this.defFormation] = sides(atkFormation, defFormation);
	}

	addFrames(frames: CombatFrameNet[]) {
		const own = this.#isTurned ? frames.map(turnFrame) : frames;
		this.frames.push(...(this.type === CombatType.prologue ? own.map(hideSecrets) : own));
	}

	isOver() {
		return this.nowFrame >= this.frames.length;
	}

	/**
	 * Whether the battle is still running, and has either passed its first frame or spent at least this time on it.
	 */
	hasRunFor(milliseconds: number) {
		return !this.isOver() && (this.nowFrame > 0 || Timer.currentTime - this.startTime >= milliseconds);
	}

	/** Called for each frame that is played, with the round of that frame. */
	setCurrentRound(round: number) {
		this.#round = round;
		this.#isLeftInRound = true;
	}

	setCurrentTrun(frame: number) {
		this.nowFrame = Math.min(frame, this.frames.length);
		this.startTime = Timer.currentTime;
		// Don't send the progress of a replay, because the server would apply it to the running battle of the same mode.
		if (!this.isVideo && this.stage !== "over")
			Msg.CG_COMBAT_CLIENT_PASS_TIME(this.type, FRAME_SECONDS * this.nowFrame);
	}

	requestResult() {
		if (this.stage === "over") return;
		this.hasRequestedResult = true;
		Msg.CG_COMBAT_CLIENT_FINISH(this.type);
	}

	/**
	 * Call it regularly for a battle that isn't shown. When the next step is due, moves the battle forward by one
	 * round, or in the last round by one frame. Then returns true if no frames are left.
	 */
	updateNextTrun() {
		const round = Math.max(this.#round, this.frames[this.nowFrame - 1]?.round ?? 0);
		const next = this.frames.findIndex((frame, at) => at >= this.nowFrame && frame.round > round);
		const lastsFor = this.#isLeftInRound ? 0 : this.heros.length * HOOK_SPEED;
		const untilEnd = this.hasAllFrames ? HOOK_SPEED : PAGE_TIMEOUT;
		this.#isLeftInRound = false;
		if (Timer.currentTime - this.startTime < (next < 0 ? untilEnd : lastsFor)) return false;
		this.#round = this.frames[next]?.round ?? round;
		this.setCurrentTrun(next < 0 ? this.nowFrame + 1 : next);
		return this.isOver();
	}
}
