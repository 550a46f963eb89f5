import { Label, Node, ProgressBar, RichText, Sprite, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import type { UnionEctypeBuff } from "../../net/NetData";
import { RoleLh } from "../../role/RoleLh";
import { AttrText } from "../../utils/AttrText";
import { NumberText } from "../../utils/NumberText";
import { PriceCom } from "../bag/PriceCom";
import { ButtonFace } from "../kit/ButtonFace";
import { CountdownCom } from "../kit/CountdownCom";
import type { BossPage } from "./BossData";
import { isAtTop } from "./BossRules";
import { SnapStripCom } from "./SnapStripCom";

const { getLang, getLangArg } = LangManager;

function buffLine(buff: UnionEctypeBuff) {
	const [attr] = buff.attr;
	const words = attr ? [AttrText.name(attr), AttrText.value(attr)] : [getLang("攻击"), "0"];
	const level = buff.lv > 0 ? getLangArg("<color=#77E59B>(Lv.{1})</color>", [buff.lv]) : "";
	return getLangArg("全公会成员{1}+{2}", words) + (isAtTop(buff) ? getLang("<color=#EA6672>(已满级)</color>") : level);
}

export class GuildBossCom extends View({
	// the list of chapters, and the title of the visible one
	headContent: Node,
	srcv: SnapStripCom,
	nowZhangjie: Node,
	banner: Sprite,
	zt1: Label,
	zt2: Label,

	// the boss: its portrait, its life, and whether it has been killed
	stage: Node,
	RoleUI: Node,
	expbar: ProgressBar,
	expt1: Label,
	yijisha: Node,
	weijisha: Node,

	// the three members with the most damage: `r1` to `r3` are their names, `_r1` to `_r3` the damage
	paihangBox: Node,
	r1: Label,
	r2: Label,
	r3: Label,
	_r1: Label,
	_r2: Label,
	_r3: Label,

	// the guild's attack bonus, its remaining time, and the button that buys it
	zt3: RichText,
	zt4: CountdownCom,
	jihuoBtn: ButtonFace,

	// the number of fights that are left, the sweep button and the fight button
	cnt: Label,
	btn1: PriceCom,
	btn2: PriceCom,

	// other buttons, the sign for double rewards, and the time until members can be called again
	btnClose: Node,
	wenBtn: Node,
	welfare: Node,
	reward: Node,
	haojiao: Node,
	txtcd: CountdownCom,
}) {
	#figure?: RoleLh;

	showTitle(chapter: number, name: string) {
		this.zt1.string = getLangArg("第{1}章", [chapter]);
		this.zt2.string = getLang(name);
	}

	show(page: BossPage, onBuffEnd: () => void) {
		const { level, monsterName, body, bloodVolume, allBlood, rankList } = page.ectypeMsg;
		const isKilled = bloodVolume <= 0;
		this.showTitle(level, monsterName);
		this.banner.path = `image/com/GuildBoss/ghboss_frame_biaotidi${isKilled ? 1 : 2}`;
		this.yijisha.active = this.RoleUI.grey = isKilled;
		for (const node of [this.weijisha, this.btn1.node, this.btn2.node, this.cnt.node, this.haojiao])
			node.active = !isKilled;
		this.#figure ??= this.RoleUI.addChild(new RoleLh());
		if (Number(this.#figure.body) !== body) this.#figure.body = body;
		this.expbar.progress = bloodVolume / allBlood;
		this.expt1.string = `${Math.floor((100 * bloodVolume) / allBlood)}%`;
		for (const rank of [1, 2, 3] as const) {
			const row = rankList.at(rank - 1);
			this[`r${rank}`].string = row?.roleBase.name ?? getLang("虚位以待");
			this[`_r${rank}`].string = row ? NumberText.numberFix(row.damage) : "";
		}
		this.zt3.string = buffLine(page.ectypebuffMsg);
		this.zt4.show(page.buffTime, { text: "({1}后失效)", over: "", onEnd: onBuffEnd });
		this.jihuoBtn.node.get("label", Label).string = getLang(page.buffTime.left > 0 ? "升级" : "激活");
		this.jihuoBtn.isShut = isAtTop(page.ectypebuffMsg);
		this.txtcd.show(page.jijieTime, { text: "({1}后可再次集结)", over: "" });
		this.#showCounts(page);
	}

	/** Shows how many fights are left, and the price of the next one if it isn't free. */
	#showCounts({ ectypecurCnt, ectypecurBuy, ectypeneedZuanShi, ectypelastHurt }: BossPage) {
		const left = ectypecurCnt + ectypecurBuy;
		this.cnt.string = getLangArg("剩余次数：{1}", [left]);
		this.btn1.node.getOrAddComponent(ButtonFace).isShut = left <= 0 || ectypelastHurt <= 0;
		this.btn2.node.getOrAddComponent(ButtonFace).isShut = left <= 0;
		this.btn1.price = this.btn2.price = ectypecurCnt > 0 ? undefined : { id: ItemId.diamonds, cnt: ectypeneedZuanShi };
	}
}
