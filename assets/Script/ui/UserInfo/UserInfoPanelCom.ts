import { Label, Node, ProgressBar, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { HeroSimple, RoleBase } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { NodeLooks } from "../../utils/NodeLooks";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { heroHead } from "../grid/GridData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { getConstellation, MALE, NOTHING } from "./CardRules";
import { FigureStandCom } from "./FigureStandCom";
import { PlaceData } from "./PlaceData";
import { TitlePlateCom } from "./TitlePlateCom";
import { Field, UserInfoControl } from "./UserInfoControl";

const { getLang, getLangArg } = LangManager;
const INK = { written: "#545772", blank: "#A4A5A9" };

export interface Card {
	roleBase: RoleBase;
	vipLv: number;
	unionName: string;
	power: number;
	/** The heroes of the player's team. Undefined until the server has answered. */
	heroes?: HeroSimple[];
	/** The uuid of the reinforcement: the hero who replaces the first one that dies in a battle. */
	yjUuid?: string;
}

export class UserInfoPanelCom extends View({
	// nodes that aren't always visible
	sheet: Node,
	waiting: Node,
	ownFacts: Node,
	selfButton: Node,
	otherButton: Node,
	btn_chage: Node,

	// figure, title and head
	stand: FigureStandCom,
	title: TitlePlateCom,
	img_UserHead: Node,
	face: Sprite,
	img_UserHeadFrame: Node,

	// name, level and power
	label_UserName: Label,
	label_UserVIPLv: Label,
	vip: Node,
	label_UserLv: Label,
	label_UserZDL: Label,
	progressBar_UserExp: ProgressBar,
	label_UserExp: Label,

	// personal details
	label_UserID: Label,
	label_UserLocation: Label,
	sexSign: Sprite,
	label_UserSex: Label,
	label_UserBirthday: Label,
	labal_UserArea: Label,
	label_UserSignature: Label,

	// guild
	img_UserUnion: Sprite,
	label_UserUnion: Label,

	// heroes
	heroScrollview: HeroRowCom,
	noHeroes: Node,
}) {
	show(card: Card | undefined, isSelf: boolean) {
		this.waiting.active = !card;
		this.sheet.active = !!card;
		if (!card) return;
		for (const own of [this.selfButton, this.ownFacts, this.btn_chage, this.progressBar_UserExp.node])
			own.active = isSelf;
		this.otherButton.active = !isSelf;
		this.setBaseinfo(card.roleBase);
		if (isSelf) this.#drawOwn();

		const { roleBase, vipLv, unionName, power, heroes, yjUuid } = card;
		this.vip.active = vipLv > 0;
		this.label_UserVIPLv.string = `VIP ${vipLv}`;
		this.label_UserZDL.string = power;
		this.img_UserUnion.path = roleBase.bannerID ? `image/guildFlag/${roleBase.bannerID}` : "";
		this.label_UserUnion.string = roleBase.bannerID ? getLang(unionName) : NOTHING;
		this.noHeroes.active = heroes?.length === 0;
		this.heroScrollview.show(heroes ?? [], (cell, hero) => {
			cell.isYuan = hero.uuid === yjUuid;
			cell.off(HeroConstant.EVT_ICON_TOUCHED);
			cell.on(HeroConstant.EVT_ICON_TOUCHED, () =>
				PanelManager.showOnAnswer("HeroShareDetailPanel", () => Msg.CG_HERO_SHARE_DATA(roleBase.uuid, hero.index)),
			);
		});
	}

	setBaseinfo({ name, lv, head, headFrame, body, chenghaoID, serverName, sex, birthday, signature }: RoleBase) {
		this.stand.show(body);
		this.title.show(chenghaoID);
		this.face.path = heroHead(head);
		NodeLooks.setHeadFrameImgUrl(this.img_UserHeadFrame, headFrame);
		this.label_UserName.string = name;
		this.label_UserLv.string = lv;
		this.labal_UserArea.string = getLangArg("区服:{1}", [serverName]);

		// Omit the caption, such as "性别：", of a value that the player has changed since he opened his profile.
		const isNew = (field: number) => UserInfoControl.changedFields.includes(field);
		const sexName = sex === MALE ? getLang("男") : getLang("女");
		this.sexSign.path = sex === MALE ? "image/icon/male-sign" : "image/icon/female-sign";
		this.label_UserSex.string = isNew(Field.sex) ? sexName : getLangArg("性别：{1}", [sexName]);
		const { month, day } = birthday;
		const date = isNew(Field.birthday) ? "{1}月{2}日       {3}" : "生日：{1}月{2}日    {3}";
		this.label_UserBirthday.string = month
			? getLangArg(date, [month, day, getConstellation(month, day)])
			: getLangArg("生日：{1}", [NOTHING]);

		this.label_UserSignature.string = getLang(signature || "这家伙很懒，什么也没留下！");
		this.label_UserSignature.color = signature ? INK.written : INK.blank;
	}

	#drawOwn() {
		const { place } = PlaceData;
		const placeName = place ? [place.province.name, place.city].map(getLang).join(" ") : NOTHING;
		this.label_UserLocation.string = getLangArg("地区：{1}", [placeName]);
		this.label_UserID.string = getLangArg("ID:{1}", [Hero.identity]);
		this.progressBar_UserExp.progress = Hero.gongExp / Hero.gongExpMax;
		this.label_UserExp.string = `${Hero.gongExp}/${Hero.gongExpMax}`;
	}
}
