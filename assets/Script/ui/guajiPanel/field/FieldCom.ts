import { assign, Component, Node, ObjectPool, Stage, Timer } from "#engine";
import { SortZindexCom } from "../../../comCom/SortZindexCom";
import { MathUtils } from "../../../core/MathUtils";
import { MySoundManager } from "../../../manager/MySoundManager";
import { DamageNumber } from "../../../module/battle/DamageNumber";
import { flight } from "../../../module/battle/effects";
import { Magic } from "../../../role/Magic";
import { fly } from "../../component/fly";
import { HeroListControl } from "../../HeroListPanel/HeroListControl";
import type { GameMap } from "../../map/GameMap";
import { GuajiContro } from "../GuajiContro";
import { Cat } from "./Cat";
import type { Drop } from "./catAi";
import { DROP_SIZE, DropPicture } from "./DropPicture";
import { ATTACK_SPEED, type Blow, type guajiAi } from "./guajiAi";
import { IdleFigure } from "./IdleFigure";
import { Skirmish, type SkirmishListener } from "./Skirmish";

const BIG_FROM = 3600;
const soundLost = 0.15;
/** Effects and damage numbers are small, and the numbers disappear soon, because enemies are hit very often. */
const EFFECT_SCALE = 0.36;
const NUMBER = { scale: 0.6, stays: 380 };
/**
 * Where damage numbers appear, as [x, y] in pixels from the top of the target's head. The places are used in turn, so
 * that successive numbers are not in the same place.
 */
// biome-ignore format: a table
const NUMBER_PLACES = [[-20, -30], [70, -65], [45, 10], [-40, -80], [95, -20]];
const BOX_HEIGHT = 176;
/** After this many tiles, the map looks as at the start, because the speed of each layer is a multiple of 0.01. */
const TILES_A_LAP = 100;

/** Returns the number of stars of the hero with this figure in the idle stage's formation, or 0 if there is none. */
function starOf(body: number) {
	const fighters = HeroListControl.getFighters();
	return HeroListControl.dataArr.find((hero) => hero.body === body && fighters.has(hero.index))?.star ?? 0;
}

/**
 * Draws a `Skirmish`, the endless fight of the idle stage. Its nodes are below the component's node, so they are
 * destroyed with it.
 */
export class FieldCom extends Component implements SkirmishListener {
	declare map: GameMap;
	declare fight: Skirmish;
	isPaused = true;
	readonly cat = new Cat();
	readonly rolebox = new Node("rolebox");
	/** The layer for effects, numbers and flying drops. */
	readonly roleTopBox = new Node("roleTopBox");
	/** A node above the cat that moves with it. `guajiPanel` puts its `timeBox` there. */
	readonly aboveCat = new Node("above cat");

	#numbers = 0;
	readonly #figures = new Map<guajiAi, IdleFigure>();
	readonly #resting: IdleFigure[] = [];
	readonly #drops = new Map<Drop, DropPicture>();
	readonly #dropPool = new ObjectPool(() => this.rolebox.addChild(new DropPicture()));

	get isLoading() {
		return [this.cat, ...this.#figures.values(), ...this.#resting].some(({ loading }) => loading);
	}

	setUp(map: GameMap) {
		const { node, rolebox } = this;
		this.map = map;
		for (const layer of [rolebox, this.roleTopBox, this.aboveCat]) node.addChild(layer);
		rolebox.addComponent(SortZindexCom);
		rolebox.addChild(this.cat);
		for (const { body } of GuajiContro.enemyBody) this.#rest(rolebox.addChild(new IdleFigure(body)));
		const tile = map.layers.find(({ items }) => items.length > 0)?.items[1].width ?? Infinity;
		const view = { viewWidth: () => Stage.width, lap: TILES_A_LAP * tile };
		const cast = { own: GuajiContro.ownBody, foes: () => GuajiContro.enemyBody };
		this.fight = new Skirmish({ ...cast, ...view, random: Math.random }, this);
		this.#follow();
	}

	override update() {
		if (this.isPaused) return;
		this.fight.step(Timer.delta);
		this.#follow();
	}

	timing(unit: guajiAi, action: string) {
		const figure = this.#figures.get(unit);
		if (!figure || figure.loading) return;
		const data = figure.skeleton?.data;
		return { length: (data?.duration(action) || 1) * 1000, hit: (data?.events(action)[0]?.time ?? 0.5) * 1000 };
	}

	enter(unit: guajiAi) {
		const { body } = unit.slot.body;
		const at = unit.isMy ? -1 : this.#resting.findIndex(({ bodyID }) => bodyID === String(body));
		const figure = at < 0 ? this.rolebox.addChild(new IdleFigure(body)) : this.#resting.splice(at, 1)[0];
		this.#figures.set(unit, figure);
		if (unit.isMy) figure.star = starOf(body);
		figure.standFor(unit);
	}

	leave(unit: guajiAi) {
		const figure = this.#figures.get(unit);
		this.#figures.delete(unit);
		if (figure) this.#rest(figure);
	}

	swing({ by, conf }: Blow) {
		this.#figures.get(by)?.play(conf.attackAction, false, ATTACK_SPEED);
		if (by.isMy) MySoundManager.playHeroskillSound(conf.fireSound, 1, soundLost);
	}

	shoot({ by, target }: Blow, milliseconds: number) {
		const { flyEffect } = by.slot.body.atkId;
		if (!flyEffect) return;
		const shot = this.#addEffect(flyEffect, by, true);
		shot.onEnd = undefined;
		flight(shot, this.#chestOf(target), milliseconds, 30);
		this.after(milliseconds, () => shot.dispose());
	}

	hit({ by, target, conf, isSkill }: Blow, damage: number) {
		// Skills without damage, such as healing, have no effect that suits a hit. For them, use the effect and the
		// sound of the normal attack.
		const { hitEffect, hitSound } = conf.hitBack && !conf.hitEffect.includes(",") ? conf : by.slot.body.atkId;
		const [effect] = hitEffect.split(";");
		if (effect && !effect.includes(",")) this.#addEffect(effect, target).scaleX *= -by.side;
		MySoundManager.playHeroskillSound(hitSound, 1, soundLost);
		const figure = this.#figures.get(target);
		figure?.showLife(target);
		figure?.blink();
		const number = this.roleTopBox.addChild(assign(new DamageNumber(), { zIndex: 1, ...NUMBER }));
		const [x, y] = NUMBER_PLACES[this.#numbers++ % NUMBER_PLACES.length];
		number.setPosition(target.x + x, target.y + (figure?.roleHeight ?? 0) + y);
		number.setValue(-damage, isSkill);
	}

	dropLoot(foe: guajiAi, drops: Drop[]) {
		MySoundManager.playUISound("gjdl", { volume: 0.6 });
		for (const drop of drops) {
			const picture = assign(this.#dropPool.getNew(), { active: true });
			this.#drops.set(drop, picture);
			picture.tumble(foe.x, drop);
		}
	}

	collectLoot(drops: Drop[]) {
		for (const drop of drops) {
			const lying = this.#drops.get(drop);
			if (!lying) continue;
			this.#drops.delete(drop);
			lying.opacity = 0;
			fly(this, {
				picture: drop.picture,
				size: DROP_SIZE,
				from: lying.thing,
				to: this.aboveCat,
				layer: this.roleTopBox,
				time: MathUtils.getRamdomInt(800, 1300),
				arc: MathUtils.getRamdomInt(140, 240),
				easeX: "backIn",
				easeY: "quadOut",
				onArrive: () => this.#dropPool.put(assign(lying, { active: false })),
			});
		}
	}

	#rest(figure: IdleFigure) {
		figure.active = false;
		this.#resting.push(figure);
	}

	#chestOf(unit: guajiAi) {
		return { x: unit.x, y: unit.y + (this.#figures.get(unit)?.roleHeight ?? 0) / 2 };
	}

	#addEffect(name: string, on: guajiAi, loop = false) {
		const magic = this.roleTopBox.addChild(Magic.getMagic(name, loop));
		return assign(magic, { position: this.#chestOf(on), scale: EFFECT_SCALE });
	}

	#follow() {
		const { fight, cat } = this;
		for (const [unit, figure] of this.#figures) figure.follow(unit);
		cat.isBig = GuajiContro.guajiTime >= BIG_FROM;
		cat.follow(fight.cat);
		this.aboveCat.setPosition(cat.x, cat.y + BOX_HEIGHT * cat.scaleY);
		this.map.camera.xx = fight.cameraX;
	}
}
