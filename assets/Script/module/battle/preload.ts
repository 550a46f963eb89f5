import { Assets, Audio, fetchLetters } from "#engine";
import { soundPath, VoiceKind } from "../../configs/SoundDefine";
import { type LoadEntry, MassLoader } from "../../core/MassLoader";
import type { Script } from "../../core/Script";
import type { CombatBufferConf, CombatFrameNet, CombatSkillData } from "../../net/NetData";
import { lastingEffectOf } from "../../role/effectTexts";
import { fetchFigure } from "../../role/GameUnit";
import { GameUnitManager } from "../../role/GameUnitManager";
import { buffIcon } from "../../role/HpCom";
import { effectPath } from "../../role/Magic";
import { styles } from "../../ui/kit/styles";
import { confs, numbersOf } from "./confs";
import { DIGITS } from "./DamageNumber";
import { hpChangeOf } from "./FrameRules";
import { CUT_IN, CUT_IN_SOUND } from "./HeroFrightShow";

const PRELOAD_TIMEOUT = 3000;

/** Paths of pictures, effects and figures that this battle and the previous one have needed. */
let [needed, neededBefore] = [new Set<string>(), new Set<string>()];

/**
 * Call it at the end of a battle. Releases the assets that the battle before it has needed, but not this one. The
 * assets of this battle stay in the cache, because the next battle often needs the same.
 */
export function releaseOlderArt() {
	for (const unit of GameUnitManager.fighters) for (const path of unit.artPaths) needed.add(path);
	for (const path of neededBefore) if (!needed.has(path)) Assets.release(path);
	[needed, neededBefore] = [new Set(), needed];
}

const preloadSounds = (paths: string[]) => Audio.preload(paths.filter((path) => Assets.has(path, "audio")));

const voicesOf = (positions: number[], kind: number) =>
	positions.map((pos) => soundPath.hero(GameUnitManager.find(pos)?.bodyID ?? "", kind));

/** Loads the victory voices of the units that are still alive. */
function preloadVictory() {
	const standing = GameUnitManager.fighters.filter(({ isDead }) => !isDead).map(({ id }) => id);
	preloadSounds(voicesOf(standing, VoiceKind.Sound_Victory));
}

/**
 * Returns the entries for loading the effects in these texts. Other words in the texts have no files, so `load` ignores
 * their entries.
 */
const effectsIn = (...texts: string[]) =>
	texts.flatMap((text) => text.split(/[;,]/)).map((name) => MassLoader.getURL(effectPath(name), "skeleton"));

function needsOf({ skillID, attackPos, hitList }: CombatSkillData): LoadEntry[] {
	const conf = confs.skills.get(skillID);
	if (!conf) return [];
	const falling = hitList.filter((hit) => hit.hpNow <= 0 && hpChangeOf(hit) < 0).map(({ pos }) => pos);
	preloadSounds([
		...[conf.fireSound, conf.flySound, ...numbersOf(conf.hitSound), conf.lie ? CUT_IN_SOUND : 0].map(soundPath.skill),
		...voicesOf([attackPos], conf.cvSound),
		...voicesOf(falling, VoiceKind.Sound_Dead),
	]);
	return [
		...effectsIn(conf.readyEffect, conf.attackEffect, conf.flyEffect, conf.hitEffect, conf.largeEffect),
		...effectsIn("Mark/actor,Mark/foe,Mark/friend"),
		...(conf.lie ? [MassLoader.getURL(CUT_IN, "skeleton")] : []),
	];
}

function needsOfBuff(conf: CombatBufferConf): LoadEntry[] {
	preloadSounds([soundPath.skill(conf.hitSound)]);
	return effectsIn(lastingEffectOf(conf).name, conf.hitEffect, conf.validateEffect, conf.dieEffect);
}

async function fetchPortrait({ skillID, attackPos }: CombatSkillData) {
	const body = confs.skills.get(skillID)?.lie && GameUnitManager.find(attackPos)?.bodyID;
	if (body) for (const path of await fetchFigure("HerolhPrefab", body)) needed.add(path);
}

function load(entries: LoadEntry[], done = () => {}) {
	const known = entries.filter(({ dir, type }) => Assets.has(dir, type as "prefab"));
	for (const { dir } of known) needed.add(dir);
	MassLoader.load(known, done);
}

/** Starts loading the letters, icons, digits and portraits that the frame shows. The playback doesn't wait for them. */
function fetchRest({ skillList }: CombatFrameNet, buffs: CombatBufferConf[]) {
	for (const { skillID } of skillList) fetchLetters(confs.skills.get(skillID)?.content ?? "", styles.title.font);
	for (const { name } of buffs) fetchLetters(name, styles.number.font);
	load(buffs.map(({ icon }) => MassLoader.getURL(buffIcon(icon), "picture")));
	// Load the damage digits again for each frame of the battle's record. They may have been evicted, because they
	// aren't visible between two blows.
	MassLoader.load(MassLoader.getURL(DIGITS, "atlas"), () => {});
	for (const skill of skillList) fetchPortrait(skill);
}

/**
 * Loads the frame's effects, and then starts loading its texts, icons and portraits. Resolves after three seconds at the
 * latest, and also if something fails. Without a frame, it loads the voices for the victory.
 */
export async function preload(script: Script, frame: CombatFrameNet | undefined) {
	if (!frame) return preloadVictory();
	const buffs = frame.bufferList.flatMap(({ list }) => list.flatMap(({ bufferID }) => confs.buffs.get(bufferID) ?? []));
	const effects = [...frame.skillList.flatMap(needsOf), ...buffs.flatMap(needsOfBuff)];
	const loaded = new Promise<void>((done) => load(effects, done));
	await script.first(
		(own) => own.result(loaded),
		(own) => own.wait(PRELOAD_TIMEOUT),
	);
	fetchRest(frame, buffs);
}
