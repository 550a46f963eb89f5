import { Container, Sprite as PixiSprite, type Texture } from "pixi.js";
import { Assets } from "../assets/Assets";
import type { Picture } from "../assets/Picture";
import { assign } from "../assign";
import { Visual } from "../scene/Visual";

/** Each particle gets a random value from this range. */
type Range = [least: number, most: number];

interface Particle {
	sprite: PixiSprite;
	age: number;
	life: number;
	speedX: number;
	speedY: number;
	spin: number;
	scale: number;
}

const RADIANS = Math.PI / 180;
/** The shares of its life during which a particle fades in and out. */
const [FADE_IN, FADE_OUT] = [0.1, 0.4];
const MAX_STEP = 0.1;
const drawn = ([least, most]: Range) => least + Math.random() * (most - least);

/**
 * Emits small pictures that fly and fade. They start at random places in the node's rectangle. Times are in seconds,
 * angles in degrees.
 */
export class Particles extends Visual {
	/** The path of the particles' picture. A change takes effect when the component is next enabled. */
	path = "";
	/** Particles per second. */
	rate = 12;
	most = 120;
	life: Range = [1, 2];
	speed: Range = [20, 60];
	/** 0 is to the right, 90 is up. */
	direction: Range = [60, 120];
	size: Range = [12, 24];
	spin: Range = [0, 0];
	gravity = 0;
	/** A particle's size at the end of its life, as a factor of its first size. */
	endScale = 1;
	additive = false;
	emitting = true;
	readonly #pool: Particle[] = [];
	#picture?: Picture;
	#due = 0;

	get count() {
		return this.#pool.filter(({ age, life }) => age < life).length;
	}

	/** Stops emitting. Existing particles finish their flight. */
	stop() {
		this.emitting = false;
		this.#due = 0;
	}

	burst(count: number) {
		this.#due += count;
	}

	override onEnable() {
		const picture = Assets.picture(this.path);
		this.#picture = picture;
		picture.sheet.retain();
		this.own(() => picture.sheet.release());
		picture.sheet.load().catch((error) => Assets.report(picture.path, error));
		this.show(new Container({ blendMode: this.additive ? "add" : "normal" }));
	}

	override onDisable() {
		this.show(undefined);
		this.#pool.length = this.#due = 0;
	}

	override update(elapsed: number) {
		const texture = this.#picture?.texture;
		if (!texture || !this.node.drawnInHierarchy) return;
		const seconds = Math.min(elapsed, MAX_STEP);
		if (this.emitting) this.#due += this.rate * seconds;
		for (; this.#due >= 1; this.#due--) this.#emitOne(texture);
		for (const particle of this.#pool) {
			if (particle.age >= particle.life) continue;
			const { sprite } = particle;
			particle.age += seconds;
			particle.speedY -= this.gravity * seconds;
			const lived = Math.min(1, particle.age / particle.life);
			sprite.position.set(sprite.x + particle.speedX * seconds, sprite.y - particle.speedY * seconds);
			sprite.rotation -= particle.spin * seconds;
			sprite.scale.set(particle.scale * (1 + (this.endScale - 1) * lived));
			sprite.alpha = Math.min(1, lived / FADE_IN, (1 - lived) / FADE_OUT);
		}
	}

	/** Reuses a faded particle if there is one, because adding and removing objects would rebuild the draw list. */
	#emitOne(texture: Texture) {
		const faded = this.#pool.find(({ age, life }) => age >= life);
		if (!this.view || (!faded && this.#pool.length >= this.most)) return;
		const sprite = faded?.sprite ?? this.view.addChild(new PixiSprite({ texture, anchor: 0.5 }));
		const { width, height, anchorX, anchorY, look } = this.node;
		const [direction, speed] = [drawn(this.direction) * RADIANS, drawn(this.speed)];
		sprite.position.set((Math.random() - anchorX) * width, (anchorY - Math.random()) * height);
		const values = {
			sprite,
			age: 0,
			life: drawn(this.life),
			speedX: Math.cos(direction) * speed,
			speedY: Math.sin(direction) * speed,
			spin: drawn(this.spin) * RADIANS,
			scale: drawn(this.size) / texture.width,
		};
		if (faded) assign(faded, values);
		else this.#pool.push(values);
		if (!faded && look) this.applyLook();
	}
}
