import { assign, Label, Node, type Point, Skeleton, Tween, View } from "#engine";
import type { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import type { JjcLadderData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { placeFigure } from "../../role/placeFigure";
import { NumberText } from "../../utils/NumberText";
import { TimeText } from "../../utils/TimeText";
import { rankText } from "../arena/rankText";
import { PriceCom } from "../bag/PriceCom";
import { MoneyItem } from "../comPrefab/MoneyItem";
import { ButtonFace } from "../kit/ButtonFace";
import { CountdownCom } from "../kit/CountdownCom";
import { LadderData } from "./LadderData";
import { LadderState } from "./LadderRules";
import { tiantiFoeCom } from "./tiantiFoeCom";
import { tiantiWangzheCom } from "./tiantiWangzheCom";

const ENTRY = { offset: 95, time: 500, gap: 50 };
const REFRESH = { time: 1300, foes: { x: 235, y: 162 }, cloud: { x: 129, y: 23 }, turn: -50 };
/**
 * In pixels: the x position of the gate. It stands behind the opponent with the best rank, or behind the best player
 * while the ladder is closed.
 */
const GATE_AT = { foes: 430, kings: 150 };

export class tiantiCom extends View({
	// currencies
	money_tianti: MoneyItem,
	money_zhuanshi: MoneyItem,

	// the player's rank and power
	myinfo_node: Node,
	my_rank: Label,
	my_power: Label,

	// opponents and remaining fights
	player_node: [tiantiFoeCom],
	fight_label: Label,
	times_label: Label,

	// countdowns
	yes_time_label: CountdownCom,
	no_time_label: CountdownCom,

	// shown while the ladder is closed
	no_node: Node,
	kings: tiantiWangzheCom,

	// buttons
	controls: Node,
	btn_yijian: PriceCom,
	btn_record: Node,
	btn_king: Node,

	// cloud, gate and refresh animation
	tt_image_tian: Node,
	shitou: Node,
	anim: Skeleton,
}) {
	override onLoad() {
		const say = (name: string, sentence: string, value: string) => {
			const word = LangManager.getLang(this.no_node.get(value, Label).string);
			this.no_node.get(name, Label).string = LangManager.getLangArg(sentence, [word]);
		};
		say("opening", "每{1} 00:00开启", "day");
		say("condition", "参与条件：冠军联赛排名前{1}名", "places");
	}

	show(data: JjcLadderData, onTimeUp: () => void) {
		const { state, myRank, leftCnt, leftBuyCnt, list } = data;
		this.my_rank.string = rankText(myRank);
		this.my_rank.fontSize = myRank ? 60 : 40;
		this.my_power.string = NumberText.numberFix(Hero.roleBase.zhandouli);
		placeFigure(this.myinfo_node.get("stand"), Hero.roleBase.body, { side: -1, scale: 0.8 });
		this.fight_label.string = leftCnt;
		this.times_label.string = LangManager.getLangArg("今日剩余挑战次数：{1}", [leftCnt + leftBuyCnt]);
		this.btn_king.get("hongdian").active = data.mobaiRed === 1;
		this.btn_record.get("hongdian").active = data.logRed === 1;

		const { isSpent } = LadderData;
		this.btn_yijian.node.getOrAddComponent(ButtonFace).isShut = isSpent;
		this.btn_yijian.price = isSpent ? undefined : LadderData.price;

		const [isOpen, isRunning] = [state !== LadderState.notOpen, state === LadderState.running];
		for (const [place, foe] of this.player_node.entries()) foe.show(isOpen ? list[place] : undefined, isRunning);
		this.no_node.active = !isOpen;
		this.tt_image_tian.active = isOpen;
		this.shitou.setBox({ x: isOpen ? GATE_AT.foes : GATE_AT.kings });
		if (!isOpen) this.kings.show(LadderData.kings);
		this.controls.active = isRunning;
		const look = { format: TimeText.toDateTwo1, text: isOpen ? "距离结束：{1}" : "开启倒计时：{1}" };
		this.no_time_label.show(LadderData.time, look);
		if (state === LadderState.ended) this.yes_time_label.stop("已结束");
		else this.yes_time_label.show(LadderData.time, { ...look, onEnd: onTimeUp });
	}

	async enter(script: Script) {
		const { offset, time, gap } = ENTRY;
		const moves = this.player_node.map(({ node }, place) => {
			node.opacity = 0;
			script.own(() => (node.opacity = 255));
			return glide(script, node, { x: offset, y: 0 }, (rest) =>
				Tween.to(node, { ...rest, opacity: 255 }, time, "quintOut", null, gap * place),
			);
		});
		await script.all(...moves);
	}

	async refresh(script: Script) {
		const { time, foes, cloud, turn } = REFRESH;
		const slide = (node: Node, from: Point) =>
			glide(script, node, from, (rest) => Tween.to(node, rest, time, "sineOut"));
		this.anim.node.active = true;
		this.anim.timeScale = 2;
		this.anim.play("animation", false);
		script.own(() => (this.anim.node.active = false));
		await script.all(slide(this.node.get("player_node"), foes), slide(this.tt_image_tian, cloud), (turning) =>
			turning.tween(Tween.to(this.shitou, { angle: this.shitou.angle + turn }, time, "sineOut")),
		);
	}
}

const rests = new WeakMap<Node, Point>();

/** Moves a node from an offset to its normal place. If the script is cancelled, the node jumps to that place. */
function glide(script: Script, node: Node, from: Point, move: (rest: Point) => Tween) {
	node.parent?.updateLayout();
	const rest = rests.get(node) ?? { x: node.x, y: node.y };
	rests.set(node, rest);
	node.setPosition(rest.x + from.x, rest.y + from.y);
	const tween = move(rest);
	script.own(() => {
		tween.clear();
		assign(node, rest);
	});
	return (moving: Script) => moving.tween(tween);
}
