import { Label, Node, RichText, Sprite, Toggle, Tween, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { Attr, ThroneMonster } from "../../net/NetData";
import { NodeLooks } from "../../utils/NodeLooks";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { cellFrame } from "../grid/GridData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { getTitleName } from "../UserInfo/CardRules";
import { FigureStandCom } from "../UserInfo/FigureStandCom";
import type { ChosenThrone } from "./ThroneData";
import { EVOLUTIONS, Holding, isRankEnough, titleOf } from "./ThroneRules";

const GUARD_SCALE = 0.72;

const percent = (attr?: Attr) => `${((attr?.value ?? 0) / 100).toFixed(1)}%`;

function requirement({ rank, needRank }: ChosenThrone) {
	const need = LangManager.getLangArg("冠军联赛前{1}", [needRank]);
	const own = rank > 0 ? LangManager.getLangArg("(当前{1}名)", [rank]) : LangManager.getLang("(当前 未上榜)");
	return `${need}<color=${isRankEnough(rank, needRank) ? "#267934" : "#9c304c"}>${own}</color>`;
}

function drawGuard(place: Node, guard?: ThroneMonster) {
	place.active = !!guard;
	if (!guard) return;
	place.get("stand", FigureStandCom).show(guard.body);
	place.get("camp", Sprite).path = cellFrame(HeroConstant.heroCampSmallArr[guard.camp]);
	place.get("level", Label).string = `Lv.${guard.lv}`;
}

export class zhanshenFightCom extends View({
	have_node: Node,
	vacant: Node,
	head: PlayerHeadCom,
	nick: Label,
	ribbon: Node,
	throneName: Label,
	attack: Label,
	life: Label,
	guards: Node,
	evolved: RichText,
	need: RichText,
	options: Node,
	btnFight: Node,
}) {
	show(id: number, throne: ChosenThrone) {
		const { holder, isKing, attrs, monsterShow, nowEvolveCnt } = throne;
		this.have_node.active = !!holder;
		this.vacant.active = !holder;
		if (holder) this.head.show(holder);
		this.nick.string = holder?.name ?? "";
		NodeLooks.setGray(this.btnFight, isKing === Holding.this);
		NodeLooks.setTitleImgUrl(this.ribbon, titleOf(id));
		this.throneName.string = getTitleName(titleOf(id));
		this.attack.string = percent(attrs[0]);
		this.life.string = percent(attrs[1]);
		for (const [at, place] of this.guards.children.entries()) drawGuard(place, monsterShow.at(at));
		this.evolved.string = LangManager.getLangArg("已进化<color=#267934>{1}</color>次", [nowEvolveCnt]);
		this.need.string = requirement(throne);
	}

	/** Marks the chosen number of evolutions. The higher it is, the larger the guards are shown. */
	showChoice(count: number) {
		for (const [at, option] of this.options.children.entries())
			option.getOrAddComponent(Toggle).isChecked = EVOLUTIONS[at] === count;
		const scale = GUARD_SCALE * (1 + (count - 1) / 40);
		for (const place of this.guards.children) Tween.to(place.get("feet"), { scale }, 300, "backOut", null, 0, true);
	}
}
