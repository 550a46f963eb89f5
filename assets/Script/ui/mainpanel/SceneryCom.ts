import { Assets, Node, type Point, type Sheet, Skeleton, Sprite, Tween, View } from "#engine";
import { Hero } from "../../role/Hero";
import { RoleLh } from "../../role/RoleLh";
import { guideManage } from "../guide/guideManage";
import { PresentCom } from "./PresentCom";
import { DEFAULT_BACKGROUND, TownData, TownLook } from "./TownData";

const PORTRAIT_LEVEL = 5;
/**
 * In pixels. Hero and background are raised by this much, because the navigation bar covers the lower edge of the
 * screen.
 */
const LIFT = 20;
const FADE = 300;
const LEAP = 450;
const pathOf = (background: number) => `Prefab/bigImage/${background}`;
const between = (low: number, high: number) => low + Math.random() * (high - low);

async function loadBackground(id: number) {
	const scene = (await Assets.load(pathOf(id), "prefab")).instantiate();
	const skeletons = scene.getComponentsInChildren(Skeleton);
	await Promise.all(skeletons.map((skeleton) => new Promise<void>((loaded) => skeleton.whenLoaded(loaded))));
	return scene;
}

/**
 * The player's portrait in front of the chosen background. Emits "scenery-loaded" whenever neither is loading any more.
 */
export class SceneryCom extends View({ bg: Node, herolh: Node, stand: Node, wrapped: PresentCom }) {
	#portrait?: RoleLh;
	#wanted = 0;
	#shown = 0;
	#isBackgroundDue = false;
	#kept: Sheet[] = [];

	get isLoaded() {
		return !this.#isBackgroundDue && this.#portrait?.isloadOvers !== false;
	}

	override onEnable() {
		for (const sheet of this.#kept.splice(0)) sheet.release();
		for (const { changed } of [TownData, Hero, guideManage]) this.watch(changed, this.#draw);
		this.#drift();
	}

	/** Keeps the pictures in memory, so that the town doesn't have to load them again. */
	override onDisable() {
		this.#kept = [
			...this.node.getComponentsInChildren(Skeleton).flatMap(({ data }) => [...(data?.sheets ?? [])]),
			...this.node.getComponentsInChildren(Sprite).flatMap(({ picture }) => picture?.sheet ?? []),
		];
		for (const sheet of this.#kept) sheet.retain();
		Tween.clearAll(this);
		// A reconnect stops all tweens midway, so remove the backgrounds that are fading out.
		for (const fading of this.bg.children.slice(1)) fading.destroy();
		if (this.#portrait) this.#portrait.scale = 1;
	}

	/** Hero and background move together, because the hero stands on the ground. */
	get x() {
		return this.bg.x;
	}
	set x(x: number) {
		this.bg.x = this.herolh.x = x;
	}

	get y() {
		return this.bg.y - LIFT;
	}
	set y(y: number) {
		this.bg.y = this.herolh.y = y + LIFT;
	}

	/** Loads again what has failed to load. */
	retry() {
		const hasFailedPart = this.bg.getComponentsInChildren(Skeleton).some(({ hasFailed }) => hasFailed);
		if (!this.#isBackgroundDue && (hasFailedPart || this.#wanted !== this.#shown)) this.#wanted = 0;
		if (this.#portrait?.hasFailed) this.#portrait.cleanSke();
		this.#draw();
	}

	/** Plays the portrait's animation as a greeting, unless the portrait has already greeted the player. */
	greet() {
		if (!TownData.isFrist || !this.#portrait?.activeInHierarchy) return;
		TownData.isFrist = false;
		this.#portrait.playani();
	}

	readonly #draw = () => {
		const { tried, page, roleLhbody, bgbody } = TownData;
		this.showBg(tried[TownLook.background] ?? (bgbody || DEFAULT_BACKGROUND));
		if (Hero.roleBase.lv < PORTRAIT_LEVEL && page !== "portrait") {
			this.stand.active = false;
			return this.wrapped.wait(PORTRAIT_LEVEL, guideManage.behavior[0] !== "showTalk");
		}
		this.showLh(String(tried[TownLook.portrait] ?? roleLhbody));
		this.wrapped.open(() => !!this.#portrait?.isloadOvers, this.#comeOut);
	};

	readonly #comeOut = () => {
		if (this.stand.active || !this.#portrait) return;
		this.stand.active = true;
		this.#portrait.scale = 0.3;
		Tween.to(this.#portrait, { scale: 1 }, LEAP, "backOut", null, 0, true);
	};

	private showLh(body: string) {
		this.#portrait ??= this.stand.addChild(new RoleLh());
		const portrait = this.#portrait;
		if (portrait.bodyID === body) return;
		portrait.onResLoaderOver = () => {
			portrait.scale = 0.85;
			Tween.to(portrait, { scale: 1 }, FADE, "backOut", null, 0, true);
			this.#emitIfLoaded();
		};
		portrait.body = body;
	}

	private async showBg(id: number) {
		if (id === this.#wanted) return;
		this.#wanted = id;
		this.#isBackgroundDue = true;
		const scene = await loadBackground(id).catch((error) => Assets.report(pathOf(id), error));
		if (id !== this.#wanted) return scene?.destroy();
		if (scene) this.#replaceBackground(id, scene);
		else if (!this.#shown && id !== DEFAULT_BACKGROUND) this.#fallBack();
		this.#isBackgroundDue = false;
		this.#emitIfLoaded();
	}

	#fallBack() {
		loadBackground(DEFAULT_BACKGROUND).then(
			(scene) => (this.#shown ? scene.destroy() : this.#replaceBackground(DEFAULT_BACKGROUND, scene)),
			(error) => Assets.report(pathOf(DEFAULT_BACKGROUND), error),
		);
	}

	#replaceBackground(id: number, scene: Node) {
		const before = [...this.bg.children];
		if (this.#shown && this.#shown !== id) Assets.release(pathOf(this.#shown));
		this.#shown = id;
		// Add the new background behind the old ones, so that nothing else is visible while they fade out.
		this.bg.addChild(scene).siblingIndex = 0;
		for (const old of before) Tween.to(old, { opacity: 0 }, FADE, "quadOut", () => old.destroy(), 0, true);
	}

	#emitIfLoaded() {
		if (this.isLoaded) this.node.emit("scenery-loaded");
	}

	#drift() {
		const speed = between(3, 4);
		const secondsTo = (point: Point) => Math.hypot(point.x - this.x, point.y - this.y) / speed;
		let goal: Point;
		do goal = { x: between(-20, 20), y: between(-10, 10) };
		while (secondsTo(goal) < 1);
		const end = { x: goal.x + 5, y: goal.y + 5 };
		Tween.bezier(this, [goal, end, end], secondsTo(goal) * 1000, "sineIn", () => this.#drift());
	}
}
