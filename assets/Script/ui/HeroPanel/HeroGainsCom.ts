/*
 * Compares each new record of the hero with the previous one and animates the difference. The
 * power text is refreshed on every change of HeroControl, but the animations run only if both
 * records belong to the same hero and the power differs. Old animations are cleared first, then
 * lines for the gains, the power popup, the level light and the celebration start as needed. The
 * celebration runs as a script of its own, so clearing leaves it alone; another hero or disabling
 * the view cancels it.
 */
import { assign, clone, Label, Node, Skeleton, Tween, View } from "#engine";
import { Script } from "../../core/Script";
import { MySoundManager } from "../../manager/MySoundManager";
import type { HeroDynamic } from "../../net/NetData";
import { RoleAttr } from "../../role/RoleAttr";
import { AttrText } from "../../utils/AttrText";
import { styles } from "../kit/styles";
import { attrOf } from "./ChangeListCom";
import { HeroControl } from "./HeroControl";
import { HeroSwipeCom } from "./HeroSwipeCom";

const LINE_HEIGHT = 36;
/**
 * In milliseconds: each line starts this much later than the line above it.
 */
const LINE_DELAY = 50;
const SLIDE = 160;
/** There is a celebration when the hero reaches a multiple of this level. */
const ROUND = 10;
/** The text style of the level in the celebration. */
const ROUND_LOOK = { ...styles.gold, fontSize: 84, lineHeight: 104, outlineWidth: 7 };

/** The hero's power, and an animation of what the hero has gained since its previous data. */
export class HeroGainsCom extends View({
	ft_zhanli: Label,
	dynamicZL_label: Label,
	imgDi1: Node,
	lblattr: Node,
	levelUpAnim: Skeleton,
	stand: Node,
	heroBodyBox: HeroSwipeCom,
	jubilee: Skeleton,
	roundLevel: Label,
}) {
	/**
	 * The record of the previous draw. It is dropped in onDisable, so the first record afterwards
	 * counts as a new hero and animates nothing.
	 */
	#last?: HeroDynamic;
	#party?: Script;

	override onLoad() {
		this.roundLevel.look = ROUND_LOOK;
	}

	override onEnable() {
		this.watch(HeroControl.changed, () => this.#draw());
	}

	override onDisable() {
		this.#last = undefined;
		this.#clear();
		this.#party?.cancel();
	}

	#draw() {
		const [last, record] = [this.#last, HeroControl.dynamicData];
		this.#last = record;
		this.ft_zhanli.string = (record ?? HeroControl.dataHero)?.zhandouli ?? "";
		// This compares object identity, so a record changed in place would count as unchanged.
		if (record === last) return;
		const isSameHero = record && record.uuid === last?.uuid;
		if (isSameHero && record.zhandouli === last.zhandouli) return;
		this.#clear();
		if (!isSameHero) return this.#party?.cancel();
		this.#slideLines(record, last);
		if (record.zhandouli > last.zhandouli) this.#popPower(record.zhandouli - last.zhandouli);
		if (record.lv > last.lv) this.#shine();
		// From level 19 to 23, this gives 20, which is above 19 and is celebrated. From 20 to 23,
		// it gives 20 again and nothing happens. A jump from 8 to 31 celebrates only 30.
		const round = record.lv - (record.lv % ROUND);
		if (round > last.lv) this.#celebrate(round);
	}

	/**
	 * Stops the tweens before hiding the nodes, because a fade still waiting for its delay would
	 * otherwise hide a line that is already in use again.
	 */
	#clear() {
		for (const node of [...this.imgDi1.children, this.dynamicZL_label.node, this.levelUpAnim.node]) {
			Tween.clearAll(node);
			node.active = false;
		}
	}

	#slideLines(record: HeroDynamic, last: HeroDynamic) {
		const changes = record.attrs.map(({ key, value }) => ({ key, value: value - attrOf(last.attrs, key) }));
		const gains = changes.filter(({ key, value }) => key >= RoleAttr.ATK && value > 0);
		for (const [n, gain] of gains.entries()) {
			// Lines are reused, and a copy of the template is added only when there are more gains
			// than before.
			const line = this.imgDi1.children.at(n) ?? this.imgDi1.addChild(clone(this.lblattr));
			assign(line, { box: undefined, active: true, x: 0, y: -LINE_HEIGHT * n, opacity: 0 });
			line.getOrAddComponent(Label).string = `${AttrText.name(gain)}+${AttrText.value(gain)}`;
			// Lines that start later wait less, so all of them fade together. With three gains,
			// the first line arrives at 100 ms and waits 450, the last arrives at 200 ms and waits
			// 350, and both fade from 550 ms on.
			const fade = () => fadeOut(line, 400, LINE_DELAY * (gains.length - n) + 300);
			Tween.to(line, { x: -SLIDE, opacity: 255 }, 100, "quadOut", fade, LINE_DELAY * n);
		}
	}

	#popPower(gain: number) {
		const { node } = this.dynamicZL_label;
		this.dynamicZL_label.string = `+${gain}`;
		assign(node, { active: true, scale: 1, opacity: 255 });
		Tween.to(node, { scale: 1.3 }, 150, "backOut", () => fadeOut(node, 500, 500));
	}

	/** Plays the light of a new level. Its node belongs to the tab, so it is moved to the portrait first. */
	#shine() {
		const { node } = this.levelUpAnim;
		const foot = node.parent?.toLocal(this.stand.toWorld()) ?? node;
		assign(node, { active: true, x: foot.x, y: foot.y });
		this.levelUpAnim.setCompleteListener(() => (node.active = false));
		this.levelUpAnim.play("animation", false);
		MySoundManager.playUISound("ZbUp");
		this.heroBodyBox.cheer();
	}

	#celebrate(lv: number) {
		const { jubilee, roundLevel, heroBodyBox } = this;
		heroBodyBox.celebrate();
		this.#party?.cancel();
		this.#party = Script.run(this, async (script) => {
			const { node } = roundLevel;
			script.own(() => (node.active = jubilee.node.active = false));
			assign(jubilee.node, { active: true, opacity: 255 });
			jubilee.play("animation");
			roundLevel.string = `Lv.${lv}`;
			assign(node, { active: true, scale: 2.6, opacity: 0 });
			await script.tween(Tween.to(node, { scale: 1, opacity: 255 }, 160, "quadIn"));
			await script.wait(900);
			// This fade is not awaited, so it runs at the same time as that of the level text.
			script.tween(Tween.to(jubilee.node, { opacity: 0 }, 300));
			await script.tween(Tween.to(node, { opacity: 0, scale: 1.2 }, 300));
		});
	}
}

function fadeOut(node: Node, time: number, delay: number) {
	Tween.to(node, { opacity: 0 }, time, "line", () => (node.active = false), delay);
}
