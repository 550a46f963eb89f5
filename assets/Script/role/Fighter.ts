import { assign, Node, type Point, Sprite, Timer, Tween } from "#engine";
import { Ticker } from "../core/ticker/Ticker";
import type { BuffStack } from "../module/battle/PlaybackData";
import { type CombatBufferConf, CombatHeroNet } from "../net/NetData";
import { Action } from "./Action";
import { anchorOf, lastingEffectOf, parseEffect, UnitCondition } from "./effectTexts";
import { HpPanel } from "./HpPanel";
import { Magic } from "./Magic";
import { Role } from "./Role";

/** In pixels. Puts the life bar on the front edge of the figure's base, below its feet. */
const BAR_Y = -16;
const DEATH_CRIES_APART = 1500;
const REVIVAL = 1000;
/** At normal speed, walking back to its place takes a unit this many times as long as running. */
const WALK = 3;
/**
 * The effects of buffs over a unit's head, except for a stun: `apart` is the distance between them in pixels, `size`
 * their scale.
 */
const SIGNS = { apart: 40, size: 0.72 };
/** The ring on the ground that shows a unit's side. `width` and `height` are relative to the figure's width. */
const RING = { path: "image/pieces/battle/side", own: "#2f8cff", foe: "#ff3b30", width: 1.2, height: 0.43 };
/** Drawing layers, from back to front. A dead unit moves to `fallen` when its death animation has ended. */
const Layer = { fallen: -1, standing: 1 };

/**
 * A figure in a fight, with its life, its buffs and the effects that are attached to it. `playaction` uses the battle's
 * speed and ignores its `speed` argument.
 */
export class Fighter extends Role {
	static lastPlayDeadSound = -Infinity;

	/** The number of the unit's position in the battle: `data.pos`. */
	id = 0;
	layer = Layer.standing;
	home: Point = { x: 0, y: 0 };
	hpMax = 1;
	isDead = false;
	carriesEffects = true;
	bufferDatas: readonly BuffStack[] = [];
	readonly magicList: Magic[] = [];
	/** Called when the unit's buffs or the total damage that it has taken have changed. */
	onChanged?: () => void;
	readonly bloodBar = this.addChild(assign(new HpPanel(), { y: BAR_Y, zIndex: 2 }));
	/** The parent of the numbers and texts that appear over the unit. */
	readonly overhead = this.addChild(assign(new Node("overhead"), { zIndex: 3 }));

	readonly #ring = this.addChild(assign(new Node("side"), { y: 6, zIndex: -1 }));

	#data = CombatHeroNet.of({});
	#hp = 1;
	#hurt = 0;
	#isShowhp = true;
	#state: number = UnitCondition.NORMAL;
	#lasting = new Set<Magic>();

	/** The server's record of the unit. Setting it also sets the unit's life and removes its buffs. */
	get data() {
		return this.#data;
	}
	set data(record: CombatHeroNet) {
		this.#data = record;
		this.hpMax = record.hpMax;
		this.star = record.star;
		this.bloodBar.init(this.side, record.lv, record.camp, !!record.isGongMing);
		const { path, own, foe } = RING;
		assign(this.#ring.getOrAddComponent(Sprite), {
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

	/** The unit's `UnitCondition`: normal, petrified, stunned or frozen. */
	get state() {
		return this.#state;
	}

	/** Whether the unit is frozen or petrified. Blows don't push it back then. */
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

	/** Stops the unit's movement and puts it back at `home`. */
	goHome() {
		Tween.stopMoves(this);
		Tween.clearAll(this);
		Ticker.gameTimer.clearAll(this);
		Object.assign(this, { position: this.home, side: this.side });
		if (!this.isDead) this.opacity = 255;
	}

	/** Walks back to `home`. Called after a blow has pushed the unit back. */
	moveBack() {
		this.moveTo(this.home, this.timeTo(this.home) * WALK, () => this.action === Action.RUN && this.rest());
	}

	/**
	 * Attaches an effect to the unit, unless it is attached already. `text` is "name" or "name,place", as in
	 * "xuanyun,top".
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
		// Let the figure receive touches, because the unit's own node has no size. The touch then bubbles up to the
		// unit.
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

	/** Updates the attached effects, `state`, `paused` and `gray` from the current buffs. */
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
		// Switch between standing and being stunned. Also stop any other animation before the unit freezes, because the
		// white flash of a hit would stay visible.
		if (isResting ? this.action !== this.restingAction() : this.isRigid && !this.paused) this.#restNow();
		this.paused = this.isRigid;
		this.gray = has(SHIHUA);
	}

	#restNow() {
		this.rest();
		if (this.isRigid && this.skeleton) this.skeleton.time = 0;
	}
}
