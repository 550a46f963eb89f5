/*
 * Lets the player use a potion on a hero or on a group of guards. `kind` selects `life` or
 * `death`, whose `targets` return entries of the same shape, so that the other methods can treat
 * both alike. `use` only sends the choice; `#draw` notices from the smaller number of potions that
 * one was used, and then plays the animation.
 */
import { Button, Label, Node, Sprite, View } from "#engine";
import { Potion, Slab } from "../../configs/RelicDefine";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import { HeroSimple } from "../../net/NetData";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { fly } from "../component/fly";
import { TipsPanel } from "../component/TipsPanel";
import { RelicData } from "./RelicData";
import { slabLook } from "./slabs";
import { showLives, sumOf } from "./teamRow";

/**
 * Ids start at 1 here, but `guards` uses slab indexes, which start at 0. So 0 is a valid target,
 * and `use` must compare with `undefined`.
 */
const explorers = () => RelicData.team.map(({ heroSimple }, at) => ({ id: at + 1, heroSimple }));

/** Returns one entry for each group of guards: its first guard, with the life of the whole group. */
const guards = () =>
	RelicData.slabs.flatMap((slab, id) => {
		if (slab?.type !== Slab.guard) return [];
		const life = { hp: sumOf(slab.monster, "hp"), hpMax: sumOf(slab.monster, "hpMax") };
		// `life` comes last in order to replace the first guard's own values. Guards with 300 of
		// 500 and 100 of 500 appear as one with 400 of 1000.
		return { id, heroSimple: HeroSimple.of({ ...slab.monster[0].heroSimple, ...life }) };
	});

const life = {
	name: "生命药剂",
	text: "为一名英雄恢复生命",
	slab: Slab.lifePotion,
	targets: explorers,
};
const death = { name: "死亡药剂", text: "让一队守卫失去部分生命", slab: Slab.deathPotion, targets: guards };

export class yjuseyaojiPanel extends TipsPanel {
	override preUrl = "Prefab/yjTreasure/yjuseyaojiPre";
	override view = View({
		title: Label,
		bottle: Sprite,
		text: Label,
		held: Label,
		targets: HeroRowCom,
		nobody: Node,
		btnUse: Button,
	});
	kind: number = Potion.life;

	/**
	 * The target of the potion: a hero's place in the team, counted from 1, or the index of the slab with the guards.
	 */
	#target?: number;
	/**
	 * The number of potions at the last drawing.
	 */
	#held = 0;

	get #potion() {
		return this.kind === Potion.life ? life : death;
	}

	override onShow() {
		super.onShow();
		const { name, text, targets } = this.#potion;
		const share = ({ heroSimple }: { heroSimple: HeroSimple }) => heroSimple.hp / heroSimple.hpMax;
		const byLife = targets().sort((a, b) => share(a) - share(b));
		// A life potion is aimed at the target with the smallest share of life, a death potion at
		// the one with the largest. With no targets this stays `undefined`.
		this.#target = byLife.at(this.kind === Potion.life ? 0 : -1)?.id;
		// With 0 here, the first drawing can't mistake the current number for a used potion.
		this.#held = 0;
		this.com.title.string = LangManager.getLang(name);
		this.com.text.string = LangManager.getLang(text);
		this.watch(RelicData.changed, () => this.#draw());
	}

	use() {
		if (this.#target !== undefined) Msg.CG_YJTREASURE_USE_YAOJI(this.kind, this.#target);
	}

	#draw() {
		const { com } = this;
		const targets = this.#potion.targets();
		const { picture = "" } = slabLook(this.#potion.slab);
		const held = RelicData.potions[this.kind] ?? 0;
		com.bottle.path = picture;
		com.held.string = LangManager.getLangArg("拥有：{1}", [held]);
		com.nobody.active = targets.length === 0;
		com.btnUse.enabled = held > 0 && targets.length > 0;
		showLives(com.targets, targets, {
			mark: (cell, at) => cell.gridCom.selectedKuang(targets[at].id === this.#target),
			onTap: (at) => {
				this.#target = targets[at].id;
				this.#draw();
			},
		});
		// The cells are in the order of `targets`. If the chosen target is gone, `to` is undefined
		// and nothing flies.
		const to = com.targets.cells[targets.findIndex(({ id }) => id === this.#target)];
		if (held < this.#held && to) {
			MySoundManager.playUISound("get");
			fly(this, { picture, from: com.bottle.node, to, size: 72, arc: 50, time: 380 });
		}
		this.#held = held;
	}
}
