import { Label, Node, Skeleton, Sprite, Tween, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import type { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { NumberText } from "../../utils/NumberText";
import { CountdownCom } from "../kit/CountdownCom";
import { colors } from "../kit/styles";
import { ChestState, BraveManTriedControl as trial } from "./BraveManTriedControl";
import { difficulties, difficultyOf } from "./difficulties";

export const STAGES = 15;
export const STAGES_A_CHEST = 3;
const FIRST_KIND = [1, 2, 4, 5, 6, 9, 14, 15];
const STONES_A_GAP = 3;
const DROP = { height: 550, ms: 200, stagger: 30 };
const ARROW = { above: 104, height: 720, ms: 300 };
/**
 * In pixels. `x` and `y` are the chest's offset from its island, and `foot` is the distance from the chest's middle
 * down to its foot.
 */
const CHEST = { x: 62, y: 8, foot: 34 };
const CHESTS = "image/com/DrawCard/bx_icon_0";

export class BraveManTriedPanelCom extends View({
	// The background, the title, the gold and medals gained today, and the time until the reset.
	bg: Sprite,
	titleLabel: Label,
	goldNumberLabel: Label,
	medalNumberLabel: Label,
	reset: CountdownCom,

	helpBtn: Node,
	assistantBtn: Node,
	resurrectionBtn: Node,

	// The stepping stones, the player's figure, the text after the last stage, the stages, the chests, the smoke, and
	// the arrow to the next stage.
	stones: Node,
	stand: Node,
	done: Node,
	pass: Node,
	reasureChest: Node,
	smokeAnim: Node,
	jianTou: Node,

	// The islands of the normal, elite and nightmare difficulty.
	blueAnim: Node,
	redAnim: Node,
	blackAnim: Node,

	// The animations and captions of refilled chests.
	lianminAnim: Skeleton,
	juanguAnim: Skeleton,
	lianminNode: Node,
	juanguNode: Node,
}) {
	get stages() {
		return this.pass.children.slice(0, STAGES);
	}

	/** Places the smoke and the chests at their stages, and the stepping stones between the stages. */
	arrange() {
		const { stages } = this;
		for (const [at, { x, y }] of stages.entries()) {
			stages[at].get("number", Label).string = `${at + 1}`;
			this.smokeAnim.children[at].setPosition(x, y);
			if ((at + 1) % STAGES_A_CHEST === 0)
				this.reasureChest.children[Math.floor(at / STAGES_A_CHEST)].setPosition(x + CHEST.x, y + CHEST.y);
		}
		for (const [at, stone] of this.stones.children.entries()) {
			const [from, to] = stages.slice(Math.floor(at / STONES_A_GAP));
			const share = 0.4 + 0.1 * (at % STONES_A_GAP);
			stone.setPosition(from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share);
		}
	}

	/**
	 * Shows the islands of the chosen difficulty. Those that aren't beaten yet drop in from above, except those with a
	 * chest.
	 */
	showIslands(script: Script) {
		const { drillId, diff } = trial;
		const look = difficultyOf(diff);
		this.titleLabel.string = LangManager.getLang(look.title);
		this.bg.path = look.bg;
		for (const { set } of difficulties) this[set].active = set === look.set;
		const [base, ...islands] = this[look.set].children;
		float(base, look.base);
		let delay = 0;
		for (const [at, island] of islands.entries()) {
			const [stage, node] = [at + 1, this.stages[at]];
			const { x, y } = node;
			float(island, look.island(FIRST_KIND.includes(stage) ? 1 : 2));
			island.setPosition(x, y);
			this.smokeAnim.children[at].active = stage < drillId;
			node.get("guard").active = stage > drillId;
			node.get("tick").active = stage < drillId;
			if (stage < drillId || stage % STAGES_A_CHEST === 0) continue;
			island.y += DROP.height;
			const drop = Tween.to(island, { y }, DROP.ms, "backOut", null, delay);
			script.branch((branch) => branch.tween(drop));
			delay += DROP.stagger;
		}
		for (const [at, stone] of this.stones.children.entries())
			stone.getOrAddComponent(Sprite).color = at < (drillId - 1) * STONES_A_GAP ? colors.hi : colors.white;
	}

	async showArrow(script: Script) {
		const { jianTou, stand } = this;
		const next = this.stages.at(trial.drillId - 1);
		const { x, y } = next ?? this.stages[STAGES - 1];
		stand.setPosition(x - 6, y - 8);
		jianTou.active = !!next;
		this.done.active = !next;
		if (!next) return;
		jianTou.setPosition(x, y + ARROW.above + ARROW.height);
		await script.tween(Tween.to(jianTou, { y: y + ARROW.above }, ARROW.ms, "backOut"));
		for (;;) await script.tween(Tween.yoyo(jianTou, { y: y + ARROW.above + 10 }, 450, 1, "sineInOut"));
	}

	draw() {
		const gained = (item: number) => NumberText.numberFix(trial.dayGet.find(({ id }) => id === item)?.cnt ?? 0);
		this.goldNumberLabel.string = gained(ItemId.gold);
		this.medalNumberLabel.string = gained(ItemId.medals);
		this.assistantBtn.get("img_hongDian").active = trial.myHelpIndex === 0;
		this.resurrectionBtn.get("hongdian").active = trial.fallen.length > 0 && trial.revival.resurrectionNumber > 0;
		for (const [at, chest] of this.reasureChest.children.entries()) {
			const state = trial.box.at(at)?.state;
			const kind = 2 + Math.floor(at / 2);
			chest.get("toy", Sprite).path = `${CHESTS}${kind}${state === ChestState.claimed ? "" : "a"}`;
			chest.get("toy").scale = state === ChestState.waiting ? 1 : 0.72;
			chest.get("light").active = chest.get("hongdian").active = state === ChestState.waiting;
		}
	}

	/** Plays the animation of a chest that is refilled. */
	async playComeback(script: Script, boxType: number, chest: Node) {
		const [opening, caption] =
			boxType === 1 ? [this.lianminAnim, this.lianminNode] : [this.juanguAnim, this.juanguNode];
		script.own(() => {
			opening.node.active = caption.active = false;
			chest.opacity = 255;
		});
		opening.node.setPosition(chest.x, chest.y - CHEST.foot);
		caption.setPosition(chest.x, chest.y + 2 * CHEST.foot);
		opening.node.active = caption.active = true;
		caption.opacity = chest.opacity = 0;
		opening.play("animation");
		MySoundManager.playUISound("pity");
		await script.wait(700);
		caption.opacity = chest.opacity = 255;
		await script.wait(400);
		await script.tween(Tween.to(caption, { opacity: 0 }, 700, "quadIn"));
	}
}

function float(node: Node, path: string) {
	const skeleton = node.getOrAddComponent(Skeleton);
	if (skeleton.path === path) return;
	skeleton.path = path;
	skeleton.play("animation", true);
}
