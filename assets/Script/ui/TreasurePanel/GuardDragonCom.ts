/*
 * Shows either the seal that still holds the dragon or the dragon itself with its four tabs.
 * `#draw` runs when `SealData` or `DragonData` changes and decides the two parts separately: the
 * seal depends on the goal `DRAGON_TASK`, the dragon on `DragonData.answers.dragon`. The first
 * draw with a dragon calls `#wake`, which creates the figure and opens the tab strip; from then on
 * the strip requests the data of the tabs through `subTabs`.
 */
import { assign, Label, Node, ProgressBar, RichText, Tween, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { ChengjiuNet, MoshouPreView } from "../../net/NetData";
import { Action } from "../../role/Action";
import { Hero } from "../../role/Hero";
import { Role } from "../../role/Role";
import { BagData } from "../bag/BagData";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { goalOf } from "../kit/GoalRules";
import { DragonData } from "./DragonData";
import { SealData } from "./SealData";
import { sparkle } from "./sparkle";
import { DRAGON_TASK, GuardDragonTab } from "./TreasureDefine";

const CONDITION = "<color=#e3dbc5>恶魔之塔通关第</c><color=#edc36b>{1}</color><color=#e3dbc5>层</c>";
const SEAL_TRAVEL = 300;

/** The tabs of the dragon's page, in the order of `GuardDragonTab`. */
const subTabs = [
	{ answer: "level", request: () => DragonData.requestLevel() },
	{ answer: "skills", request: (id: number) => Msg.CG_MOSHOU_SKILL_QUERY(id) },
	{ answer: "baptism", request: () => Msg.CG_MOSHOU_XILIAN_QUERY(0) },
	{ answer: "finery", request: () => Msg.CG_MOSHOU_JINGLIAN_QUERY() },
] as const;

/**
 * Finds nothing unless `SealData` holds the goals of the dragon's chapter, so that chapter must be
 * requested for this page.
 */
const sealOfDragon = () => SealData.goals.find(({ taskID }) => taskID === DRAGON_TASK);

/** The dragon's egg while it is sealed, and then the guard dragon with four tabs to improve it. */
export class GuardDragonCom extends View({
	// dragon, and background of the pages
	lair: Node,
	nodeBg: Node,
	stand: Node,
	dragonName: Label,
	card: Node,

	// tabs
	nodeTab: Node,
	tabRootChild: TabStripCom,
	tabViewList: [Node],

	// seal
	nodeSealLock: Node,
	nodeTopView: Node,
	nodeDownView: Node,
	txtSealCondition: RichText,
	sealBar: ProgressBar,
	sealCount: Label,
	nodeGoLock: Node,
	nodeLock: Node,
}) {
	/**
	 * Also tells whether the page is set up: while it is defined, `#draw` doesn't call `#wake`
	 * again.
	 */
	#role?: Role;

	readonly onClickGo = () => PanelManager.follow(sealOfDragon()?.panelID ?? 0);
	readonly onClickGoLock = () => Msg.CG_CHENGJIU_GET(DRAGON_TASK);

	override onEnable() {
		for (const { changed } of [SealData, DragonData]) this.watch(changed, this.#draw);
	}

	/**
	 * Clearing `#role` lets the next opening build the dragon and the tabs anew. Hiding the lock
	 * lets its entry animation play again.
	 */
	override onDisable() {
		this.#role?.dispose();
		this.#role = undefined;
		this.nodeSealLock.active = false;
	}

	/** Celebrates with a sound and animations. `followDragon` calls it when the dragon has improved. */
	cheer() {
		MySoundManager.playUISound("ZbUp");
		sparkle(this.nodeBg, "light");
		this.#role?.play(Action.VICTORY, false);
	}

	readonly #draw = () => {
		const [seal, { dragon }] = [sealOfDragon(), DragonData.answers];
		// The seal is hidden both after its reward has been claimed and while its goal isn't
		// loaded.
		if (seal && !goalOf(seal.state).isClaimed) this.#showSeal(seal);
		else this.nodeSealLock.active = false;
		for (const node of [this.lair, this.card, this.nodeTab]) node.active = !!dragon;
		if (dragon && !this.#role) this.#wake(dragon);
	};

	#showSeal({ state, curCnt, maxCnt }: ChengjiuNet) {
		// Exactly one of the two nodes is active: `nodeLock` once the goal is reached,
		// `nodeGoLock` before that.
		this.nodeLock.active = goalOf(state).isReached;
		this.nodeGoLock.active = !this.nodeLock.active;
		this.txtSealCondition.string = LangManager.getLangArg(CONDITION, [maxCnt]);
		this.sealBar.progress = curCnt / maxCnt;
		this.sealCount.string = `${curCnt}/${maxCnt}`;
		// From here on, only the step from hidden to shown counts. Later draws update the numbers
		// above without replaying the animation.
		if (this.nodeSealLock.active) return;
		this.nodeSealLock.active = true;
		this.nodeSealLock.updateLayout();
		for (const [half, y] of [
			[this.nodeTopView, SEAL_TRAVEL],
			[this.nodeDownView, -SEAL_TRAVEL],
		] as const) {
			Tween.clearAll(half);
			// The upper half starts at 300 and the lower one at -300, both transparent, and they
			// meet at 0 while fading in.
			Tween.to(assign(half, { y, opacity: 0 }), { y: 0, opacity: 255 }, 100, "line");
		}
	}

	#wake({ moshouID, name, body }: MoshouPreView) {
		this.dragonName.string = name;
		this.#role = this.stand.addChild(Role.of(body, { side: -1, scale: 1.6 }));
		this.tabRootChild.open(this, {
			// A function rather than a fixed list, so that `dot` and `ready` are read from
			// `DragonData` whenever the strip asks.
			tabs: () =>
				subTabs.map(({ answer, request }, id) => ({
					id,
					page: this.tabViewList[id],
					dot: DragonData.dots[id],
					ready: !!DragonData.answers[answer],
					// The skills are the one request that uses the id; the others ignore it.
					request: () => request(moshouID),
				})),
			changed: [DragonData.changed, BagData.changed, Hero.changed],
			first: DragonData.tab,
			onChosen: ({ id }) => {
				// Must compare before the next line stores the new tab, or the sound would never
				// play.
				if (id !== DragonData.tab) MySoundManager.playUISound("page");
				DragonData.tab = id;
				// Shrink the dragon on the baptism tab, because its parts are shown around it.
				Tween.clearAll(this.nodeBg);
				Tween.to(this.nodeBg, { scale: id === GuardDragonTab.Baptism ? 0.75 : 1 }, 200, "quadOut");
			},
		});
	}
}
