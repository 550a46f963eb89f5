import { Label, Node, RichText, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { LianyuDataNet } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";

const { getLang, getLangArg } = LangManager;
const PODIUM = [1, 2, 3];
const starts = [
	{ text: "开始挑战", picture: "kaishitiaozhan", plate: "gold" },
	{ text: "重新开始", picture: "chongxinkaishi", plate: "blue" },
];

export class JWShenYuanCom extends View({
	// page, the player's figure and buttons
	body: Node,
	stand: Node,
	btnHelp: Node,
	btnBegin: Node,
	btnRewardDetail: Node,

	// progress
	lblCurLv: Label,
	lblBeginLv: Label,
	lblPassLv: Label,

	// ranking
	rankBox: Node,
	lblRank: Label,
	rankMyBox: Node,
	rankRewardBox: ItemRowCom,

	// first-time reward
	firstCard: Node,
	btnFirstGet: Node,
	firstRewardBox: ItemRowCom,
	lblfirstLeftCnt: RichText,

	// borrowed hero
	btnZhu: Node,
	btnZhu2: Node,
	plus: Node,
	heroZhu: HeroRowCom,
	lentPower: Node,
	ft_zhanli: Label,
}) {
	show(data?: LianyuDataNet) {
		this.body.active = !!data;
		if (!data) return;
		this.lblCurLv.string = getLangArg("{1}关", [data.maxLv]);
		this.lblBeginLv.string = getLangArg("从{1}关开始", [data.todayStartLv]);
		this.lblPassLv.string = getLangArg("今日已通{1}关", [data.todayWinLv]);
		this.btnRewardDetail.get("hongdian").active = data.rewardRed > 0;
		this.#showRanks(data);
		this.#showFirst(data);
		this.#showLent(data);
		this.#showStart(data);
	}

	#showRanks({ boardList, myRank, myRankItems }: LianyuDataNet) {
		for (const place of PODIUM) {
			const [row, entry] = [this.rankBox.get(`rankItem${place}`), boardList.at(place - 1)];
			row.get("txt1", Sprite).path = `image/com/rank/cm_icon_paiming${place}`;
			row.get("txt2", Label).string = entry?.name ?? getLang("虚位以待");
			row.get("txt3", Label).string = entry ? getLangArg("第{1}层", [entry.lv]) : "";
		}
		this.lblRank.string = getLangArg("我的排名:{1}", [myRank > 0 ? myRank : getLang("未上榜")]);
		this.rankMyBox.active = myRank > 0 && myRankItems.length > 0;
		this.rankRewardBox.show(myRankItems);
	}

	#showFirst({ firstNeedLv, firstLeftCnt, firstItems }: LianyuDataNet) {
		const isDue = firstLeftCnt === 0;
		this.firstCard.active = firstNeedLv > 0;
		this.btnFirstGet.active = isDue;
		this.lblfirstLeftCnt.string = isDue
			? getLangArg("第{1}关", [firstNeedLv])
			: getLangArg("第{1}关(<color=#93ffb9>{2}关</color>后可领)", [firstNeedLv, firstLeftCnt]);
		this.firstRewardBox.show(firstItems, (cell) => (cell.isShowHongDian = isDue));
	}

	#showLent({ helpHero, helpRed }: LianyuDataNet) {
		const hero = helpHero.at(0);
		this.btnZhu.get("imgHongDian").active = helpRed > 0;
		this.plus.active = !hero;
		this.heroZhu.node.active = this.lentPower.active = !!hero;
		this.heroZhu.show(helpHero.slice(0, 1));
		this.ft_zhanli.string = NumberText.numberFix(hero?.zhandouli ?? 0);
		this.btnZhu2.get("lblZhu", Label).string = getLang(hero ? "更换一位好友助阵" : "选择一位好友助阵");
	}

	#showStart({ status }: LianyuDataNet) {
		const { btnBegin } = this;
		const { text, picture, plate } = starts[Number(status > 0)];
		btnBegin.get("imgHongDian").active = status <= 0;
		btnBegin.get("plate", Sprite).path = `image/kit/btn_${plate}`;
		btnBegin.get("picture", Sprite).path = `image/cn/jwsy/jwsy_btn_${picture}`;
		btnBegin.get("label", Label).string = getLang(text);
	}
}
