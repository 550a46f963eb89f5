import { assign, fetchArt, Node, Skeleton, Tween, View } from "#engine";
import { FAN_RADIUS } from "../../configs/sharedNumbers";
import { MathUtils } from "../../core/MathUtils";
import type { Script } from "../../core/Script";
import { MySoundManager } from "../../manager/MySoundManager";
import { HeroBookMsg, type HeroNiceNet } from "../../net/NetData";
import { fetchFigure, fetchWhole } from "../../role/GameUnit";
import { preload, type Resource } from "../component/PanelLogic";
import { skillIcon } from "../grid/GridData";
import { HeroBookItem } from "../HeroListPanel/HeroBookItem";
import { skillsOf } from "../HeroPanel/SkillRowCom";
import { isNotable } from "./HeroShowCom";

/**
 * The colours of the light behind the capsule, by hero grade. The light begins with the first colour and ends with that
 * of the best drawn hero.
 */
const LIGHT_COLORS = ["#62a8ff", "#62a8ff", "#62a8ff", "#d07bff", "#ffd86b"];
const RATTLES = [
	{ after: 350, grade: 3 },
	{ after: 400, grade: 4 },
];
/** In milliseconds, by hero grade: the wait after a rare card was revealed. */
const REVEAL_TIMES: Record<number, number | undefined> = { 3: 1500, 4: 2000 };

const skeletons = (prefix: string, names: string) =>
	names.split(" ").map((name): Resource => ({ url: `uispine/${prefix}${name}`, type: "skeleton" }));

export const showResources = [
	...skeletons("ZhaoHuan_", "ChouKa ChouKa_back ChouKa_front"),
	...skeletons("chouka/ZhaoHuan_", "fanpai r sr_shang sr_zhong ssr_shang ssr_xia ssr_zhong"),
	...skeletons("", "ZhaoHuanItemMagic drawConfetti sr_enter ssr_enter sr_idle ssr_idle"),
	...skeletons("", "r_card_idle sr_card_idle ssr_card_idle r_card_idle_xia sr_card_idle_xia"),
];

export const showcaseResource: Resource = { url: "Prefab/DrawCard/HeroShowPre", type: "prefab" };

/** Loads what `HeroShowPanel` needs to show this hero. */
export function preloadFigure(hero?: HeroNiceNet) {
	const body = hero?.heroSimple[0].body;
	if (!body) return;
	fetchWhole(showcaseResource.url);
	fetchFigure("HerolhPrefab", body);
	if (!isNotable(hero)) return;
	fetchFigure("HeroPrefab", body);
	preload(skillsOf(hero.heroStatic[0]).map(({ icon }) => ({ url: skillIcon(icon), type: "picture" })));
}

/** Shows the skeleton until it has played the animation once, or until the script ends. */
function playOnce(script: Script, skeleton: Skeleton, animation: string) {
	return script.branch(async (play) => {
		skeleton.node.active = true;
		skeleton.play(animation);
		play.own(() => (skeleton.node.active = false));
		await play.played(skeleton);
	});
}

/** The parts of a draw's animation: open the capsule, deal the cards, turn them over, reveal the rare ones. */
export class DrawShowCom extends View({
	HeroUiBox: Node,
	heroListBox: Node,
	congratulation: Node,
	btnbackNode: Node,
	repeats: Node,
	contentMagic: Skeleton,
	bgMagic: Skeleton,
	choukaMagic: Skeleton,
	choukaBackMagic: Skeleton,
	choukaFrontMagic: Skeleton,
	ZhaoHuanItemMagic: Skeleton,
}) {
	#cards: HeroBookItem[] = [];
	#arrival?: { stop(): void };

	clear() {
		for (const card of this.#cards.splice(0)) card.destroy();
		this.congratulation.active = false;
		this.hideButtons();
	}

	hideButtons() {
		this.btnbackNode.active = false;
		this.hideRepeats();
	}

	hideRepeats() {
		this.#arrival?.stop();
		this.repeats.active = false;
	}

	/** Shows the repeat buttons after a delay, because the player may still be tapping to close the last portrait. */
	showbtncall() {
		if (this.repeats.active) return;
		this.#arrival?.stop();
		this.#arrival = this.after(600, () => {
			assign(this.repeats, { active: true, opacity: 0 });
			Tween.to(this.repeats, { opacity: 255 }, 300);
		});
	}

	async showChouKaMagic(script: Script, heroes: readonly HeroNiceNet[]) {
		const best = Math.max(...heroes.map(({ heroSimple }) => heroSimple.at(0)?.grade ?? 0));
		const light = this.choukaBackMagic;
		MySoundManager.playUISound("pull");
		await script.join(playOnce(script, this.contentMagic, "take"));
		playOnce(script, this.contentMagic, "out");
		this.bgMagic.play("take");
		light.node.color = LIGHT_COLORS[0];
		playOnce(script, light, "take");
		playOnce(script, this.choukaFrontMagic, "take");
		playOnce(script, this.choukaMagic, "take");
		await script.wait(300);
		MySoundManager.playUISound(heroes.length === 1 ? "combo" : "comboEnd");
		for (const { after, grade } of RATTLES) {
			await script.wait(after);
			light.node.color = LIGHT_COLORS[Math.min(grade, best)];
		}
		// Wait for the flash. The result appears in it, while the halves of the capsule still fly.
		await script.wait(650);
	}

	/** Creates the cards one after another, so that no frame takes long, and waits for the pictures of their faces. */
	async makeCards(script: Script, heroes: readonly HeroNiceNet[]) {
		const faces: Promise<unknown>[] = [];
		this.heroListBox.opacity = 0;
		for (const [i, hero] of heroes.entries()) {
			faces.push(fetchArt(this.#addCard(hero, i)));
			await script.wait(20);
		}
		await script.result(Promise.all(faces));
	}

	async deal(script: Script) {
		await script.join(playOnce(script, this.ZhaoHuanItemMagic, "enter"));
		this.heroListBox.opacity = 255;
	}

	async showHeroMagic(script: Script) {
		for (const [i, card] of this.#cards.entries()) {
			await script.wait(120 - 5 * i);
			MySoundManager.playUISound("comboFlip", { restart: true });
			card.showRMagic();
		}
		this.congratulation.active = true;
		await script.wait(575);
	}

	/** Reveals a card. Returns false, without an effect, if it isn't rare. */
	async showHeroCard(script: Script, { heroSimple: [{ grade }] }: HeroNiceNet, position: number) {
		const time = REVEAL_TIMES[grade];
		if (!time) return false;
		MySoundManager.playUISound("ding");
		this.#cards[position].showSR_SSRMagic(position);
		await script.wait(time);
		return true;
	}

	#addCard({ heroSimple: [heros], isNew }: HeroNiceNet, position: number) {
		const angle = 27 - 6 * position;
		const radians = angle * MathUtils.angle_to_degree;
		const card = new HeroBookItem().setData(HeroBookMsg.of({ heros }));
		assign(card, { name: `HeroBookItem${position}`, angle });
		card.setPosition(-FAN_RADIUS * Math.sin(radians), FAN_RADIUS * (Math.cos(radians) - 1));
		card.get("fresh").active = !!isNew;
		card.showKaBei();
		this.#cards.push(this.heroListBox.addChild(card));
		return card;
	}
}
