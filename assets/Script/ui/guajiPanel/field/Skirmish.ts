import type { BattleBody } from "../../../net/NetData";
import { catAi, type Drop } from "./catAi";
import { type Arena, type Blow, guajiAi } from "./guajiAi";
import { slotsOf } from "./SlotRules";
import { FieldClock } from "./WaitTimer";

/** The pictures of the items that enemies drop. The first one is the player's experience. */
export const dropItemIcon = ["image/equipment/103", "image/equipment/111", "image/equipment/101"];
export const LYING = 1000;

const enemyLength = 1500;
const WAVE_LOCK = 4000;
const FRAME = 1000 / 60;
const BETWEEN_FOES = 5 * FRAME;
/** In milliseconds. The rest of a longer frame is ignored. */
const MAX_STEP = 250;
const CAMERA = { start: 300, ahead: 50, lerp: 0.05 };

/** Receives the events of the fight. What changes continuously, such as positions, is read from the units. */
export interface SkirmishListener extends Omit<Arena, "clock"> {
	enter(unit: guajiAi): void;
	leave(unit: guajiAi): void;
	dropLoot(foe: guajiAi, drops: Drop[]): void;
	collectLoot(drops: Drop[]): void;
}

export interface Setting {
	own: readonly BattleBody[];
	/** Returns the enemies of the next wave. */
	foes(): readonly BattleBody[];
	viewWidth(): number;
	/** In pixels: the distance after which the map looks the same again. */
	lap: number;
	random(): number;
}

/** The endless fight of the idle stage: units, positions and hits, but nothing that is drawn. */
export class Skirmish implements Arena {
	readonly clock: FieldClock;
	readonly ownRole: guajiAi[];
	/** Dead enemies stay in this list until the cat can collect their drops. */
	readonly enemyRole: guajiAi[] = [];
	readonly cat: catAi;
	cameraX = CAMERA.start;
	posOffset = 0;
	waves = 0;
	readonly timing: Arena["timing"];
	readonly swing: Arena["swing"];
	readonly shoot: Arena["shoot"];

	#isTrunOver = false;

	constructor(
		private readonly setting: Setting,
		private readonly listener: SkirmishListener,
	) {
		this.timing = (unit, action) => listener.timing(unit, action);
		this.swing = (blow) => listener.swing(blow);
		this.shoot = (blow, milliseconds) => listener.shoot(blow, milliseconds);
		this.clock = new FieldClock(setting.random);
		this.ownRole = slotsOf(setting.own, "own").map((slot) => new guajiAi(slot, this));
		this.cat = new catAi(-setting.viewWidth() / 2, this.clock, (drops) => listener.collectLoot(drops));
		for (const unit of this.ownRole) listener.enter(unit);
	}

	step(frame: number) {
		const { ownRole, enemyRole, cat } = this;
		const milliseconds = Math.min(frame, MAX_STEP);
		this.clock.step(milliseconds);
		let front = ownRole[0]?.x ?? 0;
		for (const unit of ownRole) {
			unit.step(milliseconds, enemyRole);
			front = Math.max(front, unit.x);
		}
		for (const unit of enemyRole) unit.step(milliseconds, ownRole);
		this.cameraX += (front + CAMERA.ahead - this.cameraX) * (1 - (1 - CAMERA.lerp) ** (milliseconds / FRAME));
		cat.step(milliseconds, this.cameraX - this.setting.viewWidth() / 2);

		if (this.#isTrunOver || enemyRole.length > 0 || ownRole.length === 0) return;
		if (cat.hasGoodsPick) cat.pickAll();
		else this.#startWave();
	}

	hit(blow: Blow, damage: number) {
		this.listener.hit(blow, damage);
		if (blow.target.isDead) this.#fell(blow.target);
	}

	#fell(foe: guajiAi) {
		const { clock } = this;
		const drops = Array.from({ length: clock.between(2, 3) }, () => ({
			x: foe.x + clock.between(-150, 150),
			y: foe.y + clock.between(-20, 20),
			picture: dropItemIcon[clock.between(0, dropItemIcon.length - 1)],
		}));
		this.listener.dropLoot(foe, drops);
		clock.later(LYING, () => {
			this.enemyRole.splice(this.enemyRole.indexOf(foe), 1);
			this.cat.goods.push(...drops);
			this.listener.leave(foe);
		});
	}

	#startWave() {
		const { clock, setting } = this;
		const foes = setting.foes();
		if (foes.length === 0) return;
		// Keep the positions small. After hours, they would exceed the precision of the graphics card, and the picture
		// would shake.
		if (this.posOffset > setting.lap) this.#moveBack(setting.lap);
		this.waves++;
		this.posOffset += enemyLength;
		this.#isTrunOver = true;
		clock.later(WAVE_LOCK, () => (this.#isTrunOver = false));
		for (const [at, slot] of slotsOf(foes, "enemy", this.posOffset).entries())
			clock.later(at * BETWEEN_FOES, () => {
				const foe = new guajiAi(slot, this);
				this.enemyRole.push(foe);
				this.listener.enter(foe);
			});
	}

	#moveBack(length: number) {
		for (const walker of [...this.ownRole, this.cat]) walker.x -= length;
		this.cameraX -= length;
		this.posOffset -= length;
	}
}
