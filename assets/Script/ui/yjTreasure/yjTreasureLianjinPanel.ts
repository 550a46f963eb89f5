import { assign, Button, Label, Node, Sprite, Tween, View } from "#engine";
import { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import { NumberText } from "../../utils/NumberText";
import { MoneyItem } from "../comPrefab/MoneyItem";
import { fly } from "../component/fly";
import { itemIcon } from "../grid/GridData";
import { RelicData } from "./RelicData";
import { SlabWindow } from "./SlabWindow";

const SIDES = 6;
/**
 * One row for each bounce of the die: where it ends, and how many milliseconds it takes. With a greater `height`, the
 * die bounces higher.
 */
const BOUNCES = [
	{ x: -170, height: 190, time: 380 },
	{ x: 120, height: 130, time: 340 },
	{ x: -40, height: 60, time: 240 },
	{ x: 0, height: 22, time: 160 },
];
/** In milliseconds. If the server refuses the throw, no answer arrives. */
const ANSWER_TIMEOUT = 3000;

/** The alchemist's table: the player throws a die and gets gold for the result. */
export class yjTreasureLianjinPanel extends SlabWindow {
	override preUrl = "Prefab/yjTreasure/yjTreasureLianjinPre";
	override view = View({ die: Sprite, shade: Node, outcome: Label, held: Label, btnThrow: Button, purse: MoneyItem });
	#roll?: Script;

	override onShow() {
		RelicData.cast = undefined;
		super.onShow();
		this.com.outcome.string = LangManager.getLang("掷一掷，看看能炼出多少金币");
	}

	protected draw() {
		this.com.held.string = LangManager.getLangArg("剩余骰子：{1}", [RelicData.dice]);
		this.com.btnThrow.enabled = RelicData.dice > 0;
	}

	throwDie() {
		if (this.#roll?.running || RelicData.dice === 0) return;
		RelicData.cast = undefined;
		Msg.CG_YJTREASURE_DICE_USE(this.slab, 1);
		this.com.outcome.string = "";
		this.#roll = Script.run(this, async (script) => {
			this.com.purse.hold(script);
			await this.#tumble(script);
			await script.first(
				(answer) => answer.until(() => RelicData.cast?.gold),
				(patience) => patience.wait(ANSWER_TIMEOUT),
			);
			this.#payOut();
		});
	}

	#showFace(pips: number) {
		this.com.die.path = `image/relic/die${pips}`;
	}

	async #tumble(script: Script) {
		const { shade, die } = this.com;
		const { node } = die;
		script.own(() => {
			assign(node, { x: 0, y: 0, angle: 0 });
			shade.x = 0;
		});
		for (const [at, { x, height, time }] of BOUNCES.entries()) {
			const isLast = at === BOUNCES.length - 1;
			const spin = x > node.x ? -360 : 360;
			this.#showFace((isLast && RelicData.cast?.pips) || 1 + Math.floor(Math.random() * SIDES));
			node.angle = isLast ? 40 : 0;
			await script.all(
				(jump) =>
					jump.tween(
						Tween.bezier(
							node,
							[
								{ x: node.x, y: height },
								{ x, y: height },
								{ x, y: 0 },
							],
							time,
						),
					),
				(turn) => turn.tween(Tween.to(node, { angle: isLast ? 0 : spin }, time)),
				(follow) => follow.tween(Tween.to(shade, { x }, time, "quadInOut")),
			);
			MySoundManager.playUISound("click");
		}
	}

	#payOut() {
		const { pips, gold } = RelicData.cast ?? {};
		if (!pips || !gold) return;
		const { die, outcome, purse } = this.com;
		this.#showFace(pips);
		outcome.string = LangManager.getLangArg("{1}点！炼出金币{2}", [pips, NumberText.numberFix(gold.cnt)]);
		MySoundManager.playUISound("get");
		fly(this, { picture: itemIcon(gold.icon), from: die.node, to: purse.icon.node, count: pips * 3 });
	}
}
