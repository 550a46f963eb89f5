import { Label, Node, ProgressBar, Sprite, Tween, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { Attr, type UnionTechnology } from "../../net/NetData";
import { AttrText } from "../../utils/AttrText";
import { PriceCom } from "../bag/PriceCom";
import { readBanner } from "./ScienceRules";

export class GuildSkillCom extends View({
	toy: Sprite,
	shine: Node,
	title: Label,
	level: ProgressBar,
	levelText: Label,
	attr: Label,
	now: Label,
	next: Label,
	arrow: Node,
	prices: [PriceCom],
	raise: Node,
	closed: Label,
	lock: Node,
}) {
	#shown?: UnionTechnology;

	show(skill: UnionTechnology, raise: () => void) {
		const { name, lv, maxLV, canLvUp, techMsg, techMsgNext, lvUpNeed } = skill;
		const { drawing, guildLevel } = readBanner(skill.banner);
		const isFull = lv >= maxLV;
		if (this.#shown?.name === name && lv > this.#shown.lv) this.#cheer();
		this.#shown = skill;
		if (drawing) this.toy.path = `image/guildSkill/${drawing}`;
		this.lock.active = this.toy.node.grey = !canLvUp && !isFull;
		this.shine.opacity = 70 + (185 * lv) / maxLV;
		this.title.string = name;
		this.level.progress = lv / maxLV;
		this.levelText.string = `Lv.${lv}/${maxLV}`;
		const [now, next] = [techMsg.at(0), isFull ? undefined : techMsgNext.at(0)];
		const gain = (attr?: Attr) => (attr ? `+${AttrText.value(attr)}` : "");
		this.attr.string = AttrText.name(now ?? next ?? Attr.of({}));
		this.now.string = gain(now);
		this.next.string = gain(next);
		this.arrow.active = this.next.node.active = !!next;
		for (const [at, price] of this.prices.entries()) price.price = lvUpNeed.at(at);
		this.raise.active = !!canLvUp;
		this.closed.node.active = !canLvUp;
		const hint = guildLevel ? LangManager.getLangArg("公会{1}级解锁", [guildLevel]) : LangManager.getLang("尚未解锁");
		this.closed.string = isFull ? LangManager.getLang("已满级") : hint;
		onClick(this.raise, raise);
	}

	#cheer() {
		MySoundManager.playUISound("get");
		this.toy.node.scale = 1.35;
		Tween.to(this.toy.node, { scale: 1 }, 420, "backOut", null, 0, true);
	}
}
