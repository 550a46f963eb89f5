import { assign, Label, Node, Tween, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { HeroSimple } from "../../net/NetData";
import { PriceCom } from "../bag/PriceCom";
import { pickModes } from "../HeroPalace/PickRules";
import { CountdownCom } from "../kit/CountdownCom";
import { toast } from "../Tips/toast";
import { FigurineCom } from "./FigurineCom";
import { ResonanceData, type Slot } from "./ResonanceData";

/**
 * For each podium from left to right: the index of its hero in `ResonanceData.sources`. The best hero is in the middle.
 */
const SOURCE_RANKS = [3, 1, 0, 2, 4];
const ARRIVAL = 420;
/** The page shows this number of slots, or more if the player can unlock more. */
const SLOTS = 10;

const stateOf = (slot?: Slot) => (!slot ? "locked" : slot.hero ? "filled" : slot.rest.left > 0 ? "resting" : "empty");

function chooseHero(index: number) {
	PanelManager.openHeroSelectPanel(pickModes.resonance(ResonanceData.sources), ([hero]) => {
		if (hero) Msg.CG_XINGYAOMEN_GONGMING_PUTON(hero.index, index);
	});
}

function touch(index: number) {
	const { slots } = ResonanceData;
	const state = stateOf(slots.at(index - 1));
	if (state === "empty") chooseHero(index);
	else if (state === "filled") PanelManager.show("AlertHeroLevelSharedPanel", { index });
	else if (index > slots.length + 1) toast("请先开启前一个共鸣位");
	else Msg.CG_XINGYAOMEN_GONGMING_OPEN_QUERY(index);
}

function showHero(figurine: Node, hero?: HeroSimple) {
	figurine.active = !!hero;
	if (hero) figurine.getOrAddComponent(FigurineCom).show(hero);
}

/**
 * The resonance page: podiums with the heroes that determine the shared level, and slots for the heroes that get it.
 */
export class HeroLevelSharedPanelCom extends View({ sources: [Node], slots: List, sharedLevel: Label }) {
	/** What each slot showed at the last redraw. A slot that has changed since then is animated. */
	#states: string[] = [];

	override onEnable() {
		this.#states = [];
		this.watch(ResonanceData.changed, () => {
			this.sharedLevel.string = `Lv.${ResonanceData.level}`;
			for (const [at, podium] of this.sources.entries())
				showHero(podium.get("hero"), ResonanceData.sources.at(SOURCE_RANKS[at]));
			const { slots, nextPrice } = ResonanceData;
			const length = Math.max(SLOTS, slots.length + (nextPrice?.id ? 1 : 0));
			this.slots.setRows([...Array(length).keys()], (node, at) => this.#drawSlot(node, at));
		});
	}

	#drawSlot(node: Node, at: number) {
		const { slots, nextPrice } = ResonanceData;
		const slot = slots.at(at);
		const state = stateOf(slot);
		for (const look of node.get("looks").children) look.active = look.name === state;
		showHero(node.get("filled"), slot?.hero);
		node.get("price").active = at === slots.length;
		node.get("price", PriceCom).price = nextPrice;
		if (slot) node.get("time", CountdownCom).show(slot.rest, { onEnd: Msg.CG_XINGYAOMEN_GONGMING_QUERY });
		onClick(node, () => touch(at + 1));

		const before = this.#states.at(at) ?? state;
		this.#states[at] = state;
		if (before !== state) Tween.to(assign(node.get("looks"), { scale: 0.3 }), { scale: 1 }, ARRIVAL, "backOut");
	}
}
