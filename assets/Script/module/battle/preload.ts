import { Assets, Audio } from "#engine";
import { soundPath } from "../../configs/SoundDefine";
import { type LoadEntry, MassLoader } from "../../core/MassLoader";
import type { Script } from "../../core/Script";
import type { CombatFrameNet, CombatSkillData } from "../../net/NetData";
import { lastingOf } from "../../role/effectTexts";
import { fetchFigure } from "../../role/GameUnit";
import { GameUnitManager } from "../../role/GameUnitManager";
import { effectPath } from "../../role/Magic";
import { confs, numbersOf } from "./confs";
import { CUT_IN } from "./HeroFrightShow";

const PATIENCE = 3000;

/** The paths that this battle has needed, and those of the one before it. */
let [needed, neededBefore] = [new Set<string>(), new Set<string>()];

/** At a battle's end. The loader keeps its art for the next, which is often much the same, but no older one's. */
export function releaseOlderArt() {
	for (const unit of GameUnitManager.fighters) for (const path of unit.artPaths) needed.add(path);
	for (const path of neededBefore) if (!needed.has(path)) Assets.release(path);
	[needed, neededBefore] = [new Set(), needed];
}

/** Places and kinds stand among the names; they name no file, and fall out. */
const effectsIn = (...texts: string[]) =>
	texts.flatMap((text) => text.split(/[;,]/)).map((name) => MassLoader.getURL(effectPath(name), "skeleton"));

function needsOf({ skillID }: CombatSkillData): LoadEntry[] {
	const conf = confs.skills.get(skillID);
	if (!conf) return [];
	const sounds = [conf.fireSound, conf.flySound, ...numbersOf(conf.hitSound)].filter(Boolean).map(soundPath.skill);
	Audio.preload(sounds.filter((path) => Assets.has(path, "audio")));
	return [
		...effectsIn(conf.readyEffect, conf.attackEffect, conf.flyEffect, conf.hitEffect, conf.largeEffect),
		...effectsIn("Mark/actor,Mark/foe,Mark/friend"),
		...(conf.lie ? [MassLoader.getURL(CUT_IN, "skeleton")] : []),
	];
}

async function fetchPortrait({ skillID, attackPos }: CombatSkillData) {
	const body = confs.skills.get(skillID)?.lie && GameUnitManager.find(attackPos)?.bodyID;
	if (body) for (const path of await fetchFigure("HerolhPrefab", body)) needed.add(path);
}

/** Loads what the frame shows. It ends after three seconds at the latest, and also if something fails. */
export async function preload(script: Script, frame: CombatFrameNet | undefined) {
	if (!frame) return;
	const buffs = frame.bufferList.flatMap(({ list }) => list.flatMap(({ bufferID }) => confs.buffs.get(bufferID) ?? []));
	const needs = [
		...frame.skillList.flatMap(needsOf),
		...buffs.flatMap((conf) => effectsIn(lastingOf(conf).name, conf.hitEffect, conf.validateEffect, conf.dieEffect)),
	].filter(({ dir, type }) => Assets.has(dir, type as "prefab"));
	for (const { dir } of needs) needed.add(dir);
	const loaded = Promise.all([
		new Promise((done) => MassLoader.load(needs, done)),
		...frame.skillList.map(fetchPortrait),
	]);
	await script.first(
		(own) => own.result(loaded),
		(own) => own.wait(PATIENCE),
	);
}
