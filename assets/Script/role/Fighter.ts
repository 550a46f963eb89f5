import { Node, type Point, Sprite, Timer, Tween } from "#engine";
import { Ticker } from "../core/ticker/Ticker";
import type { BuffStack } from "../module/battle/PlaybackData";
import { type CombatBufferConf, CombatHeroNet } from "../net/NetData";
import { Action } from "./Action";
import { anchorOf, lastingEffectOf, parseEffect, UnitCondition } from "./effectTexts";
import { HpPanel } from "./HpPanel";
import { Magic } from "./Magic";
import { Role } from "./Role";

/** The life bar is on the front edge of the base, where it covers no face. */
const BAR_Y = -16;
const DEATH_CRIES_APART = 1500;
const REVIVAL = 1000;
/** A unit walks this many times slower than it runs. */
const WALK = 3;
/** The effects over the head are side by side, and smaller than in their files. */
const SIGNS = { apart: 40, size: 0.72 };
/** The ring on the ground that shows a unit's side. `width` and `height` are relative to the figure's width. */
const RING = { path: "image/pieces/battle/side", own: "#2f8cff", foe: "#ff3b30", width: 1.2, height: 0.43 };
/** Dead units are behind all living ones. */
const Layer = { fallen: -1, standing: 1 };

/**
 * A figure in a fight, with its life, its buffs and the effects that are attached to it. It always moves at the
 * battle's speed.
 */
export class Fighter extends Role {
	static lastPlayDeadSound = -Infinity;

	/** The unit's battle position. */
	id = 0;
	layer = Layer.standing;
	home: Point = { x: 0, y: 0 };
	hpMax = 1;
	isDead = false;
	carriesEffects = true;
	bufferDatas: readonly BuffStack[] = [];
	readonly magicList: Magic[] = [];
	/** Called when its buffs or its total damage have changed. */
	onChanged?: () => void;
	readonly bloodBar = this.addChild(Object.assign(new HpPanel(), { y: BAR_Y, zIndex: 2 }));
	/** Contains its numbers and texts. */
	readonly overhead = this.addChild(Object.assign(new Node("overhead"), { zIndex: 3 }));

	/** A base shows the hero's rarity; this ring round it shows the side. */
	readonly #ring = this.addChild(Object.assign(new Node("side"), { y: 6, zIndex: -1 }));

	#data = CombatHeroNet.of({});
	#hp = 1;
	#hurt = 0;
	#isShowhp = true;
	#state: number = UnitCondition.NORMAL;
	#lasting = new Set<Magic>();

	/** The server's record of the unit. Setting it resets the unit. */
	get data() {
		return this.#data;
	}
	set data(record: CombatHeroNet) {
		this.#data = record;
		this.hpMax = record.hpMax;
		this.star = record.star;
		this.bloodBar.init(this.side, record.lv, record.camp, !!record.isGongMing);
		const { path, own, foe } = RING;
		Object.assign(this.#ring.getOrAddComponent(Sprite), {
			sizeMode: "stretch",
			path,
			color: this.side > 0 ? foe : own,
		});
		this.totleHurt = 0;
		this.setBuffs([], true);
		this.setHp(record.hpNow, true);
		if (this.isDead && record.hpNow > 0) this.revive(true);
	}

	get hp() {
		return this.#hp;
	}

	setHp(hp: number, instant = false) {
		this.#hp = hp;
		this.bloodBar.setHp(hp / this.hpMax, instant);
	}

	get totleHurt() {
		return this.#hurt;
	}
	set totleHurt(hurt: number) {
		this.#hurt = hurt;
		this.onChanged?.();
	}

	get isShowhp() {
		return this.#isShowhp;
	}
	set isShowhp(shown: boolean) {
		this.#isShowhp = shown;
		this.bloodBar.active = shown && !this.isDead;
		this.#ring.active = !this.isDead;
	}

	/** One of `UnitCondition`, depending on the buffs. */
	get state() {
		return this.#state;
	}

	/** Whether it is frozen or petrified, so that no blow moves it. */
	get isRigid() {
		return this.#state === UnitCondition.SHIHUA || this.#state === UnitCondition.BINGDONG;
	}

	get chest(): Point {
		return { x: this.x, y: this.y + this.roleHeight / 2 };
	}

	override playaction(name: string, loop = true, _speed = 1, next = "") {
		super.playaction(name, loop, Ticker.gameTimer.playSpeed, next);
	}

	setRate(rate: number) {
		this.playSpeed = rate;
		if (this.skeleton) this.skeleton.timeScale = rate;
		for (const magic of this.magicList) magic.setRate(rate);
	}

	rest() {
		this.play(this.restingAction());
	}

	/** Stops its movements and puts it back at its place. */
	goHome() {
		Tween.stopMoves(this);
		Tween.clearAll(this);
		Ticker.gameTimer.clearAll(this);
		Object.assign(this, { position: this.home, side: this.side });
		if (!this.isDead) this.opacity = 255;
	}

	/** Walks home after a push. */
	moveBack() {
		this.moveTo(this.home, this.timeTo(this.home) * WALK, () => this.action === Action.RUN && this.rest());
	}

	/**
	 * Attaches an effect. `text` is its name, optionally with a place. An effect that is already attached isn't added
	 * again.
	 */
	addMagic(text: string, loop = false) {
		const { name, place } = parseEffect(text);
		if (!name || !this.carriesEffects || this.getMagic(name)) return;
		const magic = this.addChild(Magic.getMagic(name, loop));
		magic.onEnd = () => this.delMagic(magic);
		magic.zIndex = 1;
		this.#hang(magic, place);
		this.magicList.push(magic);
		return magic;
	}

	getMagic(name: string) {
		return this.magicList.find((magic) => magic.name === name);
	}

	delMagic(magic: Magic) {
		if (!this.magicList.includes(magic)) return;
		this.magicList.splice(this.magicList.indexOf(magic), 1);
		this.#lasting.delete(magic);
		magic.dispose();
	}

	/** Adds stacks to a buff, or removes them if the number is negative. */
	changeBuff(conf: CombatBufferConf, stacks: number) {
		const isIt = ({ bufferID }: BuffStack) => bufferID === conf.bufferID;
		const all = this.bufferDatas.some(isIt) ? this.bufferDatas : [...this.bufferDatas, { ...conf, buffCnt: 0 }];
		const changed = all.map((buff) => (isIt(buff) ? { ...buff, buffCnt: buff.buffCnt + stacks } : buff));
		this.setBuffs(changed.filter(({ buffCnt }) => buffCnt > 0));
	}

	setBuffs(buffs: readonly BuffStack[], instant = false) {
		this.bufferDatas = this.isDead ? [] : buffs;
		this.bloodBar.setBuffs(this.bufferDatas.map(({ icon }) => icon).filter(Boolean), instant);
		this.#wearBuffs();
		this.onChanged?.();
	}

	dead(instant = false) {
		if (this.isDead) return;
		this.isDead = true;
		this.isShowhp = this.#isShowhp;
		this.play(Action.DEAD, false);
		this.setBuffs([], true);
		if (instant) return this.#lieStill();
		if (Timer.currentTime - Fighter.lastPlayDeadSound < DEATH_CRIES_APART) return;
		Fighter.lastPlayDeadSound = Timer.currentTime;
		this.speak(Action.Sound_Dead);
	}

	revive(instant = false) {
		if (!this.isDead) return;
		this.isDead = false;
		this.layer = Layer.standing;
		this.isShowhp = this.#isShowhp;
		this.playaction(Action.STAND);
		this.opacity = instant ? 255 : 0;
		if (!instant) Tween.to<Node>(this, { opacity: 255 }, REVIVAL / Ticker.gameTimer.playSpeed, "quadOut");
	}

	override dispose() {
		for (const magic of [...this.magicList]) this.delMagic(magic);
		this.onChanged = undefined;
		super.dispose();
	}

	protected override restingAction() {
		return this.#state === UnitCondition.XUANYUN ? Action.STUN : Action.STAND;
	}

	protected override onEndEvent() {
		super.onEndEvent();
		if (this.isDead) this.layer = Layer.fallen;
	}

	protected override onloadOver(art: Node) {
		super.onloadOver(art);
		// Add a listener, because only a node with one receives touches. From there, the touch bubbles up to the unit.
		art.on("touchend", () => {});
		this.#ring.resize(this.roleWidth * RING.width, this.roleWidth * RING.height);
		if (this.isDead) this.#lieStill();
		this.#wearBuffs();
	}

	#lieStill() {
		this.layer = Layer.fallen;
		if (this.skeleton) this.skeleton.time = Infinity;
	}

	#hang(magic: Magic, place: string) {
		const { x, y } = anchorOf(place, this.roleHeight, this.side, this.scaleSize);
		magic.setPosition(x + this.attackOffsetX, y);
		magic.scale = this.scaleSize;
		if (place === "front") magic.scaleX *= this.side;
	}

	/** Updates the effects, the state, the pause and the grey look from the current buffs. */
	#wearBuffs() {
		const looks = this.bufferDatas.map(lastingEffectOf);
		const names = looks.map(({ name }) => name);
		for (const magic of this.#lasting) if (!names.includes(magic.name)) this.delMagic(magic);
		const onTop = [...new Set(looks.filter(({ place, state }) => place === "top" && !state).map(({ name }) => name))];
		for (const { name, place } of looks) {
			const magic = this.getMagic(name) ?? this.addMagic(name, true);
			if (!magic?.skeleton.loop) continue;
			this.#lasting.add(magic);
			this.#hang(magic, place);
			if (!onTop.includes(name)) continue;
			magic.x += (onTop.indexOf(name) - (onTop.length - 1) / 2) * SIGNS.apart;
			magic.scale *= SIGNS.size;
		}

		const has = (state: number) => looks.some((look) => look.state === state);
		const { SHIHUA, BINGDONG, XUANYUN, NORMAL } = UnitCondition;
		this.#state = [SHIHUA, BINGDONG, XUANYUN].find(has) ?? NORMAL;
		const isResting = this.action === Action.STAND || this.action === Action.STUN;
		// Return to rest before the unit freezes, because the animation of a hit begins with white frames.
		if (isResting ? this.action !== this.restingAction() : this.isRigid && !this.paused) this.#restNow();
		this.paused = this.isRigid;
		this.gray = has(SHIHUA);
	}

	#restNow() {
		this.rest();
		if (this.isRigid && this.skeleton) this.skeleton.time = 0;
	}
}
