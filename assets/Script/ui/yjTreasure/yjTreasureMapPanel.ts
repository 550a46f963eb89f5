/*
 * Draws one floor of the relics and turns taps into moves of the pawn, windows or messages. A tap
 * on a slab ends in `#touch`, which never changes the board's data itself. When
 * `RelicData.changed` fires, `#drawBoard` compares what each slab showed before with its new kind
 * to choose the animations, and then `#drawRun` fills in the numbers around the board. `#floor`
 * and `#pawnAt` carry the state from one drawing to the next.
 */
import { Label, Node, ProgressBar, Tween, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { CombatType } from "../../configs/CombatType";
import { canTurn, KillState, Potion, Slab, stepsBetween } from "../../configs/RelicDefine";
import { Script } from "../../core/Script";
import { battles } from "../../manager/gates";
import { HelpManeger } from "../../manager/HelpManeger";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { TimeText } from "../../utils/TimeText";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { fly } from "../component/fly";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { ButtonFace } from "../kit/ButtonFace";
import { CountdownCom } from "../kit/CountdownCom";
import { AlertManege } from "../Tips/AlertManege";
import { RelicData } from "./RelicData";
import { StandCom } from "./StandCom";
import { isWaiting, slabLook } from "./slabs";
import { showLives } from "./teamRow";
import { yjGridItemCom } from "./yjGridItemCom";
import { yjtTreasureManage } from "./yjtTreasureManage";

/**
 * In milliseconds. On a new floor, each slab turns over this much later for every step between it and the open slab.
 */
const RIPPLE = 70;
/**
 * `height` is added above the higher end of a jump, see `#movePawn`.
 */
const HOP = { time: 320, height: 70 };
/**
 * Added to a slab's y, so that the pawn stands a little below the slab's own position.
 */
const FEET = -28;

type BoardWindow =
	"yjTanxianAllshopPanel" | "yjShangrenPanel" | "yjSwrewardPanel" | "yjTreasureBuffPanel" | "yjtreasureRankPanel";

/** A floor of the relics: slabs to turn over, and a figure for the team, which jumps from slab to slab. */
export class yjTreasureMapPanel extends Panel {
	override preUrl = "Prefab/yjTreasure/yjTreasureMapPre";
	override hides: Fixture[] = ["bar", "head"];
	override musicScreen = "drill" as const;
	override view = View({
		board: Node,
		pawn: StandCom,
		floor: Label,
		fights: Label,
		time: CountdownCom,
		team: HeroRowCom,
		hint: Label,
		kills: ProgressBar,
		killCount: Label,
		btnKills: Node,
		btnShop: Node,
		btnSweep: ButtonFace,
		lifePotion: Node,
		deathPotion: Node,
	});

	/** The floor that is drawn; 0 before the first drawing. */
	#floor = 0;
	/**
	 * Index of the slab under the pawn. -1 matches no slab, and `#movePawn` then hides the pawn.
	 */
	#pawnAt = -1;
	#hop?: Script;

	/**
	 * The order matters: an index in this list must mean the same slab in `RelicData.kinds` and in
	 * `board.children`.
	 */
	get #slabs() {
		return this.com.board.getComponentsInChildren(yjGridItemCom);
	}

	override onfrist() {
		for (const [index, slab] of this.#slabs.entries()) {
			onClick(slab.node, () => this.#touch(slab, index));
		}
	}

	override onShow() {
		super.onShow();
		PanelManager.peek("yjTreasurePanel")?.dismiss();
		// Makes the next drawing count as the first one: the slabs don't turn over, and the pawn
		// is put down without a jump.
		this.#floor = 0;
		this.watch(RelicData.changed, () => {
			// Without a team there is nothing to draw, and `#drawRun` would fail on `team[0]`.
			if (RelicData.team.length === 0) return;
			this.#drawBoard();
			this.#drawRun();
		});
	}

	back() {
		yjtTreasureManage.leave();
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_23);
	}

	openWindow(_touch: unknown, name: BoardWindow) {
		PanelManager.show(name);
	}

	/**
	 * `kind` arrives as text. The window compares it with `Potion.life` by `===`, so it has to
	 * become a number first.
	 */
	usePotion(_touch: unknown, kind: string) {
		PanelManager.show("yjuseyaojiPanel", { kind: Number(kind) });
	}

	sweep() {
		if (!battles.resumeBattle(CombatType.relic)) Msg.CG_YJTREASURE_SAODANG();
	}

	#touch(slab: yjGridItemCom, index: number) {
		const { kinds } = RelicData;
		const kind = kinds[index];
		if (!kind && !canTurn(kinds, index)) slab.rattle();
		// Walking to an empty slab is purely local; no message is sent.
		if (kind === Slab.empty) return this.#movePawn(index);
		if (kind === Slab.guard) {
			if (!battles.resumeBattle(CombatType.relic)) PanelManager.show("yjstartBattlePanel", { slab: index });
			return;
		}
		const touch = () => void Msg.CG_YJTREASURE_TOUCH_GRID(index);
		// Only the key asks for confirmation, and only while slabs are waiting. With 3 of them
		// left, the question names 3, and the touch is sent from the dialog's callback.
		const left = this.#slabs.filter((_, at) => isWaiting(kinds[at])).length;
		if (kind !== Slab.key || left === 0) return touch();
		AlertManege.confirm("本层还有{1}块石板没有探完，确定前往下一层吗？", [left], touch);
	}

	#drawBoard() {
		const { slabs, kinds, floor } = RelicData;
		const isFirst = this.#floor === 0;
		const isNewFloor = floor !== this.#floor;
		const start = kinds.indexOf(Slab.empty);
		this.#floor = floor;
		for (const [index, slab] of this.#slabs.entries()) {
			// Read this before `show`, which replaces `slab.kind`. Otherwise no change could be
			// noticed.
			const old = slab.kind;
			slab.show({ under: slabs[index], canTurn: canTurn(kinds, index) }, isFirst ? undefined : 0);
			if (isFirst) continue;
			// A slab three steps from the open one turns over after 3 * 70 = 210 ms.
			if (isNewFloor) slab.turnOver(stepsBetween(index, start) * RIPPLE);
			else if (old !== slab.kind) this.#celebrate(slab, index, old);
		}
		if (isNewFloor && !isFirst) MySoundManager.playUISound("comboEnd");
		// The pawn keeps its place while that slab is empty, even when the panel is opened again.
		// A new floor sends it to the open slab, because the old index has no meaning there.
		if (kinds[this.#pawnAt] !== Slab.empty || (isNewFloor && !isFirst)) this.#pawnAt = start;
		if (isNewFloor) this.#movePawn(this.#pawnAt, isFirst);
	}

	/**
	 * Runs after `show`, so `slab.kind` is already the new kind, and `old` is what lay there
	 * before. A slab that wasn't turned over yet has no `old` kind, so nothing flies away from it.
	 */
	#celebrate(slab: yjGridItemCom, index: number, old?: number) {
		const { picture, fliesTo } = old ? slabLook(old) : {};
		MySoundManager.playUISound(!old ? "comboFlip" : slab.kind === Slab.key ? "ding" : "get");
		if (picture && fliesTo) fly(this, { picture, from: slab.node, to: this.ui.get(fliesTo), size: 72, arc: 60 });
		if (slab.kind === Slab.empty) this.#movePawn(index);
	}

	#movePawn(index: number, isAtOnce = false) {
		const { node } = this.com.pawn;
		const slab = this.com.board.children[index];
		this.#pawnAt = index;
		// Stop the running jump first, or two tweens would move the same node.
		this.#hop?.cancel();
		node.active = !!slab;
		if (!slab) return;
		const to = { x: slab.x, y: slab.y + FEET };
		if (isAtOnce) return node.setPosition(to.x, to.y);
		// Both control points share this height. For a jump from y 100 to y 40 it is 100 + 70 =
		// 170, so the curve rises before it falls.
		const y = Math.max(node.y, to.y) + HOP.height;
		this.#hop = Script.run(this, (script) =>
			script.tween(Tween.bezier(node, [{ x: node.x, y }, { x: to.x, y }, to], HOP.time)),
		);
	}

	#drawRun() {
		const { com } = this;
		const { floor, fightsLeft, reset, team, kills, potions, kinds, hasNewWares } = RelicData;
		com.floor.string = LangManager.getLangArg("第{1}层", [floor]);
		com.fights.string = LangManager.getLangArg("挑战次数:{1}", [fightsLeft]);
		com.btnSweep.isShut = fightsLeft === 0;
		com.time.show(reset, { format: TimeText.toDateTwo });
		com.hint.string = LangManager.getLang(
			kinds.includes(Slab.key) ? "点击钥匙，前往下一层" : "打倒本层所有守卫，找到钥匙",
		);
		// The count may pass the goal: 12 of 10 shows a full bar and "10/10".
		com.kills.progress = Math.min(1, kills.nowCnt / kills.needCnt);
		com.killCount.string = `${Math.min(kills.nowCnt, kills.needCnt)}/${kills.needCnt}`;
		com.btnKills.get("hongdian").active = kills.state === KillState.due;
		com.btnShop.get("hongdian").active = hasNewWares;
		com.lifePotion.get("held/label", Label).string = potions[Potion.life] ?? 0;
		com.deathPotion.get("held/label", Label).string = potions[Potion.death] ?? 0;
		// The pawn looks like the first hero who is alive, or like the first of the team if all
		// are dead.
		com.pawn.show((team.find(({ heroSimple }) => heroSimple.hp > 0) ?? team[0]).heroSimple.body);
		showLives(com.team, team, { onTap: () => PanelManager.show("yjuseyaojiPanel", { kind: Potion.life }) });
	}
}
